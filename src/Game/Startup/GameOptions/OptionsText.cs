using System.Text.Json;

namespace Fieldora;

/// <summary>The stored form of the options: a compact JSON object of texts, with a not sign for every double quote.</summary>
internal static class OptionsText
{
    private const char QuoteStandIn = '\u00AC';

    public static string Write(IEnumerable<KeyValuePair<string, string>> record) =>
        ("{" + string.Join(',', record.Select(pair => Quote(pair.Key) + ":" + Quote(pair.Value))) + "}").Replace('"', QuoteStandIn);

    /// <summary>Null when the text is empty or holds some other JSON than an object.</summary>
    public static Dictionary<string, string>? Read(string text)
    {
        if (text.Length == 0)
        {
            return null;
        }

        using var json = JsonDocument.Parse(text.Replace(QuoteStandIn, '"'));
        return json.RootElement.ValueKind != JsonValueKind.Object
            ? null
            : json.RootElement.Deserialize<Dictionary<string, string>>();
    }

    private static string Quote(string text) => '"' + string.Concat(text.Select(Escape)) + '"';

    // Nothing outside printable ASCII is written as it is, so a not sign in the stored text is always a quote.
    private static string Escape(char character) => character switch
    {
        '"' or '\\' => "\\" + character,
        '\b' => "\\b",
        '\f' => "\\f",
        '\n' => "\\n",
        '\r' => "\\r",
        '\t' => "\\t",
        >= ' ' and <= '~' => character.ToString(),
        _ => $"\\u{(int)character:x4}",
    };
}
