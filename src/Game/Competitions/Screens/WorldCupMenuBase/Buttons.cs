/*
 * Answers the taps on the tournament screen: back, play, simulate, next and fast-forward. Next
 * gives the elimination notice if it is due, or else leaves for the menus or goes on to the next
 * match. Leaving with progress and being eliminated both raise a dialog through Ask, and its
 * answers lead to the private methods at the end of the class.
 */
namespace Fieldora;

public abstract partial class WorldCupMenuBase
{
    public override void OnTapBack(UIControl? uiControl)
    {
        if (SimulateInProgress)
        {
            return;
        }

        if (tourny.AnyProgress())
        {
            AskWhetherToKeepProgress();
        }
        else
        {
            ExitToMenus();
        }
    }

    public void OnTapUserMatchSim(UIControl control)
    {
        if (Expect(currMatchUser, "OnTapUserMatchSim: Current match is not user match"))
        {
            StartRoutine(SimulateCurrentMatch());
        }
    }

    /// <summary>
    /// Turns a tap that does not fit the current state into a warning in the log, and the caller
    /// then does nothing.
    /// </summary>
    private static bool Expect(bool condition, string complaint)
    {
        if (!condition)
        {
            Log.Warning(complaint);
        }

        return condition;
    }

    private static void Ask(Dlg.ID id, Dlg.Type buttons, string titleKey, string textKey, Action left, Action right) =>
        _Global.GetDlg(id).Enqueue(id, buttons, titleKey, textKey, left, null, right, replaceGroupRoot: true);

    private static void ExitToMenus()
    {
        AudioEvents.Post("Music", AudioAction.FadeIn);
        AudioEvents.Post(TournamentMusic, AudioAction.Stop);
        GotoMenu(GameMenuMatchTypes.SceneName);
    }

    private static void OnTapUserMatchMyTeam(UIControl control)
    {
        GameMenuSquad.exitMenuName = FEManager.CurrentSceneName;
        GotoMenu(GameMenuSquad.SceneName);
    }

    private void OnTapUserMatchPlay(UIControl control)
    {
        if (!Expect(currMatchUser, "OnTapUserMatchPlay: Current match is not user match"))
        {
            return;
        }

        // A match of an eliminated user is simulated, not played.
        if (tourny.IsTeamEliminated(tourny.userTeam))
        {
            StartRoutine(SimulateCurrentMatch());
        }
        else
        {
            tourny.PlayCurrentMatch();
        }
    }

    private void OnTapUserNonMatchSim(UIControl control)
    {
        if (Expect(!currMatchUser, "OnTapUserNonMatchSim: Current match is user match"))
        {
            StartRoutine(SimulateCurrentMatch());
        }
    }

    private void OnTapShowingResultsNext(UIControl control)
    {
        // The notice is not saved, so a cup that is resumed with the user out has to ask without it.
        bool noticeDue = tourny.eliminationDlgStatus == Tournament.NoticeDue || (nextTapForwardExit && tourny.userTeam.eliminated);
        if (noticeDue && GiveEliminationNotice())
        {
            return;
        }

        // Reached with a notice due only when the user has already chosen to watch on.
        if (nextTapForwardExit)
        {
            ExitToMenus();
        }
        else if (Expect(showingResult, "OnTapShowingResultsNext: Not showing results"))
        {
            MoveOn();
        }
    }

    /// <summary>False when the user has already chosen to watch the rest.</summary>
    private bool GiveEliminationNotice()
    {
        // Marked before the dialog opens, so that this status raises the notice only once.
        tourny.eliminationDlgStatus = Tournament.NoticeDealtWith;
        if (!tourny.continueIfUserEliminated)
        {
            AskWhatFollowsElimination();
        }

        return !tourny.continueIfUserEliminated;
    }

    private void MoveOn()
    {
        // After the group round tourny.round is already the round of 16 while roundCompleted still
        // speaks of the groups; the knockout ties have a screen of their own.
        if (tourny.round == Tournament.Round.RoundOf16 && roundCompleted)
        {
            GotoMenu(tourny.FrontendLevel(false));
            return;
        }

        AudioEvents.Post("Sim/NextMatch");
        tourny.AdvanceToNextMatch();
        Refresh(true);
        HideFlags(true);
    }

    private void OnTapFastForward(UIControl control)
    {
        if (SimulateInProgress || tourny.NextUnplayedMatch() == null)
        {
            return;
        }

        Anal.Post(Anal.Event.Tournament_SimSkipped);
        // False means that no ad takes over, so the skip is run here; otherwise it is left to the
        // callback.
        if (!AdManager.CheckShowAd(AdManager.Zone.SkipSim, fastForward))
        {
            fastForward();
        }
    }

    private void fastForward()
    {
        // Stops at the user's own match, which is for the user to play, or when none are left.
        while (tourny.NextUnplayedMatch() is { } match && !tourny.IsUserMatch(match))
        {
            tourny.SimulateMatch(match);
            tourny.AdvanceToNextMatch();
        }

        // A stake on a skipped match is dropped without being debited.
        ClearBet();
        Refresh(!IsLeague);
        Tournament.Save();
        if (tourny.eliminationDlgStatus == Tournament.NoticeDue)
        {
            GiveEliminationNotice();
        }
    }

    /// <summary>
    /// Yes keeps the progress and leaves; no restarts the tournament before leaving.
    /// </summary>
    private void AskWhetherToKeepProgress() => Ask(
        Dlg.ID.Tournament_TapBack,
        Dlg.Type.Yes_No,
        "TXT_Dlg_[QUIT WORLD TROPHY?]",
        IsLeague
            ? "TXT_Dlg_[WOULD YOU LIKE TO KEEP YOUR WORLD LEAGUE PROGRESS?]"
            : "TXT_Dlg_[WOULD YOU LIKE TO KEEP YOUR WORLD TROPHY PROGRESS?]",
        OnTap_Back_Yes,
        exitTournament);

    private void AskWhatFollowsElimination() => Ask(
        Dlg.ID.Tournament_Eliminated,
        Dlg.Type.Restart_ContinueSim,
        "TXT_Dlg_[ELIMINATED FROM TOURNAMENT]",
        "TXT_Dlg_[YOU HAVE BEEN ELIMINATED FROM THE TOURNAMENT. WOULD YOU LIKE TO RESTART?]",
        restartTournament,
        OnTap_Eliminated_ContinueSim);

    private void OnTap_Back_Yes()
    {
        GameManager.launchOpts = null;
        // A finished round is ended on leaving only if its result has been shown; otherwise it
        // stays as it is for the next visit.
        if (tourny.IsRoundCompleted(tourny.round) && tourny.shownRoundComplete)
        {
            tourny.OnRoundEnd(tourny.round);
        }

        ExitToMenus();
    }

    private void OnTap_Eliminated_ContinueSim()
    {
        tourny.continueIfUserEliminated = true;

        // A round that ended with the user out has had no successor made yet.
        if (nextTapForwardExit)
        {
            // Cleared before the refresh, or the next tap could leave for the menus rather than
            // move on.
            nextTapForwardExit = false;
            Refresh(false);
        }

        Tournament.Save();
    }

    private void exitTournament()
    {
        tourny.RestartNS(true);
        ExitToMenus();
    }

    /// <summary>
    /// The screen is asked of the tournament that RestartNS returns, since a restart can lead to
    /// another screen than the present one.
    /// </summary>
    private void restartTournament() => GotoMenu(tourny.RestartNS(true)!.FrontendLevel(false));
}
