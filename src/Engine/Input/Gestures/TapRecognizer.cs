/*
 * Fails a press once it strays too far, and judges time, distance and phase at the lift.
 */
namespace Engine;

/// <summary>A press that is lifted soon, near where it began.</summary>
public sealed class TapRecognizer(float maxDuration, float maxMovement) : PressRecognizer
{
    public event Action<TapRecognizer>? TouchDown;

    public event Action<TapRecognizer>? Recognized;

    protected internal override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        if (DistanceFromPress > maxMovement)
        {
            State = GestureState.FailedOrEnded;
        }
    }

    protected internal override void TouchesEnded(IReadOnlyList<Touch> touches)
    {
        // Distance is checked again because a move that comes with the lift shows as Ended, not
        // Moved, and so does not reach TouchesMoved. A cancelled touch fails on its phase.
        bool isTap = touches[0].Phase == TouchPhase.Ended && PressDuration <= maxDuration && DistanceFromPress <= maxMovement;
        State = isTap ? GestureState.Recognized : GestureState.FailedOrEnded;
    }

    protected override void OnPressed() => TouchDown?.Invoke(this);

    protected override void OnRecognized() => Recognized?.Invoke(this);
}
