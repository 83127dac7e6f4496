namespace Kivo;

public partial class UITextBlock
{
    /// <summary>The look that markup has given a run of characters.</summary>
    public readonly record struct TextFormat(FormatFlags formatFlags, float scale, Colour color, UIFontStyle? fontStyle)
    {
        public bool IsItalic => (formatFlags & FormatFlags.FormatItalic) != 0;

        public bool IsNoBreak => (formatFlags & FormatFlags.FormatNoBR) != 0;
    }

    /// <summary>One laid-out line: a range of code points, with sizes in device pixels.</summary>
    /// <param name="endIndex">The last code point; one before <paramref name="startIndex"/> on an empty line.</param>
    /// <param name="yAdjust">The depth of the baseline, in glyph units.</param>
    /// <param name="lineScale">The largest markup scale on the line.</param>
    public readonly record struct TextLineInfo(
        int startIndex, int endIndex, int words, float width, float height, float yAdjust, float lineScale);

    /// <summary>One character of the text, with its format and its glyph.</summary>
    public struct TextCodepoint
    {
        public int character;

        /// <summary>The text of a cluster of several UTF-16 units; otherwise empty.</summary>
        public string strCluster;
        public byte charType;
        public int scriptInfo;
        public UIFont.CharInformation? characterInfo;
        public TextFormat format;

        /// <summary>The sprite that a placeholder stands for.</summary>
        public TextTokenInfo? token;

        public readonly bool IsDigit => (charType & UIFont.CharType_EN) != 0;

        public readonly bool IsWhiteSpace => (charType & UIFont.CharType_WS) != 0;

        public readonly bool IsNoBreakSpace => IsWhiteSpace && (character == '\u00A0' || format.IsNoBreak);

        public readonly bool IsLineEnd => (charType & UIFont.CharType_LF) != 0;

        public readonly bool ISMPGlyph() => (charType & UIFont.CharType_MPG) != 0;
    }

    /// <summary>A sprite tag: where it stands in the source text, what it names, and the sprite's size in device pixels.</summary>
    public sealed record TextTokenInfo(int TokenIndex, int TokenSkipLength, string Token, UIAtlas? Atlas, float Width, float Height)
    {
        public UIElement? Element { get; set; }

        public string SpriteName => Token.Split(':')[0];
    }
}
