using System.Globalization;

namespace Fieldora.Scenes;

/// <summary>One line of a text table whose cells are divided by "|". A cell that does not parse names its file and line.</summary>
public sealed class TableRow(string path, int line, string[] cells)
{
    /// <summary>The rows of an asset file, without its blank lines and "#" comments.</summary>
    public static IEnumerable<TableRow> ReadAll(string path) =>
        AssetFiles.ReadRows(path).Select(row => new TableRow(path, row.Number, row.Text.Split('|', StringSplitOptions.TrimEntries)));

    public string Text(int cell) => cell < cells.Length ? cells[cell] : throw Fault($"cell {cell + 1} is missing");

    public int Number(int cell, int min, int max) =>
        int.TryParse(Text(cell), CultureInfo.InvariantCulture, out int number) && number >= min && number <= max
            ? number
            : throw Fault($"\"{Text(cell)}\" is not a number from {min} to {max}");

    public T Name<T>(int cell, int word = 0, string prefix = "")
        where T : struct, Enum =>
        Enum.TryParse(prefix + Word(cell, word), out T value)
            ? value
            : throw Fault($"\"{Word(cell, word)}\" is not one of {typeof(T).Name}");

    public Colour HexColour(int cell, int word) =>
        int.TryParse(Word(cell, word), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int rgb)
            ? Colour.Hex(rgb)
            : throw Fault($"\"{Word(cell, word)}\" is not a colour");

    public InvalidDataException Fault(string problem) => new($"{path}, line {line}: {problem}.");

    private string Word(int cell, int word) =>
        Text(cell).Split(' ', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(word)
        ?? throw Fault($"cell {cell + 1} has too few words");
}
