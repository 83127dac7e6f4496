namespace Engine;

/// <summary>A gesture made by one finger alone; a second finger ends it.</summary>
public abstract class PressRecognizer : GestureRecognizer
{
    private float pressTime;

    /// <summary>Where the latest press went down; null before the first.</summary>
    public Vector2? TouchDownLocation { get; private set; }

    /// <summary>Scaled seconds since the press.</summary>
    protected float PressDuration => Clock.Time - pressTime;

    protected float DistanceFromPress => Vector2.Distance(TouchLocation, TouchDownLocation.GetValueOrDefault());

    protected internal sealed override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        Reset();
        if (touches.Count > 1)
        {
            return false;
        }

        TrackedTouches.Add(touches[0]);
        TouchDownLocation = touches[0].Position;
        pressTime = Clock.Time;
        State = GestureState.Began;
        OnPressed();
        return true;
    }

    protected abstract void OnPressed();
}
