using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Kivo;

/// <summary>
/// An LZMA stream behind the usual header: one byte of coder settings, the dictionary size and the unpacked length.
/// </summary>
internal static class LzmaBlock
{
    private const int SmallestDictionary = 1 << 12;
    private const int LargestDictionary = 16 << 20;
    private const int FastBytes = 128;
    private const int PropertiesLength = 5;
    private const int HeaderLength = PropertiesLength + sizeof(ulong);

    public static byte[] Encode(ReadOnlySpan<byte> input)
    {
        using var body = new MemoryStream();
        byte[] header = new byte[HeaderLength];
        var settings = new LzmaEncoderProperties(false, DictionaryFor(input.Length), FastBytes);
        using (var encoder = LzmaStream.Create(settings, false, body))
        {
            encoder.Properties.CopyTo(header, 0);
            encoder.Write(input);
        }

        BinaryPrimitives.WriteUInt64LittleEndian(header.AsSpan(PropertiesLength), (ulong)input.Length);
        return [.. header, .. body.ToArray()];
    }

    /// <summary>The unpacked length; -1 when the data is damaged or does not fit.</summary>
    public static int Decode(byte[] packed, Span<byte> output)
    {
        if (packed.Length < HeaderLength || StatedLength(packed) > (ulong)output.Length)
        {
            return -1;
        }

        int length = (int)StatedLength(packed);

        // The decoder allocates whatever dictionary it is told to, so the header's size is not believed.
        byte[] properties = packed[..PropertiesLength];
        BinaryPrimitives.WriteInt32LittleEndian(properties.AsSpan(1), DictionaryFor(length));
        try
        {
            using var body = new MemoryStream(packed, HeaderLength, packed.Length - HeaderLength);
            using var decoder = LzmaStream.Create(properties, body, body.Length, length);
            decoder.ReadExactly(output[..length]);
            return length;
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            return -1;
        }
    }

    private static ulong StatedLength(byte[] packed) => BinaryPrimitives.ReadUInt64LittleEndian(packed.AsSpan(PropertiesLength));

    // A dictionary longer than the data packs no better and costs ten times its size in memory.
    private static int DictionaryFor(int length) => int.Clamp(length, SmallestDictionary, LargestDictionary);
}
