namespace Fieldora.Scenes;

/// <summary>Capitals of five by seven cells, for signs in the world.</summary>
public static class PixelFont
{
    public const int Height = 7;

    private const int Width = 5;
    private const int Advance = Width + 1;
    private const string Characters = "?ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789 ";

    // One byte per row from the top, the leftmost cell in bit 4.
    private static readonly long[] Glyphs =
    [
        0x0E110106040004, 0x0E11111F111111, 0x1E11111E11111E, 0x0F10101010100F, 0x1E11111111111E, 0x1F10101E10101F,
        0x1F10101E101010, 0x0F10101311110F, 0x1111111F111111, 0x1F04040404041F, 0x0701010111110E, 0x1111121C121111,
        0x1010101010101F, 0x111B1F15111111, 0x11191D17131111, 0x0E11111111110E, 0x1E11111E101010, 0x0E11111115120D,
        0x1E11111E111111, 0x0F10100E01011E, 0x1F040404040404, 0x1111111111110E, 0x111111110A0A04, 0x111111151F1B11,
        0x11110A040A1111, 0x1111110E040404, 0x1F01020408101F, 0x0E11111511110E, 0x040C040404040E, 0x1E01010E10101F,
        0x1E01010E01011E, 0x1111111F010101, 0x1F10101E01011E, 0x0E10101E11110E, 0x1F010102040404, 0x0E11110E11110E,
        0x0E11110F01010E, 0x00000000000000,
    ];

    /// <summary>The width of a line in cells.</summary>
    public static int Measure(ReadOnlySpan<char> text) => (text.Length * Advance) - 1;

    /// <summary>Finds the next run of inked cells in a row of a line, from <paramref name="end"/> on.</summary>
    public static bool NextRun(ReadOnlySpan<char> text, int row, out int start, ref int end)
    {
        start = Skip(text, row, end, inked: false);
        end = Skip(text, row, start, inked: true);
        return end > start;
    }

    /// <summary>Whether a cell, counted from the top left, is inked. An unknown character shows as a question mark.</summary>
    private static bool IsInked(char character, int column, int row)
    {
        long glyph = Glyphs[Math.Max(0, Characters.IndexOf(character))];
        return column < Width && ((glyph >> (((Height - 1 - row) * 8) + Width - 1 - column)) & 1) != 0;
    }

    private static int Skip(ReadOnlySpan<char> text, int row, int cell, bool inked)
    {
        while (cell < text.Length * Advance && IsInked(text[cell / Advance], cell % Advance, row) == inked)
        {
            cell++;
        }

        return cell;
    }
}
