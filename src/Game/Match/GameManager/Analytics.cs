/*
 * Puts together the values of match events and posts them as text by name. The event methods hand
 * Report a function rather than a finished list, so the values are read inside its try block and a
 * failure there costs only the event. PostLocation has a single value and posts it directly.
 */
using System.Globalization;

namespace Fieldora;

// The analytics events of a match.
public sealed partial class GameManager
{
    /// <summary>
    /// Without a tournament both Tourn and Rnd are None, and without a challenge Chal is -1. The
    /// half time is cut to whole seconds, 90.7 becoming 90.
    /// </summary>
    public void postMatchStarted(float halfTimeSecs) => Report(Anal.Event.Match_Started, () =>
    [
        ("UserTeam", Globals.userTeam.setup.countryData.codeName),
        ("CpuTeam", Globals.cpuTeam.setup.countryData.codeName),
        ("HalfTimeSecs", (int)halfTimeSecs),
        ("Tourn", tournament?.type ?? Tournament.Type.None),
        ("Rnd", tournament != null ? LaunchedRound : Tournament.Round.None),
        ("Chal", IsChallenge ? ChallengeManager.ActiveChallenge!.Hash : -1),
        ("WinRating", ActiveWinRating),
        ("TeamRating", TeamRatingBar.CalcRatings(Globals.userTeam.countryIndex, -1, null)!.AverageTotal),
    ]);

    private static void PostLocation(string location) => Anal.Post(Anal.Event.Session_Location, "Location", location);

    /// <summary>Posts an event; one that cannot be put together is dropped rather than hold up the match.</summary>
    private static void Report(Anal.Event evt, Func<(string Name, object Value)[]> parameters)
    {
        try
        {
            // Two parameters of the same name would make ToDictionary throw and lose the event.
            // The invariant culture writes 2.5 with a point on every device, and enums go out by
            // name.
            Anal.Post(
                evt, parameters().ToDictionary(p => p.Name, p => Convert.ToString(p.Value, CultureInfo.InvariantCulture) ?? ""));
        }
        catch (Exception error)
        {
            Log.Warning($"Dropped the analytics event {evt}: {error.Message}");
        }
    }

    /// <summary>
    /// Reads the scores and counters at the time of the call, so it must come before they are
    /// cleared for another match.
    /// </summary>
    private void PostMatchCompleted(ExitReason reason) => Report(Anal.Event.Match_Completed, () =>
    [
        ("Reason", reason),
        ("UserScore", Globals.userTeam.score),
        ("CpuScore", Globals.cpuTeam.score),
        ("UserFouls", foulCounts[UserTeamId()]),
        ("TotalMatches", GameOptions.TotalMatchesPlayed),
        ("ActiveWinRating", ActiveWinRating),
        ("UserTackleSwipes", UserTackleSwipes),
        ("UserInterceptSwipes", UserInterceptSwipes),
        ("UserChaseSwipes", UserChaseSwipes),
        ("UserPasses", UserPasses),
    ]);

    /// <summary>
    /// Objectives are numbered from 1, so two codes give Objective1Compl and Objective2Compl; the
    /// cast to int posts them as digits, not names.
    /// </summary>
    private void PostChallengeCompleted(Challenge chal, ObjectiveOutcome[] codes) => Report(Anal.Event.Challenge_Match_Completed, () =>
    [
        ("Hash", chal.Hash),
        ("UserScore", Globals.userTeam.score),
        ("CpuScore", Globals.cpuTeam.score),
        ("WinRating", ActiveWinRating),
        ("Retries", ChallengeRetries),
        .. codes.Select((code, i) => ($"Objective{i + 1}Compl", (object)(int)code)),
        ("Successes", ChallengeManager.SuccessCount(chal.Hash)),
        ("Fails", ChallengeManager.FailCount(chal.Hash)),
    ]);
}
