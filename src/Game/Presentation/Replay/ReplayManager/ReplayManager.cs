namespace Fieldora;

/// <summary>Records the match, a snapshot to each physics step, and plays a stretch of it back through the live actors.</summary>
public sealed partial class ReplayManager : Behaviour
{
    private State state;
    private bool callOnStopPlaying = true;

    public enum State
    {
        Stopped,
        Recording,
        Playing,
        Playing_Paused,
    }

    public enum PlayMode
    {
        Once,
        Loop,
        OnceDelete,
    }

    /// <summary>Null outside a match.</summary>
    public static ReplayManager Instance { get; private set; } = null!;

    /// <summary>False while playback is paused.</summary>
    public static bool isPlaying => Instance is { state: State.Playing };

    public static bool isPlaying_Paused => Instance is { state: State.Playing_Paused };

    /// <summary>The user has tapped during playback, which only pauses it.</summary>
    public static bool Skipped { get; set; }

    public static bool ReplayRecordDisabled { get; set; }

    private static GameCameraManager CameraRig => GameCameraManager.Instance;

    private static float MatchTime => GameManager.Instance.totalFixedTime;

    /// <summary>Forgets everything, without restoring the match from a running playback.</summary>
    public static void Reset()
    {
        Instance.state = State.Stopped;
        Instance.callOnStopPlaying = true;
        Instance.ClearRing();
        Skipped = false;
    }

    public static bool Record() => Instance.SetState(State.Recording);

    /// <summary>The reason only documents the call.</summary>
    public static bool Stop(string reason) => Instance.SetState(State.Stopped);

    /// <summary>Plays from a match time, or from the oldest snapshot if that is later. Answers whether playback began.</summary>
    public static bool PlayFromTime(float startTime, float duration, PlayMode mode, bool callOnStop, bool doPlayUpdate)
    {
        Instance.SetState(State.Stopped);
        return Play(MathF.Max(0, startTime - Instance.playBufferStartTime), duration, mode, callOnStop, doPlayUpdate);
    }

    /// <summary>Plays from some seconds into the recording; a negative offset counts back from its end.</summary>
    public static bool Play(float startTimeOffset, float duration, PlayMode mode, bool callOnStop, bool doPlayUpdate) =>
        Instance.BeginPlayback(startTimeOffset, duration, mode, callOnStop, doPlayUpdate);

    /// <summary>Restores the live match after a playback that was told not to.</summary>
    public static void CallOnStopPlaying() => Instance.OnStopPlaying();

    protected override void OnCreate()
    {
        if (Instance == null)
        {
            Instance = this;
            AllocateRing();
            Reset();
        }
    }

    protected override void OnStart()
    {
        if (Instance != this)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
        {
            Instance = null!;
        }
    }

    protected override void OnPhysicsStep()
    {
        switch (state)
        {
            case State.Recording when !GameManager.IsPaused():
                RecordStep();
                break;
            case State.Playing when !ScreenWiper.IsWipeInProgress(false):
                DoPlayUpdate(Clock.PhysicsStep);
                break;
            case State.Playing_Paused:
                DoPlayUpdate(0);
                break;
        }
    }

    /// <summary>Answers whether the state changed.</summary>
    private bool SetState(State next)
    {
        State previous = state;
        bool refused = next == previous
            || (next == State.Playing_Paused && previous != State.Playing)
            || (next == State.Playing && (previous == State.Recording || recordBufferLen < 1));
        if (refused)
        {
            return false;
        }

        state = next;
        Skipped &= next != State.Playing;
        switch (previous, next)
        {
            case (_, State.Recording):
                OnStartRecording();
                break;
            case (State.Recording, State.Stopped):
                OnStopRecording();
                break;
            case (State.Stopped, State.Playing):
                OnStartPlaying();
                break;
            case (_, State.Stopped) when callOnStopPlaying:
                OnStopPlaying();
                break;
        }

        return true;
    }
}
