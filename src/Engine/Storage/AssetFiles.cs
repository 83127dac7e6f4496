using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>The read-only files that ship in the "assets" folder beside the executable.</summary>
public static class AssetFiles
{
    private static readonly JsonSerializerOptions tableFormat = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public static string Root { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    public static string FullPath(string path) => Path.Combine(Root, path);

    public static string ReadText(string path) => File.ReadAllText(FullPath(path));

    /// <summary>The trimmed lines of a text table with their numbers, without the blank ones and the "#" comments.</summary>
    public static IEnumerable<(int Number, string Text)> ReadRows(string path) =>
        ReadText(path).Split('\n', StringSplitOptions.TrimEntries)
            .Select((text, index) => (Number: index + 1, Text: text))
            .Where(line => line.Text.Length > 0 && line.Text[0] != '#');

    public static byte[] ReadBytes(string path) => File.ReadAllBytes(FullPath(path));

    /// <summary>Reads a data table strictly; an error names the file and the entry.</summary>
    public static T ReadJson<T>(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(ReadBytes(path), tableFormat) ?? throw new JsonException("The file is empty.");
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{path}, at {error.Path}: {error.Message}", error);
        }
    }
}
