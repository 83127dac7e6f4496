/*
 * Keeps a fixed set of five Touch objects and lends each to a host pointer from Down until Up or
 * Cancel. InputFeed calls BeginFrame before it applies a frame's events, which drops lifted
 * touches from RawInput.touches and settles the rest. Down, Move and End then change phases, and
 * pass finger 0 on to the mouse through DriveMouse.
 */
namespace Engine;

/// <summary>Turns the host's pointers into numbered touches with one phase a frame. Finger 0 also works the mouse.</summary>
internal static class Fingers
{
    public const long Mouse = long.MinValue;

    /// <summary>
    /// The second finger of an Alt press, mirrored through the screen's centre: on an 800 by 600
    /// screen, (100, 200) gives (700, 400).
    /// </summary>
    private const long MirroredMouse = Mouse + 1;
    private const int MostFingers = 5;

    // A mouse sets off in single pixels, whose direction means nothing to a swipe.
    private const float ShortestMouseMove = 4.75f;

    private static readonly Touch[] fingers = [.. Enumerable.Range(0, MostFingers).Select(id => new Touch(id))];

    public static void BeginFrame()
    {
        RawInput.touches.RemoveAll(static touch => !touch.IsDown);
        foreach (Touch touch in RawInput.touches)
        {
            touch.Phase = TouchPhase.Stationary;
            touch.Delta = Vector2.Zero;
        }
    }

    public static void Down(long source, Vector2 position)
    {
        // A pointer that is already down, or one that finds no finger free, is ignored; otherwise
        // the lowest free number is taken.
        if (Find(source) is not null || Array.Find(fingers, static finger => !finger.IsDown) is not { } touch)
        {
            return;
        }

        (touch.Source, touch.Phase, touch.Delta) = (source, TouchPhase.Began, Vector2.Zero);
        touch.Position = touch.StartPosition = position;
        RawInput.touches.Add(touch);
        DriveMouse(touch, position);
        if (source == Mouse && (RawInput.KeyHeld(Key.LeftAlt) || RawInput.KeyHeld(Key.RightAlt)))
        {
            Down(MirroredMouse, Screen.Size - position);
        }
    }

    public static void Move(long source, Vector2 position)
    {
        if (source == Mouse)
        {
            RawInput.MousePosition = position;
            Move(MirroredMouse, Screen.Size - position);
        }

        if (Find(source) is not { } touch)
        {
            return;
        }

        DriveMouse(touch, position);
        // Distance runs from the last accepted position, so small mouse moves add up: 3 pixels do
        // nothing, but 2 more the same way make 5, which passes 4.75 and lands whole in Delta.
        if (Vector2.Distance(position, touch.Position) > (source == Mouse ? ShortestMouseMove : 0f))
        {
            touch.Delta += position - touch.Position;
            touch.Position = position;
            touch.Phase = TouchPhase.Moved;
        }
    }

    public static void Up(long source, Vector2 position)
    {
        // The last position is applied first, so that Ended overwrites a Moved phase while Delta
        // keeps the movement.
        Move(source, position);
        End(Find(source), TouchPhase.Ended);
        if (source == Mouse)
        {
            End(Find(MirroredMouse), TouchPhase.Ended);
        }
    }

    public static void Cancel(long source) => End(Find(source), TouchPhase.Cancelled);

    public static void CancelAll()
    {
        foreach (Touch touch in RawInput.touches)
        {
            End(touch, TouchPhase.Cancelled);
        }
    }

    private static void End(Touch? touch, TouchPhase phase)
    {
        if (touch is not null)
        {
            // The phase comes first because DriveMouse reads IsDown to release the button.
            touch.Phase = phase;
            DriveMouse(touch, RawInput.MousePosition);
        }
    }

    private static void DriveMouse(Touch touch, Vector2 position)
    {
        if (touch.FingerId == 0)
        {
            RawInput.MousePosition = position;
            RawInput.mouseButtons[0].Set(touch.IsDown);
        }
    }

    private static Touch? Find(long source)
    {
        foreach (Touch touch in fingers)
        {
            // A lifted finger keeps its old Source, so IsDown must be checked too.
            if (touch.IsDown && touch.Source == source)
            {
                return touch;
            }
        }

        return null;
    }
}
