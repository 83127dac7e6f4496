/*
 * Reduces the kinds of image to one PictureSource: material, texture, coordinates, natural size
 * and mirroring. ResolveSource returns null when something the type needs is missing, and the mesh
 * builder then clears the surface. Sprite assets pass through FromAtlas as well, so atlas lookups
 * happen in one place.
 */
namespace Kivo;

public partial class UIImage
{
    public UISkin.UIStyle? GetStyle() => UIManager.GetSkin(this)?.GetStyle(AtlasSprite);

    private PictureSource? ResolveSource() => Type switch
    {
        ImageType.Atlas => FromAtlas(),
        ImageType.Sprite when Sprite != null && Sprite.atlas != null => FromSpriteAsset(Sprite),
        ImageType.Material when ImageMaterial != null => FromTexture(ImageMaterial, ImageMaterial.MainTexture),
        ImageType.Style when GetStyle() is { } style =>
            FromTexture(UIMaterialManager.KivoGUITransparentMaterial(false), style.Texture) with
            {
                MirrorsX = style.mirrorHorizontally,
                MirrorsY = style.mirrorVertically,
            },
        _ => null,
    };

    /// <summary>
    /// UVOffset and UVScale pick a part of the texture: 0.5 for both shows the far half of an axis.
    /// </summary>
    private PictureSource FromTexture(Material material, Texture? texture) => new(
        material,
        texture,
        Quad.Unit.Section(UVOffset, UVOffset + UVScale),
        texture != null ? new Vector2(texture.Width, texture.Height) : Vector2.Zero);

    /// <summary>
    /// Copies the asset's atlas and name into the image's fields, because FromAtlas reads those;
    /// resolving a source therefore changes the image.
    /// </summary>
    private PictureSource? FromSpriteAsset(UIAtlasSprite asset)
    {
        (atlas, atlasSprite) = (asset.atlas, asset.spriteName);
        return FromAtlas();
    }

    private PictureSource? FromAtlas()
    {
        if (atlas == null
            || atlas.GetNamedSpriteUVs(atlasSprite) is not { } uvs
            || atlas.GetNamedSpriteInfo(atlasSprite) is not { } info
            || atlas.GetActiveMaterial() is not { } atlasMaterial)
        {
            return null;
        }

        // A material of the image's own replaces the atlas's, yet the texture stays the atlas's.
        return new PictureSource(
            ImageMaterial != null ? ImageMaterial : atlasMaterial,
            atlasMaterial.MainTexture,
            uvs.Corners.Section(UVOffset, UVOffset + UVScale),
            atlas.MeasureTexels(uvs) * info.MirrorFactor)
        {
            MirrorsX = info.mirrorHorizontally,
            MirrorsY = info.mirrorVertically,
            TightMesh = Type == ImageType.Sprite && info.spriteType == UIAtlasSprite.SpriteType.Tight ? uvs : null,
        };
    }

    /// <summary>What a picture is drawn from, whichever its type.</summary>
    private readonly record struct PictureSource(Material Material, Texture? Texture, Quad UVs, Vector2 NaturalSize)
    {
        public bool MirrorsX { get; init; }

        public bool MirrorsY { get; init; }

        public UIAtlas.SpriteMeshInfo? TightMesh { get; init; }

        /// <summary>The texture under a part of the picture that does not cross a mirror line.</summary>
        public Quad UVsOf(Vector2 from, Vector2 to) => UVs.Section(Fold(from), Fold(to));

        /// <summary>
        /// Rises from 0 to 1 at the mirror line and falls again, so 0.25 and 0.75 both give 0.5. A
        /// part crossing the line, such as 0 to 1, would collapse to 0 to 0.
        /// </summary>
        private static float Fold(float fraction) => 1 - MathF.Abs(2 * fraction - 1);

        private Vector2 Fold(Vector2 point) => new(MirrorsX ? Fold(point.X) : point.X, MirrorsY ? Fold(point.Y) : point.Y);
    }
}
