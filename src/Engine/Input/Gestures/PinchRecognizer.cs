/*
 * Measures a pinch from two tracked touches, or imitates one with the wheel while none are
 * tracked. Both paths write DistanceChange and set RecognizedAndStillRecognizing; a finger's lift
 * ends the first, and Tick ends the second once the wheel has rested.
 */
namespace Engine;

/// <summary>Two fingers moving together or apart, or the mouse wheel in their place. It is polled.</summary>
public sealed class PinchRecognizer : GestureRecognizer
{
    private const float ShortSidesPerNotch = 0.0225f;
    private const float WheelHoldSeconds = 0.2f;

    private float startDistance;
    private float startHeight;
    private float wheelReleaseTime;

    /// <summary>Half the first finger's vertical movement since the pinch began, up positive.</summary>
    public float VerticalMove { get; private set; }

    /// <summary>In pixels since the pinch began, positive when the fingers close.</summary>
    public float DistanceChange { get; private set; }

    private float Distance => Vector2.Distance(TrackedTouches[0].Position, TrackedTouches[1].Position);

    protected internal override bool TouchesBegan(IReadOnlyList<Touch> touches)
    {
        // Any new finger drops the gesture under way, so a third one ends a pinch.
        Reset();
        if (touches.Count != 2)
        {
            return false;
        }

        // Distance reads TrackedTouches, so they must be filled before the start is measured.
        TrackedTouches.AddRange(touches);
        (startDistance, startHeight) = (Distance, touches[0].Position.Y);
        State = GestureState.Began;
        return true;
    }

    protected internal override void TouchesMoved(IReadOnlyList<Touch> touches)
    {
        VerticalMove = (touches[0].Position.Y - startHeight) / 2f;
        // Fingers 300 pixels apart at the start and 200 now give 100.
        DistanceChange = startDistance - Distance;
        State = GestureState.RecognizedAndStillRecognizing;
    }

    protected internal override void TouchesEnded(IReadOnlyList<Touch> touches) => State = GestureState.FailedOrEnded;

    protected internal override void Tick()
    {
        if (TrackedTouches.Count > 0)
        {
            return;
        }

        if (RawInput.Wheel != 0f)
        {
            TurnWheel(RawInput.Wheel);
        }
        else if (Clock.RealTime > wheelReleaseTime)
        {
            Reset();
        }
    }

    private void TurnWheel(float notches)
    {
        // Only the first notch starts from zero; later ones within the hold add up.
        if (State == GestureState.Idle)
        {
            VerticalMove = DistanceChange = 0f;
        }

        // On a 1920 by 1080 screen, one notch away from the player gives -24.3 pixels, as if the
        // fingers had parted.
        DistanceChange -= notches * ShortSidesPerNotch * Math.Min(Screen.Width, Screen.Height);
        wheelReleaseTime = Clock.RealTime + WheelHoldSeconds;
        State = GestureState.RecognizedAndStillRecognizing;
    }
}
