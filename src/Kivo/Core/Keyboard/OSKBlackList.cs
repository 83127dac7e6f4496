namespace Kivo;

/// <summary>Ranges of code points that a text edit refuses. The ranges must not overlap.</summary>
public sealed class OSKBlackList
{
    private OSKBlackListPair[] blackList = [];
    private bool unsorted;

    /// <summary>Both ends are refused.</summary>
    public void AddRange(int startCodepoint, int endCodepoint)
    {
        ArrayHelper.Add(ref blackList, new OSKBlackListPair(startCodepoint, endCodepoint));
        unsorted = true;
    }

    public bool IsValid(int codePoint)
    {
        if (unsorted)
        {
            blackList = [.. blackList.OrderBy(range => range.startCodepoint)];
            unsorted = false;
        }

        return blackList.AsSpan().BinarySearch(new Probe(codePoint)) < 0;
    }

    public readonly record struct OSKBlackListPair(int startCodepoint, int endCodepoint);

    private readonly record struct Probe(int CodePoint) : IComparable<OSKBlackListPair>
    {
        public int CompareTo(OSKBlackListPair range) =>
            CodePoint < range.startCodepoint ? -1 : CodePoint > range.endCodepoint ? 1 : 0;
    }
}
