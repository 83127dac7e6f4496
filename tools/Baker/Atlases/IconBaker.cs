/*
 * Renders one SVG of a ball at several sizes and writes a single PNG for the window as well as a
 * Windows icon file holding six. DrawPng makes each picture, and WriteIconFile puts the header and
 * directory in front of them. The directory relies on the pictures being in the same order as
 * Sizes.
 */
using SkiaSharp;
using Svg.Skia;

namespace Fieldora.Baker;

/// <summary>The ball becomes the game's icon: a picture for the window, and an icon file for the Windows executable.</summary>
internal sealed class IconBaker() : BakeStep("art/UI/Icons", "icon")
{
    private const int WindowIconSize = 128;
    private const int HeaderLength = 6;
    private const int EntryLength = 16;

    private static readonly int[] Sizes = [16, 24, 32, 48, 64, 256];

    protected override void Bake(string source, string output)
    {
        using var svg = new SKSvg();
        SKPicture ball = svg.Load(Path.Combine(source, "Icon_Ball.svg")) ?? throw new InvalidDataException("The ball cannot be drawn.");
        File.WriteAllBytes(Path.Combine(output, "Fieldora.png"), DrawPng(ball, WindowIconSize));
        WriteIconFile(Path.Combine(output, "Fieldora.ico"), [.. Sizes.Select(size => DrawPng(ball, size))]);
    }

    private static byte[] DrawPng(SKPicture picture, int size)
    {
        using var bitmap = new SKBitmap(size, size);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // Scales by the width alone, so the drawing has to be square to fill the bitmap.
        canvas.Scale(size / picture.CullRect.Width);
        canvas.DrawPicture(picture);
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
        return png.ToArray();
    }

    private static void WriteIconFile(string path, byte[][] pictures)
    {
        // The type matters: each of these is written as two bytes. Three make the header of 6, and
        // an entry is 2 bytes of size, 6 of these, and two integers of 4, together 16.
        const ushort Reserved = 0, KindIcon = 1, NoPalette = 0, Planes = 1, BitsPerPixel = 32;
        using var file = new BinaryWriter(File.Create(path));
        Array.ForEach([Reserved, KindIcon, (ushort)pictures.Length], file.Write);
        // The first picture follows the header and all entries: 6 + 16 * 6 = 102. Each later one
        // starts where the previous one ends.
        int offset = HeaderLength + EntryLength * pictures.Length;
        foreach ((int size, byte[] picture) in Sizes.Zip(pictures))
        {
            // The format writes 256 as 0.
            file.Write([(byte)size, (byte)size]);
            Array.ForEach([NoPalette, Planes, BitsPerPixel], file.Write);
            file.Write(picture.Length);
            file.Write(offset);
            offset += picture.Length;
        }

        Array.ForEach(pictures, file.Write);
    }
}
