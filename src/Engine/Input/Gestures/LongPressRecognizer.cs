namespace Engine;

/// <summary>A finger held still. It is polled: recognised by time alone, and still recognizing until the lift.</summary>
public sealed class LongPressRecognizer(float minDuration, float allowableMovement) : PressRecognizer
{
    public bool DisableAllowableMovementCheck { get; set; }

    /// <summary>Stays readable after the finger has gone.</summary>
    public Vector2 LastTouchLocation { get; private set; }

    protected internal override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        LastTouchLocation = TouchLocation;
        if (!DisableAllowableMovementCheck && DistanceFromPress > allowableMovement)
        {
            State = GestureState.FailedOrEnded;
        }
    }

    protected internal override void TouchesEnded(IReadOnlyList<Touch> touches)
    {
        LastTouchLocation = TouchLocation;
        State = GestureState.FailedOrEnded;
    }

    protected internal override void Tick()
    {
        if (State == GestureState.Began && PressDuration >= minDuration)
        {
            State = GestureState.RecognizedAndStillRecognizing;
        }
    }

    protected override void OnPressed() => LastTouchLocation = TouchLocation;
}
