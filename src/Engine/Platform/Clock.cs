namespace Engine;

/// <summary>All the time that the game may know of. Every frame lasts exactly <see cref="FrameTime"/> of real time.</summary>
public static class Clock
{
    public const int FramesPerSecond = 60;
    public const float FrameTime = 1f / FramesPerSecond;
    public const float LongestDelta = 1f / 3f;

    private const float ShortestPhysicsStep = 0.0001f;

    private static double sceneLoadTime;
    private static double unsteppedTime;
    private static float frameDelta;

    public static int FrameCount { get; private set; }

    /// <summary>Takes effect from the next frame.</summary>
    public static float TimeScale { get; set => field = MathF.Max(value, 0f); } = 1f;

    /// <summary>The scaled time that one physics step covers.</summary>
    public static float PhysicsStep { get; set => field = MathF.Max(value, ShortestPhysicsStep); } = FrameTime;

    public static bool InPhysicsStep { get; internal set; }

    /// <summary>Scaled; within a physics step, the length of that step.</summary>
    public static float DeltaTime => InPhysicsStep ? PhysicsStep : frameDelta;

    public static float SmoothDeltaTime => frameDelta;

    public static float UnscaledDeltaTime => FrameTime;

    public static float Time => (float)ExactTime;

    /// <summary>For differences of a frame or so, which <see cref="Time"/> rounds away after some days.</summary>
    public static double ExactTime { get; private set; }

    public static float TimeSinceSceneLoad => (float)(ExactTime - sceneLoadTime);

    /// <summary>Unscaled seconds of play since start-up.</summary>
    public static float RealTime => (float)ExactRealTime;

    public static DateTime UtcNow => Runtime.Host.UtcNow;

    public static DateTime Now => UtcNow.ToLocalTime();

    public static Uptime? Uptime => Runtime.Host.Uptime;

    internal static double ExactRealTime => (double)FrameCount / FramesPerSecond;

    internal static void BeginFrame()
    {
        FrameCount++;
        frameDelta = MathF.Min(FrameTime * TimeScale, LongestDelta);
        ExactTime += frameDelta;
        unsteppedTime += frameDelta;
    }

    /// <summary>Takes one step's worth from the time that physics has not covered yet.</summary>
    internal static bool TryTakePhysicsStep()
    {
        // A step of scale / 60 has to fall due once a frame, whichever way it was rounded.
        const double tolerance = 0.999;
        if (frameDelta == 0f || unsteppedTime < PhysicsStep * tolerance)
        {
            return false;
        }

        unsteppedTime = Math.Max(unsteppedTime - PhysicsStep, 0);
        return true;
    }

    internal static void DropUnsteppedTime() => unsteppedTime = 0;

    internal static void NoteSceneLoad() => sceneLoadTime = ExactTime;

    internal static void Reset()
    {
        (FrameCount, ExactTime, sceneLoadTime, unsteppedTime) = (0, 0, 0, 0);
        (TimeScale, PhysicsStep, frameDelta) = (1f, FrameTime, FrameTime);
    }
}
