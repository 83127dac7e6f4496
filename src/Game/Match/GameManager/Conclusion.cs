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
        if (PendingExit)
        {
            yield return pendingExitReason == ExitReason.Quit && fromFrontend ? LeaveMatch(ExitReason.Quit) : StartOver();
        }
        else if (tournament != null)
        {
            yield return resultSaved ? ConcludeTournamentMatch() : ConcludeElimination(tournament);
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

    private IEnumerator CelebrateTrophy()
    {
        if (userWinsWC)
        {
            Hud.ShowCongratsWC();
            yield return WaitWhile(() => Hud.CongratsWCActive);
        }
    }

    private IEnumerator ConcludeTournamentMatch()
    {
        yield return CelebrateTrophy();
        yield return checkShowMatchCompleteBonus();
        yield return LeaveTournamentMatch();
    }

    private IEnumerator ConcludeElimination(Tournament played)
    {
        Hud.ShowStatusHuds(false, false);
        Dlg_Eliminated.Show(true);
        yield return WaitWhile(() => Dlg_Eliminated.Chosen == Dlg_Eliminated.Choice.None);
        if (Dlg_Eliminated.Chosen != Dlg_Eliminated.Choice.ReplayMatch)
        {
            SaveElimination(played, Dlg_Eliminated.Chosen);
        }

        yield return Wait.Seconds(EliminatedExitTime);
        yield return resultSaved ? LeaveTournamentMatch() : StartOver();
    }

    private IEnumerator LeaveTournamentMatch()
    {
        yield return WaitForUpdates(2);
        yield return LeaveMatch(ExitReason.MatchFinished);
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
