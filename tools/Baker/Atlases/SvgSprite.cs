/*
 * Rasterises an SVG into texels for a texture. Draw reads the XML for the size and border and
 * loads the file again through SKSvg for the picture, then Bleed recolours the clear texels. Size
 * and Border stay as written in the SVG while Texels is oversampled in both directions, so a
 * caller must multiply Size to get the bitmap's dimensions.
 */
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Fieldora.Baker;

/// <summary>One SVG file, drawn. Its root may carry data-border="left top right bottom" for nine-slicing.</summary>
internal sealed record SvgSprite(string Name, SKSizeI Size, int[] Border, SKColor[] Texels)
{
    public static SvgSprite Draw(string path, int oversampling)
    {
        XElement root = ReadRoot(path);
        if (!int.TryParse((string?)root.Attribute("width"), out int width)
            || !int.TryParse((string?)root.Attribute("height"), out int height))
        {
            throw new InvalidDataException($"{path} needs a whole width and height.");
        }

        using var svg = new SKSvg();
        using var bitmap = new SKBitmap(width * oversampling, height * oversampling);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(oversampling);
        canvas.DrawPicture(svg.Load(path) ?? throw new InvalidDataException($"{path} cannot be drawn."));

        int[] border = [.. ((string?)root.Attribute("data-border") ?? "0 0 0 0").Split(' ').Select(int.Parse)];
        return new SvgSprite(Path.GetFileNameWithoutExtension(path), new SKSizeI(width, height),
            border, Bleed(bitmap.Pixels, bitmap.Width));
    }

    private static XElement ReadRoot(string path)
    {
        try
        {
            return XElement.Load(path);
        }
        catch (XmlException error)
        {
            // Program reports InvalidDataException as an error in the sources, so malformed XML is
            // rethrown as one, with its path.
            throw new InvalidDataException($"{path}: {error.Message}");
        }
    }

    // Clear texels take a visible neighbour's colour, or filtering would draw a dark fringe round light shapes.
    private static SKColor[] Bleed(SKColor[] texels, int width)
    {
        // The nearest texels come first, so their colour wins, and steps outside the array read as
        // clear. Lookups use the unchanged input, so colour spreads two texels at most; with no
        // visible neighbour the result is clear black.
        int[] neighbours = [-1, 1, -width, width, -2, 2, -2 * width, 2 * width];
        return [.. texels.Select((texel, index) => texel.Alpha > 0
            ? texel
            : neighbours.Select(step => texels.ElementAtOrDefault(index + step)).FirstOrDefault(near => near.Alpha > 0).WithAlpha(0))];
    }
}
