using SkiaSharp;
using Svg.Skia;

namespace Fieldora.Baker;

/// <summary>A character that every font draws as one of the menus' gold icons, in place of a grid.</summary>
internal sealed record IconSign(char Letter, string Icon)
{
    /// <summary>An icon's green runs from its outline's up to its gold's, so it can stand for how much fill there is.</summary>
    private const float OutlineGreen = 0x12 / 255f;
    private const float GoldGreen = 0xC9 / 255f;
    private const float Gain = 1 / (GoldGreen - OutlineGreen);

    private static readonly SKColorFilter toPageChannels = SKColorFilter.CreateColorMatrix(
    [
        0, Gain, 0, 0, -OutlineGreen * Gain,
        0, 0, 0, 0, 1,
        0, 0, 0, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    public static IconSign[] All { get; } = [new('*', "Icon_Star"), new('@', "Icon_Coin")];

    public string PathFrom(string fontsFolder) => Path.Combine(fontsFolder, "..", "art", "UI", "Icons", Icon + ".svg");

    public void Draw(SKCanvas canvas, string fontsFolder, SKRect area)
    {
        string path = PathFrom(fontsFolder);
        using var svg = new SKSvg();
        using var paint = new SKPaint { ColorFilter = toPageChannels };
        SKPicture picture = svg.Load(path) ?? throw new InvalidDataException($"{path} cannot be drawn.");
        float scale = area.Width / picture.CullRect.Width;
        canvas.DrawPicture(picture, SKMatrix.CreateScaleTranslation(scale, scale, area.Left, area.Top), paint);
    }
}
