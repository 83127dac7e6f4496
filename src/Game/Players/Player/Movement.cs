/*
 * Moves a footballer one step per call towards targetPos. MoveToTarget either hands over to the
 * direct step in OldMoveToTarget or lets RunAsSteered or RunAsComputer set plrCurSpeed and
 * velocity, then moves and turns him. Both routes finish in FinishStep, which must come after the
 * position change because it measures the step. MoveByHuman turns the stick into a nearby target
 * and uses the same route.
 */
namespace Fieldora;

public partial class Player
{
    /// <summary>The animator's speed parameter when he runs at his pursuit speed.</summary>
    public const float FullRunAnimSpeed = 8;

    private const float ArrivalRadius = 0.2f;
    /// <summary>
    /// Squared, so he counts as arrived within 0.01 of the target on a direct step.
    /// </summary>
    private const float ArrivedDistSq = 0.0001f;
    /// <summary>
    /// Squared: a heading shorter than 0.05 does not turn him.
    /// </summary>
    private const float MinHeadingLengthSq = 0.0025f;
    private const float StandingTurnRateScale = 0.3f;
    private const float DirectTurnRate = 500;
    private const int TurnBrakePasses = 5;
    private const float StickMarginBeyondLines = 0.25f;
    private const float StickOffPitchToleranceSq = 0.01f;

    /// <summary>Per-frame easing rates are tuned for this many frames a second.</summary>
    private const float TunedFrameRate = 60;

    public float plrCurSpeed;
    public Vector3 velocity;
    public Vector3 lastPos;

    /// <summary>The squared length of his last step.</summary>
    public float lastSqrVel;

    /// <summary>Set each frame while the match waits for him to arrive, which makes his next step a direct one.</summary>
    public bool waitMoved;

    /// <summary>His own speed cap outside play, or -1.</summary>
    public float maxNotInPlaySpeed = -1;

    /// <summary>Steer directly, at constant speed and with instant turns.</summary>
    public bool useOldMoveToTarget { get; set; }

    /// <summary>
    /// With the target under his feet there is no wish left, so a steered or computer step brakes
    /// him gradually, while a direct step stops him at once.
    /// </summary>
    public void MoveToSelf()
    {
        targetPos = Position;
        targetName = "Self";
        MoveToTarget();
    }

    /// <summary>One step towards the target, with acceleration, braking and a turn rate.</summary>
    public void MoveToTarget(float threshold = ArrivalRadius)
    {
        // A slide keeps to the eased path even for a goalkeeper or when a direct step was asked
        // for.
        bool sliding = IsSliding;
        if (!sliding && (useOldMoveToTarget || isGoalie || waitMoved))
        {
            OldMoveToTarget();
            return;
        }

        Vector3 wish = WishVector(threshold, out float distance);
        // With a full-length wish this is 0 straight ahead, 1 at right angles and 2 for a
        // reversal. A wish shorter than 1 raises it too: a target 0.5 dead ahead gives 0.5, so a
        // computer footballer also brakes as he arrives.
        float misalignment = 1 - Vector3.Dot(wish, velocity.Normalised);
        bool steered = IsControllable();
        Vector3 heading = steered ? RunAsSteered(wish, distance, sliding) : RunAsComputer(wish, misalignment, sliding);
        Position += velocity * DeltaTime;

        float turnRate = steered ? Match.humanTurnRate : Match.cpuTurnRate;
        // Measured after the move. WishVector reads the flag on the next step and clears it only
        // once he is beyond the threshold again.
        if (SqDistXZTo(targetPos) <= threshold * threshold)
        {
            targetReached = true;
            if (TryGetLookAngle(1, out float lookAngle))
            {
                TurnTowards(lookAngle, turnRate * StandingTurnRateScale);
            }
        }
        else if (heading.LengthSquared() > MinHeadingLengthSq)
        {
            TurnTowards(
                FacingFor(heading), turnRate + misalignment * (steered ? Match.humanExtraTurnRate : Match.cpuExtraTurnRate));
        }

        plrFwdVec = FacingVec();
        FinishStep();
    }

    /// <summary>One step straight at the target at top speed.</summary>
    public void OldMoveToTarget()
    {
        // Used up here, so the flag buys one direct step unless it is set again.
        waitMoved = false;
        Vector3 toTarget = (targetPos - Position).WithY(0);
        targetReached = toTarget.LengthSquared() <= ArrivedDistSq;
        if (targetReached)
        {
            Position = targetPos;
            plrCurSpeed = 0;
            FaceLookPoint();
        }
        else
        {
            plrCurSpeed = Match.GetPlayerMaxSpeed(this);
            plrCurAng = animState == AnimStates.GoalieMoveBall ? AngleTowardsOtherEnd : FacingFor(toTarget);
            plrFwdVec = toTarget.Normalised;
            // Aiming at Position + toTarget instead of targetPos keeps his own height, and
            // MoveTowards stops at the target instead of overshooting.
            Position = Vector3.MoveTowards(Position, Position + toTarget, plrCurSpeed * DeltaTime);
        }

        FinishStep();
        // Kept in line with the direct step so that a later eased step starts from his real speed
        // and direction.
        velocity = plrFwdVec * plrCurSpeed;
    }

    public void MoveByHuman(Team team)
    {
        Vector2 stick = team.inputData.stickVec;
        // The target lies as far away as the stick is pushed, and RunAsSteered multiplies that
        // distance by the speed cap: half a push asks for half speed.
        Vector3 wanted = Position + new Vector3(stick.X, 0, stick.Y);
        Vector3 allowed = AIHelp.ClampOnPitch(wanted, -StickMarginBeyondLines);
        // If the clamp shifts the point by 0.1 or more, the previous target stays in force.
        if ((allowed - wanted).WithY(0).LengthSquared() < StickOffPitchToleranceSq)
        {
            targetPos = allowed;
        }

        targetName = "ByHuman";
        // During this header the target still follows the stick, but he takes no step.
        if (playerState != PlayerStates.HeaderGeneric)
        {
            useOldMoveToTarget = false;
            MoveToTarget();
        }

        UpdateSpecialAction(team.inputData);
    }

    public void KillVel()
    {
        plrCurSpeed = 0;
        velocity = Vector3.Zero;
        lastSqrVel = 0;
        animSpeed = 0;
        SetAnimSpeed(0);
    }

    /// <summary>The way to the target, no longer than 1, and zero once he has arrived.</summary>
    private Vector3 WishVector(float threshold, out float distance)
    {
        Vector3 toTarget = (targetPos - Position).WithY(0);
        distance = toTarget.Length();
        if (distance > threshold)
        {
            targetReached = false;
            // Between the threshold and 1 the wish keeps its real length, so the pull weakens near
            // the target.
            return distance > 1 ? toTarget / distance : toTarget;
        }

        // Once arrived, zero distance makes the steered speed ease to nothing. Before that, a
        // target inside the threshold still draws him on.
        if (targetReached)
        {
            distance = 0;
            return Vector3.Zero;
        }

        return toTarget;
    }

    /// <summary>
    /// In a slide the slide scale replaces both the running scale and the tap boost.
    /// </summary>
    private float SpeedCap(bool sliding, float runningScale) =>
        Match.GetPlayerMaxSpeed(this)
        * (sliding ? Match.slideTackleMaxSpeedScale : runningScale * InputManager.TapBoostsGetSpeedMult(this));

    /// <summary>Eases the speed and turns the velocity at once; returns the direction to face.</summary>
    private Vector3 RunAsSteered(Vector3 wish, float distance, bool sliding)
    {
        // Once a slide has reached its tackle target the speed is frozen at its last value; only
        // the direction is still set.
        if (!(sliding && tackleTargetReached))
        {
            float cap = SpeedCap(sliding, Match.plrMaxHumanSpeedScale);
            float wanted = distance * cap;
            float rate = wanted > plrCurSpeed && !targetReached ? Match.humanAccel : Match.humanDecel;
            // The share covered per frame is the rate scaled to 60 frames a second. With a rate of
            // 0.1 at 60 frames, going from 2 towards 6 gives 2.4.
            plrCurSpeed = MathF.Min(Maths.Lerp(plrCurSpeed, wanted, DeltaTime * TunedFrameRate * rate), cap);
        }

        // At almost no distance the wish has no usable direction, so he rolls on the way he faces
        // while his speed eases off.
        velocity = plrCurSpeed * (distance < 0.001f ? FacingVec() : wish.Normalised);
        return wish;
    }

    /// <summary>Accelerates along the wish and brakes the harder the sharper the turn; returns the direction to face.</summary>
    private Vector3 RunAsComputer(Vector3 wish, float misalignment, bool sliding)
    {
        Vector3 heading = wish;
        if (!(sliding && tackleTargetReached))
        {
            heading = wish * Match.cpuAccel * DeltaTime;
            // With misalignment 1, cpuDecel 5 and a frame of 0.02 s this is 0.98, and the fifth
            // power below keeps about 90% of the speed.
            float brake = 1 - DeltaTime * misalignment * Match.cpuDecel / TurnBrakePasses;
            velocity = (velocity + heading) * MathF.Pow(brake, TurnBrakePasses);
            plrCurSpeed = MathF.Min(velocity.Length(), SpeedCap(sliding, 1));
        }

        // Brings velocity down to the capped speed; in a slide that has reached its target it
        // keeps the stored speed.
        velocity = velocity.Normalised * plrCurSpeed;
        return heading;
    }

    private void FaceLookPoint()
    {
        if (lookAtMode == LookAtModes.Off)
        {
            plrFwdVec = FacingVec();
        }
        else if (TryGetLookAngle(ArrivedDistSq, out float angle))
        {
            // A keeper who is diving or moving the ball faces the other end, whatever his look
            // point, and his angle jumps there instead of turning.
            if (isGoalie && animState is (>= AnimStates.GoalieDiveLeft and <= AnimStates.GoalieDiveUp) or AnimStates.GoalieMoveBall)
            {
                angle = AngleTowardsOtherEnd;
                plrCurAng = angle;
            }

            TurnTowards(angle, DirectTurnRate);
            plrFwdVec = DirectionOf(angle);
        }
    }

    private void FinishStep()
    {
        SetModelRotation();
        // Must be read before lastPos is overwritten. It also includes any shift made elsewhere
        // since the previous step.
        lastSqrVel = Vector3.DistanceSquared(Position, lastPos);
        lastPos = Position;
        // Half his pursuit speed gives 4. The test avoids dividing by a pursuit speed of 0.
        animSpeed = def_pursuitSpeed > 0 ? plrCurSpeed / def_pursuitSpeed * FullRunAnimSpeed : 0;
    }
}
