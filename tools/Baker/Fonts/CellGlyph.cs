namespace Fieldora.Baker;

/// <summary>A letter as filled cells. Row 0 is the top of the capitals, so accents have negative rows.</summary>
internal sealed record CellGlyph(int Width, IReadOnlySet<(int Column, int Row)> Cells)
{
    public int Top => Cells.Min(cell => cell.Row);

    public int Bottom => Cells.Max(cell => cell.Row) + 1;

    public static CellGlyph FromRows(string[] rows) => new(
        rows[0].Length,
        rows.SelectMany((row, y) => Enumerable.Range(0, row.Length).Where(x => row[x] == '#').Select(x => (x, y))).ToHashSet());

    /// <summary>Centres a mark one row above this letter, or hangs it straight below.</summary>
    public CellGlyph With(CellGlyph mark, bool below)
    {
        int width = Math.Max(Width, mark.Width);
        int row = below ? Bottom - mark.Top : Top - 1 - mark.Bottom;
        return new CellGlyph(width, Centred(width, 0).Concat(mark.Centred(width, row)).ToHashSet());
    }

    public string[] Rows(int count) =>
        [.. Enumerable.Range(0, count)
            .Select(y => string.Concat(Enumerable.Range(0, Width).Select(x => Cells.Contains((x, y)) ? '#' : '.')))];

    private IEnumerable<(int, int)> Centred(int width, int rowShift) =>
        Cells.Select(cell => (cell.Column + (width - Width) / 2, cell.Row + rowShift));
}
