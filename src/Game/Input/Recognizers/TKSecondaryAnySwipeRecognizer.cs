/*
 * Lets PathSwipeRecognizer follow two fingers and judge the last of them, adding a guard on
 * lifting, the measure of the path and the events.
 */
namespace Fieldora;

/// <summary>A swipe by a second finger while the first stays down.</summary>
public class TKSecondaryAnySwipeRecognizer(float minSwipeTime = 0f, float maxSwipeTime = 0.5f, float minimumDistance = 1f)
    : PathSwipeRecognizer(2, minSwipeTime, maxSwipeTime, minimumDistance)
{
    public event Action<TKSecondaryAnySwipeRecognizer>? gestureStartedEvent;

    public event Action<TKSecondaryAnySwipeRecognizer>? gestureRecognizedEvent;

    public override string ToString() =>
        $"{base.ToString()}, secswipe velocity: {swipeVelocity}, start point: {startPoint}, end point: {endPoint}";

    protected override void TouchesEnded(IReadOnlyList<Touch> touches)
    {
        // The finger must have moved before it was lifted.
        if (touchTracks.Count < 2)
        {
            // The opening zero sample is one entry. The base method samples the lift too, so
            // without this test a finger that first moved on lifting could count.
            Reset();
        }
        else
        {
            base.TouchesEnded(touches);
        }
    }

    /// <summary>
    /// Adds up every step, so a curve counts in full: steps of 5 and 10 scaled pixels give 15.
    /// checkForSwipeCompletion sets Duration before it calls this.
    /// </summary>
    protected override (float Length, float Time) MeasurePath() => (touchTracks.Sum(StepLength), Duration);

    protected override void OnSwipeStarted() => gestureStartedEvent?.Invoke(this);

    protected override void OnSwipeFinished() => gestureRecognizedEvent?.Invoke(this);
}
