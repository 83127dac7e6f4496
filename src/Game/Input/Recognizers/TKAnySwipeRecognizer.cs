namespace Fieldora;

/// <summary>The one-finger swipe that shoots and slides.</summary>
public class TKAnySwipeRecognizer(float minSwipeTime, float maxSwipeTime, float minimumDistance)
    : PathSwipeRecognizer(1, minSwipeTime, maxSwipeTime, minimumDistance)
{
    /// <summary>The speeds are taken from this many seconds at the start of the swipe.</summary>
    public float velocityCalcMaxTime = float.MaxValue;

    public event Action<TKAnySwipeRecognizer>? gestureStartedEvent;

    public event Action<TKAnySwipeRecognizer>? gestureRecognizedEvent;

    public float MaxSwipeStepVelocity { get; private set; }

    /// <summary>The speed of one step of the path; 0 for a step that took no time.</summary>
    public float StepSpeed(int sample)
    {
        float time = touchTracks[sample].Z - touchTracks[sample - 1].Z;
        return time > 0f ? StepLength(touchTracks[sample]) / time : 0f;
    }

    public override string ToString() =>
        $"{base.ToString()}, swipe velocity: {swipeVelocity}, start point: {startPoint}, end point: {endPoint}";

    protected override (float Length, float Time) MeasurePath()
    {
        float length = 0f;
        MaxSwipeStepVelocity = 0f;
        for (int i = 1; i < touchTracks.Count; i++)
        {
            length += StepLength(touchTracks[i]);
            MaxSwipeStepVelocity = MathF.Max(MaxSwipeStepVelocity, StepSpeed(i));
            if (touchTracks[i].Z >= velocityCalcMaxTime)
            {
                return (length, touchTracks[i].Z);
            }
        }

        return (length, Duration);
    }

    protected override void OnSwipeStarted() => gestureStartedEvent?.Invoke(this);

    protected override void OnSwipeFinished() => gestureRecognizedEvent?.Invoke(this);
}
