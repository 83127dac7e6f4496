/*
 * Runs a choice in two stages after the user's team is knocked out. A button calls OnTap, which
 * parks the choice in pendingChosen and queues a yes/no dialog; only OnTapDlgConfirm moves it to
 * chosen and hides the panel. Other code can read the result through Chosen, which is None until
 * then. A loss in the final swaps the buttons and the wording, as decided by IsRunnerUp.
 */
namespace Fieldora;

/// <summary>Tells the user that his team is out of a tournament, and has him choose and confirm a way on.</summary>
public sealed class Dlg_Eliminated : TimelinePanel
{
    public XUIButton skipBtn = null!;
    public XUIButton replayBtn = null!;
    public XUIButton continueBtn = null!;
    public XUIButton prizeBtn = null!;
    public XUIButton restartBtn = null!;
    public XUIButton exitBtn = null!;
    public UITextBlock teamTxtBl = null!;

    private Choice chosen = Choice.None;
    private Choice pendingChosen = Choice.None;
    /// <summary>
    /// Taps are ignored until the panel has been held once, so one made too early queues no dialog.
    /// </summary>
    private bool allowInput;

    public enum Choice
    {
        None = -1,
        Skip,
        ReplayMatch,
        ContinueSim,
        RestartTournament,
        ExitTournament,
    }

    public static Dlg_Eliminated? Instance { get; private set; }

    public static Choice Chosen => Instance?.chosen ?? Choice.None;

    public static bool IsActive => Instance != null && Instance.contentGo.ActiveSelf;

    /// <summary>
    /// Without a tournament the comparison with null is false, so the ordinary buttons appear.
    /// </summary>
    private static bool IsRunnerUp => GameManager.tournament?.round == Tournament.Round.Final;

    public static void Show(bool visible) => Instance?.show(visible);

    public static void ForceHide() => Instance?.forceHide();

    public override void show(bool visible)
    {
        if (visible)
        {
            teamTxtBl.ForceText = GameManager.tournament?.userTeam?.team.DisplayTeamName ?? "";
            // Clears the answer of an earlier showing, which Chosen would otherwise still report.
            chosen = Choice.None;

            // The runner-up has nothing left to simulate, and his prize waits on the last panel, which has its own ways out.
            Include(IsRunnerUp, prizeBtn);
            Include(!IsRunnerUp, continueBtn, restartBtn, exitBtn);
        }

        base.show(visible);
    }

    public override void forceHide()
    {
        base.forceHide();
        allowInput = false;
    }

    public void OnTap(Choice choice)
    {
        // Confirmation gives null for a choice without a question, and null fails the pattern, so
        // that tap is dropped too.
        if (!allowInput || Confirmation(choice) is not var (id, question))
        {
            return;
        }

        // Kept apart from chosen so that a choice not yet confirmed is invisible to readers of
        // Chosen. A new tap simply overwrites it.
        pendingChosen = choice;
        _Global.GetDlg(Dlg.ID.None).Enqueue(
            id, Dlg.Type.Yes_No, "TXT_Dlg_[USER TEAM ELIMINATED]", question, OnTapDlgConfirm, replaceGroupRoot: true);
    }

    public void OnTapDlgConfirm()
    {
        (chosen, pendingChosen) = (pendingChosen, Choice.None);
        // Hiding skips the reset in show, so the confirmed choice can still be read afterwards.
        show(false);
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnEnable()
    {
        base.OnEnable();
        chosen = pendingChosen = Choice.None;
    }

    protected override void OnStart()
    {
        skipBtn.SetTapHandler(_ => OnTap(Choice.Skip));
        replayBtn.SetTapHandler(_ => OnTap(Choice.ReplayMatch));
        continueBtn.SetTapHandler(_ => OnTap(Choice.ContinueSim));
        // The prize button shares ContinueSim with the continue button. Only one of the two is
        // included at a time, and Confirmation finds the fitting question.
        prizeBtn.SetTapHandler(_ => OnTap(Choice.ContinueSim));
        restartBtn.SetTapHandler(_ => OnTap(Choice.RestartTournament));
        exitBtn.SetTapHandler(_ => OnTap(Choice.ExitTournament));
    }

    /// <summary>
    /// Once IsHeld has been true, input stays open even if it turns false again; forceHide closes
    /// it.
    /// </summary>
    protected override void OnFrame() => allowInput |= IsHeld;

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    private static void Include(bool include, params XUIButton[] buttons) =>
        Array.ForEach(buttons, button => button.GetComponent<UIElement>()!.SetIncluded(include));

    /// <summary>
    /// The arm guarded by IsRunnerUp must come before the plain ContinueSim arm, which would
    /// otherwise catch the final as well.
    /// </summary>
    private static (Dlg.ID Id, string Question)? Confirmation(Choice choice) => choice switch
    {
        Choice.ReplayMatch => (Dlg.ID.ELiminated_ReplayMatch, "TXT_Dlg_[ARE YOU SURE YOU WISH TO REPLAY THIS MATCH?]"),
        Choice.ContinueSim when IsRunnerUp =>
            (Dlg.ID.ELiminated_ContinueSim, "TXT_Dlg_[ARE YOU SURE YOU WISH TO FINISH AS RUNNER-UP?]"),
        Choice.ContinueSim =>
            (Dlg.ID.ELiminated_ContinueSim, "TXT_Dlg_[ARE YOU SURE YOU WISH TO SIMULATE THE REST OF THE TOURNAMENT?]"),
        Choice.RestartTournament =>
            (Dlg.ID.ELiminated_RestartTournament, "TXT_Dlg_[ARE YOU SURE YOU WISH TO RESTART THE TOURNAMENT?]"),
        Choice.ExitTournament =>
            (Dlg.ID.ELiminated_ExitTournament, "TXT_Dlg_[ARE YOU SURE YOU WISH TO EXIT FURTHER TOURNAMENT SIMULATION?]"),
        _ => null,
    };
}
