/*
 * Parses a font source into settings and a sorted map from characters to cell glyphs. The
 * constructor does all the work: it reads the drawn grids, borrows capitals for missing small
 * letters, then composes accented letters. Marks sit in Glyphs under their combining characters
 * until composing is done. The indexer serves the settings and fails with the path when one is
 * absent.
 */
using System.Text;

namespace Fieldora.Baker;

/// <summary>
/// A font source: "name: number" settings, then blocks parted by blank lines, each a line of letters above their grids.
/// Accented letters are composed from their base and a mark.
/// </summary>
internal sealed class GridFont
{
    private const string AccentedCapitals = "ÀÁÂÃÄÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜĞİŞŸ";
    private const char Cedilla = '\u0327';

    private static readonly Dictionary<string, char> markNames = new()
    {
        ["grave"] = '\u0300',
        ["acute"] = '\u0301',
        ["circumflex"] = '\u0302',
        ["tilde"] = '\u0303',
        ["breve"] = '\u0306',
        ["dot"] = '\u0307',
        ["diaeresis"] = '\u0308',
        ["cedilla"] = Cedilla,
    };

    private readonly string path;
    private readonly Dictionary<string, int> settings;

    public GridFont(string path)
    {
        this.path = path;
        string[] blocks = File.ReadAllText(path).ReplaceLineEndings("\n").Split("\n\n", StringSplitOptions.TrimEntries);
        settings = blocks[0].Split('\n').Select(line => line.Split(':')).ToDictionary(pair => pair[0], pair => int.Parse(pair[1]));
        foreach (string block in blocks[1..])
        {
            ReadBlock([.. block.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))]);
        }

        // The order matters: accented small letters need their base letters, which may only exist
        // once this has copied them from the capitals.
        FillSmallLettersFromCapitals();
        ComposeAccentedLetters();
    }

    public SortedDictionary<char, CellGlyph> Glyphs { get; } = [];

    public int this[string setting] =>
        settings.TryGetValue(setting, out int value)
            ? value
            : throw new InvalidDataException($"{path} lacks the setting '{setting}'.");

    private void ReadBlock(string[][] lines)
    {
        foreach ((int index, string name) in lines[0].Index())
        {
            // The grid at position n in a line belongs to name n in the heading. A missing one
            // reads as empty, so the length check below catches a ragged block.
            string[] rows = [.. lines[1..].Select(line => line.ElementAtOrDefault(index) ?? "")];
            if (rows.Any(row => row.Length != rows[0].Length))
            {
                throw new InvalidDataException($"{path}: the rows of '{name}' differ in length.");
            }

            // A mark's name maps to its combining character; any other name counts by its first
            // character. A repeated name replaces the earlier grid.
            Glyphs[markNames.GetValueOrDefault(name, name[0])] = CellGlyph.FromRows(rows);
        }
    }

    private void FillSmallLettersFromCapitals()
    {
        // The keys are copied first because the loop adds to the dictionary it reads from.
        foreach (char capital in Glyphs.Keys.Where(char.IsUpper).ToArray())
        {
            Glyphs.TryAdd(char.ToLowerInvariant(capital), Glyphs[capital]);
        }

        Glyphs.TryAdd('ı', Glyphs['I']);
    }

    private void ComposeAccentedLetters()
    {
        foreach (char letter in AccentedCapitals + AccentedCapitals.ToLowerInvariant())
        {
            // Form D splits a letter into base and combining mark, so É gives E and U+0301. An i
            // takes the dotless shape, or its dot would collide with the accent. TryAdd lets a
            // grid drawn in the source win.
            string parts = letter.ToString().Normalize(NormalizationForm.FormD);
            Glyphs.TryAdd(letter, Glyphs[parts[0] == 'i' ? 'ı' : parts[0]].With(Glyphs[parts[1]], below: parts[1] == Cedilla));
        }

        // Marks were only building material; left in, they would get places on the page as
        // characters.
        foreach (char mark in markNames.Values)
        {
            Glyphs.Remove(mark);
        }
    }
}
