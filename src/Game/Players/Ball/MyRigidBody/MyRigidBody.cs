/*
 * Moves the ball one physics step at a time: Step integrates position and velocity by fourth-order
 * Runge-Kutta, lets the curve kick turn the result, then handles the ground and the spin. Sleeping
 * and isKinematic both zero the motion when set, but a sleeping body wakes by itself once it has
 * speed, whereas Step ignores a kinematic one until it is released. The position and velocity
 * setters mark the path cached behind FuturePositions as stale. Rebound serves both Step and that
 * prediction, so a change to it alters both.
 */
namespace Fieldora;

/// <summary>The ball's own rigid body: flight under gravity and linear drag, bounces, spin and sleep.</summary>
public partial class MyRigidBody : Component
{
    public const float gravity = 9.80665f;
    public const float drag = 0.25f;
    public const float angularDrag = 0.4f;
    public const float friction = 0.975f;
    public const float bounce = 0.6f;
    public const float mass = 0.43f;
    public const float radius = 0.245f;
    /// <summary>
    /// A squared speed, so the threshold is about 0.45 m/s; Step holds velocity and spin against
    /// it, Rebound the speed left after a bounce.
    /// </summary>
    public const float sleepSqrMag = 0.2f;
    private const float invMass = 1 / mass;

    public bool doGroundCollision = true;

    private StatePos statePos;
    /// <summary>
    /// Identity rather than default, because Step multiplies onto this rotation and a zero
    /// quaternion would stay zero.
    /// </summary>
    private StateRot stateRot = new(Vector3.Zero, Quaternion.Identity);

    public Vector3 position
    {
        get => statePos.position;
        set
        {
            statePos.position = value;
            FuturePositionsDirty();
        }
    }

    public Vector3 velocity
    {
        get => statePos.velocity;
        set
        {
            statePos.velocity = value;
            FuturePositionsDirty();
        }
    }

    public Quaternion rotation
    {
        get => stateRot.rotation;
        set => stateRot.rotation = value;
    }

    /// <summary>The spin, as a surface velocity in metres a second.</summary>
    public Vector3 angVelocity
    {
        get => stateRot.angVelocity;
        set => stateRot.angVelocity = value;
    }

    public bool sleeping
    {
        get;
        set
        {
            StopIf(value);
            field = value;
        }
    }

    /// <summary>Placed by its holder: neither integrated nor predicted.</summary>
    public bool isKinematic
    {
        get;
        set
        {
            StopIf(value);
            field = value;
        }
    }

    /// <summary>
    /// Drag grows with speed, so a fall levels off where 0.25 * v equals 0.43 * 9.80665, at about
    /// 16.9 m/s. Fly and GetLaunchVel solve this same force in closed form, so change them
    /// together.
    /// </summary>
    public static Vector3 ComputeForce(StatePos state, float dt) => -drag * state.velocity - new Vector3(0, mass * gravity, 0);

    public static StatePos EulerStep(StatePos initState, DerivativePos initDerivative, float dt) =>
        new(initState.velocity + initDerivative.dVelocity * dt, initState.position + initDerivative.dPosition * dt);

    public static DerivativePos SampleDerivativeRK4(float dt, StatePos initialState, DerivativePos prevDerivative)
    {
        StatePos sample = EulerStep(initialState, prevDerivative, dt);
        return new DerivativePos(sample.velocity, ComputeForce(sample, dt) * invMass);
    }

    public static StatePos RK4Integrate(StatePos state, float dt)
    {
        // With a step of 0 the previous derivative has no effect, so default will do.
        DerivativePos start = SampleDerivativeRK4(0, state, default);
        DerivativePos firstMiddle = SampleDerivativeRK4(dt * 0.5f, state, start);
        DerivativePos secondMiddle = SampleDerivativeRK4(dt * 0.5f, state, firstMiddle);
        DerivativePos end = SampleDerivativeRK4(dt, state, secondMiddle);
        return EulerStep(state, 1f / 6 * (start + 2 * (firstMiddle + secondMiddle) + end), dt);
    }

    public void Sleep() => sleeping = true;

    public void Wake() => sleeping = false;

    /// <summary>Advances the body and tells whether it bounced on the ground.</summary>
    public bool Step(float dt)
    {
        if (isKinematic)
        {
            return false;
        }

        // Speed given from outside wakes the body here, but moving its position alone does not. An
        // awake body goes on even below the threshold, or it would hang at the top of a vertical
        // flight.
        if (velocity.LengthSquared() >= sleepSqrMag || angVelocity.LengthSquared() >= sleepSqrMag)
        {
            Wake();
        }
        else if (sleeping)
        {
            return false;
        }

        statePos = RK4Integrate(statePos, dt);
        // Comes before the bounce, so that the ground reflects the velocity already turned.
        Globals.ball?.UpdateCurveKick(dt);
        bool bounced = doGroundCollision && position.Y < radius && BounceOffGround();
        angVelocity -= angVelocity * angularDrag * dt;
        rotation = PhysicsUtils.RollRotation(angVelocity, dt) * rotation;
        return bounced;
    }

    /// <summary>Reflects a flight that has dipped under the ground; false when it is too slow to leave it again.</summary>
    private static bool Rebound(ref StatePos state)
    {
        // A ball arriving at 10 m/s along the ground and 5 m/s down leaves at 9.75 along and 3 up.
        state.velocity *= new Vector3(friction, -bounce, friction);
        // The whole speed counts, not just the upward part, so a rolling ball keeps rebounding and
        // loses 2.5% of its pace each time.
        bool leavesGround = state.velocity.LengthSquared() >= sleepSqrMag;
        // A centre found at 0.2 is mirrored about the radius to 0.29, as if it had turned back on
        // contact.
        state.position.Y = leavesGround ? 2 * radius - state.position.Y : radius;
        if (!leavesGround)
        {
            state.velocity = Vector3.Zero;
        }

        return leavesGround;
    }

    private bool BounceOffGround()
    {
        if (!Rebound(ref statePos))
        {
            Sleep();
            return false;
        }

        Vector3 spin = angVelocity * new Vector3(friction, 1, friction);
        Vector3 rolling = velocity.WithY(0);
        // Spin is a surface speed and compares directly with ground speed: a spin of 4 on a ball
        // moving at 9.75 becomes pure rolling at 9.75, while a stronger spin is kept.
        angVelocity = spin.LengthSquared() < rolling.LengthSquared() ? rolling : spin;
        return true;
    }

    private void StopIf(bool stop)
    {
        if (stop)
        {
            velocity = Vector3.Zero;
            angVelocity = Vector3.Zero;
        }
    }

    public struct StatePos(Vector3 velocity, Vector3 position)
    {
        public Vector3 velocity = velocity;
        public Vector3 position = position;
    }

    public record struct StateRot(Vector3 angVelocity, Quaternion rotation);

    public readonly record struct DerivativePos(Vector3 dPosition, Vector3 dVelocity)
    {
        public DerivativePos(float px, float py, float pz, float vx, float vy, float vz)
            : this(new Vector3(px, py, pz), new Vector3(vx, vy, vz))
        {
        }

        public static DerivativePos operator +(DerivativePos a, DerivativePos b) =>
            new(a.dPosition + b.dPosition, a.dVelocity + b.dVelocity);

        public static DerivativePos operator *(float scale, DerivativePos d) => new(d.dPosition * scale, d.dVelocity * scale);
    }
}
