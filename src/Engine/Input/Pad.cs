namespace Engine;

/// <summary>A connected game pad, which the host keeps up to date.</summary>
public sealed class Pad
{
    /// <summary>Each axis from -1 to 1, y up.</summary>
    public Vector2 Stick { get; set; }

    public bool Kick { get; set; }

    public bool Pause { get; set; }
}
