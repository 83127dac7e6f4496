namespace Fieldora;

public partial class MyRigidBody
{
    public const int numFuturePositions = 120;

    /// <summary>The rate at which drag makes the velocity decay towards the terminal one.</summary>
    private const float DecayRate = drag / mass;
    private const float MinFlightTime = 0.001f;
    private const float StoppedTimeScale = 0.00001f;
    private static readonly Vector3 TerminalVelocity = new(0, -gravity / DecayRate, 0);

    private Vector3[] futurePositions = new Vector3[numFuturePositions];
    private int positionsUpdateCount = -1;

    /// <summary>The position at each coming physics step, with ground bounces but no curve; null while the ball is held.</summary>
    public Vector3[]? FuturePositions
    {
        get
        {
            if (isKinematic)
            {
                return null;
            }

            GameManager match = GameManager.Instance;
            if (positionsUpdateCount != match.FixedUpdateCount)
            {
                positionsUpdateCount = match.FixedUpdateCount;
                Predict(match.FixedDeltaTime, Globals.ball.groundCollisionOffTimer);
            }

            return futurePositions;
        }
    }

    public static float Power(float x, float y) => MathF.Pow(x, y);

    public void FuturePositionsDirty() => positionsUpdateCount--;

    /// <summary>The position after a time of free flight.</summary>
    public Vector3 GetPosition(float t) => Fly(statePos, t).position;

    /// <summary>The velocity after a time of free flight.</summary>
    public Vector3 GetVelocity(float t) => Fly(statePos, t).velocity;

    /// <summary>The velocity that displaces the body by exactly <paramref name="st"/> in a time.</summary>
    public Vector3 GetLaunchVel(Vector3 st, float t)
    {
        t = t >= MinFlightTime ? t : MinFlightTime;

        // In single precision the difference from 1 loses most of its digits for a short flight.
        float decayed = (float)(1 - Math.Exp(-DecayRate * (double)t));
        return (st - TerminalVelocity * t) * (DecayRate / decayed) + TerminalVelocity;
    }

    private static StatePos Fly(StatePos from, float time)
    {
        float remaining = MathF.Exp(-DecayRate * time);
        Vector3 excess = from.velocity - TerminalVelocity;
        return new StatePos(
            TerminalVelocity + excess * remaining,
            from.position + TerminalVelocity * time + excess * ((1 - remaining) / DecayRate));
    }

    private void Predict(float step, float groundOffTime)
    {
        int count = Clock.TimeScale <= StoppedTimeScale ? 1 : Math.Max(1, (int)(numFuturePositions / Clock.TimeScale));
        if (futurePositions.Length != count)
        {
            futurePositions = new Vector3[count];
        }

        StatePos launch = statePos;
        float time = 0;
        for (int i = 0; i < count; i++)
        {
            StatePos sample = Fly(launch, time);
            if (groundOffTime <= 0 && sample.position.Y < radius)
            {
                Rebound(ref sample);
                launch = sample;
                time = 0;
            }

            futurePositions[i] = sample.position;
            groundOffTime -= step;
            time += step;
        }
    }
}
