/*
 * Gathers three newly pressed fingers, then recognizes a tap when one is lifted in time and none
 * has moved too far in one step. TouchesBegan moves State to Began only when the set is full, and
 * the other two handlers depend on that state.
 */
namespace Fieldora;

/// <summary>A tap with three fingers; the first to be lifted decides.</summary>
public class TKTap3Recognizer(float maxDurationForTapConsideration = 0.5f, float maxDeltaMovementForTapConsideration = 5f)
    : GestureRecognizer
{
    public int numberOfTouchesRequired = 3;
    public int numberOfTapsRequired = 1;

    private readonly float maxStepSq = maxDeltaMovementForTapConsideration * Gestures.DistanceModifier;
    private float startTime;

    public event Action<TKTap3Recognizer>? gestureRecognizedEvent;

    protected override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        // Fingers may land in separate calls; each call adds only as many as are still missing.
        TrackedTouches.AddRange(
            touches.Where(touch => touch.Phase == TouchPhase.Began).Take(numberOfTouchesRequired - TrackedTouches.Count));
        if (TrackedTouches.Count != numberOfTouchesRequired)
        {
            return false;
        }

        // The time runs from the last finger to land, not the first.
        startTime = Clock.Time;
        State = GestureState.Began;
        return true;
    }

    protected override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        if (State == GestureState.Began && touches.Any(touch => touch.Delta.LengthSquared() > maxStepSq))
        {
            State = GestureState.FailedOrEnded;
        }
    }

    /// <summary>
    /// A lift before the set is full fails, since State is not yet Began. A lift exactly at the
    /// limit still counts.
    /// </summary>
    protected override void TouchesEnded(IReadOnlyList<Touch> touches) =>
        State = State == GestureState.Began && Clock.Time <= startTime + maxDurationForTapConsideration
            ? GestureState.Recognized
            : GestureState.FailedOrEnded;

    protected override void OnRecognized() => gestureRecognizedEvent?.Invoke(this);
}
