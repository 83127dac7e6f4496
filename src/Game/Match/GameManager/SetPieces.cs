/*
 * Carries a set piece from the covered screen to open play, in coroutines that a restart yields on
 * in turn. ScreenWiper.IsPaused decides the manner: behind the cover, ball and players jump to
 * their places, while in the open they travel and are waited for. OpenSector must set the bounds
 * before Aim moves the cursor inside them, and Aim leaves the flight time in spBallTime for the
 * handover. ExitSetPiece comes last, since it clears spPlr and spTargets and gives the other
 * outfield players their normal state back.
 */
using System.Collections;

namespace Fieldora;

// The steps that the restarts share: cover, place the ball, aim, release.
public sealed partial class GameManager
{
    private const float BallSettleTime = 5;
    private const float BallPlacingTime = 1;
    private const float RevealTime = 0.25f;
    private const float AfterWhistleTime = 0.5f;
    private const float KickTrailTime = 3;
    private const float NormalCursorSpeed = 2;
    private const float LongPassDistance = 20;
    private const float MaxDeferredAITime = 4;
    private const float ReceiverHoldTime = 1.5f;
    private const float ManualPickHoldTime = 0.5f;

    /// <summary>Covers the screen for a side's set piece if the scene asks for that; -1 always covers it.</summary>
    public IEnumerator DoSetPieceWipe(int setPieceTeamId)
    {
        if (setPieceTeamId == NoTeam || (setPieceTeamId == UserTeamId() ? setPieceWipeUser : setPieceWipeOpposition))
        {
            yield return CoverScreen();
        }
    }

    /// <summary>Brings the ball to its spot: at once behind a wipe, otherwise by lobbing it there through everybody.</summary>
    public IEnumerator KickBallToSpPlr(Vector3 dstBallPos, float setpieceTime, bool sleep, bool hands)
    {
        // Read once, because the cover may be lifted during the waits, and the later wait must
        // match the way the ball was sent.
        bool covered = ScreenWiper.IsPaused;
        Ball.bounceSfxTimer = setpieceTime + 0.5f;
        if (covered)
        {
            TeleportBall(dstBallPos);
        }
        else
        {
            Ball.KickTo(dstBallPos - Ball.Position, setpieceTime, null, null, MatchState.None, KickTypes.None);
        }

        // The filter stays on until the ball lies on its spot, so that nobody in the way can knock
        // it aside.
        FilterBallCollisions(Transform.Find("DontCollide")!.GetComponent<CapsuleCollider>());
        Ball.attachedToHands = hands;
        ForEachPlayer(static player => player.pendingKickTimer = -1);
        if (!covered)
        {
            yield return StartInnerCoroutineExt(WaitBallBounceOrStill(setpieceTime + 0.1f));
        }

        yield return null;
        yield return null;
        // A lob may end short, long or still bouncing, so the ball is put exactly on the spot and
        // stopped, whichever way it came.
        TeleportBall(dstBallPos);
        Ball.Velocity = Vector3.Zero;
        Ball.rb.isKinematic = false;
        yield return null;
        yield return null;
        FilterBallCollisions(null);
        if (sleep)
        {
            // A sleeping body stays at rest until something disturbs it, so the ball does not
            // creep off the spot.
            Ball.rb.Sleep();
        }

        Ball.bounceSfxTimer = Ball.bounceSfxTimerInit;
    }

    /// <summary>Hands the match back to open play once the ball has been sent on its way.</summary>
    public IEnumerator ExitSetPiece(SetPieceTypes type, Vector3 dstBallPos, Player setPiecePlr, Player? passPlr)
    {
        UnlockTackleBar();
        CameraRig.CancelPenaltyCam();
        spInputReady = false;
        // A penalty leaves this at -1, since only HandOverToReceiver sets it;
        // OnCoroutineExtFinished then gives the players their AI back at once.
        deferPostSetPieceAITimer = -1;
        Player? receiver = type == SetPieceTypes.Penalty ? null : HandOverToReceiver(setPiecePlr, passPlr, dstBallPos);
        Ball.passTargetPlayer = receiver;
        SetPieceMarkerDisable();

        bool thrown = type is SetPieceTypes.ThrowIn or SetPieceTypes.GoalieHold;
        // A throw holds the handover until the taker's animation has ended, while a kick goes
        // straight on. A pending exit ends the routine here, so an animation cannot keep the match
        // from being left.
        while (thrown && !setPiecePlr.animEnd)
        {
            if (PendingExit)
            {
                yield break;
            }

            yield return null;
        }

        // The taker is left out because his kick or throw may still be running; a thrower gets his
        // normal state back further down.
        ForEachPlayer(player =>
        {
            if (player != setPiecePlr && !IsKeeper(player))
            {
                player.PlayerStateSet(Player.PlayerStates.Play);
            }
        });
        // HandOverToReceiver clears this only when it finds a receiver, and a penalty does not
        // call it at all.
        spPlr = null;
        yield return StartInnerCoroutineExt(WaitForUpdates(1));

        if (thrown)
        {
            Blend(setPiecePlr, AnimStates.Move);
            setPiecePlr.PlayerStateSet(Player.PlayerStates.Play);
        }

        LookAtBall(setPiecePlr);
        EnableSpBallTrail(false);
        spTargets = null;
        ReleasePickTimers(receiver);
        CameraRig.SetTrackGo(Globals.ballGo);
        offside = false;
    }

    /// <summary>
    /// Drops the trail of the earlier flight before the jump; a ball without a trail renderer is
    /// simply moved.
    /// </summary>
    private static void TeleportBall(Vector3 position)
    {
        Ball.GetComponent<TrailRenderer>()?.Clear();
        Ball.Position = position;
    }

    private static void FilterBallCollisions(Collider? onlyCollider)
    {
        Ball.collisionFilter = onlyCollider;
        Ball.collisionFilterTimer = -1;
    }

    private static void WhistleForRestart()
    {
        UnlockTackleBar();
        AudioEvents.Post("Whistle/PlayOn");
    }

    /// <summary>
    /// Makes the taker his side's controlled player and holds that pick until ReleasePickTimers or
    /// a handover changes the timer.
    /// </summary>
    private static void GiveControlTo(Player taker)
    {
        taker.teamThis.humanPlrId = taker.id;
        taker.teamThis.closestTimer = HoldPick;
    }

    /// <summary>
    /// Does nothing for a player who has no action under way.
    /// </summary>
    private static void LetActionEnd(Player player) => player.aiCtrl.currPA?.canExit = true;

    private static bool IsAiming(Player taker, Player.PlayerStates state, int subState) =>
        taker.playerState == state && taker.playerSubState == subState;

    /// <summary>
    /// A point at height 0 is lifted to one ball radius, while a higher point is kept, so the
    /// ball's centre is not aimed into the ground.
    /// </summary>
    private static Vector3 AtLeastBallHigh(Vector3 point) => point.WithY(MathF.Max(point.Y, Globals.ballColRadius));

    /// <summary>
    /// The length includes height, and the limit itself counts as long: 19.9 gives Pass, 20 gives
    /// LongPass.
    /// </summary>
    private static KickTypes PassTypeFor(Vector3 kick) => kick.Length() < LongPassDistance ? KickTypes.Pass : KickTypes.LongPass;

    /// <summary>The aiming angle that points away from the nearer goal line.</summary>
    private static float UpfieldFrom(Vector3 point) => point.Z < 0 ? 0 : 180;

    private Player? HandOverToReceiver(Player taker, Player? receiver, Vector3 destination)
    {
        Team team = taker.teamThis;
        // A receiver named by the caller wins. Otherwise one is sought near the destination, and
        // if none is found the pick and spPlr stay as they are.
        receiver ??= team.NearestPlayerTo(destination, taker, team.players[0], true);
        if (receiver != null)
        {
            receiver.teamThis.humanPlrId = receiver.id;
            // The pick is held for the whole flight and 1.5 seconds more, so a ball that flies for
            // 2 seconds keeps its receiver selected for 3.5.
            receiver.teamThis.closestTimer = spBallTime + ReceiverHoldTime;
            Ball.passTargetPlayer = receiver;
            receiver.EnableAIControl(true);
            spPlr = null;
        }

        ForEachPlayer(player =>
        {
            if (player != taker && player != receiver && !IsKeeper(player))
            {
                player.EnableAIControl(false);
            }
        });
        // A kick of 2.5 seconds defers the others for 2.5, and one of 6 for only 4. As the value
        // is not negative, OnCoroutineExtFinished leaves their AI off.
        deferPostSetPieceAITimer = MathF.Min(Ball.lastKickDuration, MaxDeferredAITime);
        return receiver;
    }

    private void ReleasePickTimers(Player? receiver)
    {
        foreach (Team team in Globals.teams)
        {
            // The receiver's side keeps the hold that HandOverToReceiver gave it; without a
            // receiver both sides are released.
            if (team != receiver?.teamThis)
            {
                team.closestTimer = 0;
            }
        }

        // Comes after the loop, which would otherwise wipe out this hold. A player picked by hand
        // during the opponents' set piece stays selected for the kick and half a second more,
        // once.
        if (InputManager.humanPlrSelectedDuringCPUSetPiece)
        {
            HumanControlledTeam()?.ResetPickTimer(Ball.lastKickDuration + ManualPickHoldTime);
            InputManager.humanPlrSelectedDuringCPUSetPiece = false;
        }
    }

    /// <summary>Covers the set-up if the scene asks for that; in the open, the banner shows straight away.</summary>
    private IEnumerator CoverOrAnnounce(Team takers, Hud.MatchEvent banner)
    {
        if (!ScreenWiper.IsPaused)
        {
            yield return DoSetPieceWipe(takers.playIndex);
        }

        // Asked again because the wipe may have covered the screen in between; the banner then
        // waits for Reveal.
        if (!ScreenWiper.IsPaused)
        {
            ShowBanner(banner, takers.playIndex);
        }

        Hud.ShowPlayerInfo(null, Hud.PlayerInfoMode.SetPiecePlayer);
    }

    private static void Reveal(Team takers, Hud.MatchEvent banner)
    {
        // The camera jumps to its place while the screen is still covered, so the cut is not seen.
        CameraRig.SetNow();
        ShowBanner(banner, takers.playIndex);
        ScreenWiper.PauseWipe(false);
    }

    /// <summary>Opens a side's sector and gives the point that the cursor starts at.</summary>
    private Vector3 OpenSector(Team takers, Vector3 apex, float centreAngle, float halfAngle, RestartRange range, float startRadius)
    {
        // The bounds come first because the cursor is then placed within them. It is not shown
        // yet; Aim shows it.
        SetPieceSetBounds(
            apex, centreAngle, halfAngle, range.MinDistance, range.MaxDistance, startRadius, takers == Globals.userTeam);
        return SetPieceUpdateCursor(setpieceCursorVec, lookat: false, show: false, 1, NormalCursorSpeed);
    }

    private void ChooseReceivers(Player taker, SetPieceTypes type, Vector3 around, int fewest)
    {
        spTargets = taker.GetSetPieceMates(type, around, fewest, 7, null, false, null);
        // An index into the previous list means nothing in the new one, so the choice starts again
        // from none.
        spCurTargIndex = -1;
    }

    /// <summary>Falls back on whoever the taker could pass to when nobody has made a run.</summary>
    private void EnsureReceivers(Player taker, RestartRange range, float breakDistanceStep = 0)
    {
        if (spTargets == null || spTargets.NumTargets() == 0)
        {
            spTargets = new PassAIA(taker, range.MinDistance, range.MaxDistance, 999, 0, breakDistanceStep, true).aiTargs;
            // The list can still be null here, so code that follows must not count on having a
            // receiver.
            spTargets?.SortByScore();
            spCurTargIndex = -1;
        }
    }

    /// <summary>Behind a wipe everybody jumps into place; in the open the taker is waited for, and then the ball.</summary>
    private IEnumerator AwaitTakerAndBall(Player taker, bool covered)
    {
        if (covered)
        {
            SnapPlayersToTarget();
            yield break;
        }

        yield return StartInnerCoroutineExt(WaitMovedPlayer(taker));
        yield return StartInnerCoroutineExt(WaitBallBounceOrStill(BallSettleTime));
    }

    /// <summary>Follows the cursor until the taker's state has confirmed the aim.</summary>
    private IEnumerator Aim(
        Player taker, Player.PlayerStates state, RestartRange range, bool cameraFollows, Action? findReceivers = null)
    {
        // The sub-state entered here is remembered, and the loop ends as soon as the taker is in
        // any other state or sub-state, whoever changed it.
        int aiming = taker.PlayerSubStateNext();
        spInputReady = true;
        while (IsAiming(taker, state, aiming))
        {
            // Repeated each frame, so the receivers can change with the cursor.
            findReceivers?.Invoke();
            Vector3 aim = SetPieceUpdateCursor(setpieceCursorVec, cameraFollows, show: true, 1, NormalCursorSpeed)
                .WithY(Globals.ballColRadius);
            taker.SetLookAt(Player.LookAtModes.Position, aim);
            // The value of the last frame remains after the loop, and HandOverToReceiver uses it
            // for the receiver's hold.
            spBallTime = range.FlightTime(Vector3.Distance(aim, Ball.Position));
            UpdateSpBallTrail(Ball.Position, aim, spBallTime, 1, 1);
            yield return null;
        }

        ConfirmAim(taker);
    }

    private void ConfirmAim(Player taker)
    {
        spInputReady = false;
        HideBanner();
        EnableSpBallTrail(false);
        // The camera stays on the spot where the taker stands now, rather than following his
        // run-up.
        CameraRig.SetTrackPos(PositionOf(taker));
    }

    /// <summary>
    /// This is no iterator, so the taker is sent off at the call itself, not when the returned wait
    /// is first stepped.
    /// </summary>
    private IEnumerator RunUp(Player taker, Vector3 ballSpot)
    {
        SendTo(taker, ballSpot);
        return WaitMovedPlayer(taker);
    }
}
