/*
 * Encode scans the input once, finds repeats through a hash table of earlier positions, and writes
 * literal runs and matches; Decode replays them into the caller's buffer. Distances are stored
 * less one, so offset 0 means the byte just before. Reader is passed by reference because Decode
 * and the copying methods share its position, and Decode checks after each instruction whether it
 * ran past the end.
 */
namespace Kivo;

/// <summary>
/// A level 2 FastLZ block. Each instruction starts with a byte whose top three bits are 0 for a run of literals, or else
/// the length of a match; its low five bits are the length of the run or the high bits of the match's distance.
/// </summary>
internal static class FastLZ
{
    private const int LowBitCount = 5;
    private const int LowBits = (1 << LowBitCount) - 1;
    private const int LevelMarker = 1 << LowBitCount;
    private const int LongestRun = LowBits + 1;
    /// <summary>
    /// Stored lengths are two less than real ones, so the shortest match of 3 is written as 1 and 0
    /// stays free for literals.
    /// </summary>
    private const int LengthBias = 2;
    private const int ExtendedLength = 7;
    private const int ShortestMatch = 3;
    /// <summary>
    /// A far match takes at least four bytes, so it must cover five to save anything.
    /// </summary>
    private const int ShortestFarMatch = 5;
    /// <summary>
    /// 8191, the largest value that five high bits and one byte hold; it also announces two more
    /// bytes.
    /// </summary>
    private const int FarOffset = (LowBits << 8) | byte.MaxValue;
    private const int LargestOffset = FarOffset + ushort.MaxValue;
    private const int HashBits = 14;

    public static byte[] Encode(ReadOnlySpan<byte> input)
    {
        List<byte> block = [];
        // An unused slot reads as position 0, which is a real position, so the scan starts at 1
        // and the byte comparison rejects false hits.
        int[] lastSeen = new int[1 << HashBits];
        int written = 0;
        for (int at = 1; at + ShortestMatch <= input.Length; at = int.Max(at + 1, written))
        {
            ref int earlier = ref lastSeen[Hash(input[at..])];
            int offset = at - earlier - 1;
            int length = offset <= LargestOffset ? input[at..].CommonPrefixLength(input[earlier..]) : 0;
            earlier = at;
            if (length >= (offset < FarOffset ? ShortestMatch : ShortestFarMatch))
            {
                WriteLiterals(block, input[written..at]);
                WriteMatch(block, length, offset);
                written = at + length;
            }
        }

        WriteLiterals(block, input[written..]);
        if (block.Count > 0)
        {
            // The scan starts at 1, so the block opens with a literal run whose top three bits are
            // free for the marker; Decode masks them off again.
            block[0] |= LevelMarker;
        }

        return [.. block];
    }

    /// <summary>The number of bytes written; -1 when the block is damaged or does not fit.</summary>
    public static int Decode(ReadOnlySpan<byte> block, Span<byte> output)
    {
        var reader = new Reader(block);
        int written = 0;
        while (reader.HasMore)
        {
            int instruction = reader.Next() & (written == 0 ? LowBits : byte.MaxValue);
            int count = instruction <= LowBits
                ? CopyLiterals(ref reader, instruction + 1, output[written..])
                : CopyMatch(ref reader, instruction, output, written);
            if (count < 0 || reader.RanOut)
            {
                return -1;
            }

            written += count;
        }

        return written;
    }

    private static uint Hash(ReadOnlySpan<byte> bytes) =>
        (uint)(bytes[0] | (bytes[1] << 8) | (bytes[2] << 16)) * 2654435769u >> (32 - HashBits);

    private static void WriteLiterals(List<byte> block, ReadOnlySpan<byte> literals)
    {
        for (int start = 0; start < literals.Length; start += LongestRun)
        {
            int count = int.Min(LongestRun, literals.Length - start);
            block.Add((byte)(count - 1));
            block.AddRange(literals.Slice(start, count));
        }
    }

    private static void WriteMatch(List<byte> block, int length, int offset)
    {
        int nearOffset = int.Min(offset, FarOffset);
        block.Add((byte)((int.Min(length - LengthBias, ExtendedLength) << LowBitCount) | (nearOffset >> 8)));
        // A length of 300 stores 7 in the instruction, then 255 and 36; a length of 9 still needs
        // one closing 0, because a byte below 255 ends the chain.
        for (int rest = length - LengthBias - ExtendedLength; rest >= 0; rest -= byte.MaxValue)
        {
            block.Add((byte)int.Min(rest, byte.MaxValue));
        }

        block.Add((byte)nearOffset);
        // An offset of 10000 is written as 8191, then 1809 as the bytes 7 and 17.
        if (nearOffset == FarOffset)
        {
            block.Add((byte)((offset - FarOffset) >> 8));
            block.Add((byte)(offset - FarOffset));
        }
    }

    private static int CopyLiterals(ref Reader reader, int count, Span<byte> output)
    {
        if (count > output.Length)
        {
            return -1;
        }

        for (int i = 0; i < count; i++)
        {
            output[i] = reader.Next();
        }

        return count;
    }

    private static int CopyMatch(ref Reader reader, int instruction, Span<byte> output, int written)
    {
        // A long, because a chain of 255s in a damaged block could overflow an int.
        long length = (instruction >> LowBitCount) + LengthBias;
        for (bool extended = instruction >> LowBitCount == ExtendedLength; extended;)
        {
            byte more = reader.Next();
            length += more;
            extended = more == byte.MaxValue;
        }

        int offset = ((instruction & LowBits) << 8) | reader.Next();
        offset += offset == FarOffset ? (reader.Next() << 8) | reader.Next() : 0;
        if (offset >= written || length > output.Length - written)
        {
            return -1;
        }

        // Byte by byte, because a match may repeat what it has only just written.
        for (int at = written; at < written + length; at++)
        {
            output[at] = output[at - offset - 1];
        }

        return (int)length;
    }

    /// <summary>Gives zeros past the end, and remembers having done so.</summary>
    private ref struct Reader(ReadOnlySpan<byte> bytes)
    {
        private readonly ReadOnlySpan<byte> bytes = bytes;
        private int position;

        public readonly bool HasMore => position < bytes.Length;

        public readonly bool RanOut => position > bytes.Length;

        /// <summary>
        /// The position moves on even past the end, which is how RanOut knows; the zero returned
        /// there also ends a chain of length bytes.
        /// </summary>
        public byte Next() => ++position <= bytes.Length ? bytes[position - 1] : default;
    }
}
