/*
 * Works out which texture coordinates the lines of a frame's grid fall on. SliceTexture picks the
 * source by frame type, trying a style before an atlas, and the textured routes end in Slice,
 * which takes borders as fractions and cuts each axis by itself. A solid frame gets coordinates of
 * zero rather than null, since null tells BuildMesh to draw nothing.
 */
namespace Kivo;

public sealed partial class UIBorderDrawer
{
    /// <summary>Where the frame's texture is cut; null when the frame lacks what it is drawn from.</summary>
    private static TextureSlices? SliceTexture(DataIN frame) => frame.type switch
    {
        UIBorder.BorderType.Solid => default(TextureSlices),
        UIBorder.BorderType.Material when frame.material?.MainTexture is { } texture =>
            SliceByTexels(texture, frame.border, false, false),
        UIBorder.BorderType.NineSlice when frame.style is { } style =>
            SliceByTexels(style.Texture, style.border, style.mirrorHorizontally, style.mirrorVertically),
        UIBorder.BorderType.NineSlice when frame.atlas != null => SliceSprite(frame.atlas, frame.atlasSprite),
        _ => null,
    };

    private static TextureSlices SliceByTexels(Texture? texture, Inset border, bool mirrorsX, bool mirrorsY)
    {
        // A 10 pixel border on a texture 100 wide becomes 0.1. Without a texture the borders
        // become zero fractions, which avoids reading the size of null.
        var texel = texture != null ? new Vector2(1f / texture.Width, 1f / texture.Height) : Vector2.Zero;
        var leftAndTop = new Vector2(border.Left, border.Top) * texel;
        return Slice(Quad.Unit, leftAndTop, new Vector2(border.Right, border.Bottom) * texel, mirrorsX, mirrorsY);
    }

    private static TextureSlices? SliceSprite(UIAtlas atlas, string name)
    {
        if (atlas.GetNamedSpriteUVs(name) is not { } uvs || atlas.GetNamedSpriteInfo(name) is not { } info)
        {
            atlas.ReportIfMissing(name);
            return null;
        }

        return Slice(
            uvs.Corners,
            new Vector2(info.borderLeft, info.borderTop),
            new Vector2(info.borderRight, info.borderBottom),
            info.mirrorHorizontally,
            info.mirrorVertically);
    }

    /// <summary>Cuts a rectangle of the texture at borders given as fractions of it.</summary>
    private static TextureSlices Slice(in Quad area, Vector2 leftAndTop, Vector2 rightAndBottom, bool mirrorsX, bool mirrorsY)
    {
        // A mirrored sprite's left border is a fraction of the whole picture, but its top border one of the packed half.
        var innerStart = area.At(leftAndTop * new Vector2(mirrorsX ? 2 : 1, 1));
        // Measured back from the far corner: a right border of 0.1 ends the middle at 0.9. Cut
        // ignores this value on a mirrored axis.
        var innerEnd = area.At(Vector2.One - rightAndBottom);
        return new TextureSlices(
            AxisSlices.Cut(area[0].X, innerStart.X, innerEnd.X, area[2].X, mirrorsX),
            AxisSlices.Cut(area[0].Y, innerStart.Y, innerEnd.Y, area[2].Y, mirrorsY),
            mirrorsX || mirrorsY);
    }

    private readonly record struct TextureSlices(AxisSlices Across, AxisSlices Down, bool IsMirrored);

    private readonly record struct AxisSlices(float Start, float InnerStart, float Middle, float InnerEnd, float End)
    {
        /// <summary>
        /// A mirrored axis climbs to the end of the packed half and returns: 0, 0.2, 1, 0.2, 0. An
        /// unmirrored one takes the midpoint, matching the line PlaceLines puts halfway, so the
        /// extra line does not distort it.
        /// </summary>
        public static AxisSlices Cut(float start, float innerStart, float innerEnd, float end, bool mirrored) => mirrored
            ? new(start, innerStart, end, innerStart, start)
            : new(start, innerStart, (innerStart + innerEnd) / 2, innerEnd, end);
    }
}
