using Fieldora.Playtest;
using Round = Fieldora.Tournament.Round;

namespace Fieldora.Tests;

/// <summary>Puts results into tournaments directly, for tests that need no screen.</summary>
internal static class Results
{
    public static int Club => Countries.customTeamIndex;

    /// <summary>Settles the matches of a group, each given as two slots and their goals.</summary>
    public static void Fix(this Tournament tournament, int group, params (int A, int B, int GoalsA, int GoalsB)[] results)
    {
        List<Tournament.TournyTeam> slots = tournament.groups[group].teams;
        foreach ((int a, int b, int goalsA, int goalsB) in results)
        {
            tournament.MatchesInRound(Round.Group, slots[a]).Single(match => match.Involves(slots[b])).Fix(slots[a], goalsA, goalsB);
        }
    }

    /// <summary>Everything about a tournament that must survive a restart.</summary>
    public static string Describe(this Tournament tournament) => string.Join(
        '\n',
        [
            $"{tournament.round} {tournament.matchIndex} {tournament.lastMatch?.index} {tournament.userTeam.countryData.index}",
            .. tournament.matches.Select(match =>
                $"{match.fixture.dayIndex} {Indexes(match.teams)} {match.played} {match.scores[0]}-{match.scores[1]}"),
            .. tournament.groups.Select(group => Indexes(tournament.CalcGroupStats(group.index, sort: true).Select(row => row.team))),
        ]);

    private static string Indexes(IEnumerable<Tournament.TournyTeam> teams) =>
        string.Join(' ', teams.Select(team => team.countryData.index));
}
