using System.Text;

namespace Fieldora;

/// <summary>
/// Runs one text edit at a time for the game's text fields: filters what is typed and shows it with a blinking caret.
/// </summary>
public sealed class OSKHelper : MonoSingletonAuto<OSKHelper>
{
    private const string BlackCaret = "<#000000>*</>";
    private const string WhiteCaret = "<#FFFFFF>*</>";
    private const int BlackCaretMilliseconds = 500;

    private bool forceUpperCase = true;
    private bool digitsOnly;
    private int maxLength = 144;
    private OSKDelegate? delDisplayText;
    private OSKDelegate? delFinalise;
    private TextEntry? onScreenKeyboard;

    public delegate void OSKDelegate(string text);

    public bool IsActive => onScreenKeyboard is not null;

    public string Text { get; private set; } = "";

    public string InitialText { get; private set; } = "";

    /// <summary>What a cancelled edit goes back to.</summary>
    public string CancelText { get; set; } = "";

    /// <summary>Replaces every character outside 7-bit ASCII with a question mark.</summary>
    public static bool PurgeUnicodeCharacters(string? unicodeText, out string asciiText)
    {
        asciiText = Encoding.ASCII.GetString(Encoding.ASCII.GetBytes(unicodeText ?? ""));
        return unicodeText is not null;
    }

    public static void PurgeNonDigits(ref string text) => text = string.Concat(text.Where(char.IsAsciiDigit));

    public void BeginEdit(
        string initialText,
        string cancelText,
        bool forceUpperCase,
        bool digitsOnly,
        int maxLength,
        OSKDelegate? delDisplayText,
        OSKDelegate? delFinalise)
    {
        if (IsActive)
        {
            Finish(true);
        }

        (this.forceUpperCase, this.digitsOnly, this.maxLength) = (forceUpperCase, digitsOnly, maxLength);
        (this.delDisplayText, this.delFinalise) = (delDisplayText, delFinalise);
        Text = InitialText = initialText;
        CancelText = cancelText;
        onScreenKeyboard = TextEntry.Open(initialText);
    }

    public void Finish(bool accept)
    {
        var finished = onScreenKeyboard;
        if (!accept && delDisplayText is not null)
        {
            Text = CancelText;
        }

        delDisplayText?.Invoke(Text);
        delFinalise?.Invoke(Text);
        finished?.Close();

        // A callback may already have begun the next edit.
        if (onScreenKeyboard == finished)
        {
            onScreenKeyboard = null;
        }
    }

    protected override void OnFrame()
    {
        if (onScreenKeyboard is not { } keyboard)
        {
            return;
        }

        // Read before the reports: the last letters can arrive in the same frame as Enter.
        if (keyboard.Text != Text && PurgeUnicodeCharacters(keyboard.Text, out string typed))
        {
            keyboard.Text = Text = Filter(typed);
        }

        if (!keyboard.IsActive)
        {
            Finish(accept: !keyboard.WasCancelled);
        }
        else
        {
            delDisplayText?.Invoke(Text + (Clock.UtcNow.Millisecond <= BlackCaretMilliseconds ? BlackCaret : WhiteCaret));
        }
    }

    private string Filter(string typed)
    {
        typed = typed[..Math.Min(typed.Length, maxLength)];
        if (digitsOnly)
        {
            PurgeNonDigits(ref typed);
        }

        return forceUpperCase ? typed.ToUpperInvariant() : typed;
    }
}
