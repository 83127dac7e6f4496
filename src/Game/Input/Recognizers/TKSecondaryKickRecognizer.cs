namespace Fieldora;

/// <summary>A tap by a second finger while the first stays down.</summary>
public class TKSecondaryKickRecognizer(float maxDeltaMovementForTapConsideration = 5f) : GestureRecognizer
{
    public int numberOfTouchesRequired = 2;
    public int numberOfTapsRequired = 1;

    private readonly float maxStepSq = maxDeltaMovementForTapConsideration * Gestures.DistanceModifier;
    private float startTime;

    public event Action<TKSecondaryKickRecognizer>? gestureRecognizedEvent;

    public Vector2 TouchEndLocation { get; private set; }

    /// <summary>Seconds since the second finger went down; -1 while there is no gesture.</summary>
    public float ActiveTimer() => State is GestureState.Began or GestureState.Recognized ? Clock.Time - startTime : -1f;

    protected override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        if (State != GestureState.Idle || touches.Count < numberOfTouchesRequired)
        {
            return false;
        }

        // Fingers that were already down come first, so that the last one tracked is the one that taps.
        TrackedTouches.AddRange(touches.Take(numberOfTouchesRequired).OrderBy(touch => touch.Phase == TouchPhase.Began));
        startTime = Clock.Time;
        State = GestureState.Began;
        return true;
    }

    protected override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        if (touches[^1].Delta.LengthSquared() > maxStepSq)
        {
            State = GestureState.FailedOrEnded;
        }
    }

    protected override void TouchesEnded(IReadOnlyList<Touch> touches)
    {
        Touch first = touches[0];
        if (first == TrackedTouches[^1] && first.Phase == TouchPhase.Ended)
        {
            TouchEndLocation = first.Position;
            State = GestureState.Recognized;
        }
        else
        {
            State = GestureState.FailedOrEnded;
        }
    }

    protected override void OnRecognized() => gestureRecognizedEvent?.Invoke(this);
}
