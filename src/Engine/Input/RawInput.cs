namespace Engine;

/// <summary>The input devices as they stand in this frame; every reader sees the same.</summary>
public static class RawInput
{
    internal static readonly ButtonState[] keys = new ButtonState[Enum.GetValues<Key>().Length];
    internal static readonly ButtonState[] mouseButtons = new ButtonState[3];
    internal static readonly List<Touch> touches = [];

    /// <summary>False on a desktop, where the first finger of a touch screen also works the mouse.</summary>
    public static bool TouchSupported { get; set; }

    /// <summary>Whether touches say how hard they press; no desktop device does.</summary>
    public static bool PressureSupported { get; set; }

    public static Vector2 MousePosition { get; internal set; }

    /// <summary>Notches turned in this frame, positive away from the player.</summary>
    public static float Wheel { get; internal set; }

    /// <summary>The fingers that are down or were lifted in this frame. The left mouse button is one of them.</summary>
    public static IReadOnlyList<Touch> Touches => touches;

    public static IReadOnlyList<Pad> Pads => InputFeed.Pads;

    public static bool KeyPressed(Key key) => keys[(int)key].Pressed;

    public static bool KeyHeld(Key key) => keys[(int)key].Held;

    public static bool MousePressed(int button = 0) => mouseButtons[button].Pressed;

    public static bool MouseHeld(int button = 0) => mouseButtons[button].Held;

    public static bool MouseReleased(int button = 0) => mouseButtons[button].Released;

    /// <summary>"Horizontal" or "Vertical", followed by the pad's index.</summary>
    public static float Axis(string name) => PadOf(name) is { } pad ? name.AsSpan()[..^1] switch
    {
        "Horizontal" => pad.Stick.X,
        "Vertical" => pad.Stick.Y,
        _ => 0f,
    } : 0f;

    /// <summary>"Kick" or "Pause", followed by the pad's index.</summary>
    public static bool Button(string name) => PadOf(name) is { } pad && name.AsSpan()[..^1] switch
    {
        "Kick" => pad.Kick,
        "Pause" => pad.Pause,
        _ => false,
    };

    private static Pad? PadOf(string name) => name is [.., var digit] && (uint)(digit - '0') < Pads.Count ? Pads[digit - '0'] : null;
}
