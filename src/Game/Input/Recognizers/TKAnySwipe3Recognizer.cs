/*
 * Follows three fingers from the moment exactly three are down and compares the third one's
 * straight-line distance with a threshold. TouchesBegan stores the start, after which TouchesMoved
 * or TouchesEnded settles the gesture by setting State, depending on awaitRelease. Both lean on
 * IsLongEnough, which also fills in the results that listeners of gestureRecognizedEvent read.
 */
namespace Fieldora;

/// <summary>A three-finger swipe, measured in a straight line by the third finger.</summary>
public class TKAnySwipe3Recognizer(float swipeTime = 0.5f, float minimumDistance = 40f, bool awaitRelease = false) : GestureRecognizer
{
    private const int Fingers = 3;

    public float timeToSwipe = swipeTime;

    /// <summary>The swipe counts only once a finger is lifted, rather than as soon as it is long enough.</summary>
    public bool awaitRelease = awaitRelease;

    /// <summary>
    /// Scaled once here, so that IsLongEnough can compare it with a raw pixel distance.
    /// </summary>
    private readonly float minDistance = minimumDistance * Gestures.DistanceModifier;
    private float startTime;

    public event Action<TKAnySwipe3Recognizer>? gestureRecognizedEvent;

    public float swipeVelocity { get; private set; }

    public Vector2 startPoint { get; private set; }

    public Vector2 endPoint { get; private set; }

    /// <summary>
    /// A timeToSwipe of 0 or less switches the limit off.
    /// </summary>
    private bool TimedOut => timeToSwipe > 0f && Clock.Time - startTime > timeToSwipe;

    public override string ToString() =>
        $"{base.ToString()}, swipe velocity: {swipeVelocity}, start point: {startPoint}, end point: {endPoint}";

    protected override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        if (touches.Count != Fingers)
        {
            // Any other number of fingers drops a swipe already under way.
            Reset();
        }
        else if (State == GestureState.Idle)
        {
            TrackedTouches.AddRange(touches);
            startPoint = touches[^1].Position;
            startTime = Clock.Time;
            State = GestureState.Began;
        }

        return false;
    }

    protected override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        if (TimedOut)
        {
            State = GestureState.FailedOrEnded;
        }
        else if (!awaitRelease && IsLongEnough())
        {
            State = GestureState.Recognized;
        }
    }

    protected override void TouchesEnded(IReadOnlyList<Touch> touches) =>
        State = awaitRelease && !TimedOut && IsLongEnough() ? GestureState.Recognized : GestureState.FailedOrEnded;

    protected override void OnRecognized() => gestureRecognizedEvent?.Invoke(this);

    /// <summary>
    /// Updates endPoint even when it returns false, but swipeVelocity only on success. The velocity
    /// is in unscaled pixels per second: 90 pixels in 0.3 seconds give 300. The test of elapsed
    /// keeps the division from a zero time.
    /// </summary>
    private bool IsLongEnough()
    {
        endPoint = TrackedTouches[^1].Position;
        float distance = Vector2.Distance(startPoint, endPoint);
        float elapsed = Clock.Time - startTime;
        if (distance <= minDistance || elapsed <= 0f)
        {
            return false;
        }

        swipeVelocity = distance / elapsed;
        return true;
    }
}
