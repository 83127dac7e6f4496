/*
 * Drives the front end frame by frame around one status value and the current scene and menu.
 * OnFrame adopts a scene that was already loaded and passes the device's back button to the menu.
 * OnLateFrame delivers transition news that the switching routine and the timeline callback left
 * in two static fields, then reports progress while a transition plays. Init must run first, since
 * it sets the Instance that the static members rely on and clears what an earlier run left in the
 * static fields.
 */
namespace Fieldora;

/// <summary>Owns the front end: which screen is current, the switches between screens and the way into a match.</summary>
public sealed partial class FEManager : Behaviour
{
    public enum Status
    {
        None,
        Transitioning_In,
        Transitioning_Out,
        Transition_Complete,
        Transition_Out_Complete,
    }

    public const string MatchSceneName = "Game";
    public const string MainMenuName = "Menus";
    public const string OfferMenuName = "Menus_Offer";
    public const string CardPackMenuName = "Menus_Gacha2";
    public const string CountryMenuName = "Menus_SelectCountry";

    /// <summary>An arriving screen holds its transition until a frame is faster than this rate.</summary>
    public float transitionWaitSlowFPS = 17f;

    /// <summary>The most time spent in slow frames before the transition starts anyway.</summary>
    public float transitionWaitMaxDuration = 0.4f;

    /// <summary>
    /// Each of these two fields holds one pending notice: a transition's end stores the menu here,
    /// and the next late frame that has a current menu takes it out and calls it.
    /// </summary>
    private static FEMenu? transitionCompleteLateUpdate_menu;
    private static FEMenu? transitionOutCompleteLateUpdate_menu;

    /// <summary>
    /// None means idle. A switch moves it through the leaving and arriving states and sets it back
    /// to None at the end, which is also what lets input through again.
    /// </summary>
    private Status status;

    public static FEManager Instance { get; private set; } = null!;

    public static FEMenu? CurrentMenu { get; private set; }

    public static FEScene? CurrentScene { get; private set; }

    public static FEScene? PreviousScene { get; private set; }

    public static string CurrentSceneName => CurrentScene != null ? CurrentScene.MenuName : "";

    public static string PreviousSceneName => PreviousScene != null ? PreviousScene.MenuName : "";

    /// <summary>
    /// Falls back to None without a manager, so callers can ask before Init.
    /// </summary>
    public static Status CurrentStatus => Instance != null ? Instance.status : Status.None;

    public static Status TransitionStatus => CurrentStatus;

    private bool IsTransitioning => status is Status.Transitioning_In or Status.Transitioning_Out;

    public static void Init(FEManager inst)
    {
        Instance = inst;
        inst.status = Status.None;
        ScenesPreloading = false;
        transitionCompleteLateUpdate_menu = null;
        transitionOutCompleteLateUpdate_menu = null;
    }

    /// <summary>
    /// Transition_Out_Complete is let through besides None because the wait for an advert before a
    /// match happens in that state. The UI manager must be enabled as well, and a switch turns it
    /// off for most of its length.
    /// </summary>
    public static bool IsInputAllowed(UIControl? control) =>
        Skerrow.IsInputAllowed(control)
        && UIManager.Instance.Enabled
        && Instance is { IsDestroyed: false, status: Status.None or Status.Transition_Out_Complete }
        && !ScreenWiper.IsWipeInProgress(true);

    protected override void OnStart()
    {
        // A second manager, such as one in a newly loaded scene, removes itself and leaves the
        // registered one in charge.
        if (Instance != null && Instance != this)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnFrame()
    {
        // Skipped while the scenes are preloaded, since many are then loaded and the first one
        // found need not be the one to show.
        if (!ScenesPreloading && status == Status.None)
        {
            AdoptLoadedScene();
        }

        if (IsMenuCovered() || SystemDialogs.Current != null)
        {
            StrayClicks.Expect();
        }

        // The guide keeps input alive while a match waits for its advert, but the screen that was left must not act on it.
        if (CurrentMenu != null && !IsSwitching && Dlg.CheckDeviceBack && !IsMenuCovered())
        {
            CurrentMenu.OnTapBack(null);
        }
    }

    protected override void OnLateFrame()
    {
        if (CurrentMenu == null)
        {
            return;
        }

        // The leaving notice goes out before the arrival notice, so a menu hears of the old
        // screen's end first if both are pending.
        NotifyOutComplete();
        NotifyComplete();
        // Set at the end of a switch to a menu and cleared before the check, so the welcome offer
        // is considered once per arrival.
        if (hasJustArrived)
        {
            hasJustArrived = false;
            CheckWelcomeOffer();
        }

        // The menu is tested again because the calls above run menu and offer code, which may have
        // changed it.
        if (IsTransitioning && CurrentMenu != null)
        {
            CurrentMenu.OnTransitionLateUpdate(status);
        }
    }

    private static bool IsMenuCovered() =>
        _Global.IsAnyDlgActive || CurrentSceneName == OfferMenuName || BigPlayerView.Active || Gacha2ChestOpen.Active;

    private static void AdoptLoadedScene()
    {
        if (CurrentScene == null)
        {
            CurrentScene = SceneObject.FindComponent<FEScene>(false);
            CurrentMenu = null;
        }

        // The scene may already be known while its menu is not, so the two are filled in
        // separately.
        if (CurrentScene != null && CurrentMenu == null)
        {
            SetCurrentMenu(CurrentScene.menu);
        }
    }

    private static void NotifyOutComplete()
    {
        if (transitionOutCompleteLateUpdate_menu == null)
        {
            return;
        }

        FEMenu menu = transitionOutCompleteLateUpdate_menu;
        // Cleared before the call, so a notice stored by the menu's own handler is kept for the
        // next frame, not wiped.
        transitionOutCompleteLateUpdate_menu = null;
        menu.OnTransitionLateUpdate(Status.Transition_Out_Complete);
        OfferManager.CheckDeferredFuseConfig();
        Skerrow.CheckDeferredFuseConfig();
    }

    private static void NotifyComplete()
    {
        if (transitionCompleteLateUpdate_menu == null)
        {
            return;
        }

        FEMenu menu = transitionCompleteLateUpdate_menu;
        transitionCompleteLateUpdate_menu = null;
        menu.OnTransitionLateUpdate(Status.Transition_Complete);
        if (PreviousScene == null)
        {
            Skerrow.CheckDeferredFuseConfig();
        }

        // This notice follows both directions of transition; the offer check and the guide's
        // conditions are wanted only on arrival.
        if (lastTranstionCompleteWasIn)
        {
            OfferManager.CheckDeferredFuseConfig();
            Skerrow.CheckFuseShowIfs();
        }
    }
}
