/*
 * Turns measured glyphs and sprites into the figures that line layout and glyph placement work
 * with. The small methods give widths for one code point, with LeanOf supplying the slant of
 * italics. AddLineInfo closes a line: it has MeasureRange scan the code points, works out height
 * and baseline, and appends the result to lineInfo, which PlaceLines later walks. FontStyle, its
 * FontInfo and calculatedScale must be set by then.
 */
namespace Kivo;

public partial class UITextBlock
{
    /// <summary>
    /// A sprite's width is already in device pixels, so it skips both scales; a glyph's width takes
    /// the text's scale and that of its markup.
    /// </summary>
    private float Advance(in TextCodepoint codepoint, in TextCodepoint previous) =>
        codepoint.token?.Width
        ?? calculatedScale * codepoint.format.scale
            * codepoint.format.fontStyle!.font.CharacterWidth(codepoint, previous, FontSpacing);

    /// <summary>
    /// SpaceRound centres such digits in equal cells, so StartAdjust and EndAdjust give 0 for them.
    /// </summary>
    private bool IsInDigitCell(in TextCodepoint codepoint) =>
        FontSpacing == UIFont.FontSpacing.ForcedProportionalNumericOnly && codepoint.IsDigit;

    private float LeanOf(in TextCodepoint codepoint) => codepoint.format.IsItalic ? ItalicScale * codepoint.format.scale : 0;

    /// <summary>How far after the pen a glyph's picture starts.</summary>
    private float StartAdjust(in TextCodepoint codepoint) => codepoint.characterInfo is { } glyph && !IsInDigitCell(codepoint)
        ? glyph.offsetX * calculatedScale * codepoint.format.scale - (glyph.h + glyph.offsetY) * LeanOf(codepoint)
        : 0;

    /// <summary>How far a glyph's picture reaches past its advance.</summary>
    private float EndAdjust(in TextCodepoint codepoint) => codepoint.characterInfo is { } glyph && !IsInDigitCell(codepoint)
        ? (glyph.w - glyph.advanceX + glyph.offsetX) * calculatedScale * codepoint.format.scale - glyph.offsetY * LeanOf(codepoint)
        : 0;

    private void AddLineInfo(int startIndex, int endIndex, int words, float width, bool lastLine)
    {
        var font = FontStyle!.font;
        float midline = font.FontInfo!.midlineAdjust + font.dropShadowSize * font.DynamicFontScaler;
        float spacing = lastLine ? 0 : VerticalPackSpacing * UIManager.DefinitionScalar * calculatedScale;
        var (lineScale, top, bottom, tallestSprite) = MeasureRange(Codepoints[startIndex..(endIndex + 1)]);

        float height = MathF.Max(calculatedScale * (font.FontInfo.lineHeight + midline), tallestSprite);
        float baseline = 0;
        if (!VerticalPack)
        {
            height += spacing;
            baseline = midline + font.FontInfo.ascent;
        }
        else if (top <= bottom)
        {
            // With glyphs reaching from 4 to 20 and a scale of 0.5, the line is 8 high before
            // spacing, and a baseline of -4 puts the highest glyph at the line's top. A range
            // without glyphs leaves top above bottom, skips this branch and keeps the font's
            // height.
            height = (bottom - top) * calculatedScale + spacing;
            baseline = -lineScale * top;
        }

        // A line that begins with its line end gets an end one before its start, so PlaceLine
        // loops over nothing.
        int lastShown = Codepoints[startIndex].IsLineEnd ? startIndex - 1 : endIndex;
        lineInfo.Add(new TextLineInfo(startIndex, lastShown, words, width, lineScale * height, baseline, lineScale));
    }

    /// <summary>The largest markup scale, the glyphs' reach round the baseline, and the height of the tallest sprite.</summary>
    private static (float Scale, float Top, float Bottom, float TallestSprite) MeasureRange(ReadOnlySpan<TextCodepoint> range)
    {
        var (scale, top, bottom, tallestSprite) = (0f, float.PositiveInfinity, float.NegativeInfinity, 0f);
        foreach (ref readonly var codepoint in range)
        {
            scale = MathF.Max(scale, codepoint.format.scale);
            tallestSprite = MathF.Max(tallestSprite, codepoint.token?.Height ?? 0);
            if (codepoint.characterInfo is { } glyph)
            {
                top = MathF.Min(top, glyph.offsetY);
                bottom = MathF.Max(bottom, glyph.offsetY + glyph.h);
            }
        }

        return (scale, top, bottom, tallestSprite);
    }
}
