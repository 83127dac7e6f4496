namespace Fieldora.Playtest;

// Points are screen pixels from the bottom left.
public sealed partial class Driver
{
    private const int TapFrames = 4;

    private Vector2 pointer;

    public void Press(Vector2 point)
    {
        MoveTo(point);
        InputFeed.MouseButton(point, down: true);
        Step();
    }

    public void MoveTo(Vector2 point) => InputFeed.MouseMove(pointer = point);

    /// <summary>Moves the pointer evenly to a point, over some frames.</summary>
    public void GlideTo(Vector2 point, int frames)
    {
        Vector2 start = pointer;
        for (int frame = 1; frame <= frames; frame++)
        {
            MoveTo(Maths.Lerp(start, point, (float)frame / frames));
            Step();
        }
    }

    public void Release()
    {
        InputFeed.MouseButton(pointer, down: false);
        Step(2);
    }

    public void TapAt(Vector2 point)
    {
        Press(point);
        Step(TapFrames);
        Release();
    }

    public void Hold(Vector2 point, float seconds)
    {
        Press(point);
        Wait(seconds);
        Release();
    }

    /// <summary>Presses, moves and lets go while still moving.</summary>
    public void Swipe(Vector2 from, Vector2 to, int frames = 8)
    {
        Press(from);
        GlideTo(to, frames);
        Release();
    }

    /// <summary>Rests at both ends, so that things are picked up and nothing is flung.</summary>
    public void Drag(Vector2 from, Vector2 to, float restSeconds = 0.4f, int frames = 24)
    {
        Press(from);
        Wait(restSeconds);
        GlideTo(to, frames);
        Wait(restSeconds);
        Release();
    }

    public void Wheel(float notches)
    {
        InputFeed.Wheel(notches);
        Step();
    }

    public void PressKey(Key key)
    {
        InputFeed.Key(key, down: true);
        Step();
        InputFeed.Key(key, down: false);
        Step();
    }

    public void Type(string text)
    {
        InputFeed.Text(text);
        Step(2);
    }

    /// <summary>Clicks the button with this caption on the in-window system dialog.</summary>
    public void AnswerSystemDialog(string caption)
    {
        WaitUntil(() => SystemDialogs.Current?.Buttons.Contains(caption) == true, what: $"a system dialog offering '{caption}'");
        SystemDialog dialog = SystemDialogs.Current!;
        TapAt(dialog.ButtonArea(dialog.Buttons.ToList().IndexOf(caption)).Centre);
    }
}
