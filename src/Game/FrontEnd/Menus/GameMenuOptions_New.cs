/*
 * Loads the saved options into selectors on activation and polls those selectors every frame.
 * Volumes are heard at once but are written to GameOptions only on exit, together with the shot
 * mode; match length goes into the options each frame, and a new language is applied straight
 * away. onChangeLanguage rebinds the translated selectors, once by hand at start and afterwards as
 * a registered callback. gpgUpdate keeps the sign-in controls in step with the connection and the
 * cloud service.
 */
namespace Fieldora;

/// <summary>Volumes, match length, language and shot mode, the game-services sign-in and the way to the links.</summary>
public sealed class GameMenuOptions_New : FEMenu
{
    public const string SceneName = "Menus_Options_New";

    private const int FullVolume = 100;

    /// <summary>
    /// The row number is the language selector's index. Name completes the key TXT_Language_, so
    /// its spelling has to match the text keys exactly.
    /// </summary>
    private static readonly (string Code, string Name)[] langMap =
    [
        ("en", "English"), ("fr", "French"), ("it", "Italian"), ("de", "German"),
        ("es", "Spanish"), ("pt-br", "BrazilianPortugese"), ("nl", "Dutch"), ("tr", "Turkish"),
    ];

    /// <summary>
    /// GetValues sorts by value and the slice stops before _Max. OnFrame casts the selector's index
    /// straight to GameTime, so the members must run from 0 without gaps.
    /// </summary>
    private static readonly GameOptions.GameTime[] Lengths = Enum.GetValues<GameOptions.GameTime>()[..(int)GameOptions.GameTime._Max];

    /// <summary>
    /// Static, so a sign-in still running is remembered even if this menu object is replaced.
    /// </summary>
    private static bool isSigningIn;

    public XUIButton backBtn = null!;
    public XUIButton leaderboardsBtn = null!;
    public XUIButton linksBtn = null!;
    public XUIButton gpgConnectBtn = null!;
    public XUIButton gpgDisconnectBtn = null!;

    /// <summary>Takes the place of the sign-in button.</summary>
    public UIElement signedInNotice = null!;

    /// <summary>Percent per step of the volume selectors; it must divide 100.</summary>
    public int volStep = 10;

    private readonly XUIOption musicVolOpt = new() { AllowLoop = false };
    private readonly XUIOption sfxVolOpt = new() { AllowLoop = false };
    private readonly XUIOption gameLenOpt = new();
    private readonly XUIOption langOpt = new();
    private readonly XUIOption shotModeOpt = new();
    private int currLangOpt;

    private static GameOptions Options => _Global.Instance.gameOptions;

    /// <summary>
    /// An unknown code gives -1 from FindIndex and is raised to 0, English; "pt-br" gives 5.
    /// </summary>
    public static int LangIndex(string lang) => Math.Max(0, Array.FindIndex(langMap, row => row.Code == lang));

    public override void OnStartMenu()
    {
        // With a step of 10 this makes 11 texts, 0% to 100%, and index times step is the
        // percentage. A step of 30 would stop at 90%.
        string[] volOptStrs =
            [.. Enumerable.Range(0, FullVolume / volStep + 1)
                .Select(step => (step * volStep).Digits() + "%")];
        Bind(musicVolOpt, "Grid:MusicVol", 0, volOptStrs);
        Bind(sfxVolOpt, "Grid:SfxVol", 0, volOptStrs);

        backBtn.SetTapHandler(OnTapBack);
        gpgConnectBtn.SetTapHandler(onTapGpgConnect);
        gpgDisconnectBtn.SetTapHandler(onTapGpgDisconnect);
        leaderboardsBtn.SetTapHandler(_ => GameOptions.ShowLeaderboardUI());
        linksBtn.SetTapHandler(_ => GotoMenu(GameMenuLinks.SceneName));
        gpgUpdate();

        onChangeLanguage();
        _Global.RegisterOnChangeLanguageCB(onChangeLanguage);
    }

    public override void OnActivateMenu()
    {
        // Clamping keeps the index within the texts: 130 becomes 100 and then index 10. Division
        // rounds down, so 75 shows as 70%, and leaving the menu stores 70.
        musicVolOpt.SetIndex(Math.Clamp(GameOptions.musicVol, 0, FullVolume) / volStep);
        sfxVolOpt.SetIndex(Math.Clamp(GameOptions.sfxVol, 0, FullVolume) / volStep);
        gameLenOpt.SetIndex((int)Options.gameTime);
        shotModeOpt.SetIndex(GameOptions.ShotModeSwipeCurve ? 1 : 0);
        // Kept equal to the selector, or the next OnFrame would see a difference and change the
        // language.
        currLangOpt = LangIndex(GameOptions.lang);
        langOpt.SetIndex(currLangOpt);
        GameCameraManager.MenuScreenOrientation();
    }

    public override void OnExitMenu()
    {
        // Match length is absent because OnFrame has already put it in Options; StoreOptions comes
        // after the assignments so that it sees the new values.
        GameOptions.musicVol = musicVolOpt.GetIndex() * volStep;
        GameOptions.sfxVol = sfxVolOpt.GetIndex() * volStep;
        GameOptions.ShotModeSwipeCurve = shotModeOpt.GetIndex() != 0;
        _Global.StoreOptions();
        ApplyVolumes(GameOptions.sfxVol, GameOptions.musicVol);
    }

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(FEManager.MainMenuName);

    protected override void OnFrame()
    {
        ApplyVolumes(sfxVolOpt.Update() * volStep, musicVolOpt.Update() * volStep);
        Options.gameTime = (GameOptions.GameTime)gameLenOpt.Update();
        if (langOpt.Update() != currLangOpt)
        {
            // Moved on before the change, so the same choice is not acted on again next frame.
            currLangOpt = langOpt.GetIndex();
            _Global.ChangeLanguage(langMap[currLangOpt].Code, false);
        }

        shotModeOpt.Update();
        gpgUpdate();
    }

    protected override void OnQuitFromMenu() => OnExitMenu();

    /// <summary>
    /// The float parameters prevent integer division: 70 becomes 0.7.
    /// </summary>
    private static void ApplyVolumes(float sfxPercent, float musicPercent) =>
        _Global.SetNormVolumes(sfxPercent / FullVolume, musicPercent / FullVolume);

    /// <summary>
    /// Drops the first character of the enum name, since a C# name cannot begin with a digit: a
    /// member called _60 would read 60.
    /// </summary>
    private static string LengthText(GameOptions.GameTime length) =>
        _Global.TextMsg("TXT_Menus_Options_[{0} SECONDS]", length.ToString()[1..]);

    private void Bind(XUIOption selector, string name, int index, string[] texts) =>
        selector.Bind(Part<UIGrid>(name).SceneObject, index, texts);

    private void onChangeLanguage()
    {
        currLangOpt = LangIndex(GameOptions.lang);
        Bind(gameLenOpt, "Grid:GameLength", (int)Options.gameTime, [.. Lengths.Select(LengthText)]);
        Bind(langOpt, "Grid:Language", currLangOpt, [.. langMap.Select(row => _Global.TextMsg("TXT_Language_" + row.Name))]);
        // The index comes from the selector, not from GameOptions, because a choice made during
        // this visit is held only there until exit.
        Bind(shotModeOpt, "Grid:ShotMode", shotModeOpt.GetIndex(),
            [_Global.TextMsg("TXT_Menus_Options_[AFTERTOUCH]"), _Global.TextMsg("TXT_Menus_Options_[SWIPE CURVE]")]);
    }

    private void gpgUpdate()
    {
        bool signedIn = PlatformServices.Cloud.IsSignedIn;
        // Without a connection, or during a sign-in, the buttons are disabled; leaderboards need a
        // signed-in player as well.
        bool usable = Misc.IsInternetReachable && !isSigningIn;
        gpgConnectBtn.SetVisible(!signedIn);
        signedInNotice.SetVisible(signedIn);
        gpgDisconnectBtn.SetVisible(false);
        gpgConnectBtn.Enable(usable);
        gpgDisconnectBtn.Enable(usable);
        leaderboardsBtn.Enable(usable && signedIn);
    }

    private void onTapGpgConnect(UIControl control)
    {
        // Raised before the call, so that a callback arriving immediately still leaves it lowered.
        // The callback ignores its argument, and gpgUpdate asks the service for the outcome.
        isSigningIn = true;
        PlatformServices.Cloud.SignIn(true, _ =>
        {
            isSigningIn = false;
            gpgUpdate();
        });
    }

    private void onTapGpgDisconnect(UIControl control)
    {
        try
        {
            PlatformServices.Cloud.SignOut();
            gpgUpdate();
        }
        catch (Exception exception)
        {
            Log.Error("#<GpgConnect># >>>> mhException: onTapGpgDisconnect: " + exception);
            throw;
        }
    }
}
