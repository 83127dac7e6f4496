/*
 * Turns a challenge into launch options and starts the match scene. Launch creates the options,
 * has PrepareTutorial or PrepareMatch fill in the teams and settings, then publishes them to
 * ChallengeManager and GameManager before it changes menu and closes the panel.
 */
using static Fieldora.TutorialManager;

namespace Fieldora;

public sealed partial class Dlg_Challenge
{
    /// <summary>The steps of each training challenge, in ladder order.</summary>
    private static readonly StepID[][] Lessons =
    [
        [StepID.Challenge1_1, StepID.Challenge1_2],
        [StepID.Challenge2],
        [StepID.Jostling, StepID.SlideTackling, StepID.Practice],
    ];

    /// <summary>
    /// HashIndex picks the row of Lessons and so must be 0 to 2; index 2 gives three steps. The
    /// steps are copied, so changes to the launch options leave the shared table alone. Both teams
    /// are the user's own country.
    /// </summary>
    private static void PrepareTutorial(Challenge chal, Tournament.LaunchOpts launch)
    {
        (launch.type, launch.tutorial, launch.tutorialStepIDs) = (Tournament.Type.Friendly, true, [.. Lessons[chal.HashIndex]]);
        launch.teams = [new(Countries.userCountryData), new(Countries.userCountryData)];
        ChallengeManager.ActiveChallenge = chal;
        ChallengeManager.ResetObjectiveTracker();
        ChallengeManager.SetActiveObjectivesPriorCompletion();
    }

    private static void PrepareMatch(Challenge chal, Tournament.LaunchOpts launch)
    {
        GameOptions options = _Global.Instance.gameOptions;
        // Stored in the options first, because the second team below is looked up from there.
        options.oppositionIndex = ChallengeManager.CalcCpuTeam(chal).countryIndex;
        _Global.StoreOptions();
        launch.teams =
            [new(Countries.GetData(ChallengeManager.CalcUserTeam(chal).countryIndex)),
                new(Countries.GetData(options.oppositionIndex))];
        launch.SetUserSide(0, options);
        Dialog_ClaimPrize.CancelPreTapWatchAndTapWatch();
    }

    private void Launch(Challenge chal)
    {
        var launch = new Tournament.LaunchOpts { challengeHash = chal.Hash, pitchInd = chal.HashIndex };
        if (chal.IsTutorial)
        {
            PrepareTutorial(chal, launch);
        }
        else
        {
            PrepareMatch(chal, launch);
        }

        // Both managers get the same object, so a later change through one shows in the other.
        GameManager.launchOpts = ChallengeManager.LaunchOpts = launch;
        (GameManager.tournament, GameManager.fromFrontend) = (null, true);
        FEManager.GotoMenu(FEManager.MatchSceneName, false, true);
        Close();
    }
}
