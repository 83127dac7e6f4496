/*
 * Turns the literal or localised text into the list of code points that layout, drawing and
 * decomposition work on. The list is filled lazily: EnsureCodepoints runs UpdateTextFromManager
 * when the flag is down, and DropCodepoints lowers the flag whenever the text or its glyphs go
 * stale. Markup is consumed on the way, so that each code point carries its own format and, for a
 * sprite tag, its token.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Kivo;

public partial class UITextBlock
{
    private const int LatinScript = ('L' << 24) | ('a' << 16) | ('t' << 8) | 'n';

    private readonly List<TextCodepoint> codepoints = [];
    private bool hasCodepoints;

    /// <summary>Given the key and its localised text, returns the text to show.</summary>
    public event Func<string, string, string>? onFormatTextEvent;

    /// <summary>The literal text, or the localised one if a key is set, markup included.</summary>
    public string ShownText => TextManagerMessage.Length == 0 ? Text : GetTextFromManager();

    /// <summary>
    /// Reading this fills a stale list. RichTextStrippedText relies on that, as its first argument
    /// is evaluated before codepoints.Count.
    /// </summary>
    public IReadOnlyList<TextCodepoint> TextCodepointsDisplay
    {
        get
        {
            EnsureCodepoints();
            return codepoints;
        }
    }

    /// <summary>What is drawn, without the markup.</summary>
    public string RichTextStrippedText => ConvertCodePointToString(TextCodepointsDisplay, 0, codepoints.Count - 1);

    /// <summary>
    /// The span views the list's own storage, so nothing may be added to or removed from the list
    /// while it is in use.
    /// </summary>
    private Span<TextCodepoint> Codepoints => CollectionsMarshal.AsSpan(codepoints);

    /// <summary>
    /// Both indices are inclusive, and an end before the start gives an empty string. A cluster
    /// wins over its single character, and a value that is no valid Unicode scalar becomes U+FFFD.
    /// </summary>
    public static string ConvertCodePointToString(IReadOnlyList<TextCodepoint> list, int startIndex, int endIndex)
    {
        var builder = Utils.GetStrBuf();
        for (int i = startIndex; i <= endIndex; i++)
        {
            var single = Rune.TryCreate(list[i].character, out var rune) ? rune : Rune.ReplacementChar;
            builder.Append(list[i].strCluster.Length > 0 ? list[i].strCluster : single.ToString());
        }

        return builder.ToString();
    }

    public string GetTextFromManager()
    {
        if (TextManagerMessage.Length == 0)
        {
            return "";
        }

        // As long as no messages are loaded, the literal text stands in for the localised one.
        if (TextManager.LocalisedMessages is not { Count: > 0 })
        {
            return Text;
        }

        string localised = Straighten(TextManager.Msg(TextManagerMessage));
        // An empty message shows its key instead, without asking the handlers.
        return localised.Length == 0 ? TextManagerMessage : onFormatTextEvent?.Invoke(TextManagerMessage, localised) ?? localised;
    }

    /// <summary>Reads the shown text and its markup into code points, and looks up their glyphs.</summary>
    public void UpdateTextFromManager()
    {
        DropCodepoints();
        if (FontStyle == null)
        {
            return;
        }

        InitialiseFonts();
        string text = ShownText;
        markup.Begin(text, RichTextFormat, FontStyle, fontStyles);
        while (markup.GetCharacter(out int character, out string cluster, out var token))
        {
            // A line break tag that ends the text opens no further line, whereas a line feed does.
            bool isClosingBreak = character == '\n' && markup.IsAtEnd && text[^1] != '\n';
            if (character is not (0 or '\r') && !isClosingBreak)
            {
                codepoints.Add(MakeCodepoint(character, cluster, markup.Format, token));
            }
        }

        // Set only after a full read: without a font style the flag stays down, and the next
        // EnsureCodepoints tries again.
        hasCodepoints = true;
    }

    private static TextCodepoint MakeCodepoint(int character, string cluster, TextFormat format, TextTokenInfo? token)
    {
        var codepoint = new TextCodepoint
        {
            character = character,
            strCluster = cluster,
            charType = character == '\n' ? UIFont.CharType_LF
                : cluster.Length > 1 ? UIFont.CharType_MPG
                : UIFontBidi.GetBidiCharType(character),
            scriptInfo = character == '\n' ? 0 : LatinScript,
            format = format,
            token = token,
        };

        // A sprite tag's token has no glyph to look up.
        if (token == null && format.fontStyle is { } style)
        {
            style.font.GetCharacterInformation(character, codepoint, style, out var glyph);
            codepoint.characterInfo = glyph;
            codepoint.character = glyph?.charID ?? character;
        }

        return codepoint;
    }

    private void EnsureCodepoints()
    {
        if (!hasCodepoints)
        {
            UpdateTextFromManager();
        }
    }

    private void DropCodepoints()
    {
        // Lines refer to code points by index, so they may not outlive the list.
        codepoints.Clear();
        lineInfo.Clear();
        hasCodepoints = false;
    }
}
