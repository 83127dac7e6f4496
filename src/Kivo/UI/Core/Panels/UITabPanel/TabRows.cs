namespace Kivo;

/// <summary>Finds the split of tab headers into rows that leaves the smallest gap per header in its worst row.</summary>
internal sealed class TabRows(float[] widths, float limit, int mostRows)
{
    /// <summary>Widens the headers to fill their rows, and returns the index of the last header of each row but the last.</summary>
    public int[] BalanceAndWiden()
    {
        int[] separators = FillGreedily();
        if (separators.Length == 0)
        {
            return separators;
        }

        int[] best = [.. separators];
        while (RelieveWorstRow(separators))
        {
            if (Gaps(separators).Max() < Gaps(best).Max())
            {
                best = [.. separators];
            }
        }

        float[] gaps = Gaps(best);
        for (int header = 0; header < widths.Length; header++)
        {
            widths[header] += gaps[best.Count(separator => separator < header)];
        }

        return best;
    }

    private int[] FillGreedily()
    {
        var separators = new List<int>();
        float rowWidth = 0;
        for (int header = 0; header < widths.Length; header++)
        {
            if (rowWidth > 0 && rowWidth + widths[header] > limit && separators.Count < mostRows - 1)
            {
                separators.Add(header - 1);
                rowWidth = 0;
            }

            rowWidth += widths[header];
        }

        return [.. separators];
    }

    /// <summary>Moves one header down into the row with the largest gaps, if there is a row before it that can spare one.</summary>
    private bool RelieveWorstRow(int[] separators)
    {
        float[] gaps = Gaps(separators);
        int worst = Array.IndexOf(gaps, gaps.Max());
        if (worst <= 0 || Row(separators, worst - 1).Length == 1 ||
            Row(separators, worst).Sum() + widths[separators[worst - 1]] > limit)
        {
            return false;
        }

        separators[worst - 1]--;
        return true;
    }

    private float[] Row(int[] separators, int row) =>
        widths[(row == 0 ? 0 : separators[row - 1] + 1)..(row < separators.Length ? separators[row] + 1 : widths.Length)];

    private float[] Gaps(int[] separators) =>
    [
        .. Enumerable.Range(0, separators.Length + 1)
            .Select(row => Row(separators, row))
            .Select(row => MathF.Max(0, limit - row.Sum()) / int.Max(1, row.Count(width => width != 0))),
    ];
}
