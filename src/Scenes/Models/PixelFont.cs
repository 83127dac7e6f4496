namespace Fieldora.Scenes;

/// <summary>Capitals of five by seven cells, for signs in the world and for boxes that show before any font is loaded.</summary>
public static class PixelFont
{
    public const int Width = 5;
    public const int Height = 7;
    public const int Advance = Width + 1;

    /// <summary>The rows above and below a capital that its accent may ink.</summary>
    public const int AccentRows = 2;

    private const string Characters = "?ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789 .,:;!'\"-+=/()%_*&@#<>¡¿";
    private const string Accented = "ÀÁÂÃÄÅÇÈÉÊËÌÍÎÏİıÑÒÓÔÕÖØÙÚÛÜÝŞĞß’‘“”–—\u00A0";
    private const string Unaccented = "AAAAAACEEEEIIIIIINOOOOOOUUUUYSGS''\"\"-- ";

    // One byte per row from the top, the leftmost cell in bit 4.
    private static readonly long[] Glyphs =
    [
        0x0E110106040004, 0x0E11111F111111, 0x1E11111E11111E, 0x0F10101010100F, 0x1E11111111111E, 0x1F10101E10101F,
        0x1F10101E101010, 0x0F10101311110F, 0x1111111F111111, 0x1F04040404041F, 0x0701010111110E, 0x1111121C121111,
        0x1010101010101F, 0x111B1F15111111, 0x11191D17131111, 0x0E11111111110E, 0x1E11111E101010, 0x0E11111115120D,
        0x1E11111E111111, 0x0F10100E01011E, 0x1F040404040404, 0x1111111111110E, 0x111111110A0A04, 0x111111151F1B11,
        0x11110A040A1111, 0x1111110E040404, 0x1F01020408101F, 0x0E11111511110E, 0x040C040404040E, 0x1E01010E10101F,
        0x1E01010E01011E, 0x1111111F010101, 0x1F10101E01011E, 0x0E10101E11110E, 0x1F010102040404, 0x0E11110E11110E,
        0x0E11110F01010E, 0x00000000000000, 0x00000000000C0C, 0x000000000C0C08, 0x00040400040400, 0x00040400040408,
        0x04040404040004, 0x04040400000000, 0x0A0A0A00000000, 0x0000000E000000, 0x0004041F040400, 0x00001F001F0000,
        0x01010204081010, 0x02040404040402, 0x08040404040408, 0x19190204081313, 0x0000000000001F, 0x04041F0E0E1B11,
        0x0C12120D12120D, 0x0E11171517100E, 0x0A0A1F0A1F0A0A, 0x00020408040200, 0x00080402040800, 0x04000404040404,
        0x0400040C10110E,
    ];

    private static readonly (string Letters, long Rows, int TopRow)[] Accents =
    [
        ("ÀÈÌÒÙ", 0x0804, -AccentRows),
        ("ÁÉÍÓÚÝ", 0x0204, -AccentRows),
        ("ÂÊÎÔÛ", 0x0E11, -AccentRows),
        ("ÃÑÕ", 0x0E00, -AccentRows),
        ("ÄËÏÖÜ", 0x0A00, -AccentRows),
        ("Ğ", 0x0A04, -AccentRows),
        ("İ", 0x0400, -AccentRows),
        ("ÇŞ", 0x040C, Height),
    ];

    /// <summary>Whether a cell, counted from the top left, is inked. An unknown character shows as a question mark.</summary>
    public static bool IsInked(char character, int column, int row)
    {
        char capital = char.ToUpperInvariant(character);
        if (row is < 0 or >= Height)
        {
            return IsAccentInked(capital, column, row);
        }

        int accent = Accented.IndexOf(capital);
        int glyph = Math.Max(0, Characters.IndexOf(accent < 0 ? capital : Unaccented[accent]));
        return IsSet(Glyphs[glyph], Height, column, row);
    }

    /// <summary>The width of a line in cells.</summary>
    public static int Measure(ReadOnlySpan<char> text) => (text.Length * Advance) - 1;

    /// <summary>Finds the next run of inked cells in a row of a line, from <paramref name="end"/> on.</summary>
    public static bool NextRun(ReadOnlySpan<char> text, int row, out int start, ref int end)
    {
        start = Skip(text, row, end, inked: false);
        end = Skip(text, row, start, inked: true);
        return end > start;
    }

    private static bool IsAccentInked(char capital, int column, int row)
    {
        foreach ((string letters, long rows, int topRow) in Accents)
        {
            if (letters.Contains(capital))
            {
                return IsSet(rows, AccentRows, column, row - topRow);
            }
        }

        return false;
    }

    private static bool IsSet(long rows, int rowCount, int column, int row) =>
        column < Width && row >= 0 && row < rowCount && ((rows >> (((rowCount - 1 - row) * 8) + Width - 1 - column)) & 1) != 0;

    private static int Skip(ReadOnlySpan<char> text, int row, int cell, bool inked)
    {
        while (cell < text.Length * Advance && IsInked(text[cell / Advance], cell % Advance, row) == inked)
        {
            cell++;
        }

        return cell;
    }
}
