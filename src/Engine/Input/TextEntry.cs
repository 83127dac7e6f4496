using System.Globalization;

namespace Engine;

/// <summary>One line being typed on the keyboard. Enter finishes it and Escape cancels it.</summary>
public sealed class TextEntry
{
    private TextEntry(string text) => Text = text;

    /// <summary>The entry that receives the keyboard, if any.</summary>
    public static TextEntry? Current { get; private set; }

    public string Text { get; set; }

    public bool IsActive => Current == this;

    /// <summary>True after Enter, and after a cancellation too.</summary>
    public bool IsDone { get; private set; }

    public bool WasCancelled { get; private set; }

    public static TextEntry Open(string text = "") => Current = new TextEntry(text);

    public void Close() => Current = IsActive ? null : Current;

    internal void Type(string typed) => Text += string.Concat(typed.Where(letter => !char.IsControl(letter)));

    internal bool HandleKey(Key key)
    {
        switch (key)
        {
            case Key.Backspace:
                Text = Text[..StringInfo.ParseCombiningCharacters(Text).LastOrDefault()];
                return true;
            case Key.Enter or Key.Escape:
                (IsDone, WasCancelled) = (true, key == Key.Escape);
                Close();
                return true;
            default:
                return false;
        }
    }
}
