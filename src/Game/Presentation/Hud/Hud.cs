/*
 * Sets up the match display and drives it from frame to frame. OnCreate claims the single
 * Instance, finds the UI trees and their parts, and then puts everything into its starting state;
 * a second HUD does none of this and destroys itself in OnStart. OnFrame runs the banner and name
 * line at once, but the score, cards and first reveal wait until both teams exist.
 */
namespace Fieldora;

/// <summary>What is drawn over a match: score and clock, banners, prompts, alerts and the player's name.</summary>
public sealed partial class Hud : Behaviour
{
    private UIRoot uiRoot = null!;
    /// <summary>
    /// Counts frames in which both teams exist, not frames since creation.
    /// </summary>
    private int updateCount;

    /// <summary>Null outside a match.</summary>
    public static Hud Instance { get; private set; } = null!;

    public InGameUI inGameUI { get; private set; } = null!;

    public UITextBlock textBlockTutorialInstruct => inGameUI.textBlockTutorialInstruct;

    public UITextBlock textBlockTutorialInstructShadow => inGameUI.textBlockTutorialInstructShadow;

    public UIBorder textBlockTutorialInstructBorder => inGameUI.textBlockTutorialInstructBorder;

    public UITextBlock textBlockTutorialTop => inGameUI.textBlockTutorialTop;

    public UITextBlock textBlockTutorialTopAlt => inGameUI.textBlockTutorialTopAlt;

    public XUIButton? buttonSkipCardTeam => inGameUI.buttonSkipCardTeam;

    private static GameManager Match => GameManager.Instance;

    public static InGameUI GetInGameUI() => Instance.inGameUI;

    public static void OnOrientationChanged() =>
        Instance?.uiRoot.Invalidate(UIElement.InvalidateFlags.Arrange | UIElement.InvalidateFlags.RenderRecursive);

    // The match is set up as soon as it starts, which may be before the HUD does, so all is made ready here.
    protected override void OnCreate()
    {
        if (Instance != null)
        {
            return;
        }

        Instance = this;
        stickScale = vJoy0But?.Transform.LocalScale ?? Vector3.One;
        uiRoot = SceneObject.Find("UIRoot:Game")!.GetComponent<UIRoot>()!;
        inGameUI = uiRoot.Transform.Parent!.GetComponent<InGameUI>()!;
        // The searches go through inGameUI, so they come after it, and ResetDisplay comes last
        // because it writes to what they find.
        FindStatusBar();
        FindBanner();
        FindPlayerInfo();
        FindPromptsAndAlerts();
        ResetDisplay();
    }

    protected override void OnStart()
    {
        if (Instance != this)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnDestroy()
    {
        // A surplus HUD also ends up here and must not clear the one in use.
        if (ReferenceEquals(Instance, this))
        {
            Instance = null!;
            // A static flag would otherwise carry over into the next match.
            CongratsWCActive = false;
        }
    }

    protected override void OnFrame()
    {
        UpdateMatchEvent();
        UpdatePlayerInfo();
        if (Globals.teams[0] == null || Globals.teams[1] == null)
        {
            return;
        }

        RevealOnceTeamsAreIn();
        UpdateScoreboard();
        UpdateCards();
        TurnReplayLabel();
        UpdateStatusSlide(force: false);
    }

    private T Part<T>(string name)
        where T : Component => inGameUI.Part<T>(name);

    private void ResetDisplay()
    {
        InitMatchEvent();
        ShowReplay(false);
        InitPlayerInfo();
        ShowCardBorder(false);
        ShowAlert(null, false);
        ShowStatusHuds(false, true);
        Reset();
        Part<UITextBlock>("TextBlock:#FIELDORA").SceneObject.SetActive(false);
        // Hidden through Visibility, not switched off: RevealOnceTeamsAreIn later shows the root,
        // while the tutorial texts stay hidden until something else shows them.
        UIElement[] hiddenAtFirst =
        [
            uiRoot, textBlockTutorialInstruct, textBlockTutorialInstructShadow,
            textBlockTutorialInstructBorder, textBlockTutorialTop, textBlockTutorialTopAlt,
        ];
        Array.ForEach(hiddenAtFirst, element => element.Visibility = UIElement.VisibilityType.Hidden);
    }

    private void RevealOnceTeamsAreIn()
    {
        // Frame 1 shows the root and frame 2 hides the meter; from frame 3 on nothing more happens
        // here.
        updateCount++;
        if (updateCount == 1)
        {
            uiRoot.Visibility = UIElement.VisibilityType.Visible;
        }
        else if (updateCount == 2)
        {
            // The meter had to be laid out once while shown.
            HUD_TackleBar.Show(false);
        }
    }
}
