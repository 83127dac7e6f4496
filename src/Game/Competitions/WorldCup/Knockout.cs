namespace Fieldora;

public sealed partial class WorldCup
{
    private const int First = 0;
    private const int Second = 1;

    /// <summary>Both semi-finals send a team to the play-off and one to the final.</summary>
    private const int SemiFinalists = 4;

    /// <summary>In the order in which they are made: each becomes the next group, the first of them I.</summary>
    private static readonly Pairing[] Bracket =
    [
        new(Round.RoundOf16, 'A', First, 'B', Second, Day: 16),
        new(Round.RoundOf16, 'C', First, 'D', Second, Day: 16),
        new(Round.RoundOf16, 'E', First, 'F', Second, Day: 18),
        new(Round.RoundOf16, 'G', First, 'H', Second, Day: 18),
        new(Round.RoundOf16, 'B', First, 'A', Second, Day: 17),
        new(Round.RoundOf16, 'D', First, 'C', Second, Day: 17),
        new(Round.RoundOf16, 'F', First, 'E', Second, Day: 20),
        new(Round.RoundOf16, 'H', First, 'G', Second, Day: 20),
        new(Round.QuarterFinals, 'I', First, 'J', First, Day: 23),
        new(Round.QuarterFinals, 'K', First, 'L', First, Day: 23),
        new(Round.QuarterFinals, 'M', First, 'N', First, Day: 24),
        new(Round.QuarterFinals, 'O', First, 'P', First, Day: 24),
        new(Round.SemiFinals, 'Q', First, 'R', First, Day: 27),
        new(Round.SemiFinals, 'S', First, 'T', First, Day: 28),
        new(Round.ThirdPlace, 'U', Second, 'V', Second, Day: 31),
        new(Round.Final, 'U', First, 'V', First, Day: 32),
    ];

    public static int TieCount => Bracket.Length;

    /// <summary>
    /// Sets up what follows the round that has just ended. The result is false once the user is out
    /// for good, in which case nothing new is made, and false after the final.
    /// </summary>
    public override bool OnRoundEnd(Round rnd)
    {
        if (IsUserOutForGood())
        {
            return false;
        }

        switch (rnd)
        {
            case Round.Group or Round.RoundOf16 or Round.QuarterFinals:
                // Relies on these rounds being consecutive in the enum, so that adding one to the
                // group stage gives the round of 16.
                InitKnockoutRound(rnd + 1);
                break;
            case Round.SemiFinals:
                // Both last ties are made here, since both take their teams from the semi-finals.
                // The play-off comes first to match the bracket order, and the final's call leaves
                // nextKnockoutRoundTeams with four entries. Each call also sets round, so it has
                // to be put back to the play-off afterwards.
                InitKnockoutRound(Round.ThirdPlace);
                InitKnockoutRound(Round.Final);
                round = Round.ThirdPlace;
                break;
            case Round.ThirdPlace:
                // The final's tie and matches already exist by now, so only the round moves on.
                round = Round.Final;
                break;
        }

        return rnd is not (Round.Final or Round.League);
    }

    /// <summary>
    /// An index outside the list gives null, the same answer as for a place not yet filled.
    /// </summary>
    public TournyTeam? GetNextKnockoutRoundTeam(int index) => nextKnockoutRoundTeams.ElementAtOrDefault(index);

    public void SetNextKnockoutRoundTeam(int index, TournyTeam? team)
    {
        if (index < nextKnockoutRoundTeams.Count)
        {
            nextKnockoutRoundTeams[index] = team;
        }
    }

    /// <summary>Empties the list and gives it this many entries; a negative number keeps its length.</summary>
    public void NullNextKnockoutRoundTeams(int num) =>
        nextKnockoutRoundTeams = [.. new TournyTeam?[num < 0 ? nextKnockoutRoundTeams.Count : num]];

    private void InitKnockoutRound(Round rnd)
    {
        Pairing[] matchups = Array.FindAll(Bracket, pairing => pairing.Round == rnd);
        // One entry for each tie of the round, so eight for the round of 16 and four for the
        // quarter-finals. The semi-finals have two ties but need four entries.
        NullNextKnockoutRoundTeams(rnd is Round.SemiFinals or Round.Final ? SemiFinalists : matchups.Length);
        foreach (Pairing pairing in matchups)
        {
            Group tie =
                AddGroup(rnd, [Finisher(pairing.HomeGroup, pairing.HomePlace), Finisher(pairing.AwayGroup, pairing.AwayPlace)]);
            // Slot 0 is the pairing's home side and slot 1 its away side, in the order given to
            // AddGroup.
            fixtures.Add(new Match.Fixture(rnd, pairing.Day, tie.index, 0, 1));
        }

        // The fixtures must be in place before the matches are generated from this round, and the
        // new groups have no names until NameAll has run.
        round = rnd;
        GenerateMatchesForRound(rnd);
        NameAll();
    }

    /// <summary>
    /// Turns the letter back into a group index, so 'I' gives 8, the first knockout tie. In a tie,
    /// place 0 is the winner and place 1 the loser, which is how the play-off gets its teams.
    /// </summary>
    private TournyTeam Finisher(char group, int place) => CalcGroupStats(group - 'A', sort: true)[place].team;

    /// <summary>Where the two sides of a tie come from.</summary>
    private sealed record Pairing(Round Round, char HomeGroup, int HomePlace, char AwayGroup, int AwayPlace, int Day);
}
