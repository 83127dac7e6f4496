/*
 * Holds the state and services that other code reaches by static access, without a reference of
 * its own. The static wrappers forward to the scene object in Instance without a null test, so
 * Instance must be set before they are called. Dialogs are kept in static slots: GetDlg picks the
 * slot for an id, and IsAnyDlgActive asks those slots and the special dialogs whether one is up.
 */
namespace Fieldora;

/// <summary>
/// The persistent global object: it starts every manager, and serves texts, dialogs and scene loads for the whole run.
/// </summary>
public sealed partial class _Global : Behaviour
{
    /// <summary>
    /// Readonly, so a reload refills this same object and references held elsewhere stay valid.
    /// </summary>
    [Transient]
    public readonly GameOptions gameOptions = new();

    /// <summary>
    /// The null! initialisers only quiet the compiler: these fields start out null and must be
    /// assigned before use.
    /// </summary>
    public SceneObject screenWiperGo = null!;
    public SceneObject feManagerGo = null!;
    public SceneObject hudFpsGo = null!;
    public SceneObject appendageManagerGo = null!;
    public SceneObject shopManagerGo = null!;
    public SceneObject cardImpactGo = null!;
    public SceneObject dlgChallengeGo = null!;

    /// <summary>The camera of the watch-video banner, which screens switch on and off.</summary>
    public Camera DialogCam = null!;

    public Shader characterSkinBaked = null!;
    public Shader characterHairBaked = null!;
    public Shader characterEyesBaked = null!;

    private static Dlg dlg = null!;
    private static Dlg dlgNotEnoughCoins = null!;

    public static _Global Instance { get; private set; } = null!;

    public static AppendageManager appendageManager { get; private set; } = null!;

    public static ChallengeManager challengeManager { get; private set; } = null!;

    public static WorldLeagueFixtures WorldLeagueFixtures { get; private set; } = null!;

    public static Skerrow Skerrow { get; private set; } = null!;

    public static Gacha2ChestOpen ChestOpen { get; private set; } = null!;

    public static BigPlayerView bigPlayerView { get; private set; } = null!;

    public static Dlg DlgCoinDisplay { get; private set; } = null!;

    /// <summary>
    /// Both rates start at the clock's own rate and can then be changed independently.
    /// </summary>
    public static int InGameTargetFrameRate { get; set; } = Clock.FramesPerSecond;

    public static int PhysicsFrameRate { get; set; } = Clock.FramesPerSecond;

    /// <summary>The game stays in portrait, so its listeners are never called.</summary>
    public static Action<ScreenOrientation>? OnOrientationChanged { get; set; }

    public static bool IsCoinDisplayDlgActive => IsShowing(DlgCoinDisplay);

    /// <summary>
    /// A new dialog that has its own slot needs a term here as well as an arm in GetDlg.
    /// </summary>
    public static bool IsAnyDlgActive =>
        IsShowing(dlg)
        || IsShowing(dlgNotEnoughCoins)
        || IsCoinDisplayDlgActive
        || Skerrow.IsActive
        || Dlg_ChallengePrizeGiving.IsVisible
        || Dlg_Challenge.IsVisible
        || Dlg_Offer.IsVisible;

    /// <summary>
    /// Both coin shortage ids share one box, and an id without an arm falls through to the general
    /// box.
    /// </summary>
    public static Dlg GetDlg(Dlg.ID id) => id switch
    {
        Dlg.ID.Purchase_NotEnoughCoins or Dlg.ID.Purchase_Sticker_NotEnoughCoins => dlgNotEnoughCoins,
        Dlg.ID.CoinDisplay => DlgCoinDisplay,
        _ => dlg,
    };

    public static void StoreOptions() => Instance.storeOptions();

    /// <summary>Reloads the options from their slot; changes that were not stored are lost.</summary>
    public static void InitOptions()
    {
        Instance.gameOptions.Init(forceReload: true);
        GameMenuSquad.ReInitOnActivateMenu = true;
    }

    /// <summary>
    /// Passes both values on as given; they are neither clamped nor written to the options here.
    /// </summary>
    public static void SetNormVolumes(float sfx, float music)
    {
        AudioEvents.SetGroupVolume("_Group_SfxALL", sfx);
        AudioEvents.SetGroupVolume("_Group_Music", music);
    }

    public static void SetHUDFpsLayer(string layerName) => Instance.hudFpsGo.SetLayerRecursively(Layers.ByName(layerName));

    public static SceneObject CardImpactGo() => Instance.cardImpactGo;

    public static void CheckHandleOrientationChanged()
    {
    }

    /// <summary>
    /// The level is not passed on; the crash log receives the text alone.
    /// </summary>
    public static void OnHandleLogCallback(LogLevel type, string logString) => PlatformServices.CrashLog.Log(logString);

    public void storeOptions() => gameOptions.Store();

    /// <summary>
    /// A slot that has not been filled yet counts as not showing.
    /// </summary>
    private static bool IsShowing(Dlg? box) => box != null && box.IsActive;
}
