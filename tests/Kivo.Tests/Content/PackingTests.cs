/*
 * Checks the packers in three layers: files through AssetCompressor, single frames through LZ4Ash,
 * and each method of CompressionTypes through LibPack.Utils. Sound data must come back unchanged,
 * while damaged data must be refused without large allocations or files left behind. Refusal looks
 * different per layer: null or an exception from AssetCompressor, and -1 from Utils.Decompress.
 * Sample supplies the same bytes on each call, so tests can compare against a fresh copy.
 */
using static Kivo.LibPack;

namespace Kivo.Tests;

/// <summary>Every compression method, on sound and on damaged data.</summary>
public class PackingTests : ContentTest
{
    public static TheoryData<CompressionTypes> Methods => [.. Enum.GetValues<CompressionTypes>()];

    [Fact]
    public void PackedFileRoundTripsOnDisk()
    {
        File.WriteAllBytes($"{Folder}/plain", Sample());
        AssetCompressor.CompressFile($"{Folder}/plain", $"{Folder}/packed");
        AssetCompressor.DecompressFile($"{Folder}/packed", $"{Folder}/again");

        byte[] frame = File.ReadAllBytes($"{Folder}/packed");
        // A frame opens with the plain length in four bytes.
        Assert.Equal(Sample().Length, BitConverter.ToInt32(frame));
        Assert.InRange(frame.Length, 1, Sample().Length / 2);
        Assert.Equal(Sample(), File.ReadAllBytes($"{Folder}/again"));
    }

    [Fact]
    public void FrameKeepsItsFormatAtTheEdges()
    {
        byte[]? buffer = null;
        // Four bytes of length and one empty token make up the smallest frame.
        Assert.Equal(5u, LZ4Ash.Pack([], ref buffer));
        Assert.Equal(new byte[5], buffer);
        // The bound is n + n / 255 + 20, so 100 gives 100 + 0 + 20 = 120. Above 0x7E000000 the
        // size is not supported and the bound is 0.
        Assert.Equal([120u, 2_122_219_154, 0], new uint[] { 100, 0x7E000000, 0x7E000001 }.Select(LZ4Ash.CompressBound));

        buffer = [9, 9, 9, 9];
        // The frame states 2 bytes, and token 0x20 announces two literals, 7 and 8. A buffer that
        // is long enough is kept, its tail of nines untouched, and the result is its length of 4,
        // not 2.
        Assert.Equal(4u, LZ4Ash.Unpack([2, 0, 0, 0, 0x20, 7, 8], ref buffer));
        Assert.Equal([7, 8, 9, 9], buffer);

        // Nothing packs tighter than zeros, so the limit on the stated length must let them through.
        LZ4Ash.Pack(new byte[4 << 20], ref buffer);
        Assert.Equal(4 << 20, AssetCompressor.DecompressBytes(buffer!)?.Length);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1500, 0)]
    [InlineData(3000, 0)]
    [InlineData(100_000, 0)]
    [InlineData(3000, 5000)]
    public void AFrameLeftInItsLongerBufferUnpacksUnlessItIsCut(int length, int usedBufferLength)
    {
        byte[] plain = Sample()[..length];
        (byte[]? exact, byte[]? buffer) = (null, Sample()[..usedBufferLength]);
        LZ4Ash.Pack(plain, ref exact);

        // PackNative returns the length of the buffer, not of the frame: 3000 bytes need 3000 + 11
        // + 20 = 3031, but a used buffer of 5000 is kept. Unpacking must therefore ignore what
        // follows the frame.
        Assert.Equal(Math.Max(usedBufferLength, length + (length / 255) + 20), (int)LZ4Ash.PackNative(plain, ref buffer));
        Assert.Equal(plain, AssetCompressor.DecompressBytes(buffer!));
        // One byte less than the exact frame is already too short.
        Assert.Null(AssetCompressor.DecompressBytes(buffer![..(exact!.Length - 1)]));
    }

    /// <summary>
    /// In order: a header cut short, a length of zero, three literals announced but one present,
    /// two bytes where 3 are stated, two where 1 is stated, endless run lengths, and two huge
    /// stated lengths with almost no data behind them.
    /// </summary>
    [Theory]
    [InlineData("010000")]
    [InlineData("0000000000")]
    [InlineData("030000003007")]
    [InlineData("03000000200708")]
    [InlineData("01000000200708")]
    [InlineData("40000000FFFFFFFF12345678")]
    [InlineData("0000007E200708")]
    [InlineData("FFFFFFFF200708")]
    public void DamagedFrameIsRefusedCheaplyAndWritesNoFile(string hex)
    {
        byte[] frame = Convert.FromHexString(hex);
        long before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Null(AssetCompressor.DecompressBytes(frame));
        Assert.Throws<InvalidDataException>(() => AssetCompressor.DecompressBytes(frame, $"{Folder}/out"));
        // Both calls together may allocate 1 MiB, so a stated length of 0x7E000000 must be refused
        // before a buffer of that size is made.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
        Assert.Empty(FilesOnDisk);
    }

    [Theory]
    [MemberData(nameof(Methods))]
    public void EveryMethodRoundTripsARange(CompressionTypes method)
    {
        byte[] sample = Sample();
        // The range starts at offset 3, so the last count reaches exactly to the end of the
        // sample.
        foreach (int count in new[] { 0, 1, 40, sample.Length - 3 })
        {
            byte[]? packed = null;
            byte[] output = new byte[count];
            Assert.True(LibPack.Utils.Compress(sample, 3, count, ref packed, method));
            Assert.Equal(count, LibPack.Utils.Decompress(packed!, 0, packed!.Length, ref output, method));
            Assert.Equal(sample[3..(3 + count)], output);
            // Short ranges may grow through headers, so shrinking is demanded from 100 bytes up,
            // and not of None.
            Assert.True(method == CompressionTypes.None || count < 100 || packed.Length < count / 2);
        }
    }

    [Theory]
    [MemberData(nameof(Methods))]
    public void EveryMethodSurvivesCutAndGarbledData(CompressionTypes method)
    {
        // Two equal blocks of 1500 bytes, so the second can be packed as a repeat of the first.
        byte[] sample = Sample()[..3000];
        byte[]? packed = null;
        LibPack.Utils.Compress(sample, 0, sample.Length, ref packed, method);
        int Unpack(byte[] data, int room)
        {
            byte[] output = new byte[room];
            return LibPack.Utils.Decompress(data, 0, data.Length, ref output, method);
        }

        Assert.Equal(-1, Unpack(packed!, sample.Length - 1));
        Assert.Equal(-1, Unpack([1, 2], sample.Length));
        // The middle is missing but the last four bytes remain, so a check of the ending alone
        // would not notice.
        Assert.Equal(-1, Unpack([.. packed![..(packed!.Length / 2)], .. packed[^4..]], sample.Length));
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int at = 0; at < 100; at++)
        {
            byte[] garbled = [.. packed];
            // Damages one byte near the start and one near the end. The last byte stays as it was
            // on the first round, since it is combined with 0.
            garbled[at] ^= 0x7F;
            garbled[^(at + 1)] ^= (byte)at;
            // Garbled data may still unpack to something; what counts is that nothing is thrown
            // and the room is not exceeded.
            Assert.InRange(Unpack(garbled, sample.Length), -1, sample.Length);
        }

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 64 << 20);
    }

    [Fact]
    public void UnknownMethodFails()
    {
        byte[]? packed = [1];
        byte[] output = [];
        Assert.False(LibPack.Utils.Compress([1], 0, 1, ref packed, (CompressionTypes)5));
        // A failed call clears the buffer that was passed in.
        Assert.Null(packed);
        Assert.Equal(-1, LibPack.Utils.Decompress([1], 0, 1, ref output, (CompressionTypes)5));
    }

    /// <summary>Noise that recurs both near and far, with long runs between.</summary>
    private static byte[] Sample()
    {
        byte[] noise = new byte[1500];
        // The fixed seed makes repeated calls agree.
        new Random(1).NextBytes(noise);
        // The third block repeats one 21,500 bytes back. The closing 7 bytes lie 91,500 after
        // their nearest copy, beyond the 64 KB that LZ4 can reach.
        return [.. noise, .. noise, .. new byte[20_000], .. noise, .. new byte[90_000], .. noise[..7]];
    }
}
