namespace Fieldora;

/// <summary>The match ball: held by one footballer, or flying on its own rigid body.</summary>
public partial class Ball : Behaviour
{
    private const float LooseTimerAfterReset = -5;
    private const float MinRollStepSq = 1e-4f;

    /// <summary>Half the size of the box the ball is kept in.</summary>
    public static Vector3 pitchExtents;

    /// <summary>Each side's footballer nearest to the ball this frame.</summary>
    public static readonly Player?[] NearestPlayersTo = new Player?[2];

    public MyRigidBody rb = null!;

    /// <summary>While above 0 the ball does not bounce, so that a flat shot is not slowed as it leaves the foot.</summary>
    public float groundCollisionOffTimer;
    public float groundCollisionOffTimerInit = 0.2f;
    public Vector3 lastPosition;
    public Vector3 lastPositionDelta;
    public Vector3 lastVelocity;

    /// <summary>Seconds the ball has been loose in play; a kick starts it at minus the flight time.</summary>
    public float unattachedInPlayTimer;

    public Vector3 Position
    {
        get => Transform.Position;
        set
        {
            Transform.Position = value;
            rb.position = value;
            rb.Wake();
        }
    }

    public Quaternion Rotation
    {
        get => Transform.Rotation;
        set
        {
            // Rolling multiplies rotations without end, and their rounding would add up.
            rb.rotation = Quaternion.Normalize(value);
            Transform.Rotation = rb.rotation;
            rb.Wake();
        }
    }

    public Vector3 Velocity
    {
        get => rb.isKinematic ? AttachedPlayer?.velocity ?? Vector3.Zero : rb.velocity;
        set => rb.velocity = value;
    }

    public Vector3 AngVelocity
    {
        get => rb.angVelocity;
        set => rb.angVelocity = value;
    }

    private static GameManager Match => GameManager.Instance;

    private static InputManager Input => InputManager.Instance;

    public void AddForce(Vector3 force) => Velocity += force;

    public void AddTorque(Vector3 torque) => AngVelocity += torque;

    /// <summary>Puts the ball on the centre spot at rest and forgets who held and kicked it.</summary>
    public void ResetAll()
    {
        Detach();
        Position = new Vector3(0, Globals.ballColRadius, 0);
        Rotation = Quaternion.Identity;
        rb.Sleep();
        lastPosition = Position;
        lastPositionDelta = Vector3.Zero;
        lastAfterTouchAdj = Vector3.Zero;
        bounceSfxTimer = 0;
        groundCollisionOffTimer = 0;
        unattachedInPlayTimer = LooseTimerAfterReset;
        actionState = ActionStates.Wait;
        predictedGoalIn = -1;
        collidingPlayers.Clear();
        lateUpdateCount = -1;
        PostStealFromCPUCountdown = -1;
        ForgetKicks();
        Input.OnBallReset();
        ResetTrailRendr(disable: false);
    }

    /// <summary>The ball's physics step, run by the match.</summary>
    public void MyFixedUpdate(float dt)
    {
        if (attachedToHands)
        {
            rb.Sleep();
        }

        groundCollisionOffTimer -= dt;
        rb.doGroundCollision = groundCollisionOffTimer <= 0;
        UpdateSfx(rb.Step(dt), dt);
        FollowBodyOrHolder(dt);
        UpdateAftertouch(dt);

        Vector3 travelled = (Position - lastPosition).WithY(0);
        if (travelled.LengthSquared() > MinRollStepSq)
        {
            lastPositionDelta = travelled;
        }

        Globals.ballCol.Sweep?.MyFixedUpdate(lastPosition, Position);
        lastPosition = Position;
        lastVelocity = Velocity;
        UpdateTrail();
        UpdateGoalPrediction();
        CountDownContactTimers(dt);
    }

    public void CheckExtents()
    {
        Vector3 clamped = Vector3.Clamp(Position, -pitchExtents, pitchExtents);
        if (clamped != Position)
        {
            Position = clamped;
        }
    }

    // The body exists from creation because the match may reset the ball before the ball's own start.
    protected override void OnCreate()
    {
        rb = SceneObject.AddComponent<MyRigidBody>();
        trailRendr = GetComponentInChildren<TrailRenderer>(includeInactive: true);
        flamingTrailParticles = flamingTrailParticlesGo?.GetComponent<ParticleEmitter>();
        flamingTrailParticles?.EmissionEnabled = false;
    }

    protected override void OnStart()
    {
        if (SceneObject.Find("BallPitchExtents") is { } marker)
        {
            pitchExtents = marker.Transform.Position;
            marker.Destroy();
        }

        canAttach = false;
        ResetAll();
        UpdateTrail();
    }

    protected override void OnLateFrame()
    {
        for (int side = 0; side < NearestPlayersTo.Length; side++)
        {
            NearestPlayersTo[side] = Globals.teams[side] is { IsDestroyed: false } team ? team.NearestPlayerTo(SceneObject) : null;
        }

        CheckExtents();
        CountDownPassTarget();
        CountDownKickTarget();
        AttachedPlayer?.OnPositionAttachedBall(attachedToHands);
        UpdateMarkers();
        UpdateCollidingPlayers();
        lateUpdateCount++;
    }

    private void FollowBodyOrHolder(float dt)
    {
        if (AttachedPlayer is { } holder)
        {
            holder.OnPositionAttachedBall(attachedToHands);
            unattachedInPlayTimer = 0;
            return;
        }

        Transform.Position = rb.position;
        Transform.Rotation = Quaternion.Normalize(rb.rotation);
        if (Match.matchState == MatchState.InPlay)
        {
            unattachedInPlayTimer += dt;
        }
    }
}
