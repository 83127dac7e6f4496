/*
 * Walks everybody off through the tunnel at the end of a half and prepares the next one with ends
 * changed. EndHalf stops play, sends the players to the tunnel mouth and runs WalkDownTunnel,
 * which ushers them on frame by frame until all are in, the user skips, the final score is
 * dismissed or an exit is pending. A skip at half-time sets skipToNextHalf and leaves the screen
 * covered, which the next kick-off set-up reads and releases. NextHalf then resets the clock and
 * swaps the ends.
 */
using System.Collections;

namespace Fieldora;

// The end of a half: down the tunnel, and change ends.
public sealed partial class GameManager
{
    private const float TunnelLength = 15;

    /// <summary>
    /// Remembers that the score has been up, so that a score not yet shown can be told from one
    /// already dismissed.
    /// </summary>
    private bool finalScoreHasShown;

    public IEnumerator EndHalf(bool matchEnd)
    {
        matchState = MatchState.OffPlay;
        // An odd gameHalf gets the game-end whistle even if the match goes on: 0 sounds half-time,
        // 1 game end, 2 half-time again.
        AudioEvents.Post(matchEnd || gameHalf % 2 != 0 ? "Whistle/GameEnd" : "Whistle/HalfTime");
        CalmCrowd();
        HUD_TackleBar.instance?.Reset();
        deferPostSetPieceAITimer = -1;
        ForEachPlayer(static player => player.aiCtrl.enabled = false);
        SetBallInPlay(false);
        ForEachPlayer(static player =>
        {
            player.CheckExtents(true);
            SendToTunnelMouth(player);
            player.useOldMoveToTarget = false;
        });

        // Both must be clear before the walk. A leftover skipToNextHalf would make the next
        // walk-on skip by itself, and a leftover finalScoreHasShown would count as a dismissal at
        // once.
        skipToNextHalf = false;
        finalScoreHasShown = false;
        BeginSkippableWalk();
        yield return WalkDownTunnel(matchEnd);
        while (!PendingExit && !WasFinalScoreDismissed() && MarkFirstStraggler())
        {
            yield return null;
        }

        waitForSecondsSkippableOrCheckSkip = false;
        CameraRig.SetTrackPos(Globals.pitchDatumTunnel);
        yield return null;
    }

    public IEnumerator NextHalf()
    {
        gameTime = gameTimeExtra = 0;
        // Adds the half's gameTimeEnd, not the gameTime that was just cleared.
        gameTimeTotal += gameTimeEnd;
        Hud.DisplayAll();
        gameHalf++;
        ForEachTeam(static team =>
        {
            // XOR with 1 turns 0 into 1 and back, so a second call restores the old ends.
            team.endAttack ^= 1;
            team.endDefend ^= 1;
            team.SetupFormation();
        });
        Ball.ResetAll();
        yield return null;
    }

    /// <summary>Sends on those who have reached the tunnel, keeps the camera on the crowd, and tells whether all are in.</summary>
    private static bool UsherIntoTunnel()
    {
        Vector3 positionSum = Vector3.Zero;
        int count = 0;
        int arrived = 0;
        foreach (Team team in Globals.teams)
        {
            foreach (Player player in team.players)
            {
                positionSum += PositionOf(player);
                count++;
                // Reaching the mouth is only the first leg. A player counts as arrived once he has
                // reached a target with another name, so one sent on here is counted in a later
                // frame.
                if (player.targetReached && player.targetName == TunnelEntryTarget)
                {
                    SendTo(player, PositionOf(player) + Vector3.Right * TunnelLength, "TunnelEnd");
                }
                else if (player.targetReached)
                {
                    arrived++;
                }
            }
        }

        Vector3 centre = positionSum / count;
        // The camera follows the players' average position, but never beyond the tunnel's X, so it
        // stays outside when they go in.
        CameraRig.SetTrackPos(centre with { X = MathF.Min(centre.X, Globals.pitchDatumTunnel.X) });
        return arrived == count;
    }

    private static IEnumerator SkipToFinalScore()
    {
        if (Hud.FinalScoreActive)
        {
            yield break;
        }

        // Gives the HUD a frame to bring the score up itself; it is shown from here only if that
        // has not happened.
        Hud.HideMatchEvent(Hud.MatchEvent.FinalScore);
        yield return null;
        if (!Hud.FinalScoreActive)
        {
            Hud.ShowFinalScore();
        }
    }

    private bool WasFinalScoreDismissed()
    {
        // The latch moves only when this is called, so the walk has to poll it each frame to
        // notice the score coming and going.
        finalScoreHasShown |= Hud.FinalScoreActive;
        return finalScoreHasShown && !Hud.FinalScoreActive;
    }

    private IEnumerator WalkDownTunnel(bool matchEnd)
    {
        // Allows one skip. Afterwards CheckForSkip is no longer called here, so later taps are not
        // consumed by this loop.
        bool maySkip = true;
        while (!WasFinalScoreDismissed() && !PendingExit)
        {
            if (maySkip && CheckForSkip())
            {
                maySkip = false;
                if (!matchEnd)
                {
                    skipToNextHalf = true;
                    yield return SkipWalk();
                    yield break;
                }

                yield return SkipToFinalScore();
            }

            if (UsherIntoTunnel())
            {
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>Puts everybody on his target behind a wipe, which stays held for the kick-off to release.</summary>
    private IEnumerator SkipWalk()
    {
        waitForSecondsSkippableOrCheckSkip = false;
        // A wipe that is already held is reused. The snap must come after the cover, or the
        // players would be seen jumping.
        if (!ScreenWiper.IsPaused)
        {
            yield return CoverScreen();
        }

        SnapPlayersToTarget();
    }
}
