namespace Fieldora;

// Moments of the current recording, on the match's fixed-step clock.
public sealed partial class ReplayManager
{
    private const float Unset = -1;

    private readonly float[] recordedEventTimes = new float[(int)EventType._Max_];

    // Kept with the recording but never applied: a replay is shown through the camera that filmed it.
    private readonly List<CameraChange> camChanges = [];

    public enum EventType
    {
        Foul,
        NearMiss,
        Goal,
        BallAttach,
        BallKick,
        OffsideKick,
        _Max_,
    }

    /// <summary>Marks the present moment and answers its time, or -1 when nothing is being recorded.</summary>
    public static float RecordEvent(EventType type) =>
        Instance is { state: State.Recording } ? Instance.recordedEventTimes[(int)type] = MatchTime : Unset;

    public static float RecorddEventIfNotSet(EventType type) => IsEventRecorded(type) ? Unset : RecordEvent(type);

    public static float RecordedEventTime(EventType type) => Instance?.recordedEventTimes[(int)type] ?? Unset;

    public static bool IsEventRecorded(EventType type) => RecordedEventTime(type) >= 0;

    public static void ResetEvent(EventType type) => Instance?.recordedEventTimes[(int)type] = Unset;

    public static void AddCameraChange(CameraChange change) => Instance.camChanges.Add(change);

    public static void InsertCameraChange(int index, CameraChange change) => Instance.camChanges.Insert(index, change);

    private void ForgetEventsBefore(float oldest)
    {
        foreach (ref float time in recordedEventTimes.AsSpan())
        {
            time = time < oldest ? Unset : time;
        }
    }

    /// <summary>What the match camera follows from some moment on.</summary>
    public sealed class CameraChange
    {
        public float ttime = Unset;
        public GameCameraManager.CameraStyle style;
        public GameCameraManager.TrackMode trackMode;
        public SceneObject? trackGo;
        public Vector3 trackPos;
        public Camera? cam;
    }
}
