namespace Fieldora;

/// <summary>A swipe in any direction by the last of a set number of fingers, judged on lifting by its time and its path.</summary>
public abstract class PathSwipeRecognizer(int fingers, float minSwipeTime, float maxSwipeTime, float minimumDistance)
    : GestureRecognizer
{
    protected const float ShortestPath = 0.0001f;

    private const int UsualSampleCount = 50;

    // A limit of 0 or less is switched off.
    public float minTime = minSwipeTime;
    public float maxTime = maxSwipeTime;
    public float minDist = minimumDistance;
    public int minTracks = 2;
    public float minTrackDeltaNorm;

    /// <summary>X and Y are the pixels moved since the sample before, Z the seconds since the swipe began.</summary>
    public readonly List<Vector3> touchTracks = new(UsualSampleCount);

    private Vector2 lastPoint;
    private double startTime;
    private int pressFrame;

    public Vector2 startPoint { get; set; }

    public Vector2 endPoint { get; private set; }

    /// <summary>Along the path, in pixels scaled by the distance modifier, per second.</summary>
    public float swipeVelocity { get; private set; }

    public float Duration { get; private set; }

    public string CurrDebugString => "";

    private float Elapsed => (float)(Clock.ExactTime - startTime);

    public static float StepLength(Vector3 sample) => sample.AsVector2().Length() * Gestures.DistanceModifier;

    /// <summary>Swipes keep no debug text.</summary>
    public void AppendToDebugString(string text)
    {
    }

    public void resetStartTime() => startTime = Clock.ExactTime - 2f * maxTime;

    public override void Reset()
    {
        resetStartTime();
        touchTracks.Clear();
        base.Reset();
    }

    public bool checkForSwipeCompletion(Vector2 lastPoint)
    {
        Duration = MathF.Abs(Elapsed);

        // In a hit-stop no game time passes, but the finger has taken its time all the same.
        bool tooShort = (Clock.FrameCount - pressFrame) * Clock.FrameTime < minTime;
        if ((maxTime > 0f && Duration >= maxTime) || tooShort || touchTracks.Count < Math.Max(minTracks, 2))
        {
            return false;
        }

        (float length, float time) = MeasurePath();
        if (length < ShortestPath)
        {
            return false;
        }

        endPoint = lastPoint;
        if (length <= minDist || time <= 0f)
        {
            return false;
        }

        swipeVelocity = length / time;
        return true;
    }

    /// <summary>The length of the path that counts, and the time it took.</summary>
    protected abstract (float Length, float Time) MeasurePath();

    protected abstract void OnSwipeStarted();

    /// <summary>Called when the recognizer is idle again, but its results and samples still hold the swipe.</summary>
    protected abstract void OnSwipeFinished();

    protected override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        if (touches.Count != fingers)
        {
            Reset();
            return false;
        }

        if (State != GestureState.Idle || touches[^1].Phase != TouchPhase.Began)
        {
            return false;
        }

        TrackedTouches.AddRange(touches);
        startPoint = lastPoint = touches[^1].Position;
        startTime = Clock.ExactTime;
        pressFrame = Clock.FrameCount;
        touchTracks.Add(Vector3.Zero);
        State = GestureState.Began;
        OnSwipeStarted();
        return true;
    }

    protected override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        if (maxTime > 0f && Elapsed > maxTime)
        {
            Reset();
        }
        else
        {
            Sample(touches[^1]);
        }
    }

    protected override void TouchesEnded(IReadOnlyList<Touch> touches)
    {
        Touch swiping = TrackedTouches[^1];
        if (swiping.Phase == TouchPhase.Ended)
        {
            Sample(swiping);
            if (checkForSwipeCompletion(lastPoint))
            {
                State = GestureState.Recognized;
                OnSwipeFinished();
            }
        }

        Reset();
    }

    private void Sample(Touch touch)
    {
        var sample = new Vector3(touch.Position - lastPoint, Elapsed);
        if (StepLength(sample) / InputManager.ShortSide >= minTrackDeltaNorm)
        {
            touchTracks.Add(sample);
            lastPoint = touch.Position;
        }
    }
}
