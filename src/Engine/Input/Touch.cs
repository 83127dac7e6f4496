namespace Engine;

/// <summary>What a finger did in this frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>One finger, in screen pixels from the bottom left. The same object follows it for as long as it is down.</summary>
public sealed class Touch
{
    internal Touch(int fingerId) => FingerId = fingerId;

    public int FingerId { get; }

    public Vector2 Position { get; internal set; }

    public Vector2 StartPosition { get; internal set; }

    /// <summary>The movement in this frame.</summary>
    public Vector2 Delta { get; internal set; }

    public TouchPhase Phase { get; internal set; } = TouchPhase.Ended;

    public bool IsDown => Phase < TouchPhase.Ended;

    /// <summary>The host's name for the pointer behind this finger.</summary>
    internal long Source { get; set; }
}
