/*
 * Runs the pause screen: OnStart binds the buttons, OnFrame decides which can be used, and the
 * handlers resume, restart or quit. Restart and quit first ask through Confirm, which acts on the
 * answer only while a match exists. In a tutorial the actions of GameMenu are used in place of the
 * local ones. The static parentGo, set in OnStart and cleared in OnDestroy, lets the formation
 * overlay hide and show this screen through Show.
 */
namespace Fieldora;

/// <summary>The pause screen: resume, restart or quit.</summary>
public sealed class GameMenuPause : Behaviour
{
    public const string SceneName = "Menus_Pause";

    /// <summary>The buttons that the screen has but does not offer.</summary>
    public static readonly IReadOnlyList<string> HiddenButtons =
    [
        "Button:Formation", "Button:Substitute", "Button:StatsTweaks", "Button:PlayerTweaksHuman", "Button:PlayerTweaksCpu",
        "Button:EveryplayStop", "Button:EveryplayRecord",
    ];

    /// <summary>
    /// Null before OnStart and after OnDestroy; Show does nothing then.
    /// </summary>
    private static SceneObject? parentGo;

    private UIRoot root = null!;
    private XUIButton buttonRestart = null!;
    private XUIButton buttonQuit = null!;
    private XUIButton buttonSubstitute = null!;

    private static GameManager Match => GameManager.Instance;

    public static void Show(bool visible)
    {
        if (parentGo != null)
        {
            parentGo.SetActive(visible);
        }
    }

    /// <summary>
    /// Fetched here and not in OnStart, because the orientation handler uses it and is subscribed
    /// as early as OnEnable.
    /// </summary>
    protected override void OnCreate() => root = GetComponentInChildren<UIRoot>(true)!;

    protected override void OnEnable() => _Global.OnOrientationChanged += OnOrientationChanged;

    /// <summary>
    /// Pairs with OnEnable; a handler left on the event would keep this screen referenced and be
    /// called after it has gone.
    /// </summary>
    protected override void OnDisable() => _Global.OnOrientationChanged -= OnOrientationChanged;

    protected override void OnDestroy() => parentGo = null;

    protected override void OnStart()
    {
        parentGo = Transform.Parent!.SceneObject;
        Bind("Button:Back", Resume);
        buttonRestart = Bind("Button:Restart", AskRestart);
        buttonQuit = Bind("Button:Quit", AskQuit);
        buttonSubstitute = Bind("Button:Substitute", GameMenu.Exit);
        Bind("Button:Formation", () => GameMenuPauseFormation.LoadAndShow(true, Globals.userTeam));
        Bind("Button:StatsTweaks", () => Globals.gameMenu.LoadMenu(GameMenuPauseStatsTweaks.SceneName));
        // Formation, Substitute and StatsTweaks have handlers from above all the same, so taking
        // one of them off the list brings back a working button. The other names have no handler
        // here.
        foreach (string name in HiddenButtons)
        {
            this.Part<XUIButton>(name).SceneObject.SetActive(false);
        }

        SoundGroups.Post(AudioAction.Pause);
    }

    protected override void OnFrame()
    {
        root.CameraUI!.SceneObject.SetActive(!Skerrow.IsActive);
        // Once an exit is scheduled, neither button may ask for a second one.
        buttonRestart.Enable(!Match.IsExitScheduled());
        buttonQuit.Enable(!Match.IsExitScheduled());
        Team user = Globals.userTeam;
        // Needs a player on the bench and a substitution left: with a maximum of 3, the third one
        // made disables the button. A null team disables it as well.
        buttonSubstitute.Enable(user != null && user.benchedPlayers.Count > 0 && user.substitutions.Count < Match.maxSubstitutions);
        // While a dialog is up the back key belongs to it, and must not also resume the match
        // underneath.
        if (Dlg.CheckDeviceBack && !_Global.IsAnyDlgActive)
        {
            Resume();
        }
    }

    private static void Resume()
    {
        // Keeps the tap that closes the screen from reaching the match as well.
        InputManager.Instance.KillTap();
        if (Match.IsTutorial)
        {
            // Shows the status HUDs again before it calls Exit, which the plain Exit below does
            // not do.
            GameMenu.OnTutorialTapCancel();
        }
        else
        {
            GameMenu.Exit();
        }
    }

    private static void AskRestart()
    {
        if (Match.IsTutorial)
        {
            Confirm(
                Dlg.ID.PauseTutorial_Restart,
                "TXT_Dlg_[RESTART TUTORIAL]",
                "TXT_Dlg_[RESTART TUTORIAL DESC]",
                GameMenu.OnTutorialTapRestart);
        }
        else
        {
            Confirm(
                Dlg.ID.Game_RestartMatch,
                "TXT_Dlg_[RESTART MATCH?]",
                "TXT_Dlg_[ARE YOU SURE YOU WISH TO RESTART THE CURRENT MATCH?]",
                Restart);
        }
    }

    private static void AskQuit()
    {
        // The tutorial can decline to quit: when ExitFromPause returns false, the handler resumes
        // it instead.
        if (Match.IsTutorial)
        {
            Confirm(
                Dlg.ID.PauseTutorial_Quit,
                "TXT_Dlg_[QUIT TUTORIAL]",
                "TXT_Dlg_[QUIT TUTORIAL DESC]",
                GameMenu.OnTutorialTapQuit);
        }
        else
        {
            Confirm(
                Dlg.ID.Game_QuitMatch,
                "TXT_Dlg_[QUIT MATCH?]",
                "TXT_Dlg_[ARE YOU SURE YOU WISH TO QUIT THE CURRENT MATCH?]",
                Quit);
        }
    }

    private static void Confirm(Dlg.ID id, string title, string question, Action confirmed)
    {
        _Global.GetDlg(Dlg.ID.None).Enqueue(id, Dlg.Type.Yes_No, title, question, OnYes, null, null, false, true);

        // The message box outlives the match, which may be gone by the time it is answered.
        void OnYes()
        {
            if (GameManager.ValidInstance())
            {
                confirmed();
            }
        }
    }

    private static void Restart()
    {
        // This only schedules the restart; Exit then clears the pause flag and destroys the
        // overlays.
        Match.ScheduleRestart();
        GameMenu.Exit();
    }

    private static void Quit()
    {
        Match.ScheduleQuit(GameManager.ExitReason.Quit);
        GameMenu.Exit();
        // Has to follow Exit, which posts Unpause; in the other order the sounds would be told to
        // resume after being told to stop.
        SoundGroups.Post(AudioAction.Stop);
    }

    /// <summary>
    /// Returns the button so that OnStart can keep those whose state OnFrame updates.
    /// </summary>
    private XUIButton Bind(string name, Action tapped)
    {
        XUIButton button = this.Part<XUIButton>(name);
        button.SetTapHandler(_ => tapped());
        return button;
    }

    private void OnOrientationChanged(ScreenOrientation orientation) => root.InvalidateRender();
}
