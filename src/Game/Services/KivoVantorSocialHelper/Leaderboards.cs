/*
 * Shows the leaderboard screen and sends scores, after checking that the feature is on and the
 * user is signed in. ReportScore turns the friendly id into the platform's through
 * GetInternalLeaderboardID, and ValidateLeaderboardID uses a separate table made from
 * leaderboardPairs. BuildLeaderboardIDRemapTable resets both tables, and the two lookups call it
 * when they find their own table empty. The checks IsEnabled and IsAuthenticatedTo also serve the
 * achievement methods of this class.
 */
namespace Fieldora;

public sealed partial class KivoVantorSocialHelper
{
    public delegate void ReportScoreDelegate(bool success);

    /// <summary>The identifiers of each of the three store platforms; this platform reads none of them.</summary>
    public string[][] platformLeaderboardIDs = [[], [], []];

    /// <summary>Pairs such as "friendly=platform" for <see cref="ValidateLeaderboardID"/>.</summary>
    public string[] leaderboardPairs = [];

    private readonly Dictionary<string, string> leaderboardIDRemap = [];
    private readonly Dictionary<string, string> validatedLeaderboardIDs = [];

    public void ShowLeaderboardUI(string? leaderboardID = null)
    {
        if (IsEnabled(UsesLeaderboards, "Leaderboard") && IsAuthenticatedTo("show leaderboard"))
        {
            Platform.ShowLeaderboardUI();
        }
    }

    public void ReportScore(long score, string leaderboardID, ReportScoreDelegate? del)
    {
        if (!IsEnabled(UsesLeaderboards, "Leaderboard"))
        {
            return;
        }

        if (!IsAuthenticatedTo("report score"))
        {
            del?.Invoke(false);
            return;
        }

        // The callback gets the platform's own verdict, once the platform answers.
        Platform.ReportScore(score, GetInternalLeaderboardID(leaderboardID), success =>
        {
            Log.Info(Tag + (success ? "Reported score successfully" : "Failed to report score"));
            del?.Invoke(success);
        });
    }

    public string GetInternalLeaderboardID(string friendlyID)
    {
        if (leaderboardIDRemap.Count == 0)
        {
            BuildLeaderboardIDRemapTable();
        }

        return leaderboardIDRemap.GetValueOrDefault(friendlyID, friendlyID);
    }

    public string ValidateLeaderboardID(string friendlyID, bool c)
    {
        // The pairs are read on first use; after a later change to leaderboardPairs the table must
        // be rebuilt by hand.
        if (validatedLeaderboardIDs.Count == 0)
        {
            BuildLeaderboardIDRemapTable();
        }

        // With c false, or for an id that is not in the table, the id comes back as it was given.
        return c ? validatedLeaderboardIDs.GetValueOrDefault(friendlyID, friendlyID) : friendlyID;
    }

    public void BuildLeaderboardIDRemapTable()
    {
        validatedLeaderboardIDs.Clear();
        // "top=lb1" maps top to lb1. An entry without an equals sign is skipped, and in "a=b=c"
        // the third piece is ignored. If a friendly id occurs twice, the later pair wins.
        foreach (string[] pair in leaderboardPairs.Select(pair => pair.Split('=')).Where(pair => pair.Length >= 2))
        {
            validatedLeaderboardIDs[pair[0]] = pair[1];
        }

        leaderboardIDRemap.Clear();
    }

    /// <summary>Takes the current platform's identifiers, or one array for each platform.</summary>
    public void SetLeaderboardRemaps(params string[][] remaps)
    {
        platformLeaderboardIDs = remaps;
        BuildLeaderboardIDRemapTable();
    }

    /// <summary>
    /// Returns the flag it is given and logs when it is off, so that callers can use it directly as
    /// a condition.
    /// </summary>
    private static bool IsEnabled(bool uses, string feature)
    {
        if (!uses)
        {
            Log.Info($"{Tag}{feature} feature not enabled for this platform");
        }

        return uses;
    }

    private bool IsAuthenticatedTo(string action)
    {
        // Also false while a sign-in is still running, even if the platform already knows the
        // user.
        bool authenticated = IsUserAuthenticated();
        if (!authenticated)
        {
            Log.Info($"{Tag}Can't {action} - user not authenticated");
        }

        return authenticated;
    }
}
