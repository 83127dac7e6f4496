namespace Kivo;

public static partial class MathMisc
{
    /// <summary>A bag of consecutive numbers, drawn in random order without repeats.</summary>
    public sealed class RandIndexes
    {
        private readonly List<int> indexes;
        private readonly int[]? indexesRefill;

        public RandIndexes(int count, int start = 0, bool refill = false)
        {
            indexes = [.. Enumerable.Range(start, Math.Max(count, 0))];
            indexesRefill = refill ? [.. indexes] : null;
        }

        public int Next()
        {
            if (indexes.Count == 0 && indexesRefill != null)
            {
                indexes.AddRange(indexesRefill);
            }

            return indexes.PopRandom();
        }
    }
}
