namespace Kivo;

/// <summary>Runs one text edit on the keyboard, and filters what is typed.</summary>
public sealed partial class OSKHelper : MonoSingletonAuto<OSKHelper>
{
    public bool forceUpperCase = true;
    public bool digitsOnly;

    /// <summary>Markup tags are copied as typed, and do not count towards a word's length.</summary>
    public bool richText;

    /// <summary>Refuses every element of more than one unit, but only while there is a black list.</summary>
    public bool excludeEmojis;

    public int maxLength = 144;

    /// <summary>A space is forced into any word that would reach this length.</summary>
    public int maxWordLength = 20;

    public OSKBlackList? blackList;

    private string text = "";
    private string typed = "";
    private Callbacks callbacks;
    private TextEntry? onScreenKeyboard;

    public delegate void OSKDelegate(string text);

    /// <summary>Replaces whatever ASCII cannot hold by "?".</summary>
    public static bool PurgeUnicodeCharacters(string? unicodeText, out string asciiText)
    {
        asciiText = KivoSystem.Text.Encoding.ASCII.GetString(KivoSystem.Text.Encoding.ASCII.GetBytes(unicodeText ?? ""));
        return unicodeText != null;
    }

    public void PurgeNonDigits(ref string asciiText) => asciiText = string.Concat(asciiText.Where(char.IsDigit));

    public bool GetIsActive() => onScreenKeyboard != null;

    /// <summary>Opens an edit with an empty text. An edit that is still open is accepted first.</summary>
    public void BeginEdit(
        bool forceUpperCase, bool digitsOnly, bool richText, bool excludeEmojis,
        OSKBlackList? oskBlackList, int maxLength, int maxWordLength,
        OSKDelegate? delDisplayText, OSKDelegate? delFinalise, OSKDelegate? delReject, OSKDelegate? delHide)
    {
        callbacks.Display?.Invoke(text);
        callbacks.Finalise?.Invoke(text);
        (this.forceUpperCase, this.digitsOnly, this.richText, this.excludeEmojis) =
            (forceUpperCase, digitsOnly, richText, excludeEmojis);
        (blackList, this.maxLength, this.maxWordLength) = (oskBlackList, maxLength, maxWordLength);
        callbacks = new Callbacks(delDisplayText, delFinalise, delReject, delHide);
        onScreenKeyboard = onScreenKeyboard is { IsActive: true } ? onScreenKeyboard : TextEntry.Open();
        onScreenKeyboard.Text = typed = text = "";
    }

    public void Finish(bool accept) => Close(accept ? callbacks.Display + callbacks.Finalise : callbacks.Reject);

    /// <summary>Ends the edit because the keyboard closed by itself.</summary>
    public void Hide() => Close(callbacks.Display + callbacks.Hide);

    public string ProcessText(string text) => string.IsNullOrEmpty(text) ? text : new Filter(this, text).Run();

    protected override void OnFrame()
    {
        if (onScreenKeyboard is not { } keyboard)
        {
            return;
        }

        if (keyboard.Text != typed)
        {
            typed = keyboard.Text;
            text = ProcessText(typed);
        }

        if (keyboard.IsDone)
        {
            Finish(!keyboard.WasCancelled);
        }
        else if (!keyboard.IsActive)
        {
            Hide();
        }
        else
        {
            callbacks.Display?.Invoke(text);
        }
    }

    // The edit is closed first, so that a callback can open the next one.
    private void Close(OSKDelegate? report)
    {
        string result = text;
        onScreenKeyboard?.Close();
        (onScreenKeyboard, callbacks, text) = (null, default, "");
        report?.Invoke(result);
    }

    private readonly record struct Callbacks(OSKDelegate? Display, OSKDelegate? Finalise, OSKDelegate? Reject, OSKDelegate? Hide);
}
