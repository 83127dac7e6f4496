namespace Engine;

/// <summary>A key or button as one frame sees it.</summary>
public struct ButtonState
{
    public bool Held { get; private set; }

    public bool Pressed { get; private set; }

    public bool Released { get; private set; }

    internal void Set(bool held)
    {
        Pressed |= held && !Held;
        Released |= !held && Held;
        Held = held;
    }

    internal void BeginFrame() => Pressed = Released = false;
}
