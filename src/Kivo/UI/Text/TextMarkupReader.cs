/*
 * Turns marked-up text into a sequence of characters, sprites and format changes. A caller runs
 * Begin, then repeats GetCharacter until it gives false, reading Format after each step.
 * GetCharacter tries a tag at an opening bracket and otherwise hands over to UIFontManager's
 * cluster splitter. Both leave the index on the last unit they used, and GetCharacter alone steps
 * past it.
 */
using System.Globalization;
using static Kivo.UITextBlock;

namespace Kivo;

/// <summary>Reads a text character by character, keeping the stack of formats that its tags push and pop.</summary>
/// <remarks>
/// The tags are #RRGGBB or #AARRGGBB (colour), s1.5 (scale), f1 (font), i (italic), ! (no breaks), / (undo the
/// latest of those), br (line break) and ?name:scale (sprite), in angle brackets. Anything malformed reads as text.
/// </remarks>
internal sealed class TextMarkupReader
{
    /// <summary>
    /// Limits for the content of each kind of tag, handed to FindTagClosingIndex. The first is also
    /// the number of hex digits at which a colour includes alpha.
    /// </summary>
    private const int TagLen_Hash = 8;
    private const int TagLen_Scale = 3;
    private const int TagLen_Font = 2;
    private const int TagLen_Token = 99;

    private readonly Stack<TextFormat> formatStack = new();
    private UIFontStyle?[] fontStyles = [];
    private UIFontStyle? rootStyle;
    private string text = "";
    private bool readsTags;
    private int index;

    /// <summary>The format of the character read last.</summary>
    public TextFormat Format => formatStack.Peek();

    public bool IsAtEnd => index >= text.Length;

    /// <summary>
    /// Must run before Format is read, since peeking at an empty stack throws. The format pushed
    /// here stays at the bottom for the whole text.
    /// </summary>
    public void Begin(string source, bool richText, UIFontStyle style, UIFontStyle?[] extraStyles)
    {
        (text, readsTags, rootStyle, fontStyles, index) = (source, richText, style, extraStyles, 0);
        formatStack.Clear();
        formatStack.Push(new TextFormat(FormatFlags.FormatDefault, 1, Colour.White, style));
    }

    /// <summary>Reads the next character, cluster or tag; false at the end. A tag that shows nothing gives character 0.</summary>
    public bool GetCharacter(out int charID, out string cluster, out TextTokenInfo? token)
    {
        (charID, cluster, token) = (0, "", null);
        if (IsAtEnd)
        {
            return false;
        }

        // A rejected tag leaves the index on its bracket, which is then read as ordinary text.
        if (!readsTags || text[index] != '<' || !TryReadTag(out charID, out token))
        {
            cluster = UIFontManager.SplitMultiCodePointString(text, ref index, out charID, text.Length - 1) ?? "";
        }

        index++;
        return true;
    }

    /// <summary>
    /// The parser accepts "NaN", which fits a scale tag's three characters, so values that are not
    /// finite are refused separately.
    /// </summary>
    private static bool TryParseScale(ReadOnlySpan<char> digits, out float scale) =>
        float.TryParse(digits, NumberStyles.Float, CultureInfo.InvariantCulture, out scale) && float.IsFinite(scale);

    /// <summary>Leaves the index on the tag's last unit. Of an escaped tag only the opening bracket is taken.</summary>
    private bool TryReadTag(out int charID, out TextTokenInfo? token)
    {
        (charID, token) = (0, null);
        int closing = FindClosing();
        // Results up to EscapedTag are not positions. The index stays put, so the caller's step
        // skips just the bracket.
        if (closing <= EscapedTag)
        {
            return closing == EscapedTag;
        }

        // Leaves out the bracket and the tag's letter: in <s1.5> at index 0 the closing bracket is
        // at 5 and the content is "1.5".
        var content = text.AsSpan()[(index + 2)..closing];
        switch (text[index + 1])
        {
            case 'b':
                charID = '\n';
                break;
            case '?':
                charID = specialCharacterImage;
                token = ReadSprite(content.ToString(), closing);
                break;
            case '/':
                PopFormat();
                break;
            // A value that does not parse gives null and falls to the default case, which makes
            // the whole tag text.
            case var letter when ChangeFormat(letter, content) is { } format:
                formatStack.Push(format);
                break;
            default:
                return false;
        }

        // Moves only now, because ReadSprite needs the index of the opening bracket.
        index = closing;
        return true;
    }

    private int FindClosing()
    {
        // Tags without a value must close at once, so <image> is not taken for italic. The
        // full-width number sign also starts a colour.
        int? contentLimit = text.AsSpan(index + 1) switch
        {
            ['#' or '\uFF03', ..] => TagLen_Hash,
            ['s', ..] => TagLen_Scale,
            ['f', ..] => TagLen_Font,
            ['?', ..] => TagLen_Token,
            ['/', ..] or ['!' or 'i', '>', ..] => 0,
            ['b', 'r', '>', ..] => 1,
            _ => null,
        };
        return contentLimit is { } limit ? FindTagClosingIndex(text, index, text.Length - 1, limit) : NoTag;
    }

    /// <summary>
    /// Copies the current format with one change, so nested tags add up. Fonts count from 1: f1
    /// takes the first extra style, while f0, a number past the end or an empty slot gives the root
    /// style.
    /// </summary>
    private TextFormat? ChangeFormat(char letter, ReadOnlySpan<char> content) => letter switch
    {
        'i' => Format with { formatFlags = Format.formatFlags | FormatFlags.FormatItalic },
        '!' => Format with { formatFlags = Format.formatFlags | FormatFlags.FormatNoBR },
        's' => TryParseScale(content, out float scale) ? Format with { scale = scale } : null,
        'f' => uint.TryParse(content, CultureInfo.InvariantCulture, out uint number)
            ? Format with { fontStyle = fontStyles.ElementAtOrDefault((int)number - 1) ?? rootStyle }
            : null,
        _ => uint.TryParse(content, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint argb)
            ? Format with { color = ToColour(argb, hasAlpha: content.Length == TagLen_Hash) }
            : null,
    };

    /// <summary>
    /// Each cast keeps the low eight bits: 80FF0000 gives full red at an alpha of 128 / 255, and
    /// FF8000 is opaque.
    /// </summary>
    private static Colour ToColour(uint argb, bool hasAlpha) =>
        new((byte)(argb >> 16) / 255f, (byte)(argb >> 8) / 255f, (byte)argb / 255f, hasAlpha ? (argb >> 24) / 255f : 1);

    /// <summary>
    /// Surplus closing tags are ignored, which keeps the bottom format in place.
    /// </summary>
    private void PopFormat()
    {
        if (formatStack.Count > 1)
        {
            formatStack.Pop();
        }
    }

    private TextTokenInfo ReadSprite(string content, int closing)
    {
        string[] parts = content.Split(':');
        float scale = 1;
        // With no scale, or nothing after the colon, the sprite keeps a scale of 1.
        if (parts is [_, { Length: > 0 } digits, ..] && !TryParseScale(digits, out scale))
        {
            // Set explicitly because a parsed infinity or NaN would otherwise remain; the sprite
            // then has no size.
            scale = 0;
        }

        var atlas = UIManager.Instance.FindAltlasContainingSprite(parts[0], out int sprite);
        var size = atlas?.GetSpriteUVs(sprite) is { } uvs ? atlas.GetSizeInPixels(uvs) : Size.Zero;
        // The range covers both brackets: <?coin:2> at index 10 closes at 18 and is 9 long. A
        // sprite found in no atlas gets size zero.
        return new TextTokenInfo(index, closing - index + 1, content, atlas, size.Width * scale, size.Height * scale);
    }
}
