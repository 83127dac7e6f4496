namespace Kivo;

/// <summary>The global clock, sampled once a frame before anything else runs.</summary>
[UpdateOrder(UpdateOrder.TimeManager)]
public sealed class TimeManager : MonoSingletonAuto<TimeManager>
{
    private static TimeModifier? rootTimeModifer;

    private float realTimePreviousTime;
    private bool pausedState;

    public static float Time { get; private set; }

    public static float DeltaTime { get; private set; }

    /// <summary>Unscaled, and without any time that the application spent paused.</summary>
    public static float RealtimeDeltaTime { get; private set; }

    public static int FrameCount { get; private set; }

    /// <summary>The longest step of a clock in <see cref="TimeModifier.DeltaTimeModes.Clamp"/> mode.</summary>
    public static float MaximumDeltaTime { get; set; } = 1f / 15f;

    /// <summary>The clock that all others end up following; null while there is no time manager.</summary>
    public static TimeModifier? RootTimeModifier()
    {
        if (!ValidInstance())
        {
            return null;
        }

        if (rootTimeModifer == null)
        {
            rootTimeModifer = Instance.GetOrAddComponent<TimeModifier>();
            rootTimeModifer.InheritMethod = TimeModifier.InheritMethods.Local;
        }

        return rootTimeModifer;
    }

    protected override void OnSingletonCreated() => RootTimeModifier();

    protected override void OnStart()
    {
        (Time, DeltaTime) = (Clock.Time, Clock.DeltaTime);
        RestartRealTime();
    }

    protected override void OnFrame()
    {
        (Time, DeltaTime, FrameCount) = (Clock.Time, Clock.DeltaTime, Clock.FrameCount);
        if (!pausedState)
        {
            RealtimeDeltaTime = Clock.RealTime - realTimePreviousTime;
            realTimePreviousTime = Clock.RealTime;
        }
    }

    protected override void OnAppPause(bool paused)
    {
        if (paused != pausedState)
        {
            pausedState = paused;
            RestartRealTime();
        }
    }

    private void RestartRealTime()
    {
        RealtimeDeltaTime = Clock.DeltaTime;
        realTimePreviousTime = Clock.RealTime - RealtimeDeltaTime;
    }
}
