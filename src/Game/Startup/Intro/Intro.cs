/*
 * Runs the title screen as a wait that is checked every frame. OnFrame starts the preloading of
 * the menu scenes once teams and options are in, then asks FirstThingMissing what is still lacking
 * and reports that to the watch. When nothing is, a short delay runs down and Exit opens the first
 * menu. The static flags tell other code whether the screen is up and whether the game has passed
 * through it.
 */
namespace Fieldora;

/// <summary>
/// The title screen, which stays up until teams, options, menus and cards are ready and then leaves for the main menu.
/// </summary>
public sealed partial class Intro : Behaviour
{
    public const string SceneName = "Intro";

    public SceneObject? busyGo;

    /// <summary>The seconds that the screen stays once everything is ready.</summary>
    public float waitExitDelay;

    private readonly StartupWatch watch = new();
    private float waitExitTimer;

    /// <summary>True until the first menu change of the run.</summary>
    public static bool IsPreActive { get; private set; } = true;

    public static bool IsActive { get; private set; }

    public static bool ExitedVia { get; private set; }

    public static void ClearActiveFlags() => IsPreActive = IsActive = false;

    protected override void OnCreate() => (IsActive, IsPreActive) = (true, false);

    protected override void OnStart()
    {
        GameCameraManager.MenuScreenOrientation();
        FEBackground.Enable(false);
        busyGo?.SetActive(true);
        waitExitTimer = waitExitDelay;
    }

    protected override void OnFrame()
    {
        // This has to come before the check below, which also waits for the menu scenes: placed
        // after its return, the preloading would never start. ScenesPreloading keeps it from being
        // started again while it runs.
        if (TeamsStore.isInit && GameOptions.Initialised && !FEManager.ScenesPreloading)
        {
            FEManager.PreloadFEMenuScenes();
        }

        if (FirstThingMissing() is { } missing)
        {
            watch.WaitingFor(missing);
            return;
        }

        busyGo?.SetActive(false);
        // The delay only runs in frames where nothing is missing. With a delay of 0 the screen is
        // left in the first such frame.
        waitExitTimer -= Clock.DeltaTime;
        if (waitExitTimer <= 0f)
        {
            Exit();
        }
    }

    protected override void OnDestroy() => IsActive = false;

    /// <summary>
    /// Names the first unmet condition in this order, or null when all are met. The country table
    /// must come first: with 0 countries, a team count of 0 would not be below it, and the teams
    /// would pass as loaded.
    /// </summary>
    private static string? FirstThingMissing() =>
        Countries.NumTeams < 1 ? "the country table"
        : TeamsStore.teamsCount < Countries.NumTeams ? "the team scenes"
        : ShopManager.Store == null ? "the shop catalogue"
        : !Stickers.Initialised ? "the card collection"
        : !TeamsStore.isInit ? "the team store"
        : !GameOptions.Initialised ? "the options"
        : !FEManager.AreAllMenusPreLoadedAndReady() ? "the menu scenes " + string.Join(", ", FEManager.ScenesNotReady())
        : null;

    /// <summary>
    /// Runs at every exit, not just in a first run, and overrides the tutorial flags that the
    /// options record has set.
    /// </summary>
    private static void SetFirstRunFlags()
    {
        GameOptions.tutorialShown = GameOptions.stickersTutorialShown = true;
        GameOptions.worldCupTutorialShown = GameOptions.teamSelectTutorialShown = GameOptions.customiseTutorialShown = false;
    }

    /// <summary>
    /// The check may activate an offer, so the item is tested again afterwards. An offer comes
    /// first only if it is also Bootable, and the main menu is then set as its destination.
    /// </summary>
    private static string ChooseFirstMenu()
    {
        if (OfferManager.ActiveShopItem == null)
        {
            OfferManager.CheckActivateConditionalOffer();
        }

        if (OfferManager.ActiveShopItem == null || !OfferManager.Bootable)
        {
            return FEManager.MainMenuName;
        }

        GameMenuOffer.DestMenuName = FEManager.MainMenuName;
        return FEManager.OfferMenuName;
    }

    private void Exit()
    {
        ExitedVia = true;
        SetFirstRunFlags();
        FEManager.PreWarmMenus();
        CloudPrefs.CloudInitialize();
        AudioEvents.Post(_Global.WipeSound);
        FEManager.GotoMenu(ChooseFirstMenu(), true, true);
        FEBackground.Enable(false);
        // Stops the frame calls. Otherwise the next frame would find the timer still run out and
        // exit again.
        Enabled = false;
        IsActive = false;
    }
}
