using System.Text.Json;

namespace Fieldora.Scenes;

/// <summary>Makes the text database from one file of "KEY = text" lines for each language.</summary>
public sealed class Texts : IContentModule
{
    public static IReadOnlyList<string> Languages { get; } = ["en", "fr", "it", "de", "es", "pt-br", "nl", "tr"];

    public static Dictionary<string, string> Read(string language)
    {
        string path = $"text/{language}.txt";
        return Parse(path, AssetFiles.ReadText(path));
    }

    public void Register() => Resources.Register(ProjectGlobals.TextDBName, BuildDatabase);

    public static Dictionary<string, string> Parse(string path, string content)
    {
        var table = new Dictionary<string, string>();
        foreach (var (index, rawLine) in content.Split('\n').Index())
        {
            // Only plain blanks are trimmed: no-break spaces are part of keys and texts.
            string line = rawLine.Trim(' ', '\t', '\r');
            if (line.Length == 0 || line[0] == '#')
            {
                continue;
            }

            int separator = FindSeparator(line);
            if (separator < 0)
            {
                throw new InvalidDataException($"{path}, line {index + 1}: expected \"KEY = text\".");
            }

            table[line[..separator]] = Unescape(line[(separator + 2)..].TrimStart(' '));
        }

        return table;
    }

    /// <summary>The brackets of a key may hold an equals sign of their own.</summary>
    private static int FindSeparator(string line) =>
        line.IndexOf("] =", StringComparison.Ordinal) is >= 0 and var bracket && line.IndexOf('[') < line.IndexOf('=')
            ? bracket + 1
            : line.IndexOf(" =", StringComparison.Ordinal);

    private static string Unescape(string text) => text.Replace("\\n", "\n");

    private static string BuildDatabase() => JsonSerializer.Serialize(Languages.ToDictionary(language => language, Read));
}
