/*
 * Sends an offender on his way to the tunnel, and ends the match instead when his side is too
 * short of players. SetupSentOff takes the offender from plrDidFoul and yields on one step after
 * another; at the limit it hands over to SetupTeamForfeit and stops. The forfeit settles the score
 * and the goal list first, because OnResultDecided then acts on both. The waits answer through
 * waitForSecondsSkipped, which the next step reads to decide between walking and jumping.
 */
using System.Collections;

namespace Fieldora;

// Sending a player off, and the forfeit of a side that has too few left.
public sealed partial class GameManager
{
    private const float OutOfSightInTunnel = 10;
    private const int ForfeitMargin = 3;
    private const float ForfeitBannerTime = 20;
    private const float ForfeitTime = 5;

    public IEnumerator SetupSentOff()
    {
        matchState = MatchState.OutSentOff;
        Player offender = plrDidFoul!;
        PointToTunnel(offender);
        // This is tested before Disqualify runs; at the limit or below, the rest of the walk and
        // the restart are left out.
        if (offender.teamThis.players.Count <= minPlayersBeforeForfeit)
        {
            yield return StartInnerCoroutineExt(WaitMovedPlayer(offender));
            yield return StartInnerCoroutineExt(SetupTeamForfeit(offender.teamThis));
            yield break;
        }

        yield return Linger(CardTime);
        // Taken before the stoppage runs, because the camera choice further down depends on
        // whether changes were waiting at this moment.
        bool substituting = Globals.teams.Any(team => team.substitutions.Count > 0);
        if (!offender.teamThis.IsPlayerPendingOrActiveSub(offender))
        {
            yield return StartInnerCoroutineExt(SetupStoppage());
        }

        yield return StartInnerCoroutineExt(WatchWalk(offender));
        if (waitForSecondsSkipped)
        {
            yield return StartInnerCoroutineExt(SkipWalk());
        }

        Player? focus = substituting ? null : spPlr ?? plrGotFoul;
        CameraRig.SetTrackGo(focus != null ? focus.SceneObject : Globals.ballGo);
        // The second leg ends 10 units beyond the tunnel along X, so he walks on out of view
        // before he is disqualified.
        SendTo(offender, Globals.pitchDatumTunnel + Vector3.Right * OutOfSightInTunnel);
        yield return StartInnerCoroutineExt(WatchWalk(offender));
        if (waitForSecondsSkipped)
        {
            SnapPlayersToTarget();
        }

        offender.Disqualify();
        HidePlayerInfo();
        yield return null;
    }

    public IEnumerator SetupTeamForfeit(Team team)
    {
        matchState = MatchState.TeamForfeit;
        AudioEvents.Post("Whistle/GameEnd");
        // With a margin of 3, a 1-2 becomes 0-3, while a 1-4 stands because 4 is not below 1 + 3.
        if (team.teamOther.score < team.score + ForfeitMargin)
        {
            AwardWalkover(team.teamOther);
        }

        Hud.ShowMatchEvent(team.playIndex, Hud.MatchEvent.Forfeit, ForfeitBannerTime);
        CameraRig.SetTrackPos(Vector3.Zero);
        // Set before OnResultDecided, which reads the loser through ForfeitIndex.
        matchForfeitTeam = team;
        OnResultDecided();
        ForEachTeam(ReleaseControlledPlayer);
        yield return Linger(ForfeitTime);
        if (fromFrontend)
        {
            ScheduleQuit(ExitReason.MatchFinished);
        }
        else
        {
            ScheduleRestart();
        }

        yield return null;
    }

    private void PointToTunnel(Player offender)
    {
        AudioEvents.Post("Crowd/SendOff");
        ShowPlayerInfo(offender);
        offender.ShowCardIndicator(true);
        offender.CheckExtents(true);
        SendTo(offender, Globals.pitchDatumTunnel);
        LookAhead(offender);
        CameraRig.SetTrackGo(offender.SceneObject);
        AddReplayCut(totalFixedTime, offender.SceneObject);
    }

    /// <summary>Waits for a player to arrive, unless the user has skipped or skips now.</summary>
    private IEnumerator WatchWalk(Player walker)
    {
        // A skip noted earlier ends the loop before its first frame, so the caller goes straight
        // to its own skip step.
        waitForSecondsSkippableOrCheckSkip = true;
        while (!waitForSecondsSkipped && !walker.targetReached)
        {
            yield return null;
            waitForSecondsSkipped = CheckForSkip();
        }

        waitForSecondsSkippableOrCheckSkip = false;
    }

    private void AwardWalkover(Team winners)
    {
        winners.score = ForfeitMargin;
        winners.teamOther.score = 0;
        // The goals actually scored no longer fit a 3-0, so the list is emptied and three forfeit
        // goals are recorded for the winners.
        goals.Clear();
        for (int i = 0; i < ForfeitMargin; i++)
        {
            RecordGoal(winners, 0, "FORFEIT", ownGoal: true);
        }
    }
}
