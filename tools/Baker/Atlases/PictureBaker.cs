using SkiaSharp;

namespace Fieldora.Baker;

/// <summary>Each SVG file becomes a texture of its own, for pictures that code swaps as whole materials.</summary>
internal sealed class PictureBaker() : BakeStep("pictures", "pictures")
{
    protected override void Bake(string source, string output)
    {
        foreach (SvgSprite picture in InOrder(Directory.GetFiles(source, "*.svg")).Select(file => SvgSprite.Draw(file, Oversampling)))
        {
            using var page = new SKBitmap(
                picture.Size.Width * Oversampling, picture.Size.Height * Oversampling, SKColorType.Bgra8888, SKAlphaType.Unpremul);
            page.Pixels = picture.Texels;
            WritePng(Path.Combine(output, picture.Name + ".png"), page);
        }
    }
}
