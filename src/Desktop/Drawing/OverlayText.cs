/*
 * Turns text into quads on its base sheet, one for each character, coloured through their
 * vertices. Centred and FlushLeft take lines off the front of the text with TakeLine until none is
 * left, and hand each to Line. Widths, heights and the room for wrapping are in the font's
 * unscaled units, so an area is divided by the scale before measuring, and what was measured is
 * multiplied by it before drawing.
 */
using Fieldora.Scenes;
using Kivo;

namespace Fieldora.Desktop;

/// <summary>Writes in one of the game's faces for the overlay.</summary>
internal sealed class OverlayText(UIFontStyle face) : OverlaySheet(Outlined(BakedArt.Page(face.Name)))
{
    /// <summary>
    /// Shrinking stops at the first scale that is not above this. From 1, eleven steps end at about
    /// 0.3996, and the text is then drawn whether it fits or not.
    /// </summary>
    private const float SmallestScale = 0.4f;
    private const float ShrinkStep = 0.92f;

    private readonly UIFont.FontInformation font = face.font!.fontInfoSD;
    private readonly Dictionary<int, UIFont.CharInformation> glyphs =
        face.font.fontInfoSD.characterInfo.ToDictionary(glyph => glyph.charID);

    public float WidthOf(ReadOnlySpan<char> line)
    {
        float width = 0;
        foreach (char character in line)
        {
            width += GlyphOf(character).advanceX;
        }

        return width;
    }

    /// <summary>Wraps a text into the middle of an area, and shrinks it until it fits.</summary>
    public void Centred(ReadOnlySpan<char> text, Rect area, float scale, Colour colour)
    {
        while (scale > SmallestScale && !Fits(text, area.Size / scale))
        {
            scale *= ShrinkStep;
        }

        // Starts half the block's height above the middle: two lines of 40 units at scale 0.5 are
        // 40 pixels high, so around a centre of 300 their tops lie at 320 and 300.
        float top = area.Centre.Y + (Measure(text, area.Width / scale).Y * scale / 2);
        for (; !text.IsEmpty; top -= font.lineHeight * scale)
        {
            ReadOnlySpan<char> line = TakeLine(ref text, area.Width / scale);
            Line(line, new Vector2(area.Centre.X - (WidthOf(line) * scale / 2), top), scale, colour);
        }
    }

    /// <summary>Wraps a text from an area's top left corner downwards.</summary>
    public void FlushLeft(ReadOnlySpan<char> text, Rect area, float scale, Colour colour)
    {
        for (float top = area.YMax; !text.IsEmpty; top -= font.lineHeight * scale)
        {
            Line(TakeLine(ref text, area.Width / scale), new Vector2(area.X, top), scale, colour);
        }
    }

    private static Material Outlined(Texture page)
    {
        var material = new Material(UIFont.TextShaderName) { MainTexture = page };
        material.EnableKeyword("VERTEX_COLOUR_ON");
        material.EnableKeyword("OUTLINE_ON");
        material.SetColour("_OutlineColor", Palette.Ink / 2);
        material.SetColour("_ShadowColor", Palette.Ink.WithAlpha(0.5f) / 2);
        return material;
    }

    /// <summary>
    /// The font must have a '?', since the lookup of a missing character throws without it.
    /// </summary>
    private UIFont.CharInformation GlyphOf(char character) => glyphs.GetValueOrDefault(character) ?? glyphs['?'];

    /// <summary>
    /// The width needs its own test, because TakeLine hands back a word that is wider than the room
    /// uncut.
    /// </summary>
    private bool Fits(ReadOnlySpan<char> text, Vector2 room) =>
        Measure(text, room.X) is var size && size.X <= room.X && size.Y <= room.Y;

    private Vector2 Measure(ReadOnlySpan<char> text, float room)
    {
        Vector2 size = Vector2.Zero;
        while (!text.IsEmpty)
        {
            size = new Vector2(MathF.Max(size.X, WidthOf(TakeLine(ref text, room))), size.Y + font.lineHeight);
        }

        return size;
    }

    /// <summary>Takes the words that fit on one line off the front of a text, and at least one.</summary>
    private ReadOnlySpan<char> TakeLine(ref ReadOnlySpan<char> text, float room)
    {
        ReadOnlySpan<char> line = text.IndexOf('\n') is >= 0 and int end ? text[..end] : text;
        // A space at the very front is no place to cut, so wrapping never yields an empty line; a
        // line break at the front does.
        while (WidthOf(line) > room && line.LastIndexOf(' ') is > 0 and int gap)
        {
            line = line[..gap];
        }

        // Drops the space or line break after the line too, so each call shortens the text and the
        // callers' loops come to an end.
        text = line.Length < text.Length ? text[(line.Length + 1)..] : [];
        return line;
    }

    private void Line(ReadOnlySpan<char> line, Vector2 topLeft, float scale, Colour colour)
    {
        var page = new Vector2(font.scaleW, font.scaleH);
        // Goes from the line's top down to its baseline and rounds to whole pixels once; the
        // advances added later are not rounded.
        var pen = Vector2.Round(topLeft - new Vector2(0, font.ascent * scale));
        foreach (char character in line)
        {
            UIFont.CharInformation glyph = GlyphOf(character);
            var size = new Vector2(glyph.w, glyph.h);
            // The offset runs down from the pen to the glyph's top, and the height on to its
            // bottom: an offset of -30 with a height of 30 rests on the baseline.
            Vector2 corner = pen + (new Vector2(glyph.offsetX, -glyph.offsetY - glyph.h) * scale);
            Add(new Rect(corner, size * scale), new Rect(new Vector2(glyph.uvX, glyph.uvY) / page, size / page), colour);
            pen.X += glyph.advanceX * scale;
        }
    }
}
