namespace Fieldora;

/// <summary>The pause button of the match, and the opening and closing of the pause overlays.</summary>
public sealed class GameMenu : Behaviour
{
    /// <summary>The tag on the root of every pause overlay.</summary>
    public const string PauseTag = "Pause";

    public static readonly Action OnTutorialTapCancel = ResumeTutorial;

    public static readonly Action OnTutorialTapQuit = () =>
    {
        if (!GameManager.Instance.tutorialManager.ExitFromPause())
        {
            ResumeTutorial();
        }
    };

    public static readonly Action OnTutorialTapRestart = () =>
    {
        GameManager.Instance.tutorialManager.RestartFromPause();
        Dlg_RecordReplay.ForceHide();
        ResumeTutorial();
    };

    private XUIButton buttonPause = null!;

    public static void PauseGame()
    {
        if (GameManager.ValidInstance() && !GameManager.Instance.isPaused)
        {
            ReportPause("true");
            OpenPauseScreen();
        }
    }

    /// <summary>Closes every overlay and resumes the match.</summary>
    public static void Exit()
    {
        if (GameManager.ValidInstance())
        {
            GameManager.Instance.isPaused = false;
        }

        foreach (SceneObject overlay in SceneObject.FindAllWithTag(PauseTag))
        {
            overlay.Destroy();
        }

        SoundGroups.Post(AudioAction.Unpause);
    }

    public static bool IsAnyPauseMenuVisible() => SceneObject.FindWithTag(PauseTag) != null;

    public static bool IsPauseMenuVisible(string name) => SceneObject.FindAllWithTag(PauseTag).Any(overlay => overlay.Name == name);

    public void LoadMenu(string name) => StartRoutine(SceneHelper.LoadSceneAdditive(name));

    internal static void OpenPauseScreen()
    {
        GameManager.Instance.isPaused = true;
        GameMenuPauseFormation.UnloadAndHide();
        GameManager.Instance.StartRoutine(SceneHelper.LoadSceneAdditive(GameMenuPause.SceneName));
    }

    protected override void OnCreate() => Globals.gameMenu = this;

    protected override void OnStart()
    {
        buttonPause = Transform.Root.Part<XUIButton>("Button:Pause");
        buttonPause.SetTapHandler(_ => OnTapPause());

        // By the time of the release the match would already have taken the same click for a tap on the grass.
        buttonPause.SetPressHandler(_ => InputManager.Instance.KillTap());
    }

    protected override void OnFrame() => buttonPause.Enable(GameManager.Instance.OffersPause && !IsAnyPauseMenuVisible());

    private static void ReportPause(string paused) => Anal.Post(Anal.Event.Match_Paused, "Pause", paused);

    private static void ResumeTutorial()
    {
        Globals.hud.ShowStatusHuds(true, false);
        Exit();
    }

    private static void OnTapPause()
    {
        // A button that is disabled while held reports a tap, which must not close the screen that has just opened.
        if (!GameManager.Instance.MayPause || IsAnyPauseMenuVisible())
        {
            return;
        }

        if (GameManager.Instance.isPaused)
        {
            ReportPause("false");
            Exit();
        }
        else
        {
            PauseGame();
        }
    }
}
