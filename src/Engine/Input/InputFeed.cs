namespace Engine;

/// <summary>
/// Where the host puts input, in screen pixels from the bottom left. A press or release ends a frame's share of the
/// queue, so even an instant click spans two frames.
/// </summary>
public static class InputFeed
{
    private static readonly Queue<Event> queue = new();

    private enum Kind
    {
        Down,
        Move,
        Up,
        Cancel,
        CancelAll,
        OtherButton,
        Wheel,
        Key,
        Text,
    }

    public static List<Pad> Pads { get; } = [];

    /// <summary>True while the host should deliver typed text.</summary>
    public static bool WantsText => TextEntry.Current is not null;

    public static void MouseMove(Vector2 position) => TouchMove(Fingers.Mouse, position);

    /// <summary>Button 0 is the left one, and acts as a finger.</summary>
    public static void MouseButton(Vector2 position, bool down, int button = 0) => queue.Enqueue(
        button == 0
            ? new Event(down ? Kind.Down : Kind.Up, Fingers.Mouse, position)
            : new Event(Kind.OtherButton, button, Down: down));

    public static void TouchDown(long id, Vector2 position) => queue.Enqueue(new Event(Kind.Down, id, position));

    public static void TouchMove(long id, Vector2 position) => queue.Enqueue(new Event(Kind.Move, id, position));

    public static void TouchUp(long id, Vector2 position) => queue.Enqueue(new Event(Kind.Up, id, position));

    /// <summary>The system has taken a touch back, as it does with a resting palm; it completes no gesture.</summary>
    public static void TouchCancel(long id) => queue.Enqueue(new Event(Kind.Cancel, id));

    public static void Wheel(float notches) => queue.Enqueue(new Event(Kind.Wheel, Position: new Vector2(0f, notches)));

    public static void Key(Key key, bool down) => queue.Enqueue(new Event(Kind.Key, (long)key, Down: down));

    public static void Text(string text) => queue.Enqueue(new Event(Kind.Text, Text: text));

    /// <summary>Lets go of every finger, button and key.</summary>
    public static void CancelAll() => queue.Enqueue(new Event(Kind.CancelAll));

    internal static void BeginFrame()
    {
        BeginFrame(RawInput.keys);
        BeginFrame(RawInput.mouseButtons);
        RawInput.Wheel = 0f;
        Fingers.BeginFrame();
        while (queue.TryDequeue(out Event next))
        {
            Apply(next);
            if (next.Kind is Kind.Down or Kind.Up or Kind.Cancel or Kind.CancelAll)
            {
                break;
            }
        }
    }

    internal static void Reset()
    {
        queue.Clear();
        Pads.Clear();
        Array.Clear(RawInput.keys);
        Array.Clear(RawInput.mouseButtons);
        RawInput.TouchSupported = RawInput.PressureSupported = false;
        Fingers.CancelAll();
        Fingers.BeginFrame();
        Gestures.Reset();
        TextEntry.Current?.Close();
    }

    private static void BeginFrame(ButtonState[] buttons)
    {
        foreach (ref ButtonState button in buttons.AsSpan())
        {
            button.BeginFrame();
        }
    }

    private static void Apply(in Event input)
    {
        SystemDialog? dialog = SystemDialogs.Current;
        switch (input.Kind)
        {
            case Kind.Down when dialog is not null:
                dialog.Press(input.Position);
                break;
            case Kind.Down:
                Fingers.Down(input.Id, input.Position);
                break;
            case Kind.Move:
                Fingers.Move(input.Id, input.Position);
                break;
            case Kind.Up:
                Fingers.Up(input.Id, input.Position);
                dialog?.Release(input.Position);
                break;
            case Kind.Cancel:
                Fingers.Cancel(input.Id);
                dialog?.LetGo();
                break;
            case Kind.CancelAll:
                LetGoOfEverything();
                dialog?.LetGo();
                break;
            case Kind.OtherButton when input.Id < RawInput.mouseButtons.Length:
                RawInput.mouseButtons[input.Id].Set(input.Down);
                break;
            case Kind.Wheel when dialog is null:
                RawInput.Wheel += input.Position.Y;
                break;
            case Kind.Key:
                ApplyKey((Key)input.Id, input.Down, dialog);
                break;
            case Kind.Text:
                TextEntry.Current?.Type(input.Text);
                break;
        }
    }

    private static void LetGoOfEverything()
    {
        Fingers.CancelAll();
        Array.Clear(RawInput.keys);
        foreach (ref ButtonState button in RawInput.mouseButtons.AsSpan())
        {
            button.Set(held: false);
        }
    }

    // A key that a dialog or a text field has used must not reach the game too, where Escape would mean "back".
    private static void ApplyKey(Key key, bool down, SystemDialog? dialog)
    {
        bool used = down && (dialog?.HandleKey(key) == true || TextEntry.Current?.HandleKey(key) == true || dialog is not null);
        if (!used)
        {
            RawInput.keys[(int)key].Set(down);
        }
    }

    private readonly record struct Event(Kind Kind, long Id = 0, Vector2 Position = default, bool Down = false, string Text = "");
}
