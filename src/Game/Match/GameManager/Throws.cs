/*
 * Runs the throw-in and the keeper's throw as coroutines that stop play, place the thrower, let
 * him aim and release the ball. Both share the set-piece state: spPlr is the thrower, srcPlrPos
 * his spot, setPieceCursor the aim and spBallTime the flight time. The ball has to be attached to
 * the hands before the trail is set up, and the trail before Aim. Both end in Throw, which kicks
 * towards the cursor and hands over to ExitSetPiece.
 */
using System.Collections;

namespace Fieldora;

// The restarts from the hands: throw-ins, and a keeper who has caught the ball.
public sealed partial class GameManager
{
    private const float ThrowTrailTime = 2;
    private const float LobToHandsTime = 0.3f;
    private const float ThrowInReleaseTime = 0.1f;
    private const float KeeperReleaseTime = 0.375f;
    private const float KeeperGatherTime = 0.3f;
    private const float KeeperSurveyTime = 2;

    /// <summary>A throw-in against the side <paramref name="teamId"/>, which put the ball out.</summary>
    public IEnumerator SetupThrowIn(int teamId)
    {
        matchState = MatchState.OutThrowin;
        // Sides are numbered 0 and 1, so ^ 1 gives the other one: a ball put out by side 0 is
        // thrown by side 1.
        Team takers = Globals.teams[teamId ^ 1];
        // Taken before the first wait, because it depends on the ball's current and last
        // positions, which change as the ball rolls on.
        Vector3 crossing = TouchLineCrossing();
        yield return StartInnerCoroutineExt(CoverOrAnnounce(takers, Hud.MatchEvent.Throwin));

        // While the wipe covers the screen, players can be snapped into place unseen. Otherwise
        // the thrower is seen walking to his spot and has to be waited for.
        bool covered = ScreenWiper.IsPaused;
        Player thrower = LineUpForThrowIn(takers, crossing);
        // Keeps the aim as the line-up left it; the thrower looks there later, even if the cursor
        // has moved in the waits between.
        Vector3 firstAim = setPieceCursor;
        yield return StartInnerCoroutineExt(SetupStoppage());
        thrower.CheckExtents(true);
        if (covered)
        {
            SnapPlayersToTarget();
        }
        else
        {
            yield return StartInnerCoroutineExt(WaitMovedPlayer(thrower));
        }

        ChooseReceivers(thrower, SetPieceTypes.ThrowIn, crossing, fewest: 3);
        takers.teamOther.players[0].GetSetPieceMates(SetPieceTypes.ThrowIn, srcPlrPos, 3, 5, null, true, null);
        CameraRig.SetTrackGo(thrower.SceneObject);
        yield return StartInnerCoroutineExt(HandBallTo(thrower, covered));
        thrower.SetLookAt(Player.LookAtModes.Position, firstAim);
        ForEachPlayer(LookAtBall);
        if (covered)
        {
            Reveal(takers, Hud.MatchEvent.Throwin);
            yield return Linger(RevealTime);
        }

        yield return StartRoutine(setPieceReadyForChallenge(takers.playIndex, Hud.MatchEvent.Throwin));
        WhistleForRestart();
        // Also stores the time in spBallTime, which Throw reads as the flight time. The arc is
        // shown only when the user's side throws.
        InitSpBallTrail(ThrowTrailTime, takers == Globals.userTeam);
        yield return StartInnerCoroutineExt(Aim(
            thrower, Player.PlayerStates.ThrowIn, RestartRange.Throw, true, () => EnsureReceivers(thrower, RestartRange.Throw, 4)));
        yield return StartInnerCoroutineExt(Throw(SetPieceTypes.ThrowIn, thrower, ThrowInReleaseTime));
    }

    public IEnumerator SetupGoalieHold(bool nearMiss)
    {
        matchState = MatchState.OutGoalieHold;
        if (nearMiss)
        {
            GroanAtNearMiss();
        }

        // The ball must still be attached to the keeper here; he is read from it once and kept for
        // the whole restart.
        Player keeper = spPlr = Ball.AttachedPlayer!;
        LetActionEnd(keeper);
        Hud.ShowPlayerInfo(keeper, Hud.PlayerInfoMode.SetPiecePlayer);
        Ball.attachedToHands = true;
        Blend(keeper, AnimStates.GoalieMoveBall);
        yield return Linger(KeeperGatherTime);
        if (nearMiss)
        {
            ReplayManager.RecorddEventIfNotSet(ReplayManager.EventType.NearMiss);
        }

        yield return StartInnerCoroutineExt(SetupStoppage());
        Vector3 releasePoint = SurveyPitch(keeper);
        yield return Linger(KeeperSurveyTime);
        keeper.CheckExtents(true);
        // The run has to finish before the line-up, which takes the keeper's position at that
        // moment as the origin of the throw.
        yield return StartInnerCoroutineExt(RunUp(keeper, releasePoint));

        LineUpForKeeperThrow(keeper, releasePoint);
        yield return StartInnerCoroutineExt(WaitForUpdates(1));
        WhistleForRestart();
        InitSpBallTrail(ThrowTrailTime, keeper.teamThis == Globals.userTeam);
        yield return StartInnerCoroutineExt(Aim(keeper, Player.PlayerStates.GoalieHold, RestartRange.Throw, cameraFollows: true));
        HidePlayerInfo();
        yield return StartInnerCoroutineExt(Throw(SetPieceTypes.GoalieHold, keeper, KeeperReleaseTime));
    }

    /// <summary>Where the ball's last step took it over the touchline.</summary>
    private static Vector3 TouchLineCrossing()
    {
        // The path starts at the last position, clamped to the pitch and laid on the ground, so a
        // ball already outside still gives a start on the field.
        Vector3 from = AIHelp.ClampOnPitch2(Ball.lastPosition, 0, 1).WithY(0);
        // Moves the corner to the touchline on the ball's side: a ball at a negative X gives X =
        // -playingHalfW.
        Vector3 lineStart = Globals.pitchDatumCorner with { X = Globals.playingHalfW * Maths.Sign(Ball.Position.X) };
        Vector3 alongLine = Vector3.Forward * Globals.playingHalfH;
        bool crossed = PhysicsUtils.IntersectRays(
            from, Ball.Position - Ball.lastPosition, lineStart, alongLine, out Vector3 crossing);

        // A ball skimming the line would meet it far beyond the corner flag.
        return crossed && MathF.Abs(crossing.Z) < Globals.playingHalfH ? crossing : lineStart with { Z = from.Z };
    }

    /// <summary>Sends everybody else home, and gives the point a few steps upfield that the keeper will throw from.</summary>
    private static Vector3 SurveyPitch(Player keeper)
    {
        Vector3 midfield = Globals.PitchToWorld(new Vector3(Rng.Range(-0.75f, 0.75f), 0, Rng.Range(-0.2f, 0.2f)))
            .WithY(Globals.ballColRadius);
        ForEachPlayer(player =>
        {
            if (player != keeper)
            {
                SendHome(player);
            }
        });
        keeper.SetLookAt(Player.LookAtModes.Position, midfield);

        // One to two units from the keeper, measured on the ground towards the chosen midfield
        // point.
        Vector3 point = PositionOf(keeper) + (midfield - PositionOf(keeper)).WithY(0).Normalised * Rng.Range(1f, 2f);
        Vector3 area = Vector3.Abs(Globals.pitchDatum18Yard0);
        float ownEnd = Maths.Sign(keeper.teamThis.OwnGoalPos().Z);
        // Keeps the point inside the keeper's own area. Multiplying Z by ownEnd lets one clamp
        // serve both ends: with the own goal at negative Z, an area line at 34 and a goal line at
        // 50, a point at -33 becomes 33, is raised to 34 and comes back as -34.
        return new Vector3(
            Maths.Clamp(point.X, -area.X, area.X), 0, ownEnd * Maths.Clamp(point.Z * ownEnd, area.Z, Globals.playingHalfH));
    }

    private Player LineUpForThrowIn(Team takers, Vector3 crossing)
    {
        float outwards = Maths.Sign(crossing.X);
        srcPlrPos = crossing + Globals.PitchToWorld(new Vector3(0.01f * outwards, 0, 0));
        // The sector faces into the pitch: -90 from the positive X side, +90 from the other. A
        // half angle of 87 leaves 3 degrees between its edges and the touchline.
        OpenSector(takers, srcPlrPos, -90 * outwards, halfAngle: 87, RestartRange.Throw, startRadius: 10);
        Player thrower = spPlr = ChooseTaker(takers, SetPieceTypes.ThrowIn, crossing);
        GiveControlTo(thrower);
        ClearAround(crossing, [thrower]);
        ForEachPlayer(player =>
        {
            if (player != thrower)
            {
                // Keepers go on acting by themselves, while the other outfield players lose AI
                // control during the line-up.
                player.EnableAIControl(IsKeeper(player));
            }
        });
        SendTo(thrower, srcPlrPos);
        return thrower;
    }

    private IEnumerator HandBallTo(Player thrower, bool covered)
    {
        // Under the wipe nobody sees the ball, so there is no need to let it settle before it is
        // lobbed.
        if (!covered)
        {
            yield return StartInnerCoroutineExt(WaitBallBounceOrStill(BallSettleTime));
        }

        // The state is set before the hand position is read for the lob. The ball is attached only
        // when the lob has ended.
        thrower.PlayerStateSetNow(Player.PlayerStates.ThrowIn);
        LookAhead(thrower);
        yield return StartInnerCoroutineExt(KickBallToSpPlr(thrower.GetLeftHandPos(), LobToHandsTime, sleep: true, hands: true));
        Ball.Attach(thrower);
        Ball.attachedToHands = true;
    }

    private void LineUpForKeeperThrow(Player keeper, Vector3 releasePoint)
    {
        srcPlrPos = PositionOf(keeper);
        // This is a copy with its own limits of 10 to 45; RestartRange.Throw, which Aim is given,
        // stays unchanged.
        RestartRange reach = RestartRange.Throw with { MinDistance = 10, MaxDistance = 45 };
        OpenSector(keeper.teamThis, srcPlrPos, UpfieldFrom(srcPlrPos), halfAngle: 60, reach, startRadius: 35);
        ChooseReceivers(keeper, SetPieceTypes.GoalieHold, releasePoint, fewest: 3);
        GiveControlTo(keeper);
        SendOthersToSupport();
        keeper.PlayerStateSet(Player.PlayerStates.GoalieHold);
    }

    /// <summary>Lets the ball go at the throwing animation's event, or after <paramref name="timeout"/> at the latest.</summary>
    private IEnumerator Throw(SetPieceTypes type, Player thrower, float timeout)
    {
        // Aim and receiver are fixed before the wait, so changes during the throwing animation
        // cannot redirect the ball.
        Vector3 destination = setPieceCursor;
        Player? receiver = Ball.passTargetPlayer;
        // The timeout loses the frame time on each pass, so an event that never comes cannot hold
        // up the match. With 0.375 and frames of 0.1 it waits three frames, at 0.275, 0.175 and
        // 0.075, and stops at -0.025.
        while (!thrower.animEvent0 && (timeout -= deltaTime) > 0)
        {
            yield return null;
        }

        Hud.ShowMatchEvent(false, false);
        // The offset is worked out after the wait, because the ball may have moved with the hands
        // in the meantime.
        Ball.KickTo(destination - Ball.Position, spBallTime, thrower, null, MatchState.None, KickTypes.None);
        yield return StartInnerCoroutineExt(ExitSetPiece(type, destination, thrower, receiver));
    }
}
