/*
 * Converts a font description into a UIFontStyle whose one font carries a table for each
 * definition. Both tables come from the same glyphs through MakeTable, with lengths multiplied by
 * 1 or by BakedArt.PageScale, and each is paired with the page names that BakedArt registers.
 */
namespace Fieldora.Scenes;

/// <summary>The baker's description of a font page, in standard-definition texels from the top left.</summary>
internal sealed record BakedFont(int Width, int Height, int Size, float LineHeight, float Ascent, BakedFont.Glyph[] Glyphs)
{
    public UIFontStyle ToStyle(string name) => new()
    {
        Name = name,
        font = new UIFont
        {
            name = name,
            missingCharacterID = '?',
            dynamicFontSizeSD = Size,
            dynamicFontSizeHD = Size * BakedArt.PageScale,
            imageResourceSD = PagePath(name, UIDefinition.SD),
            materialResourceSD = PagePath(name, UIDefinition.SD),
            imageResourceHD = PagePath(name, UIDefinition.HD),
            materialResourceHD = PagePath(name, UIDefinition.HD),
            fontInfoSD = MakeTable(1),
            fontInfoHD = MakeTable(BakedArt.PageScale),
        },
    };

    /// <summary>
    /// The name after the prefix must match BakedArt's registration; the image and the material
    /// share it.
    /// </summary>
    private static string PagePath(string name, UIDefinition definition) => "Resources/" + BakedArt.PageName(name, definition);

    /// <summary>
    /// Unlike an atlas's UVs, glyph positions stay in texels, so they must be scaled together with
    /// scaleW and scaleH.
    /// </summary>
    private UIFont.FontInformation MakeTable(int scale)
    {
        // Max throws on an empty sequence, so a font needs at least one glyph from 0 to 9.
        var digits = Glyphs.Where(glyph => glyph.Id is >= '0' and <= '9').ToArray();
        return new UIFont.FontInformation
        {
            lineHeight = LineHeight * scale,
            ascent = Ascent * scale,
            scaleW = Width * scale,
            scaleH = Height * scale,
            maxNumericWidth = digits.Max(digit => digit.Advance) * scale,
            maxNumericOffsetX = digits.Max(digit => digit.OffsetX) * scale,
            maxCharacterWidth = Glyphs.Max(glyph => glyph.Advance) * scale,
            characterInfo = [.. Glyphs.OrderBy(glyph => glyph.Id).Select(glyph => glyph.ToCharacter(scale))],
        };
    }

    /// <param name="OffsetY">From the baseline, negative upwards.</param>
    internal sealed record Glyph(int Id, int X, int Y, int W, int H, float OffsetX, float OffsetY, float Advance)
    {
        /// <summary>
        /// An Advance of 10.5 stays 10.5 at scale 1 and becomes 21 at scale 2.
        /// </summary>
        public UIFont.CharInformation ToCharacter(int scale) => new()
        {
            charID = Id,
            uvX = X * scale,
            uvY = Y * scale,
            w = W * scale,
            h = H * scale,
            offsetX = OffsetX * scale,
            offsetY = OffsetY * scale,
            advanceX = Advance * scale,
        };
    }
}
