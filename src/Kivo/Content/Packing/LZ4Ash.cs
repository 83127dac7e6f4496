using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using K4os.Compression.LZ4;

namespace Kivo;

/// <summary>The packed-file frame: the unpacked length in four little-endian bytes, then one LZ4 block.</summary>
public static class LZ4Ash
{
    public const uint MaxInputSize = 0x7E000000;

    private const int HeaderLength = sizeof(uint);
    private const int MostBytesPerBlockByte = 255;
    private const int FrameOverhead = 20;

    public static TimeSpan packTime { get; private set; }

    public static TimeSpan unpackTime { get; private set; }

    public static int packCount { get; private set; }

    public static int unpackCount { get; private set; }

    /// <summary>Leaves exactly the frame in <paramref name="dst"/> and gives its length; 0 when the input is too long.</summary>
    public static uint Pack(byte[] src, ref byte[]? dst)
    {
        DateTime start = Clock.UtcNow;
        if (TryWriteFrame(src, ref dst, out int length))
        {
            Array.Resize(ref dst, length);
        }

        packTime += Clock.UtcNow - start;
        packCount++;
        return (uint)length;
    }

    /// <summary>Packs without cutting the buffer, and gives the buffer's length.</summary>
    public static uint PackNative(byte[] src, ref byte[]? dst) => TryWriteFrame(src, ref dst, out _) ? (uint)dst.Length : 0;

    /// <summary>Gives the length of <paramref name="dst"/>, which is kept when long enough; 0 for a damaged frame.</summary>
    public static uint Unpack(byte[] src, ref byte[]? dst)
    {
        DateTime start = Clock.UtcNow;
        byte[]? unpacked = ReadFrame(src, dst);
        dst = unpacked ?? dst;
        unpackTime += Clock.UtcNow - start;
        unpackCount++;
        return (uint)(unpacked?.Length ?? 0);
    }

    public static uint CompressBound(uint length) =>
        length > MaxInputSize ? 0 : length + (length / MostBytesPerBlockByte) + FrameOverhead;

    public static void PutUint32(Span<byte> buffer, uint value) => BinaryPrimitives.WriteUInt32LittleEndian(buffer, value);

    public static uint GetUint32(ReadOnlySpan<byte> buffer) => BinaryPrimitives.ReadUInt32LittleEndian(buffer);

    public static void DumpPakTime()
    {
        Log.Error($" PAK TIME = {packTime},  PAK COUNT = {packCount}");
        Log.Error($"UPAK TIME = {unpackTime}, UPAK COUNT = {unpackCount}");
    }

    private static bool TryWriteFrame(byte[] src, [NotNullWhen(true)] ref byte[]? dst, out int length)
    {
        length = 0;
        if (src.Length >= MaxInputSize)
        {
            return false;
        }

        dst = AtLeast(dst, CompressBound((uint)src.Length));
        PutUint32(dst, (uint)src.Length);

        // The library writes nothing for no input, where the block format asks for one empty token.
        dst[HeaderLength] = 0;
        length = HeaderLength + int.Max(1, LZ4Codec.Encode(src, dst.AsSpan(HeaderLength)));
        return true;
    }

    private static byte[]? ReadFrame(byte[] frame, byte[]? buffer)
    {
        long blockLength = frame.Length - HeaderLength;
        uint length = blockLength > 0 ? GetUint32(frame) : 0;
        if (length is 0 or > MaxInputSize || length > blockLength * MostBytesPerBlockByte)
        {
            return null;
        }

        buffer = AtLeast(buffer, length);
        ReadOnlySpan<byte> block = frame.AsSpan(HeaderLength);
        Span<byte> target = buffer.AsSpan(0, (int)length);

        // Only a frame left in its packing buffer has spare bytes after the block; any other must end where its data does.
        bool isUncut = frame.Length >= CompressBound(length);
        int decoded = isUncut ? LZ4Codec.PartialDecode(block, target) : LZ4Codec.Decode(block, target);
        return decoded == length ? buffer : null;
    }

    private static byte[] AtLeast(byte[]? buffer, uint length) => buffer?.Length >= length ? buffer : new byte[length];
}
