namespace Engine;

/// <summary>How far a recognizer has got with its gesture.</summary>
public enum GestureState
{
    Idle,
    Began,

    /// <summary>Setting this resets the recognizer.</summary>
    FailedOrEnded,
    RecognizedAndStillRecognizing,

    /// <summary>Setting this calls the recognized hook and then resets the recognizer.</summary>
    Recognized,
}

/// <summary>Watches touches for one kind of gesture. It hears of moves and ends only for the touches that it tracks.</summary>
public abstract class GestureRecognizer
{
    private GestureState state;

    public GestureState State
    {
        get => state;
        protected set
        {
            state = value;
            if (value is GestureState.Recognized or GestureState.RecognizedAndStillRecognizing)
            {
                OnRecognized();
            }

            if (value is GestureState.Recognized or GestureState.FailedOrEnded)
            {
                ReturnToIdle();
            }
        }
    }

    /// <summary>The mean position of the tracked touches.</summary>
    public Vector2 TouchLocation
    {
        get
        {
            Vector2 sum = Vector2.Zero;
            foreach (Touch touch in TrackedTouches)
            {
                sum += touch.Position;
            }

            return sum / Math.Max(TrackedTouches.Count, 1);
        }
    }

    protected internal List<Touch> TrackedTouches { get; } = [];

    /// <summary>Abandons the gesture under way; nothing more is heard of it until the next press.</summary>
    public virtual void Reset() => ReturnToIdle();

    public override string ToString() => $"[{GetType().Name}] state: {State}, location: {TouchLocation}";

    /// <summary>Called when a finger goes down, with all the fingers that are down. Answers whether it took them.</summary>
    protected internal abstract bool TouchesBegan(IReadOnlyList<Touch> touches);

    /// <summary>Called with the tracked touches when any of them has moved.</summary>
    protected internal virtual void TouchesMoved(IReadOnlyList<Touch> touches)
    {
    }

    /// <summary>Called with the tracked touches that were lifted or cancelled.</summary>
    protected internal abstract void TouchesEnded(IReadOnlyList<Touch> touches);

    /// <summary>Called once a frame, after the touches.</summary>
    protected internal virtual void Tick()
    {
    }

    protected virtual void OnRecognized()
    {
    }

    private void ReturnToIdle()
    {
        state = GestureState.Idle;
        TrackedTouches.Clear();
    }
}
