/*
 * Brings the game up in a fixed order when the first _Global object starts. Register publishes
 * Instance early, because code such as the video banner reaches the game through it. Dialogs,
 * managers and presenters are then created or looked up, the options and language are set, and
 * only after that are the intro requested and the remaining services started. MakeChild and
 * Require stop start-up with an exception that names the missing resource or component.
 */
namespace Fieldora;

public sealed partial class _Global
{
    protected override void OnStart()
    {
        // A second _Global destroys its own object before registering anything, so the first stays
        // the Instance and no second log handler is added.
        if (Instance != null && Instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        Register();
        Countries.Init();
        KivoAdManager.Instance.Initialize(KivoAdNetworks.VantorAds, "");
        KivoFacebookManager.Init();
        StartClaimPrizeDialog();
        StartManagers();
        StartMessageBoxes();
        StartPresenters();
        BuildAnimationTables();
        // Comes after the dialogs are made, so that a first language change can also reread the
        // keyed texts in them.
        StartOptions();
        Boot.DestroyKivoLogo();
        FEManager.GotoMenu(Intro.SceneName, false, true);
        StartServices();
    }

    private static void BuildAnimationTables()
    {
        Globals.animStateNames = [.. Enum.GetValues<AnimStates>().Select(state => "State" + state)];
        // Entry 0 is the number 0 instead of a hash; skipping the first name keeps both arrays
        // aligned, so animHashStates[2] is the hash of animStateNames[2].
        Globals.animHashStates = [0, .. Globals.animStateNames.Skip(1).Select(Animator.Hash)];
        // No prefix is added here, unlike the state names, so the hash is that of the bare member
        // name and changes when a member is renamed.
        Globals.animHashVars = [.. Enum.GetNames<AnimVars>().Select(Animator.Hash)];
    }

    private static void StartOptions()
    {
        InitOptions();
        // An empty language means none has been chosen yet; ChangeLanguage replaces an unsupported
        // device language with the default.
        if (GameOptions.lang.Length == 0)
        {
            ChangeLanguage(DeviceLanguage.Shorten(DeviceLanguage.Read()));
        }
    }

    private void Register()
    {
        Quality.VSyncCount = 0;
        App.TargetFrameRate = Clock.FramesPerSecond;
        Instance = this;
        SceneObject.MakePersistent();
        Log.Written += OnHandleLogCallback;
        Core.Init();
    }

    private void StartClaimPrizeDialog()
    {
        SceneObject dialog = MakeChild("Dialog_ClaimPrize");
        Require<UIRoot>(dialog).CameraUI = DialogCam;
        DialogCam.Scope = dialog.Transform;
        // ShowTapWatchVideo uses this controller without a null check, so it must not be called
        // before this step.
        tapWatchVideoTimelineController = dialog.Part<TimelineController>("Timeline Controller:TapWatchVideo");
        Dialog_ClaimPrize.Init(Require<Dialog_ClaimPrize>(dialog));
    }

    private void StartManagers()
    {
        StickerAttribs.Init(Require<StickerAttribs>(MakeChild("StickerAttribs")));
        DynamicDifficulty.Init(Require<DynamicDifficulty>(SceneObject));
        ScreenWiper.Init(Require<ScreenWiper>(screenWiperGo));
        FEManager.Init(Require<FEManager>(feManagerGo));
        FEBackground.Init(Require<FEBackground>(MakeChild("FEBackground")));
        appendageManager = Require<AppendageManager>(appendageManagerGo);
        AppendageManager.Init(appendageManager);
        ShopManager.Init(Require<ShopManager>(shopManagerGo));

        // It registers itself with the menus, to keep their coin counters up to date.
        _ = new Currency();
    }

    private void StartMessageBoxes()
    {
        dlg = Require<Dlg>(MakeChild("Dlg"));
        dlgNotEnoughCoins = Require<Dlg>(MakeChild("DlgNotEnoughCoins"));
        DlgCoinDisplay = Require<Dlg>(MakeChild("DlgCoinDisplay"));
    }

    private void StartPresenters()
    {
        challengeManager = Require<ChallengeManager>(SceneObject);
        WorldLeagueFixtures = Require<WorldLeagueFixtures>(SceneObject);
        Skerrow = Require<Skerrow>(SceneObject);
        bigPlayerView = Require<BigPlayerView>(MakeChild("Timeline Controller BigPlayerView"));
        bigPlayerView.Init();
        ChestOpen = Require<Gacha2ChestOpen>(MakeChild("Timeline Controller ChestOpen"));
        ChestOpen.Init();
    }

    private void StartServices()
    {
        Kivo.InputManager.UseTouches = true;
        AdManager.Init(Require<AdManager>(SceneObject));
        NotificationManager.EnableNotifications();
        // The pattern skips this when there is no instance, and IsFirstTimeSignIn is asked only
        // when automatic sign-in is wanted.
        if (KivoVantorSocialHelper.Instance is { AppShouldAutoSignIn: true } gameServices && gameServices.IsFirstTimeSignIn())
        {
            gameServices.SignIn(null, KivoVantorSocialHelper.InitCallbackStage.AfterInitComplete, false);
        }
    }

    private SceneObject MakeChild(string resource) =>
        Resources.Instantiate(resource, Transform)
            ?? throw new InvalidOperationException($"Start-up needs the resource '{resource}'.");

    private static T Require<T>(SceneObject holder)
        where T : Component =>
        holder.GetComponentInChildren<T>(true)
            ?? throw new InvalidOperationException($"Start-up needs a {typeof(T).Name} in '{holder.Name}'.");
}
