namespace Engine;

/// <summary>The keys that the game reads. Letters arrive as text.</summary>
public enum Key
{
    Escape,
    Enter,
    Backspace,
    Space,
    LeftAlt,
    RightAlt,
    Left,
    Right,
    Up,
    Down,
}
