/*
 * Runs a penalty from the award to the kick as a chain of coroutines, each finished before the
 * next begins. SetupPenalty lines up taker and keeper, clears the area, whistles, lets the taker
 * aim and has him shoot. Whether a held wipe covers the screen is read once at the start and
 * handed on, because it decides which waits and walks can be left out.
 */
using System.Collections;

namespace Fieldora;

// Penalty kicks.
public sealed partial class GameManager
{
    private const float PenaltyFlightTime = 0.4f;
    /// <summary>
    /// Lets the aim reach this far beyond the goal line.
    /// </summary>
    private const float PenaltyAimOvershoot = 6;
    private const float PenaltySweepSpeed = 2.5f;

    /// <summary>A penalty flies at a random height up to this many times the crossbar's.</summary>
    private const float HighestPenalty = 1.2f;

    /// <summary>A penalty for the side of <see cref="plrGotFoul"/>.</summary>
    public IEnumerator SetupPenalty()
    {
        matchState = MatchState.OutPenaltykick;
        Team takers = plrGotFoul!.teamThis;
        bool covered = ScreenWiper.IsPaused;
        if (!covered)
        {
            ShowBanner(Hud.MatchEvent.Penalty, takers.playIndex);
        }

        yield return StartInnerCoroutineExt(SetupStoppage());
        Vector3 spot = Globals.endsPitchDatumPenaltySpot[takers.endAttack].WithY(Globals.ballColRadius);
        Player taker = LineUpForPenalty(takers, spot);
        yield return StartInnerCoroutineExt(ClearPenaltyArea(taker, spot, covered));
        yield return StartInnerCoroutineExt(WhistleForPenalty(taker, covered));
        yield return StartInnerCoroutineExt(AimPenalty(taker));
        yield return StartInnerCoroutineExt(TakePenalty(taker, spot));
    }

    private Player LineUpForPenalty(Team takers, Vector3 spot)
    {
        Vector3 goal = spot with { Z = Globals.endsPitchDatumPost0[takers.endAttack].Z };
        // The taker starts 3 to 5 behind the spot, on a line running from the foul towards the
        // goal, and up to 1 to either side. The run-up therefore varies from one penalty to the
        // next.
        Vector3 standPoint = spot - (goal - foulPos).Normalised * Rng.Range(3f, 5f) + Vector3.Right * Rng.Range(-1f, 1f);
        // With the goal line at 50 and the taker at 35, this gives 50 - 35 + 6 = 21. Absolute
        // values make it hold at both ends.
        float reach = MathF.Abs(goal.Z) - MathF.Abs(standPoint.Z) + PenaltyAimOvershoot;
        var range = new RestartRange(reach, reach, reach, PenaltyFlightTime, PenaltyFlightTime);
        OpenSector(takers, standPoint + Vector3.Up * (2 * Rng.Value), standPoint.Z < 0 ? 180 : 0, ShotHalfAngle, range, reach);
        spShowCursor = spUserControlled;

        // The first player of a side is treated as its keeper. He enters his penalty state here
        // and is moved on to its next step only at the whistle.
        Player keeper = takers.teamOther.players[0];
        keeper.PlayerStateSet(Player.PlayerStates.GoaliePenalty);
        keeper.SetTargetPos(keeper.homePos, "");

        Player taker = spPlr = ChooseTaker(takers, SetPieceTypes.Penalty, spot);
        GiveControlTo(taker);
        SendTo(taker, standPoint);
        LookAhead(taker);
        CameraRig.SetTrackPos(goal);
        Hud.ShowPlayerInfo(taker, Hud.PlayerInfoMode.SetPiecePlayer);
        return taker;
    }

    private IEnumerator ClearPenaltyArea(Player taker, Vector3 spot, bool covered)
    {
        if (!covered)
        {
            yield return Linger(1);
        }

        // The taker and both keepers are left out, since they already have their places.
        ForEachPlayer(player =>
        {
            if (player != taker && !IsKeeper(player))
            {
                SendHome(player);
            }
        });
        // Behind a wipe nobody sees the players walk, so they are put in place at once. In the
        // open they get time to walk, unless the waiting has been skipped.
        if (covered)
        {
            SnapPlayersToTarget();
        }
        else if (!waitForSecondsSkipped)
        {
            yield return Linger(1);
        }

        ReplayManager.Stop("7");
        yield return StartInnerCoroutineExt(KickBallToSpPlr(spot, BallPlacingTime, sleep: true, hands: false));
        taker.CheckExtents(true);
        if (!covered)
        {
            yield return StartInnerCoroutineExt(WaitMovedPlayer(taker));
        }

        taker.PlayerStateSet(Player.PlayerStates.None);
        yield return StartInnerCoroutineExt(AwaitEverybody(covered));
    }

    private IEnumerator WhistleForPenalty(Player taker, bool covered)
    {
        ForEachPlayer(player =>
        {
            if (player != taker)
            {
                LookAtBall(player);
            }
        });
        if (covered)
        {
            Reveal(taker.teamThis, Hud.MatchEvent.Penalty);
        }
        else
        {
            yield return Linger(AfterWhistleTime);
        }

        WhistleForRestart();
        taker.teamOther.players[0].PlayerSubStateNext();
        if (!covered && !waitForSecondsSkipped)
        {
            yield return Linger(AfterWhistleTime);
        }
    }

    private IEnumerator AimPenalty(Player taker)
    {
        Team takers = taker.teamThis;
        taker.PlayerStateSetNow(Player.PlayerStates.Penalty);
        InitSpBallTrail(PenaltyFlightTime, takers == Globals.userTeam);
        // A side that aims by itself starts from a fixed point and sweeps the cursor at 2.5 times
        // the normal speed. Otherwise the cursor carries on from where it is.
        bool sweeps = AimsByItself(takers);
        if (sweeps)
        {
            setpieceCursorVec = SweepStart;
        }

        RecordKick();
        taker.SetLookAt(Player.LookAtModes.Position, takers.OtherGoalPos());
        // Input opens only when the taker's state, the trail and the starting cursor are ready for
        // the loop below.
        spInputReady = true;
        while (IsAiming(taker, Player.PlayerStates.Penalty, 0))
        {
            ShowQuickTrailTo(
                SetPieceUpdateCursor(setpieceCursorVec, lookat: false, show: true, 0.5f, sweeps ? PenaltySweepSpeed : 1));
            yield return null;
        }

        ConfirmAim(taker);
    }

    private IEnumerator TakePenalty(Player taker, Vector3 spot)
    {
        // Fixed before the run-up, so later cursor changes have no effect. With a crossbar at 2.4
        // the height goes up to 2.88, which means a penalty can fly over.
        Vector3 destination = setPieceCursor.WithY(Rng.Range(Globals.ballColRadius, HighestPenalty * Globals.pitchDatumPost0.Y));
        CameraRig.SetTrackGo(taker.SceneObject);
        CameraRig.CancelPenaltyCam();
        HidePlayerInfo();
        yield return StartInnerCoroutineExt(RunUp(taker, spot));

        // Measured from where the ball is after the run-up, so that the shot still ends at the
        // chosen destination.
        taker.KickBall(destination - Ball.Position, -spBallTime, KickTypes.Shoot, null, false, false);
        // The upper bound is excluded, so a setting of 30 covers the draws 0 to 29, which is 30 in
        // 100.
        Player.GK_PenaltyWrongWay = Rng.Range(0, 100) < StickerAttribs.Instance.goaliePenaltyWrongWayPercentage;
        NoteDeadBallShot(taker);
        yield return StartInnerCoroutineExt(ExitSetPiece(SetPieceTypes.Penalty, destination, taker, null));
    }
}
