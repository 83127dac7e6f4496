namespace Engine;

/// <summary>
/// A box that the host draws over the game and that takes all input. Its areas are in screen pixels from the bottom
/// left.
/// </summary>
public sealed class SystemDialog
{
    private const float Margin = 24f;
    private const float ButtonHeight = 72f;
    private const float PanelHeight = 440f;

    private readonly Action<int> answered;

    internal SystemDialog(Action<int> answered) => this.answered = answered;

    public required string Title { get; init; }

    public required string Message { get; init; }

    /// <summary>Left to right; none on a card.</summary>
    public IReadOnlyList<string> Buttons { get; init; } = [];

    /// <summary>The line being typed, in a prompt.</summary>
    public TextEntry? Entry { get; internal set; }

    /// <summary>The real time that a card still stays for; null on a box.</summary>
    public float? SecondsLeft { get; internal set; }

    /// <summary>The button under a held pointer, or -1.</summary>
    public int PressedButton { get; private set; } = -1;

    /// <summary>A card fills the window.</summary>
    public Rect Panel => SecondsLeft is null
        ? new Rect(2f * Margin, (Screen.Height - PanelHeight) / 2f, Screen.Width - 4f * Margin, PanelHeight)
        : new Rect(Vector2.Zero, Screen.Size);

    /// <summary>The text that a prompt starts with; null for other dialogs.</summary>
    internal string? InitialText { get; init; }

    public Rect ButtonArea(int index)
    {
        float width = (Panel.Width - Margin * (Buttons.Count + 1)) / Buttons.Count;
        return new Rect(Panel.X + Margin + index * (width + Margin), Panel.Y + Margin, width, ButtonHeight);
    }

    internal void Press(Vector2 point) => PressedButton = ButtonAt(point);

    internal void LetGo() => PressedButton = -1;

    internal void Release(Vector2 point)
    {
        int pressed = PressedButton;
        LetGo();
        if (pressed >= 0 && pressed == ButtonAt(point))
        {
            Answer(pressed);
        }
    }

    internal bool HandleKey(Key key)
    {
        bool cancels = key == Key.Escape;
        bool confirms = key == Key.Enter && (Buttons.Count == 1 || Entry is not null);
        if (cancels || confirms)
        {
            Answer(cancels ? -1 : Buttons.Count - 1);
        }

        return cancels || confirms;
    }

    internal void Answer(int button)
    {
        Entry?.Close();
        SystemDialogs.Dismiss();
        try
        {
            answered(button);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    private int ButtonAt(Vector2 point) =>
        Enumerable.Range(0, Buttons.Count).FirstOrDefault(index => ButtonArea(index).Contains(point), -1);
}
