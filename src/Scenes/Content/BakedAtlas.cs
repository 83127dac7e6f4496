/*
 * Converts an atlas description into a UIAtlas with one sprite list and two levels of detail. The
 * sprite list and both UV lists are projected from Sprites in the same order, so one index finds
 * the same sprite in each.
 */
namespace Fieldora.Scenes;

/// <summary>The baker's description of an atlas page, in standard-definition texels from the top left.</summary>
internal sealed record BakedAtlas(int Width, int Height, BakedAtlas.Sprite[] Sprites)
{
    public UIAtlas ToAtlas(string name) => new()
    {
        Name = name,
        sprites = [.. Sprites.Select(sprite => sprite.ToInfo())],
        lodInfoSD = MakeLevel(BakedArt.PageName(name, UIDefinition.SD), 1),
        lodInfoHD = MakeLevel(BakedArt.PageName(name, UIDefinition.HD), BakedArt.PageScale),
    };

    private UIAtlas.UILOD MakeLevel(string material, int scale) => new()
    {
        materialResourcePath = material,
        spriteUVs = [.. Sprites.Select(sprite => Locate(sprite, scale))],
    };

    /// <summary>
    /// UVs are fractions of the page and so ignore scale; only the source size grows. With X 64, W
    /// 32 and Width 256, left is 0.25 and right 0.375, while sourceWidth is 32 or 64.
    /// </summary>
    private UIAtlas.SpriteUVs Locate(Sprite sprite, int scale) => new()
    {
        left = (float)sprite.X / Width,
        right = (float)(sprite.X + sprite.W) / Width,
        top = (float)sprite.Y / Height,
        bottom = (float)(sprite.Y + sprite.H) / Height,
        sourceWidth = sprite.W * scale,
        sourceHeight = sprite.H * scale,
    };

    /// <param name="Border">A nine-slice's left, top, right and bottom borders.</param>
    internal sealed record Sprite(string Name, int X, int Y, int W, int H, float[]? Border)
    {
        /// <summary>
        /// Borders become fractions of the sprite: 8 on a W of 32 gives 0.25. A null array, or one
        /// without exactly four entries, yields no borders.
        /// </summary>
        public UIAtlas.SpriteInfo ToInfo() => Border is [var left, var top, var right, var bottom]
            ? new() { name = Name, borderLeft = left / W, borderTop = top / H, borderRight = right / W, borderBottom = bottom / H }
            : new() { name = Name };
    }
}
