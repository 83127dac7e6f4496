/*
 * Reports achievement progress to the game services and keeps the last loaded list, from which
 * completion is answered. The unlock, step and increment methods all work out a percentage and end
 * in the ReportAchievementProgress that takes a double. That one asks NeedsReport first, sends the
 * value, and reloads the list after a success so that later checks see the new state.
 * WaitForAchievements is the step of the sign-in routine that fills the list for the first time.
 */
using System.Collections;
using static Fieldora.IGameServices;

namespace Fieldora;

public sealed partial class KivoVantorSocialHelper
{
    public delegate void ReportAchievementDelegate(bool success);

    /// <summary>The identifiers of each of the three store platforms; this platform reads none of them.</summary>
    public string[][] platformAchievementIDs = [[], [], []];

    private const double Complete = 100;

    private readonly Dictionary<string, string> achievementIDRemap = [];
    /// <summary>
    /// Empty until a load has finished, and until then each achievement counts as not complete.
    /// </summary>
    private IReadOnlyList<Achievement> achievements = [];

    public void SetAchievementRemaps(params string[][] remaps)
    {
        platformAchievementIDs = remaps;
        BuildAchievementIDRemapTable();
    }

    public void BuildAchievementIDRemapTable() => achievementIDRemap.Clear();

    /// <summary>
    /// An id without an entry in the table is passed on unchanged.
    /// </summary>
    public string GetInternalAchievementID(string friendlyID) => achievementIDRemap.GetValueOrDefault(friendlyID, friendlyID);

    public Achievement? GetInternalAchievement(string internalID) => achievements.FirstOrDefault(entry => entry.Id == internalID);

    public bool IsInternalAchievementComplete(string internalID) => GetInternalAchievement(internalID) is { Completed: true };

    public bool IsAchievementComplete(string friendlyID) => IsInternalAchievementComplete(GetInternalAchievementID(friendlyID));

    public void ShowAchievementUI()
    {
        if (IsEnabled(UsesAchievements, "Achievement") && IsAuthenticatedTo("achievement UI"))
        {
            Platform.ShowAchievementUI();
        }
    }

    public void ResetAchievements() => IsEnabled(UsesAchievements, "Achievement");

    public void UnlockAchievement(string achievementID, ReportAchievementDelegate? del) =>
        ReportAchievementProgress(achievementID, Complete, del);

    /// <summary>
    /// Step 3 of 4 is reported as 75 percent; a maximum below 1 gives 0 instead of a division by
    /// zero.
    /// </summary>
    public void ReportAchievementProgress(
        string achievementID, int currentStepValue, int maxStepValue, ReportAchievementDelegate? del) =>
        ReportAchievementProgress(achievementID, maxStepValue >= 1 ? Complete * currentStepValue / maxStepValue : 0, del);

    public void ReportAchievementProgress(string achievementID, double progressCompleted, ReportAchievementDelegate? del)
    {
        if (!NeedsReport(achievementID, "update achievement", del))
        {
            return;
        }

        Platform.ReportProgress(GetInternalAchievementID(achievementID), Math.Clamp(progressCompleted, 0, Complete), success =>
        {
            Log.Info($"{Tag}{(success ? "Successfully reported" : "Failed to report")} achievement ({achievementID}) progress");
            if (success)
            {
                // Refreshes the stored list, which IsAchievementComplete and IncrementAchievement
                // read.
                LoadAchievements();
            }

            del?.Invoke(success);
        });
    }

    public void IncrementAchievement(string achievementID, int steps, int expectedMaxSteps, ReportAchievementDelegate? del)
    {
        if (NeedsReport(achievementID, "increment achievement", del) && expectedMaxSteps > 0 && steps > 0)
        {
            // Builds on the stored percentage, or on 0 if the achievement is not in the list: 50
            // percent plus 2 steps of 10 gives 70. A sum above 100 is clamped when it is reported.
            double current = GetInternalAchievement(GetInternalAchievementID(achievementID))?.PercentCompleted ?? 0;
            ReportAchievementProgress(achievementID, current + (Complete * steps / expectedMaxSteps), del);
        }
    }

    /// <summary>
    /// A callback given here takes the place of ProcessLoadedAchievements, so the caller must pass
    /// the list on to it if the stored one is to change, as WaitForAchievements does.
    /// </summary>
    public void LoadAchievements(Action<IReadOnlyList<Achievement>>? del = null) =>
        Platform.LoadAchievements(del ?? ProcessLoadedAchievements);

    public void ProcessLoadedAchievements(IReadOnlyList<Achievement> list)
    {
        achievements = list;
        Log.Info(Tag + (list.Count > 0 ? $"Got {list.Count} achievements" : "Error: no achievements found"));
    }

    /// <summary>False when there is nothing to send, in which case the callback has had its answer.</summary>
    private bool NeedsReport(string achievementID, string action, ReportAchievementDelegate? answer)
    {
        bool possible = UsesAchievements && IsAuthenticatedTo(action);
        if (possible && !IsAchievementComplete(achievementID))
        {
            return true;
        }

        // The answer is true for an achievement that is already complete, and false when the
        // feature is off or the user is not signed in.
        answer?.Invoke(possible);
        return false;
    }

    private IEnumerator WaitForAchievements()
    {
        bool arrived = false;
        LoadAchievements(list =>
        {
            ProcessLoadedAchievements(list);
            arrived = true;
        });
        // Has no time limit of its own: it goes on, frame by frame, until the platform calls back.
        while (!arrived)
        {
            yield return null;
        }
    }
}
