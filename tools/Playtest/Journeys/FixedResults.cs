/*
 * Gives tournament matches results without playing them. PlayUpTo advances match by match, scores
 * the user's matches through Fix, has the others simulated, closes each round as it completes, and
 * saves at the end.
 */
namespace Fieldora.Playtest;

/// <summary>Puts results into tournaments directly, without their screens.</summary>
public static class FixedResults
{
    public static void Fix(this Tournament.Match match, Tournament.TournyTeam team, int scored, int conceded)
    {
        bool atHome = match.TeamIndex(team) == 0;
        // The score of the team at index 0 goes first, so a 6-1 win for the other team is passed
        // as 1, 6.
        match.SetResults(atHome ? scored : conceded, atHome ? conceded : scored, null);
        match.played = true;
    }

    /// <summary>Makes a match current with all before it played; the user wins his unless told otherwise.</summary>
    public static T PlayUpTo<T>(this T tournament, int index, Func<Tournament.Round, bool>? userWins = null)
        where T : Tournament
    {
        // The index is tested after each advance, so the match at that index becomes current but
        // stays unplayed.
        for (Tournament.Match? match = tournament.NextUnplayedMatch() ?? tournament.AdvanceToNextMatch();
            tournament.matchIndex < index;
            match = tournament.AdvanceToNextMatch())
        {
            if (tournament.IsUserMatch(match!))
            {
                // Only an explicit false gives a 0-1 defeat; without a delegate the user wins 6-1.
                match!.Fix(tournament.userTeam, userWins?.Invoke(match!.fixture.round) == false ? 0 : 6, 1);
            }
            else
            {
                tournament.SimulateMatch(match!);
            }

            if (tournament.IsRoundCompleted(tournament.round))
            {
                tournament.OnRoundEnd(tournament.round);
            }
        }

        Tournament.Save();
        return tournament;
    }
}
