/*
 * Compresses part of a buffer by a chosen method and unpacks it again into a buffer the caller
 * provides. Brotli, FastLZ and LZ4 put the unpacked length after the data, None puts it in front,
 * and LZMA relies on the header that LzmaBlock writes. DecodeToFooterLength does the checking for
 * the three with a footer and takes the decoder as a parameter. The method is not recorded in the
 * output, so a caller must pass the same one to both sides.
 */
using System.IO.Compression;
using K4os.Compression.LZ4;

namespace Kivo;

/// <summary>Buffer compression by any of five methods.</summary>
public static class LibPack
{
    public enum CompressionTypes
    {
        LZMA,
        None,
        Brotli,
        FastLZ,
        LZ4,
    }

    /// <summary>Frames each method's output with the unpacked length, so that damage is noticed.</summary>
    public static class Utils
    {
        private const int Failed = -1;
        private const int LengthSize = sizeof(uint);
        private const int BrotliQuality = 9;
        private const int BrotliWindow = 19;

        /// <summary>Gives the number of bytes written, or a negative number.</summary>
        private delegate int Decoder(ReadOnlySpan<byte> packed, Span<byte> output);

        public static bool Compress(byte[] data, int start, int count, ref byte[]? output, CompressionTypes method)
        {
            // A range outside the data throws here instead of giving false.
            ReadOnlySpan<byte> input = data.AsSpan(start, count);
            byte[] length = new byte[LengthSize];
            LZ4Ash.PutUint32(length, (uint)count);
            output = method switch
            {
                CompressionTypes.LZMA => LzmaBlock.Encode(input),
                CompressionTypes.None => [.. length, .. input],
                CompressionTypes.Brotli => EncodeBrotli(input) is { } stream ? [.. stream, .. length] : null,
                CompressionTypes.FastLZ => [.. FastLZ.Encode(input), .. length],

                // Once as the block's own size, and once as the footer that it has in common with Brotli.
                CompressionTypes.LZ4 => [.. EncodeLZ4(input), .. length, .. length],
                _ => null,
            };
            // False means an unknown method or a failed Brotli run; the caller's buffer has then
            // been replaced by null.
            return output is not null;
        }

        /// <summary>
        /// Unpacks into a buffer that must be long enough, and gives the unpacked length or -1.
        /// LZMA and FastLZ take the whole of <paramref name="data"/>, whatever the range.
        /// </summary>
        public static int Decompress(byte[] data, int start, int count, ref byte[] output, CompressionTypes method) => method switch
        {
            CompressionTypes.LZMA => LzmaBlock.Decode(data, output),
            CompressionTypes.None => CopyStored(data.AsSpan(start, count), output),
            CompressionTypes.Brotli => DecodeToFooterLength(data.AsSpan(start, count), output, DecodeBrotli),
            CompressionTypes.FastLZ => DecodeToFooterLength(data, output, FastLZ.Decode),
            CompressionTypes.LZ4 => DecodeToFooterLength(data.AsSpan(start, count), output, DecodeSizedLZ4),
            _ => Failed,
        };

        private static byte[]? EncodeBrotli(ReadOnlySpan<byte> input)
        {
            byte[] stream = new byte[BrotliEncoder.GetMaxCompressedLength(input.Length)];
            return BrotliEncoder.TryCompress(input, stream, out int written, BrotliQuality, BrotliWindow) ? stream[..written] : null;
        }

        private static byte[] EncodeLZ4(ReadOnlySpan<byte> input)
        {
            byte[] block = new byte[LZ4Codec.MaximumOutputSize(input.Length)];
            return block[..LZ4Codec.Encode(input, block, LZ4Level.L09_HC)];
        }

        private static int DecodeBrotli(ReadOnlySpan<byte> packed, Span<byte> output) =>
            BrotliDecoder.TryDecompress(packed, output, out int written) ? written : Failed;

        /// <summary>
        /// The outer call has removed the last length and cut the output to it; this one removes
        /// the second. If they say 100 and 90, at most 90 comes back and the outer comparison with
        /// 100 fails.
        /// </summary>
        private static int DecodeSizedLZ4(ReadOnlySpan<byte> packed, Span<byte> output) =>
            DecodeToFooterLength(packed, output, LZ4Codec.Decode);

        private static int CopyStored(ReadOnlySpan<byte> packed, Span<byte> output)
        {
            // The length test comes first so that the read stays in range. Comparing before the
            // cast matters: a length over int.MaxValue is compared as a larger type and refused,
            // not turned negative. Bytes after the stated length are ignored.
            if (packed.Length < LengthSize || LZ4Ash.GetUint32(packed) > int.Min(packed.Length - LengthSize, output.Length))
            {
                return Failed;
            }

            ReadOnlySpan<byte> stored = packed.Slice(LengthSize, (int)LZ4Ash.GetUint32(packed));
            stored.CopyTo(output);
            return stored.Length;
        }

        private static int DecodeToFooterLength(ReadOnlySpan<byte> packed, Span<byte> output, Decoder decode)
        {
            if (packed.Length < LengthSize || LZ4Ash.GetUint32(packed[^LengthSize..]) > output.Length)
            {
                return Failed;
            }

            int length = (int)LZ4Ash.GetUint32(packed[^LengthSize..]);
            // The output is cut to the stated length, so a decoder cannot write beyond it, and
            // anything but an exact fill counts as failure.
            return decode(packed[..^LengthSize], output[..length]) == length ? length : Failed;
        }
    }
}
