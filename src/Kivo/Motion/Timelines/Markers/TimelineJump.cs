namespace Kivo;

/// <summary>Makes the playhead repeat or skip its thread's window.</summary>
public sealed class TimelineJump : Component
{
    public JumpType jumpType;

    /// <summary>Jumps before the playhead may pass; negative means every time.</summary>
    public int repeatCount;

    public int jumpIndex = -1;
    public string? jumpDataComponentType;

    private Component? jumpDataComponent;

    /// <summary>Backward goes from the window's end to its start, forward from its start to its end.</summary>
    public enum JumpType
    {
        Backward,
        Forward,
    }

    public bool IsForward => jumpType == JumpType.Forward;

    public Component? JumpDataComponent => jumpDataComponent ??= MarkerData.Find(this, jumpDataComponentType);

    public string? JumpDataComponentType
    {
        get => jumpDataComponentType;
        set => (jumpDataComponentType, jumpDataComponent) = (value, MarkerData.Find(this, value));
    }

    protected override void OnDestroy() => jumpDataComponent = null;
}
