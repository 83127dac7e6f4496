/*
 * Turns the platform's pause and focus signals, together with a check on each frame, into one
 * paused state for the session. Focus and pause signals can both report the same event, and
 * sessionPaused makes it count once: OnAppPause sets it, and HandleFocus clears it before
 * refreshing the camera, offers and services.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class _Global
{
    /// <summary>
    /// Starts true so that gaining focus for the first time runs HandleFocus like any return to the
    /// game.
    /// </summary>
    private bool sessionPaused = true;

    /// <summary>Holds off, for one frame after a pause, the frame update's own attempt to resume.</summary>
    private bool canUnpauseInUpdate = true;

    [Transient]
    public bool SessionPaused
    {
        get => sessionPaused;
        set
        {
            sessionPaused = value;
            // Setting false does not lift the block; only the end of OnFrame does.
            canUnpauseInUpdate &= !value;
        }
    }

    public static IEnumerator RegisterNotificationFlow_Async(Action<bool> del)
    {
        // No permission is asked for here: scheduling follows what HasUserPermission reports, and
        // the callback gets false in either case.
        KivoNotificationManager.Instance.EnableScheduling(KivoNotificationManager.Instance.HasUserPermission());
        del(false);
        yield break;
    }

    protected override void OnFrame()
    {
        // A window without focus goes on running frames, which must not be taken for a return to the game.
        if (sessionPaused && canUnpauseInUpdate && App.HasFocus && !App.IsPaused)
        {
            HandleFocus();
        }

        canUnpauseInUpdate = true;
        Currency.Update();
    }

    protected override void OnAppFocus(bool focused) => OnAppPause(!focused);

    protected override void OnAppPause(bool paused)
    {
        if (Instance != this)
        {
            return;
        }

        if (paused && !sessionPaused)
        {
            Anal.Post(Anal.Event.Application_Pause);
        }

        if (paused)
        {
            SessionPaused = true;
        }
        else if (sessionPaused)
        {
            HandleFocus();
        }
    }

    protected override void OnAppQuit() => Anal.Post(Anal.Event.Application_Quit);

    private static void ShowNewRemoteOffer()
    {
        if (FEManager.CurrentSceneName != FEManager.MainMenuName || FEManager.TransitionStatus != FEManager.Status.None)
        {
            return;
        }

        uint before = OfferManager.ActiveUid;
        OfferManager.CheckDeferredFuseConfig();
        // A change from offer 0 to 7 can count as new; 7 to 7 and 7 to 0 cannot.
        bool isNew = OfferManager.ActiveUid != 0 && OfferManager.ActiveUid != before && OfferManager.ActiveShopItem != null;
        if (isNew && !CloudPrefs.PendingRestoredFromCloud && !IsAnyDlgActive)
        {
            Dlg_Offer.Show();
        }
    }

    private void HandleFocus()
    {
        sessionPaused = false;
        GameCameraManager.MenuScreenOrientation();
        if (FBManager.Instance != null)
        {
            FBManager.Instance.Update();
        }

        // The old offer is dealt with before ShowNewRemoteOffer takes the identifier it compares
        // against.
        if (!OfferManager.RefreshTimer())
        {
            OfferManager.ExpireOffer();
        }

        ClockJumpGuard.Check();
        Anal.Post(Anal.Event.Application_Focus);
        ShowNewRemoteOffer();
        Skerrow.OnFocus();
    }
}
