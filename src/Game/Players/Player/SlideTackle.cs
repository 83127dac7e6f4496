/*
 * Carries a player through a sliding tackle. StartSlidingTackle fixes the target, speed and timer
 * and settles in advance whether the slide may foul; PlayerStateTackleSliding then runs once a
 * frame in two phases, split by tackleTargetReached. Until the target is reached, SlideAtTarget
 * slows him along a ramp and may steer him after the ball or an opponent; afterwards SlideOn rubs
 * off his speed. The state timer drives the ramp in the first phase but is overwritten in the
 * second, and EndSlide returns him to play when it runs out.
 */
namespace Fieldora;

public partial class Player
{
    private const float KeeperSlideTimerScale = 0.25f;
    private const float KeeperSlideDurationScale = 0.3f;
    private const float KeeperMaxSlideSpeed = 40;
    private const float SlideRetryDelay = 12;
    private const float SlideRunOnDistance = 10;
    private const float SlideFrictionDelay = 0.1f;
    private const float SlideFrictionPerFrame = 0.2f;
    private const float SlideEndSpeed = 2;
    private const float SlideHoldTime = 0.1f;
    private const float NeverArrive = -999;

    public bool willFoul;
    public bool tackleTargetReached;
    /// <summary>
    /// The way left to the target during the approach; on arrival it gives the direction of the
    /// run-on.
    /// </summary>
    public Vector3 tackleTargetVec;

    /// <summary>The ball or footballer that the slide is steered at.</summary>
    public SceneObject? tackleTargetGo;
    /// <summary>
    /// False until the first steering of a slide, which is not held to the turning limit.
    /// </summary>
    public bool tackleSteered;

    private AnimStates slideAnim = AnimStates.TackleSlideRight;

    private bool IsKeeperByTrade => setup.subtype == PlayerSetup.PlayerSubtypes.goalkeeper;

    /// <summary>Slides along a vector; without one, the user's player slides ahead and anyone else at the ball.</summary>
    public void StartSlidingTackle(Vector3? tackleVec = null, SceneObject? interceptGo = null, bool noFoul = false)
    {
        if (Match.inCoroutineExt)
        {
            return;
        }

        tackleTargetGo = interceptGo;
        // DrawFoul stands first, so its warning sound and challenge update happen even when noFoul
        // rules a foul out. A goalie who already has a card isn't made to foul either.
        willFoul = DrawFoul() && !noFoul && !(isGoalie && stats.cards != PlayerStats.Cards.None) && !Match.debugDisableFoul;
        animSpeed = 0;
        slideAnim = ByFoot(AnimStates.TackleSlideRight, AnimStates.TackleSlideLeft);

        Vector3 direction = IsHumanPlayer ? FacingVec() : (Ball.Position - Position).WithY(0).Normalised;
        // A given vector is used at its own length; the fallback direction is stretched to
        // slideTackleDist.
        Vector3 slide = tackleVec ?? direction * Match.slideTackleDist;
        float speed = def_pursuitSpeed * Match.slideTackleMaxSpeedScale;
        SetTargetPosVel(Position + slide, IsKeeperByTrade ? MathF.Min(speed, KeeperMaxSlideSpeed) : speed, "Tackle");
        velocity = slide.Normalised * plrCurSpeed;
        EnterSlide(Match.slideTackleDuration * (IsKeeperByTrade ? KeeperSlideTimerScale : 1));

        useOldMoveToTarget = false;
        aiTactics.Disable(AITactics.AC.Tackle, SlideRetryDelay);
        // Values left from the last slide would skip the approach or apply the turning limit to
        // the first steering.
        tackleTargetReached = false;
        tackleSteered = false;
        capsuleColl.Radius = Match.slideTackleCollRadius;
        Skids.AttachSkid(this, allowNonUser: true);
        AudioEvents.Post("Slide");
        teamThis.ResetSlideTackleCooldown(false);
    }

    public void PlayerStateTackleSliding(Team team)
    {
        noAttachTimer = -1;
        team.ResetPickTimer(-1);
        if (IsOnUserSide && IsHumanPlayer)
        {
            teamThis.ResetPickTimer(-1);
        }

        PlayAnimState(slideAnim);
        // Taken before the move, so the foul test below covers the whole stretch slid this frame.
        Vector3 start = Position;
        float duration = Match.slideTackleDuration * (IsKeeperByTrade ? KeeperSlideDurationScale : 1);
        if (tackleTargetReached)
        {
            SlideOn(duration);
        }
        else
        {
            SlideAtTarget(duration);
        }

        // Read after the phases, because SlideOn rewrites the timer. A slide that ends on this
        // frame no longer fouls.
        if (playerStateTimer <= 0)
        {
            EndSlide();
        }
        else if (willFoul && Match.plrGotFoul == null)
        {
            FoulFirstOpponentSwept(start);
        }
    }

    private bool DrawFoul()
    {
        if (Match.IsDisabledForTutorial_Foul())
        {
            return false;
        }

        // On the touch user's side the tackle bar decides, with no random draw.
        if (IsOnUserSide && IsTouchSide)
        {
            // Keepers slide by themselves.
            if (!isGoalie)
            {
                ChallengeManager.SetObjectiveCompleted(Challenge.eObjectiveType.DoNotSlideTackle, false);
            }

            return HUD_TackleBar.CurrentCard(true) != HUD_TackleBar.Card.None;
        }

        AudioEvents.Post("UI/Warning_LostBall");
        // One number in the range means a foul: with tackleNoFoulChance at 10 the draw must be 5,
        // a chance of one in ten.
        return Rng.Range(0, Match.tackleNoFoulChance) == Match.tackleNoFoulChance / 2;
    }

    private void EnterSlide(float duration)
    {
        // The user's own player, with his AI off, enters the slide directly. For others the AI is
        // held until the state turns to Play, which EndSlide sets.
        if (!aiCtrl.enabled && IsHumanPlayer && IsOnUserSide)
        {
            PlayerStateSetNow(PlayerStates.TackleSliding, duration);
        }
        else
        {
            PlayerStateSet_InterruptAI(PlayerStates.TackleSliding, duration, exitState: PlayerStates.Play);
        }
    }

    private void SlideAtTarget(float duration)
    {
        if (IsTouchSide && tackleTargetGo != null)
        {
            SteerSlide(tackleTargetGo);
        }
        else
        {
            tackleTargetVec = (targetPos - Position).WithY(0);
        }

        // Rises to 1 as the timer falls to zero. A keeper's timer starts from 0.25 of the duration
        // against the 0.3 used here, so he begins about a sixth of the way down the ramp: (0.3 -
        // 0.25) / 0.3.
        float progress = (duration - playerStateTimer) / duration;
        plrCurSpeed = Maths.Lerp(Match.slideTackleMaxSpeedScale, Match.slideTackleMinSpeedScale, progress) * def_pursuitSpeed;
        LookAtModes looking = lookAtMode;
        // Switched off for this move alone, so that looking at something can't turn him in
        // mid-slide.
        lookAtMode = LookAtModes.Off;
        MoveToTarget(plrCurSpeed * DeltaTime);
        lookAtMode = looking;

        // He has arrived when this frame's step is longer than the way that was left before it: at
        // a speed of 20 and 60 frames a second, anything under 0.33. The facing then replaces a
        // remainder too short to steer by.
        if (plrCurSpeed * DeltaTime > tackleTargetVec.Length())
        {
            tackleTargetReached = true;
            tackleTargetVec = FacingVec();
        }

        if (targetReached || tackleTargetReached)
        {
            InputManager.Instance.touchInterceptGo = null;
            tackleTargetReached = true;
            // Puts the target 10 further on, so he slides through the spot instead of stopping
            // there.
            targetPos += tackleTargetVec.Normalised * SlideRunOnDistance;
        }
    }

    /// <summary>Bends the slide towards its quarry, but gives up on a turn too sharp for a man on the ground.</summary>
    private void SteerSlide(SceneObject quarry)
    {
        PlayerAction? chase = quarry == Globals.ballGo ? AIHelp.CreateMoveActionToBall(this, false, NeverArrive)
            : Ball.PlayerFromGo(quarry) is { } opponent ? AIHelp.CreateMoveActionToPlayer(this, opponent, NeverArrive)
            : null;
        // The quarry is neither ball nor footballer, or the helper chose another action than a
        // run. The approach ends and he slides straight on.
        if (chase is not RunToPA run)
        {
            tackleTargetReached = true;
            return;
        }

        float turn = MathF.Abs(Maths.DeltaAngle(AngleOf(velocity), AngleOf(run.target)));
        // At 90 degrees a second and 30 frames a second the limit is 3 degrees. A frame with no
        // time in it is exempt, since its limit would be 0 and the least turn would end the
        // approach.
        if (tackleSteered && turn > InputManager.Instance.maxSlideSteerAngDiffPerSec * DeltaTime && DeltaTime > 0)
        {
            tackleTargetReached = true;
            return;
        }

        tackleTargetVec = run.target;
        // The run's target is an offset from him, not a place on the pitch.
        targetPos = Position + run.target;
        tackleSteered = true;
    }

    /// <summary>Past the target he skids to a halt, and the state's timer is held until he has.</summary>
    private void SlideOn(float duration)
    {
        const float oneFrame = 1 / TunedFrameRate;
        // Moved ahead on each call, so it stays out of reach and his speed decides when he stops.
        targetPos = Position + velocity.Normalised * SlideRunOnDistance;

        // A keeper's slide is so short that the held timer would never get past the delay, and he would never stop.
        if (playerStateTimer < MathF.Max(duration - SlideFrictionDelay, SlideHoldTime))
        {
            // A frame of the tuned length keeps 80 per cent of the speed, one twice as long keeps
            // 60. Beyond five such lengths the factor turns negative, which the floor at 0
            // catches.
            plrCurSpeed = MathF.Max(0, plrCurSpeed * (1 - DeltaTime * TunedFrameRate * SlideFrictionPerFrame));
        }

        MoveToTarget(plrCurSpeed * DeltaTime);
        // At a speed of 2 or more the timer is put back to 0.1. Below that it is first cut to one
        // tuned frame and then set to -1, which makes the caller end the slide.
        playerStateTimer = plrCurSpeed >= SlideEndSpeed ? SlideHoldTime : playerStateTimer > oneFrame ? oneFrame : -1;
    }

    private void EndSlide()
    {
        PlayerStateSetNow(PlayerStates.Play);
        // A touch side's player keeps his speed out of the slide; others start again from a
        // standstill.
        if (!IsTouchSide)
        {
            velocity = Vector3.Zero;
            plrCurSpeed = 0;
        }
    }

    private void FoulFirstOpponentSwept(Vector3 from)
    {
        foreach (Player opponent in teamOther.players)
        {
            // An opponent already in the foul animation is passed over. The first match in team
            // order is taken, which need not be the nearest.
            if (opponent.animState != AnimStates.FoulGeneric
                && opponent.SqDistXZTo(PhysicsUtils.ClosestPointOnLineSeg(from, Position, opponent.Position))
                    < Globals.plrColRadius * Globals.plrColRadius)
            {
                opponent.StartTackled(this);
                return;
            }
        }
    }
}
