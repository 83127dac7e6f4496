using System.Collections;

namespace Fieldora;

// What follows the final whistle, or an exit request, in a friendly or tournament match.
public sealed partial class GameManager
{
    private const float EliminatedExitTime = 1;

    /// <summary>Leaves for the front end, or returns with the scene ready for a new set-up.</summary>
    private IEnumerator ConcludeMatch()
    {
        yield return UncoverScreen();
        yield return SeeOutForfeit();
        if (!PendingExit && tournament != null)
        {
            yield return CelebrateTrophy(tournament);
        }

        if (PendingExit)
        {
            yield return pendingExitReason == ExitReason.Quit && fromFrontend ? LeaveMatch(ExitReason.Quit) : StartOver();
        }
        else if (tournament != null)
        {
            yield return ConcludeTournamentMatch(tournament);
        }
        else if (fromFrontend)
        {
            yield return checkAskFeedback();
            yield return checkShowMatchCompleteBonus();
            yield return LeaveMatch(ExitReason.MatchFinished);
        }
        else
        {
            yield return StartOver();
        }
    }

    /// <summary>A forfeit asks for an exit while its banner or the final score still shows; no panel may cover those.</summary>
    private IEnumerator SeeOutForfeit()
    {
        if (!PendingExit || pendingExitReason != ExitReason.MatchFinished)
        {
            yield break;
        }

        // The cancelled foul stoppage has put the match back in play, which must not go on behind the result.
        PendingExit = false;
        matchState = MatchState.OffPlay;
        deferPostSetPieceAITimer = -1;
        ForEachPlayer(static player => player.EnableAIControl(false));

        yield return WaitWhile(() => Hud.IsBigTextActive);
        yield return WaitForFinalScore();
        Hud.HideAnyMatchEvent();
    }

    private IEnumerator CelebrateTrophy(Tournament played)
    {
        userWinsWC = played.IsUserTeamTournyWinner();
        if (userWinsWC)
        {
            Hud.ShowCongratsWC();
            yield return WaitWhile(() => Hud.CongratsWCActive);
        }
    }

    private IEnumerator ConcludeTournamentMatch(Tournament played)
    {
        int forfeitIndex = matchForfeitTeam != null ? matchForfeitTeam.playIndex : NoTeam;
        Tournament.Match.Goal[] scored = [.. goals];
        if (played.CheckIfResultEliminatesUser(forfeitIndex, scored))
        {
            yield return AskWhatFollowsElimination();
            switch (Dlg_Eliminated.Chosen)
            {
                case Dlg_Eliminated.Choice.ReplayMatch:
                    yield return StartOver();
                    yield break;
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
        }
        else
        {
            yield return checkShowMatchCompleteBonus();
        }

        tournament?.OnMatchEnd(forfeitIndex, scored);
        yield return WaitForUpdates(2);
        yield return LeaveMatch(ExitReason.MatchFinished);
    }

    private static IEnumerator AskWhatFollowsElimination()
    {
        Hud.ShowStatusHuds(false, false);
        Dlg_Eliminated.Show(true);
        yield return WaitWhile(() => Dlg_Eliminated.Chosen == Dlg_Eliminated.Choice.None);
        yield return Wait.Seconds(EliminatedExitTime);
    }

    private IEnumerator StartOver()
    {
        yield return RestartMatch();
        yield return WaitForUpdates(1);
    }

    private IEnumerator LeaveMatch(ExitReason reason)
    {
        PreQuitMatch(reason);
        QuitMatch(reason);
        yield return Wait.Seconds(SceneChangeTime);
    }
}
