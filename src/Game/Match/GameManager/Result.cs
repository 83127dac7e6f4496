namespace Fieldora;

// A result is saved, with all that it earns, the moment it stands. The screens that follow only show it.
public sealed partial class GameManager
{
    private bool resultSaved;

    private int ForfeitIndex => matchForfeitTeam != null ? matchForfeitTeam.playIndex : NoTeam;

    /// <summary>Saves the objectives of a challenge or a lesson and pays for the new ones.</summary>
    public void SaveChallengeResult() => SaveResult(() =>
    {
        PreQuitMatch(ExitReason.MatchFinished);
        ChallengeManager.OnMatchCompleted();
        Dlg_ChallengeAward.Pay();
    });

    /// <summary>A result that puts the user out of a tournament stays open, since he may choose to play the match again.</summary>
    private void OnResultDecided()
    {
        // The referee may finish his last look after the user has chosen to restart or quit.
        if (resultSaved || PendingExit || !fromFrontend || IsTutorial)
        {
            return;
        }

        if (IsChallenge)
        {
            SaveChallengeResult();
        }
        else if (tournament == null)
        {
            SaveResult(Dlg_CoinAward.Pay);
        }
        else if (!tournament.CheckIfResultEliminatesUser(ForfeitIndex, [.. goals]))
        {
            SaveTournamentResult(tournament);
        }
    }

    private void SaveTournamentResult(Tournament played) => SaveResult(() =>
    {
        // The pause menu would offer to play the fixture again, and have it paid again.
        pauseLocked = true;
        played.OnMatchEnd(ForfeitIndex, [.. goals]);
        Dlg_CoinAward.Pay();
        if (played.ChestForLatestResult() is { } chest)
        {
            launchOpts!.wonChest = ChestOpening.Give(chest);
        }

        userWinsWC = played.IsUserTeamTournyWinner();
        if (userWinsWC)
        {
            GameOptions.Totalworldtrophieswon++;
        }
    });

    private void SaveElimination(Tournament played, Dlg_Eliminated.Choice wayOn) => SaveResult(() =>
    {
        switch (wayOn)
        {
            case Dlg_Eliminated.Choice.ContinueSim:
                played.continueIfUserEliminated = true;
                break;
            case Dlg_Eliminated.Choice.RestartTournament:
                tournament = played.RestartNS(true);
                break;
            case Dlg_Eliminated.Choice.ExitTournament:
                played.round = Tournament.Round.Exit;
                break;
        }

        tournament?.OnMatchEnd(ForfeitIndex, [.. goals]);
    });

    private void SaveResult(Action recordAndPay) => CloudPrefs.SaveTogether(() =>
    {
        resultSaved = true;
        recordAndPay();
        AddResultToProfile(Globals.userTeam.score - Globals.cpuTeam.score);
    });

    private void AddResultToProfile(int goalDifference)
    {
        if (goalDifference > 0)
        {
            GameOptions.Totalmatcheswon++;
        }

        if (!IsTutorial && !IsChallenge)
        {
            float award = WinRatingAward(goalDifference);
            GameOptions.WinRating += award;
            Report(Anal.Event.Match_WinRatingAward, () => [("Incr", award), ("Total", GameOptions.WinRating)]);
        }

        _Global.StoreOptions();
    }
}
