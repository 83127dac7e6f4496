/*
 * Reads and writes images through the Stb libraries, whose rows run from the top, and flips them
 * with FlipRows in both directions. ReadSize bypasses the decoder and looks only at the header.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Engine;

/// <summary>Converts between image files and straight-alpha pixels whose first row is the bottom one.</summary>
public static class Png
{
    /// <summary>
    /// The signature takes 8 bytes, the first chunk's length and type 4 each, so the width starts
    /// at 16 and the height at 20.
    /// </summary>
    private const int WidthOffset = 16;
    private const int HeaderLength = 24;

    /// <summary>Reads the size from a PNG file's header without decoding it.</summary>
    public static (int Width, int Height) ReadSize(Stream file)
    {
        Span<byte> header = stackalloc byte[HeaderLength];
        // Throws on a shorter stream, and leaves a longer one 24 bytes further on.
        file.ReadExactly(header);
        if (!header[1..4].SequenceEqual("PNG"u8))
        {
            throw new InvalidDataException("Not a PNG file.");
        }

        return (BinaryPrimitives.ReadInt32BigEndian(header[WidthOffset..]),
            BinaryPrimitives.ReadInt32BigEndian(header[(WidthOffset + 4)..]));
    }

    public static (Colour32[] Pixels, int Width, int Height) Decode(byte[] file)
    {
        // Asking for four channels whatever the file holds lets the bytes be cast to Colour32.
        ImageResult image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        return (FlipRows(MemoryMarshal.Cast<byte, Colour32>(image.Data), image.Width), image.Width, image.Height);
    }

    public static byte[] Encode(ReadOnlySpan<Colour32> pixels, int width, int height)
    {
        using var file = new MemoryStream();
        byte[] bytes = MemoryMarshal.AsBytes(FlipRows(pixels, width).AsSpan()).ToArray();
        new StbImageWriteSharp.ImageWriter().WritePng(
            bytes, width, height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file);
        return file.ToArray();
    }

    private static Colour32[] FlipRows(ReadOnlySpan<Colour32> pixels, int width)
    {
        var flipped = new Colour32[pixels.Length];
        for (int start = 0; start < pixels.Length; start += width)
        {
            // With 6 pixels and width 2, the rows at 0, 2 and 4 go to 4, 2 and 0. The length must
            // be a multiple of the width.
            pixels.Slice(start, width).CopyTo(flipped.AsSpan(pixels.Length - start - width));
        }

        return flipped;
    }
}
