/*
 * Turns a placed glyph into a textured quad of the mesh. AddGlyph scales the glyph's box, leans it
 * if italic, turns it into the element's space and adds it with the corners from TextureCorners.
 * If second UVs are wanted, AddSecondUVs then gives the new vertices their place within the glyph,
 * line or text, packed into one float by PackUV.
 */
namespace Kivo;

public partial class UITextBlock
{
    /// <summary>
    /// The highest nine-bit value. PackUV(0.5, 1) gives 255 * 4096 + 511 = 1044991, and even the
    /// largest result, 2093567, is below 2^24 and thus exact in a float.
    /// </summary>
    private const double PackedLevels = 511;
    private const int PackedStride = 4096;

    /// <summary>Moves a cluster's v out of range, by which the shader knows to keep the glyph's own colours.</summary>
    private const float ClusterVOffset = -3;

    /// <summary>Packs two fractions into one float, nine bits each.</summary>
    public static float PackUV(float x, float y) => (int)(x * PackedLevels) * PackedStride + (int)(y * PackedLevels);

    private static Quad TextureCorners(UIFont.CharInformation glyph, in TextCodepoint codepoint, out bool flipped)
    {
        var font = codepoint.format.fontStyle!.font;
        bool isBitmap = font.Type == UIFont.FontType.Bitmap;
        var page = new Vector2(font.FontInfo!.scaleW, font.FontInfo.scaleH);
        // Dividing by the page size turns pixels into fractions: 128 on a page 512 wide becomes
        // 0.25.
        var start = new Vector2(glyph.uvX, glyph.uvY) / page + new Vector2(0, !isBitmap && codepoint.ISMPGlyph() ? ClusterVOffset : 0);
        var size = isBitmap ? new Vector2(glyph.w, glyph.h) : new Vector2(glyph.uvW, glyph.uvH);

        var corners = Quad.Between(start, start + size / page);
        flipped = !isBitmap && glyph.flipped;
        // A flipped glyph swaps corners 0 and 2, and the flag goes on to AddQuad, which has to
        // know of it.
        return flipped ? new Quad(corners[2], corners[1], corners[0], corners[3]) : corners;
    }

    private static float Map(TextureMappingType mapping, float inGlyph, float inLine, float inParagraph)
    {
        float fraction = mapping switch
        {
            TextureMappingType.Line => inLine,
            TextureMappingType.Paragraph => inParagraph,
            _ => inGlyph,
        };
        // A fraction of 0/0 is NaN and counts as 0; the clamp keeps the others within the nine
        // bits that PackUV allows.
        return float.IsNaN(fraction) ? 0 : Maths.Clamp01(fraction);
    }

    private void AddGlyph(
        UIMeshData data, UIFont.CharInformation glyph, in TextCodepoint codepoint, Vector2 pen,
        in TextLineInfo line, Vector2 lineStart)
    {
        float scale = calculatedScale * codepoint.format.scale;
        var topLeft = pen + scale * new Vector2(glyph.offsetX, glyph.offsetY);
        var corners = Quad.Between(topLeft, topLeft + scale * new Vector2(glyph.w, glyph.h));

        // Clipping needs upright quads.
        float lean = data.IsClipped ? 0 : LeanOf(codepoint);
        for (int i = 0; i < 4; i++)
        {
            // Corners 0 and 1 are the upper ones. Heights count downwards from the pen, so with a
            // lean of 0.2 a top at -10 moves right by 2 while a bottom at 0 stays put.
            float belowBaseline = i < 2 ? glyph.offsetY : glyph.offsetY + glyph.h;
            corners[i] = ToElement(corners[i] - new Vector2(lean * belowBaseline, 0));
        }

        // Must come before AddSecondUVs, which fills in whichever vertices still lack a second UV.
        data.AddQuad(corners, TextureCorners(glyph, codepoint, out bool flipped), codepoint.format.color, IsSideways, flipped);
        if (GenerateUV2s)
        {
            var lineEnd = lineStart + new Vector2(line.width, line.height);
            AddSecondUVs(data, corners, Quad.Between(ToElement(lineStart), ToElement(lineEnd)));
        }
    }

    /// <summary>Gives the vertices added last their place within the glyph, the line or the whole text.</summary>
    private void AddSecondUVs(UIMeshData data, in Quad glyph, in Quad line)
    {
        // Justified lines are mapped across the width of the whole element instead of each line's
        // own.
        bool spansWidth = HorizontalMapping == TextureMappingType.Line
            && TextHorizontalAlignment == TextHorizontalAlignmentType.Justify;
        var horizontalMapping = spansWidth ? TextureMappingType.Paragraph : HorizontalMapping;
        for (int i = data.meshUV2s.Count; i < data.meshVertices.Count; i++)
        {
            // Mesh vertices have y pointing up, whereas the quads here have it pointing down.
            var point = new Vector2(data.meshVertices[i].X, -data.meshVertices[i].Y);
            var (inGlyph, inLine, inParagraph) =
                (glyph.FractionAt(point), line.FractionAt(point), Quad.Around(this).FractionAt(point));
            float across = Map(horizontalMapping, inGlyph.X, inLine.X, inParagraph.X);
            float down = Map(VerticalMapping, inGlyph.Y, inLine.Y, inParagraph.Y);
            data.meshUV2s.Add(new Vector2(PackUV(across, 1 - down), 1));
        }
    }
}
