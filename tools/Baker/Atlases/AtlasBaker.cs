/*
 * Turns folders of SVG drawings into texture atlases, one PNG page with a JSON table for each
 * folder. The drawings are rendered enlarged by Oversampling and placed by ShelfPacker, then
 * copied into one array of texels that becomes the page. Places and sizes stay in unscaled units
 * throughout, and only the texels are multiplied up.
 */
using SkiaSharp;

namespace Fieldora.Baker;

/// <summary>Each folder of SVG files becomes an atlas page and a table of its sprites.</summary>
internal sealed class AtlasBaker() : BakeStep("art", "atlases")
{
    protected override void Bake(string source, string output)
    {
        foreach (string folder in Directory.GetDirectories(source))
        {
            BakeAtlas(folder, Path.Combine(output, Path.GetFileName(folder)));
        }
    }

    private static void BakeAtlas(string folder, string target)
    {
        string[] files = Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories);
        // The file system promises no order, so the files are sorted to keep the packing
        // repeatable. From here on a sprite and its place are matched by position in their lists.
        SvgSprite[] sprites = [.. InOrder(files).Select(file => SvgSprite.Draw(file, Oversampling))];
        (SKSizeI size, SKPointI[] places) = ShelfPacker.Pack(folder, [.. sprites.Select(sprite => sprite.Size)]);

        using var page =
            new SKBitmap(size.Width * Oversampling, size.Height * Oversampling, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        // Row by row, as the bitmap expects. Texels that no sprite covers keep the default, which
        // is fully transparent.
        var texels = new SKColor[page.Width * page.Height];
        foreach ((SvgSprite sprite, SKPointI place) in sprites.Zip(places))
        {
            StampWithExtrudedEdges(sprite, place, texels, page.Width);
        }

        page.Pixels = texels;
        WritePng(target + ".png", page);
        WriteJson(target + ".json", new
        {
            size.Width,
            size.Height,
            Sprites = sprites.Zip(places, (sprite, place) =>
                new { sprite.Name, place.X, place.Y, W = sprite.Size.Width, H = sprite.Size.Height, sprite.Border }),
        });
    }

    /// <summary>
    /// Repeats the border texels outwards into the padding, so that filtering at a sprite's edge
    /// does not mix in a neighbour or the empty page. The packer has to leave that padding on every
    /// side, at the page's edge too, or the index would run into another row or out of the array.
    /// </summary>
    private static void StampWithExtrudedEdges(SvgSprite sprite, SKPointI place, SKColor[] page, int pageWidth)
    {
        const int rim = ShelfPacker.Padding * Oversampling;
        (int width, int height) = (sprite.Size.Width * Oversampling, sprite.Size.Height * Oversampling);
        for (int y = -rim; y < height + rim; y++)
        {
            for (int x = -rim; x < width + rim; x++)
            {
                // Clamping picks the nearest texel inside: for a width of 10, x = -1 reads column
                // 0 and x = 10 reads column 9.
                SKColor texel = sprite.Texels[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)];
                page[(place.Y * Oversampling + y) * pageWidth + place.X * Oversampling + x] = texel;
            }
        }
    }
}
