/*
 * Bakes grid fonts into a PNG page and two JSON files apiece. BakeFont turns glyphs and icons into
 * Shapes, has ShelfPacker place their boxes, then draws them and records their metrics in the same
 * loop. Boxes, places and metrics are in logical units; only the canvas scale turns them into
 * texels. Glyph coordinates start at the top left of the capitals, so outlines and accents lie at
 * negative positions.
 */
using SkiaSharp;

namespace Fieldora.Baker;

/// <summary>
/// Each grid font becomes a page (red fill, green outline, blue drop shadow), its metrics, and its cells for 3D
/// letters.
/// </summary>
internal sealed class FontBaker() : BakeStep("fonts", "fonts")
{
    private const int NominalSize = 16;

    protected override void Bake(string source, string output)
    {
        foreach (string file in Directory.GetFiles(source, "*.txt"))
        {
            BakeFont(new GridFont(file), source, Path.Combine(output, Path.GetFileNameWithoutExtension(file)));
        }
    }

    /// <summary>
    /// The icons lie outside the fonts folder, so they are added here; otherwise an edited icon
    /// would leave the fingerprint unchanged and the old page in place.
    /// </summary>
    protected override string[] Inputs(string source) =>
        [.. base.Inputs(source), .. IconSign.All.Select(sign => sign.PathFrom(source))];

    private static void BakeFont(GridFont font, string source, string target)
    {
        Shape[] shapes =
        [
            .. font.Glyphs.Select(pair => OfGrid(font, pair.Key, pair.Value)),
            .. IconSign.All.Select(sign => OfIcon(font, sign, source)),
        ];
        (SKSizeI size, SKPointI[] places) = ShelfPacker.Pack(target, [.. shapes.Select(shape => shape.Box.Size)]);
        using var page = new SKBitmap(size.Width * Oversampling, size.Height * Oversampling);
        using var canvas = new SKCanvas(page);
        // The channels are masks built up by taking the lighter value, so they must start from
        // zero.
        canvas.Clear(SKColors.Black);
        canvas.Scale(Oversampling);

        // Spaces have nothing to draw, so they skip the packer and carry only an advance.
        List<Metrics> metrics = [new(' ', Advance: font["space"]), new('\u00A0', Advance: font["space"])];
        // Pack returns places in the order of its input, which is what lets Zip pair them with
        // their shapes.
        foreach (((char letter, SKRectI box, var draw), SKPointI place) in shapes.Zip(places))
        {
            // Left and Top are usually negative, so subtracting them moves the origin inwards: a
            // box at place 2 with Left -1 has its origin at 3.
            draw(canvas, new SKPoint(place.X - box.Left, place.Y - box.Top));
            // Measured from the foot of the capitals, negative upwards: 7 rows of 2 with Top -1
            // give -15.
            int offsetY = box.Top - font["capRows"] * font["cell"];
            // Taking the outline off leaves the glyph's own width, and one cell is the gap: 5
            // columns of 2 with outline 1 have Right 11 and advance 12.
            int advance = box.Right - font["outline"] + font["cell"];
            metrics.Add(new Metrics(letter, place.X, place.Y, box.Width, box.Height, box.Left, offsetY, advance));
        }

        WritePng(target + ".png", page);
        WriteJson(target + ".json", new
        {
            size.Width,
            size.Height,
            Size = NominalSize,
            LineHeight = font["lineHeight"],
            Ascent = font["ascent"],
            Glyphs = metrics,
        });
        // Only the rows of a plain capital are kept, so accents above row 0 and anything below the
        // last row are cut off.
        WriteJson(target + ".cells.json",
            font.Glyphs.ToDictionary(pair => pair.Key.ToString(), pair => pair.Value.Rows(font["capRows"])));
    }

    private static Shape OfGrid(GridFont font, char letter, CellGlyph glyph)
    {
        (int cell, int outline) = (font["cell"], font["outline"]);
        var box = new SKRectI(-outline, glyph.Top * cell - outline, glyph.Width * cell + outline,
            glyph.Bottom * cell + outline + font["shadow"]);
        return new Shape(letter, box, (canvas, origin) => Draw(canvas, font, glyph, origin));
    }

    /// <summary>An icon brings its own outline and shadow, so it is as high as a capital with both.</summary>
    private static Shape OfIcon(GridFont font, IconSign sign, string source)
    {
        int outline = font["outline"];
        int side = font["capRows"] * font["cell"] + 2 * outline + font["shadow"];
        return new Shape(sign.Letter, SKRectI.Create(-outline, -outline, side, side),
            (canvas, origin) => sign.Draw(canvas, source, SKRect.Create(origin.X - outline, origin.Y - outline, side, side)));
    }

    private static void Draw(SKCanvas canvas, GridFont font, CellGlyph glyph, SKPoint origin)
    {
        // Lighten keeps the greater value of each channel, so overlapping cells and the three
        // masks do not erase one another, whatever the order.
        using var paint = new SKPaint { BlendMode = SKBlendMode.Lighten };
        (int cell, int outline) = (font["cell"], font["outline"]);
        // The setting counts texels of the page, and the canvas scale multiplies it back: 1
        // becomes 0.5 here and 1 texel when drawn. It widens the fill sideways only.
        float swell = (float)font["swell"] / Oversampling;
        foreach ((int column, int row) in glyph.Cells)
        {
            var fill = SKRect.Create(origin.X + column * cell, origin.Y + row * cell, cell, cell);
            var edge = SKRect.Inflate(fill, outline, outline);
            Paint(SKRect.Inflate(fill, swell, 0), SKColors.Red);
            Paint(edge, SKColors.Lime);
            Paint(edge with { Bottom = edge.Bottom + font["shadow"], Top = edge.Top + font["shadow"] }, SKColors.Blue);
        }

        void Paint(SKRect area, SKColor channel)
        {
            paint.Color = channel;
            canvas.DrawRect(area, paint);
        }
    }

    /// <summary>A character's box and how to draw it, both from the top left of its capitals.</summary>
    private sealed record Shape(char Letter, SKRectI Box, Action<SKCanvas, SKPoint> Draw);

    private sealed record Metrics(int Id, int X = 0, int Y = 0, int W = 0, int H = 0, int OffsetX = 0,
        int OffsetY = 0, int Advance = 0);
}
