namespace Engine;

/// <summary>Something a routine yields to be held until <see cref="KeepWaiting"/> turns false. It is asked once a frame.</summary>
public abstract class Wait
{
    private const int MostSharedDelays = 256;

    private static readonly Dictionary<float, Delay> sharedDelays = [];

    /// <summary>Resumes after the frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new PhaseWait(RoutinePhase.EndOfFrame);

    /// <summary>Resumes after the next physics step.</summary>
    public static Wait PhysicsStep { get; } = new PhaseWait(RoutinePhase.PhysicsStep);

    public abstract bool KeepWaiting { get; }

    /// <summary>Scaled seconds, which stand still at time scale 0.</summary>
    public static Wait Seconds(float seconds)
    {
        if (sharedDelays.TryGetValue(seconds, out Delay? delay))
        {
            return delay;
        }

        delay = new Delay(seconds, scaled: true);
        return sharedDelays.Count < MostSharedDelays ? sharedDelays[seconds] = delay : delay;
    }

    public static Wait RealSeconds(float seconds) => new Delay(seconds, scaled: false);

    public static Wait Until(Func<bool> condition) => new Poll(condition);

    /// <summary>The routine keeps the deadline, so that one delay can serve many routines.</summary>
    [Shared]
    internal sealed class Delay(float seconds, bool scaled) : Wait
    {
        public float Duration => seconds;

        public double Now => scaled ? Clock.ExactTime : Clock.ExactRealTime;

        public override bool KeepWaiting => false;
    }

    [Shared]
    internal sealed class PhaseWait(RoutinePhase phase) : Wait
    {
        public RoutinePhase Phase => phase;

        public override bool KeepWaiting => false;
    }

    private sealed class Poll(Func<bool> condition) : Wait
    {
        public override bool KeepWaiting => !condition();
    }
}
