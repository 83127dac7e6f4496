/*
 * Moves a value towards an end value by spring force and friction, in steps of 1 ms however long a
 * frame lasts. The owner sets a target and then calls advance with the elapsed seconds; advance
 * runs Solve for the whole steps and blends the last two states for the remainder. The getters,
 * the rest test and the overshoot test read the current state, so they show the blended result.
 * Once the spring is at rest, advance returns at once until a setter breaks the rest condition.
 */
namespace Kivo;

/// <summary>A damped spring that pulls a number to a target, solved in fixed Runge-Kutta steps.</summary>
public sealed class Spring
{
    /// <summary>
    /// Limits what one call can add, so a long stall costs about 64 steps and the spring lags
    /// behind real time instead.
    /// </summary>
    public const float MAX_DELTA_TIME_SEC = 0.064f;
    public const float SOLVER_TIMESTEP_SEC = 0.001f;

    private SpringConfig config = SpringConfig.defaultConfig;
    private bool clampsOvershoot;
    private PhysicsState current;
    private PhysicsState previous;
    private PhysicsState trial;
    private float startValue;
    private float endValue;
    private float restSpeed = 0.005f;
    private float restDisplacement = 0.005f;
    private float timeAccumulator;

    public void setSpringConfig(SpringConfig springConfig) => config = springConfig;

    public void setRestSpeedThreshold(float restSpeedThreshold) => restSpeed = restSpeedThreshold;

    public float getRestSpeedThreshold() => restSpeed;

    public void setRestDisplacementThreshold(float displacementFromRestThreshold) =>
        restDisplacement = displacementFromRestThreshold;

    public float getRestDisplacementThreshold() => restDisplacement;

    public void setOvershootClampingEnabled(bool overshootClampingEnabled) => clampsOvershoot = overshootClampingEnabled;

    public bool isOvershootClampingEnabled() => clampsOvershoot;

    public void setCurrentValue(float currentValue) => current.position = startValue = currentValue;

    public float getCurrentValue() => current.position;

    public float getStartValue() => startValue;

    /// <summary>
    /// The start value moves to the present position, because overshoot is judged from there. A
    /// repeated target is ignored only while the spring is at rest.
    /// </summary>
    public void setEndValue(float endValue)
    {
        if (endValue != this.endValue || !isAtRest())
        {
            (startValue, this.endValue) = (current.position, endValue);
        }
    }

    public float getEndValue() => endValue;

    public void setVelocity(float velocity) => current.velocity = velocity;

    public float getVelocity() => current.velocity;

    public float getCurrentDisplacementDistance() => getDisplacementDistanceForState(current);

    public float getDisplacementDistanceForState(PhysicsState state) => MathF.Abs(endValue - state.position);

    /// <summary>
    /// Both tests are needed: speed is zero at a turning point far from the target, and distance is
    /// zero while the spring shoots through it.
    /// </summary>
    public bool isAtRest() => MathF.Abs(current.velocity) <= restSpeed && currentValueIsApproximately(endValue);

    public bool isOvershooting() =>
        (startValue < endValue && current.position > endValue) || (startValue > endValue && current.position < endValue);

    /// <summary>Always true: a spring that has come to rest needs no further step.</summary>
    public bool wasAtRest() => true;

    public bool systemShouldAdvance() => !isAtRest();

    public bool currentValueIsApproximately(float value) => MathF.Abs(current.position - value) <= restDisplacement;

    /// <summary>
    /// The trial position is set as well, because the next Solve takes its first slope there.
    /// </summary>
    public void setAtRest() => (endValue, trial.position, current.velocity) = (current.position, current.position, 0f);

    public void advance(float time, float realDeltaTime)
    {
        if (!systemShouldAdvance())
        {
            return;
        }

        // With 0.0165 s and an empty accumulator, about 16 steps run and 0.0005 s remains, which
        // gives a blend of 0.5.
        timeAccumulator += MathF.Min(realDeltaTime, MAX_DELTA_TIME_SEC);
        for (; timeAccumulator >= SOLVER_TIMESTEP_SEC; timeAccumulator -= SOLVER_TIMESTEP_SEC)
        {
            // PhysicsState is a struct, so this keeps a copy that Solve does not alter.
            previous = current;
            Solve();
        }

        if (timeAccumulator > 0f)
        {
            interpolate(timeAccumulator / SOLVER_TIMESTEP_SEC);
        }

        // Lands exactly on the target, since the thresholds alone would leave a small error.
        // Making start and end equal also ends the overshoot condition.
        if (isAtRest() || (clampsOvershoot && isOvershooting()))
        {
            (startValue, current) = (endValue, new PhysicsState(endValue, 0f));
        }
    }

    // The first slope is taken at the trial position that the step before left.
    private void Solve()
    {
        Vector2 first = Slope(current with { position = trial.position });
        Vector2 second = Slope(Moved(first, SOLVER_TIMESTEP_SEC / 2f));
        Vector2 third = Slope(Moved(second, SOLVER_TIMESTEP_SEC / 2f));
        trial = Moved(third, SOLVER_TIMESTEP_SEC);
        // The four slopes are weighted 1, 2, 2, 1 and divided by 6.
        current = Moved((first + 2f * (second + third) + Slope(trial)) / 6f, SOLVER_TIMESTEP_SEC);
    }

    /// <summary>The velocity and the acceleration.</summary>
    private Vector2 Slope(PhysicsState state) =>
        new(state.velocity, config.tension * (endValue - state.position) - config.friction * state.velocity);

    /// <summary>
    /// Each move starts from the current state, not from the state at which the slope was taken, as
    /// Runge-Kutta requires.
    /// </summary>
    private PhysicsState Moved(Vector2 slope, float seconds) =>
        new(current.position + slope.X * seconds, current.velocity + slope.Y * seconds);

    private void interpolate(float alpha) => current = new PhysicsState(
        Maths.Lerp(previous.position, current.position, alpha), Maths.Lerp(previous.velocity, current.velocity, alpha));

    public record struct PhysicsState(float position, float velocity);

    /// <summary>How hard a spring pulls, and how much it is damped.</summary>
    public sealed class SpringConfig(float tension, float friction)
    {
        /// <summary>
        /// One shared object with writable fields: changing them changes each spring that still
        /// uses the default.
        /// </summary>
        public static readonly SpringConfig defaultConfig = new(330.2f, 22f);

        public float tension = tension;
        public float friction = friction;
    }
}
