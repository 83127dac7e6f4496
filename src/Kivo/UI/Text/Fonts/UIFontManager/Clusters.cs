/*
 * Finds where a visible character ends when it takes several UTF-16 units, and gives it a single
 * integer id. SplitMultiCodePointString cuts out the range it may read, lets MeasureCluster walk
 * it code point by code point, and then moves the caller's index. The small predicates at the end
 * decide what may start, join or modify a cluster.
 */
namespace Kivo;

public sealed partial class UIFontManager
{
    /// <summary>Set in the id of every cluster of several code points, which no code point can then equal.</summary>
    public const int ClusterIdBit = 0x40000000;

    private const int ZeroWidthNonJoiner = 0x200C;
    private const int ZeroWidthJoiner = 0x200D;
    private const int ObjectReplacement = 0xFFFC;
    private const int MaxJoinedEmoji = 4;

    /// <summary>
    /// Reads a cluster of two or more UTF-16 units (an emoji sequence, a flag, a surrogate pair) and leaves
    /// <paramref name="index"/> on its last unit. Where none starts it gives null and the single character.
    /// </summary>
    public static string? SplitMultiCodePointString(string text, ref int index, out int charID, int endIndex)
    {
        // The end index is inclusive, hence the + 1; an empty range gives character 0 and no
        // cluster.
        var rest = text.AsSpan(index, endIndex - index + 1);
        charID = rest.IsEmpty ? 0 : ReadCodePoint(rest, out _);

        int length = MeasureCluster(rest);
        if (length < 2)
        {
            return null;
        }

        string cluster = text.Substring(index, length);
        // A cluster of two units keeps the code point at its start as its id, so a plain surrogate
        // pair is looked up by its real value. Longer ones get a hash.
        if (length > 2)
        {
            charID = cluster.GetHashCodeMonoMethod() | ClusterIdBit;
        }

        // Stops on the last unit, not after it, because the caller steps on by one itself.
        index += length - 1;
        return cluster;
    }

    private static int MeasureCluster(ReadOnlySpan<char> text)
    {
        int length = 0;
        // Starting as if after a joiner lets the loop take its first code point.
        int previous = ZeroWidthJoiner;
        int joinedEmoji = 0;
        while (length < text.Length
            && (previous == ZeroWidthJoiner || text[length] == ZeroWidthJoiner || IsRegionalIndicator(previous)))
        {
            int codePoint = ReadCodePoint(text[length..], out int units);
            if (IsEmojiBase(codePoint))
            {
                length += units;
                // This overwrites units with the size of the following code point, which the
                // addition at the loop's end then uses. At the end of the text, 0 is no modifier
                // and ends the cluster.
                codePoint = length < text.Length ? ReadCodePoint(text[length..], out units) : 0;
                // Counts joiners directly after an emoji and stops before the fourth. Four
                // two-unit emoji with three joiners make 4 * 2 + 3 = 11 units.
                bool continues = codePoint == ZeroWidthJoiner ? ++joinedEmoji < MaxJoinedEmoji : IsModifier(codePoint);
                if (!continues)
                {
                    return length;
                }
            }
            else if (!IsJoiner(codePoint) && (!IsRegionalIndicator(codePoint) || IsRegionalIndicator(previous)))
            {
                // A second regional indicator completes a flag of 2 + 2 = 4 units. A plain letter
                // is left out, so on its own it measures 0.
                return units == 2 ? length + units : length;
            }

            length += units;
            previous = codePoint;
        }

        return length;
    }

    /// <summary>
    /// Needs at least one unit. Half a surrogate pair reads as U+FFFC, one unit long, since
    /// ConvertToUtf32 is meant for whole pairs.
    /// </summary>
    private static int ReadCodePoint(ReadOnlySpan<char> text, out int units)
    {
        bool isPair = text.Length > 1 && char.IsSurrogatePair(text[0], text[1]);
        units = isPair ? 2 : 1;
        return isPair ? char.ConvertToUtf32(text[0], text[1]) : char.IsSurrogate(text[0]) ? ObjectReplacement : text[0];
    }

    private static bool IsJoiner(int codePoint) => codePoint is ZeroWidthJoiner or ZeroWidthNonJoiner;

    private static bool IsRegionalIndicator(int codePoint) => codePoint is >= 0x1F1E6 and <= 0x1F1FF;

    private static bool IsModifier(int codePoint) => codePoint is (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xFE00 and <= 0xFE0F);

    private static bool IsEmojiBase(int codePoint) =>
        codePoint is (>= 0x2600 and <= 0x27BF) or (>= 0x1F300 and <= 0x1F77F) or (>= 0x1F900 and <= 0x1F9FF);
}
