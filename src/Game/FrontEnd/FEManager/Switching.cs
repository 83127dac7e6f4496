/*
 * Carries out each move between menus or into the match. GotoMenu tells the old menu, may divert
 * to an offer, and hands a MenuSwitch to RequestSwitch, which starts RunSwitches or parks the
 * request in nextSwitch. Each switch plays the old screen out, releases its scene, then loads the
 * match or finds, activates and presents the new menu. The UI manager is disabled during this, and
 * status returns to None at the end. The offer check on arrival is left to the next late frame
 * through hasJustArrived.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class FEManager
{
    /// <summary>The object that holds all of the match scene, and is destroyed on the way back to the menus.</summary>
    public const string MatchRootName = "Game_Scene_Root";

    private const int TimelineWaitFrames = 5;
    private const int MatchesBeforeWelcomeOffer = 5;

    /// <summary>A return from a match to one of these screens may be diverted to a new offer.</summary>
    private static readonly string[] OfferStops =
        [ChallengeManager.MenuName, MainMenuName, WorldCup.GroupMenuName, WorldCup.KnockoutMenuName, WorldLeague.MenuName];

    /// <summary>
    /// Null when no switch is under way, which is what IsSwitching tests.
    /// </summary>
    private MenuSwitch? runningSwitch;
    private MenuSwitch? nextSwitch;
    private bool hasJustArrived;

    /// <summary>Whether a switch is under way, including the wipe before it and the gaps between its transitions.</summary>
    public static bool IsSwitching => Instance != null && Instance.runningSwitch != null;

    public static void GotoMenu(string menuName, bool fromGame, bool noTransitions)
    {
        Intro.ClearActiveFlags();
        if (fromGame)
        {
            FEBackground.Enable(true);
        }

        if (CurrentMenu != null)
        {
            CurrentMenu.OnExitMenu();
        }

        Skerrow.HideFinger(true);
        // The order of the tests matters: the last one can activate an offer, so it runs only for
        // a return from a match to a listed screen. The offer screen receives the wanted
        // destination in DestMenuName.
        if (fromGame && OfferStops.Contains(menuName) && OfferManager.CheckActivateConditionalOffer())
        {
            GameMenuOffer.DestMenuName = menuName;
            menuName = OfferMenuName;
        }

        Instance.RequestSwitch(new MenuSwitch(menuName, fromGame, noTransitions));
    }

    public static bool GotoPrevMenu()
    {
        string name = PreviousSceneName;
        if (name.Length > 0)
        {
            GotoMenu(name, false, false);
        }

        // False tells the caller that there was no previous scene to return to and nothing was
        // requested.
        return name.Length > 0;
    }

    private static void SetCurrentMenu(FEMenu? menu)
    {
        // Assigned before DoStart below, because a menu that was not preloaded switches itself off
        // there unless it is already the current one.
        CurrentMenu = menu;
        currTimelineController = null;
        if (menu == null)
        {
            return;
        }

        if (!menu.OnStarted)
        {
            if (ScenesPreloading)
            {
                Log.Error("SetCurrentMenu: Menu not started yet when preloading");
            }

            menu.SceneObject.SetActive(true);
            menu.DoStart();
        }

        FindTimeline();
        // Undoes the disabling that LeaveCurrentMenu applied when this menu was last left, as a
        // preloaded menu is used again.
        menu.Enabled = true;
    }

    /// <summary>A request is dropped during a transition and on the way into a match; between two menus it waits its turn.</summary>
    private void RequestSwitch(MenuSwitch request)
    {
        if (runningSwitch == null)
        {
            StartRoutine(RunSwitches(request));
        }
        else if (!IsTransitioning && !runningSwitch.ToGame && request.Destination != runningSwitch.Destination)
        {
            // Only one request waits, so a later one replaces it: with A running, asking for B and
            // then C leads from A to C.
            nextSwitch = request;
        }
    }

    private IEnumerator RunSwitches(MenuSwitch first)
    {
        // The step expression leaves runningSwitch null once nothing waits, and that ends both the
        // loop and IsSwitching.
        for (runningSwitch = first; runningSwitch != null; runningSwitch = nextSwitch)
        {
            // Emptied after the waiting request has become the running one, so whatever arrives
            // during this switch is kept for the next pass.
            nextSwitch = null;
            yield return DoGotoMenu(runningSwitch);
        }
    }

    private IEnumerator DoGotoMenu(MenuSwitch request)
    {
        // Off for the length of the switch; EnterMatch turns it on only while the guide speaks.
        UIManager.Instance.Enabled = false;
        if (request.FromGame)
        {
            // The screen is covered before the match is taken away, and UncoverMenu lets the wipe
            // go on once the menu stands.
            yield return _Global.DoScreenWipe(ScreenWiper.Type.RandomFast, true, false, false);
        }

        yield return LeaveCurrentMenu(request);
        yield return request.ToGame ? EnterMatch() : EnterMenu(request);

        UIManager.Instance.Enabled = true;
        status = Status.None;
        // After a switch into the match there is no current menu, so no arrival is recorded.
        if (CurrentMenu != null)
        {
            CurrentMenu.Root?.Invalidate(UIElement.InvalidateFlags.All);
            hasJustArrived = true;
        }
    }

    private IEnumerator LeaveCurrentMenu(MenuSwitch request)
    {
        if (CurrentMenu != null)
        {
            CurrentMenu.Enabled = false;
        }

        // Posted on the way into the main menu, and on the way out of it to another menu but not
        // to a match.
        if (request.Destination == MainMenuName || (CurrentMenu != null && !request.ToGame && CurrentSceneName == MainMenuName))
        {
            AudioEvents.Post("_UnSet_");
        }

        Dialog_ClaimPrize.Hide(true);
        TransitionT = request.NoTransitions ? 1f : 0f;
        if (!request.NoTransitions)
        {
            yield return DoTransition(Status.Transitioning_Out, instant: false);
        }

        status = Status.Transition_Out_Complete;
        transitionOutCompleteLateUpdate_menu = CurrentMenu;
        // A move to the match without transitions leaves a preloaded menu on view, so the player
        // does not face an empty screen while an advert or the load holds things up.
        ReleaseCurrentScene(keepVisible: request.NoTransitions && request.ToGame);
    }

    private static void ReleaseCurrentScene(bool keepVisible)
    {
        PreviousScene = CurrentScene;
        if (CurrentScene == null)
        {
            return;
        }

        // A scene outside the preload list is destroyed and loaded again next time; a preloaded
        // one is only switched off.
        if (!IsPreloadScene(CurrentScene))
        {
            CurrentScene.DestroyRoot();
        }
        else if (!keepVisible)
        {
            CurrentScene.Activate(false);
        }

        // CurrentMenu is left in place on purpose of the pending notice, but with no current scene
        // its IsCurrentMenu already reads false.
        CurrentScene = null;
        currTimelineController = null;
    }

    private static IEnumerator EnterMatch()
    {
        if (AdManager.CheckShowAd(AdManager.Zone.MatchStart, null))
        {
            while (AdManager.AdOrSkerrowShowing)
            {
                // The guide's speeches around an advert wait for a tap, which only a running UI manager delivers.
                UIManager.Instance.Enabled = AdManager.SkerrowShowing;
                yield return null;
            }
        }

        _Global.LoadLevel(MatchSceneName, true, false);
        // Comes after the advert wait, since OnLateFrame delivers the leaving notice only while
        // there is a current menu.
        SetCurrentMenu(null);
    }

    private IEnumerator EnterMenu(MenuSwitch request)
    {
        // Even with preloading on, a destination off the list may be missing and is loaded here.
        // Loading must register the scene through OnFESceneLoaded for the lookup below to find it.
        if (!ScenesPreloading || FindScene(request.Destination) == null)
        {
            yield return LoadMenuScene(request.Destination);
        }

        CurrentScene = FindScene(request.Destination);
        FEMenu? menu = CurrentScene?.menu;
        // Read before the scene is activated, because a first start runs the activation itself.
        // Read later, it would be true for a new menu and PresentMenu would activate it twice.
        bool hasStarted = menu != null && menu.Started;
        if (CurrentScene != null)
        {
            CurrentScene.Activate(true);
            Anal.Post(Anal.Event.Session_Location, "Location", request.Destination);
        }

        if (request.FromGame)
        {
            yield return UncoverMenu(menu);
        }

        yield return PresentMenu(menu, hasStarted, request);
    }

    private static IEnumerator UncoverMenu(FEMenu? menu)
    {
        SceneObject.Find(MatchRootName)?.Destroy();
        if (ScreenWiper.IsPaused)
        {
            // Done while the paused wipe still covers the screen, so the cost of unloading does
            // not show as a stutter in the menu.
            yield return _Global.UnloadUnusedAssets();
            FEBackground.Enable(true);
            menu?.SceneObject.ToggleActive_FalseTrue();
            ScreenWiper.PauseWipe(false);
        }
    }

    private IEnumerator PresentMenu(FEMenu? menu, bool hasStarted, MenuSwitch request)
    {
        if (menu != null && !KivoAdManager.Instance.IsVideoAvailable(""))
        {
            KivoAdManager.Instance.CacheVideoAd("");
        }

        SetCurrentMenu(menu);
        for (int frame = 0; frame < TimelineWaitFrames && currTimelineController == null; frame++)
        {
            yield return null;
        }

        // Only a menu that had started before this switch needs the call; a new one is activated
        // by its own DoStart.
        if (menu != null && hasStarted)
        {
            FEMenu.DoOnActivateMenu(menu);
        }

        yield return DoTransition(Status.Transitioning_In, request.NoTransitions);
        if (request.Destination == MainMenuName)
        {
            Dialog_ClaimPrize.CheckShow(false);
        }

        // Coins earned in the match are announced only now, when the menu has finished its
        // transition.
        if (request.FromGame)
        {
            Dlg_CoinAward.CheckAwardPendingEarned();
        }
    }

    /// <summary>A screen may greet the player with a chest or a question; the offer then waits for the next screen.</summary>
    private static void CheckWelcomeOffer()
    {
        // Does nothing if the arrival already led to another switch, a chest or a cloud restore.
        if (IsSwitching || Gacha2ChestOpen.Active || Gacha2ChestOpen.IsQueued || CloudPrefs.PendingRestoredFromCloud)
        {
            return;
        }

        // With the limit at 5, the sixth match is the first that lets the offer through.
        if (GameOptions.TotalMatchesPlayed <= MatchesBeforeWelcomeOffer
            || OfferManager.ActiveShopItem != null
            || OfferManager.IsExpired(OfferManager.WelcomeOfferUid))
        {
            return;
        }

        // Activation comes first, so the offer can become active under an open dialog without its
        // own dialog being raised.
        if (OfferManager.ActivateOffer(OfferManager.WelcomeOfferUid) && !_Global.IsAnyDlgActive)
        {
            OfferManager.ShowDlg();
        }
    }

    private sealed record MenuSwitch(string Destination, bool FromGame, bool NoTransitions)
    {
        public bool ToGame => Destination == MatchSceneName;
    }
}
