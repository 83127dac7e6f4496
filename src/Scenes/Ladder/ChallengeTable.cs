/*
 * Turns the rows of the ladder's data file into Challenge objects, in file order. Build puts them
 * on a new ChallengeManager, while LadderScene calls Read just to count them. Parse finds cells by
 * position, and some cells hold several words separated by spaces, which Number picks out by an
 * index from 0.
 */
using System.Globalization;
using static Fieldora.Challenge;

namespace Fieldora.Scenes;

/// <summary>Reads the ladder from its data file, whose head explains the columns.</summary>
public static class ChallengeTable
{
    private const string Path = "data/challenges.txt";
    private const int HalfLength = 45;
    private const int FirstObjectiveCell = 11;

    public static SceneObject Build(Transform parent) =>
        new SceneObject(nameof(ChallengeManager), parent)
            .AddComponent<ChallengeManager>(ladder => ladder.challenges = Read()).SceneObject;

    /// <summary>
    /// A row's place counted from 1 is its hash, and Parse hands it twice to the reading of cell 0.
    /// </summary>
    public static Challenge[] Read() => [.. TableRow.ReadAll(Path).Select((row, index) => Parse(row, index + 1))];

    private static Challenge Parse(TableRow row, int hash)
    {
        // Cell 8 holds the draw handling and then the side. The side is read first because the
        // kick direction follows from it.
        eUserSide side = row.Name<eUserSide>(8, word: 1);
        return new Challenge
        {
            Hash = row.Number(0, hash, hash),
            MatchType = row.Name<eMatchType>(1),
            Date = row.Text(2),
            UserTeamName = row.Text(3),
            UserTeamSide = side,
            CpuTeamName = row.Text(4),
            UserStartScore = Number(row, 5, 0),
            CpuStartScore = Number(row, 5, 1),
            KickDirection = side == eUserSide.Home ? eInitialKickDirection.Down : eInitialKickDirection.Up,
            HalfLengthSecs = HalfLength,
            PlayingFrom = row.Name<ePlayingFrom>(6),
            PlayingFromX = Number(row, 6, 1),
            StartState = row.Name<eStartState>(7),
            StartStateX = Number(row, 7, 1),
            StartStateY = Number(row, 7, 2),
            DrawHandling = row.Name<eDrawHandling>(8),
            StarsRequired = Number(row, 9, 0),
            RecommendedRating = Number(row, 9, 1),
            WinRating = Number(row, 9, 2),
            RankModifier = Number(row, 9, 3),
            Objectives = [.. Enumerable.Range(0, NumObjectives).Select(index => ParseObjective(row, index))],
        };
    }

    /// <summary>
    /// An objective is spread over two cells: number 1 has its type and two values in cell 12, and
    /// its last value is word 1 of cell 10.
    /// </summary>
    private static Objective ParseObjective(TableRow row, int index)
    {
        int cell = FirstObjectiveCell + index;
        return new Objective(row.Name<eObjectiveType>(cell), Number(row, cell, 1), Number(row, cell, 2), Number(row, 10, index));
    }

    /// <summary>A number that is left out is 0.</summary>
    private static int Number(TableRow row, int cell, int word) =>
        int.TryParse(
            row.Text(cell).Split(' ', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(word) ?? "0",
            CultureInfo.InvariantCulture,
            out int number)
            ? number
            : throw row.Fault($"word {word + 1} of \"{row.Text(cell)}\" is not a number");
}
