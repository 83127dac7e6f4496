namespace Engine;

/// <summary>Message boxes that work before any UI exists. They show one at a time, and answer on a later frame.</summary>
public static class SystemDialogs
{
    private static readonly Queue<SystemDialog> queue = new();

    public static SystemDialog? Current => queue.TryPeek(out SystemDialog? dialog) ? dialog : null;

    /// <summary>The answer is the chosen caption, or null for Escape.</summary>
    public static void ShowMessage(string title, string message, IReadOnlyList<string> buttons, Action<string?>? answered = null) =>
        Show(new SystemDialog(button => answered?.Invoke(button < 0 ? null : buttons[button]))
        {
            Title = title,
            Message = message,
            Buttons = buttons,
        });

    /// <summary>The answer is the typed line, or null when cancelled.</summary>
    public static void ShowPrompt(string title, string message, string cancel, string confirm,
        Action<string?> answered, string text = "")
    {
        SystemDialog prompt = null!;
        Show(prompt = new SystemDialog(button => answered(button == 1 ? prompt.Entry!.Text : null))
        {
            Title = title,
            Message = message,
            Buttons = [cancel, confirm],
            InitialText = text,
        });
    }

    /// <summary>Fills the window for some seconds of real time. The answer is true when they ran out, false for Escape.</summary>
    public static void ShowCard(string title, string message, float seconds, Action<bool> ended) =>
        Show(new SystemDialog(button => ended(button >= 0)) { Title = title, Message = message, SecondsLeft = seconds });

    internal static void Advance()
    {
        if (Current is { SecondsLeft: not null } card && (card.SecondsLeft -= Clock.FrameTime) <= 0f)
        {
            card.Answer(0);
        }
    }

    internal static void Dismiss()
    {
        queue.Dequeue();
        OpenEntry();
    }

    internal static void Reset() => queue.Clear();

    private static void Show(SystemDialog dialog)
    {
        queue.Enqueue(dialog);
        OpenEntry();
    }

    private static void OpenEntry()
    {
        if (Current is { InitialText: { } text, Entry: null } prompt)
        {
            prompt.Entry = TextEntry.Open(text);
        }
    }
}
