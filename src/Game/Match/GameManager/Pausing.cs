namespace Fieldora;

// When a match may be paused, and the pause that a left or minimised window brings about.
public sealed partial class GameManager
{
    /// <summary>Whether this stage of the match has a pause at all. A tutorial has one only in the open play of a lesson.</summary>
    public bool OffersPause => !pauseLocked && !(IsTutorial && (inCoroutineExt || !TutorialManager.StepCoroutRunning));

    /// <summary>The one rule for button and window. Under a wipe or a panel the pause screen would be out of reach.</summary>
    public bool MayPause => OffersPause && !IsLeaving && !ScreenWiper.IsWipeInProgress(true) && !IsAnyPanelShowing;

    private static bool IsAnyPanelShowing =>
        _Global.IsAnyDlgActive
        || Dlg_CoinAward.IsActive
        || Dlg_Eliminated.IsActive
        || Dlg_StartMatch.IsActive()
        || Dlg_Challenge.IsVisible
        || Dlg_ChallengeAward.IsActive
        || AdManager.AdOrSkerrowShowing;

    private bool IsLeaving => PendingExit || pendingExitReason != ExitReason.None || Globals.exitingToMenus;

    protected override void OnAppPause(bool paused)
    {
        if (paused)
        {
            PauseForAbsence();
        }
        else if (MayPause)
        {
            GameCameraManager.MenuScreenOrientation();
        }
    }

    private void PauseForAbsence()
    {
        // A pause that is ending takes its screen along at the end of the frame, so the next one starts a frame later.
        if (!isPaused && MayPause && !GameMenu.IsAnyPauseMenuVisible())
        {
            GameMenu.OpenPauseScreen();
        }
    }
}
