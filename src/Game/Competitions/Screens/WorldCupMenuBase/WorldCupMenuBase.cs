namespace Fieldora;

/// <summary>The base of the tournament screens, which walk the player through a tournament one match at a time.</summary>
public abstract partial class WorldCupMenuBase : FEMenu
{
    private const string TournamentMusic = "Music_WorldCup";

    /// <summary>Below this speed the arriving transition is still being held.</summary>
    private const float HeldTransitionSpeed = 0.1f;

    private bool firstUpdate;
    private bool nextTapForwardExit;
    private bool showingResult;
    private bool currMatchUser;

    protected Tournament tourny { get; private set; } = null!;

    /// <summary>Every match of the round shown is played. Each screen's refresh sets it.</summary>
    protected bool roundCompleted { get; set; }

    private static GameOptions gameOpts => _Global.Instance.gameOptions;

    private bool IsLeague => tourny.type == Tournament.Type.WorldLeague;

    private bool IsTournamentsOwnScreen => tourny.CmpFrontendLevel(false, FEManager.CurrentSceneName);

    public static void SetTextAndColor(UITextBlock textBlock, string str, Colour colr)
    {
        UIHelp.SetText(textBlock, str);
        textBlock.FontColour = colr;
    }

    public override void OnStartMenu()
    {
        FindElements();
        BindButtons();
        ShowSimDialog(false);
        UIHelp.SetText(Part<UITextBlock>("TextBlock:DlgResult"), "");
        UIHelp.SetTextMgrMsg(currMatchTxt, "TXT_SimDialog_[CURRENT MATCH]");
        Array.ForEach(currFormGrids, grid => grid?.SetVisible(false));
        ClearBet();
    }

    public override void OnActivateMenu()
    {
        tourny = StartOrContinue(gameOpts.teamIndex);
        tourny.returnedFromFinishedGame =
            tourny.returningFromGame && GameManager.lastExitReason == GameManager.ExitReason.MatchFinished;
        tourny.returningFromGame = false;
        showTournyCompleted(false);
        if (!tourny.AnyProgress())
        {
            ResetProgress();
        }

        if (tourny.matchIndex < 0)
        {
            tourny.AdvanceToNextMatch();
        }

        // A game that was closed on the last group result resumes here.
        if (this is GameMenuWorldCupKnockout && IsStillOnGroupMatch(tourny))
        {
            tourny.AdvanceToNextMatch();
        }

        (flagSetupCount, firstUpdate, scrollImmed, nextTapForwardExit) = (0, true, true, false);
        buttonWatch.SceneObject.SetActive(false);
        if (tourny.returnedFromFinishedGame)
        {
            ShowPlayedMatchResult();
            OnBackFromFinishedMatch();
        }

        OnFrame();
        AudioEvents.Post("Music", AudioAction.FadeOut);
        AudioEvents.Post(TournamentMusic);
        AudioEvents.Post("Crowd/Loop_Neutral");
        lastGroupScrollerState = UIControl.StateType.Normal;
        SetSimulating(false);
    }

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        AwaitGlance();
        switch (status)
        {
            case FEManager.Status.Transition_Out_Complete:
                ClearBet();
                StepIntoKnockoutRounds();
                HideFlags(true);
                break;
            case FEManager.Status.Transitioning_In:
                HideFlags(FEManager.CurrTimelineControllerTimeScale < HeldTransitionSpeed);
                break;

            // A shop sends the player back to the screen he left, which the cup may have outgrown meanwhile.
            case FEManager.Status.Transition_Complete when IsCurrentMenu && !IsTournamentsOwnScreen && !roundCompleted:
                GotoMenu(tourny.FrontendLevel(false));
                break;
        }
    }

    public override void OnExitMenu() => tourny?.returningFromGame = tourny.returnedFromFinishedGame = false;

    public override void OnChestOpen(bool show) => GetComponentInChildren<UIGrid>(true)!.SetVisible(!show);

    protected virtual Tournament StartOrContinue(int countryTeamIndex) => WorldCup.StartOrContinue(countryTeamIndex);

    protected virtual void OnBackFromFinishedMatch()
    {
    }

    /// <summary>Makes whatever follows the completed round, and answers whether the tournament goes on.</summary>
    protected virtual bool EndRound() => tourny.OnRoundEnd(tourny.round);

    /// <summary>Redraws everything. This also ends a completed round, so it is no mere repaint.</summary>
    protected abstract void Refresh(bool updateScrollPos);

    protected override void OnFrame()
    {
        if (firstUpdate)
        {
            firstUpdate = false;
            Refresh(true);
            Root!.ForceUpdate();
            groupScroller.ForceUpdate();
        }

        SetupFlag(0, -1);
        SetupFlag(1, -1);
        HideFlags(flagsHidden);
        flagsHidden = false;
    }

    private static bool IsStillOnGroupMatch(Tournament cup) =>
        cup is { round: Tournament.Round.RoundOf16, lastMatch.fixture.round: Tournament.Round.Group }
        && cup.CurrentMatch() is null or { fixture.round: Tournament.Round.Group };

    /// <summary>The last group match stays on show until its screen is left.</summary>
    private static void StepIntoKnockoutRounds()
    {
        if (GameManager.tournament is not { } cup || !IsStillOnGroupMatch(cup))
        {
            return;
        }

        cup.AdvanceToNextMatch();
        if (FEManager.GetMenu(WorldCup.KnockoutMenuName) is WorldCupMenuBase bracket)
        {
            (bracket.tourny, bracket.scrollImmed) = (cup, true);
            bracket.Refresh(true);
        }
    }

    private void ResetProgress()
    {
        ShowHeading("", TournamentInk.Plain);
        ShowSimDialog(false);
        roundCompleted = showingResult = currMatchUser = false;
    }
}
