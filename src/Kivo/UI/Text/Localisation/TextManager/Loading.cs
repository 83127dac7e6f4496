/*
 * Fills the text tables from JSON, from a named resource or from a ready dictionary. Both Load
 * methods replace the tables, select English and end in FinishLoading, which shares equal strings
 * and marks the text as loaded. The Append methods instead write into the table that is currently
 * selected. All state is static, so each call affects every reader of the texts.
 */
using System.Text.Json;

namespace Kivo;

public sealed partial class TextManager
{
    private const string DefaultResource = "LocalisedTextJson";
    private const string LanguagePreference = "UIGameLanguageCode";

    /// <summary>Starts afresh with an empty English table.</summary>
    public static void Init()
    {
        // The table must exist before SetLanguage, which ignores a language that has none.
        AllLocalisedMessages = new(StringComparer.Ordinal) { [English] = new(StringComparer.Ordinal) };
        SetLanguage(English);
    }

    public static void LoadFromNamedResource(string? resourceName = null)
    {
        if (Resources.TryLoad<string>(string.IsNullOrEmpty(resourceName) ? DefaultResource : resourceName) is { } json)
        {
            Load(json);
        }
    }

    /// <summary>
    /// Does nothing once either Load has run, so the fallback cannot replace texts loaded earlier.
    /// </summary>
    public static void ValidateGameText(string? fallbackResource)
    {
        if (!gameTextLoaded)
        {
            LoadFromNamedResource(fallbackResource);
        }
    }

    /// <summary>Replaces all tables by a database of language to key to text, and selects English.</summary>
    public static void Load(string jsonStr)
    {
        // A database that cannot be parsed leaves the earlier tables in place.
        AllLocalisedMessages = ParseDatabase(jsonStr) ?? AllLocalisedMessages;
        SetLanguage(English);
        FinishLoading();
    }

    public static void Load(IReadOnlyDictionary<string, string> dic)
    {
        // Init selects the new English table, which is where Append then writes.
        Init();
        Append(dic);
        FinishLoading();
    }

    /// <summary>Loads a stand-by database and reads it in the preferred language, without selecting that language.</summary>
    public static void ForceLoadMinimalTextRaw(string rawJson)
    {
        string deviceLanguage = LanguageManager.Instance.SystemLanguage.Split('-')[0];
        string fallback = deviceLanguage is "fr" or "it" or "de" or "es" ? deviceLanguage : English;
        // A stored preference wins over the device's language, which counts only if it is one of
        // the four above; "fr-ca" is cut to "fr".
        string language = Prefs.GetString(LanguagePreference, fallback);

        Load(rawJson);
        // Has to follow Load, which selects English. GetLanguage therefore still answers English,
        // and a language without a table changes nothing.
        LocalisedMessages = AllLocalisedMessages?.GetValueOrDefault(language) ?? LocalisedMessages;
    }

    public static void Append(string jsonStr)
    {
        // Builds a table for the selected language alone, so a null text in another language does
        // no harm here.
        if (ParseDatabase(jsonStr, onlyLanguage: selectedLanguageId)?.GetValueOrDefault(selectedLanguageId) is { } table)
        {
            Append(table);
        }
    }

    /// <summary>
    /// Overwrites texts whose keys exist already, and does nothing while no table is selected.
    /// </summary>
    public static void Append(IReadOnlyDictionary<string, string> appendLocalisedMessages)
    {
        foreach (var (key, text) in appendLocalisedMessages)
        {
            LocalisedMessages?[key] = text;
        }
    }

    /// <summary>
    /// The table itself stays in AllLocalisedMessages, so SetLanguage can bring it back.
    /// </summary>
    public static void Unload() => LocalisedMessages = null;

    private static void FinishLoading()
    {
        foreach (var table in AllLocalisedMessages?.Values ?? Enumerable.Empty<Dictionary<string, string>>())
        {
            RemoveDuplicates(table);
        }

        gameTextLoaded = true;
    }

    /// <summary>
    /// Saves memory by letting equal texts share one string instance; what a look-up returns reads
    /// the same. Only values of existing keys are replaced, because adding a key would break the
    /// enumeration.
    /// </summary>
    private static void RemoveDuplicates(Dictionary<string, string> table)
    {
        var seen = new HashSet<string>(StringComparer.Ordinal);
        foreach (var (key, text) in table)
        {
            if (seen.TryGetValue(text, out string? first))
            {
                table[key] = first;
            }
            else
            {
                seen.Add(text);
            }
        }
    }

    private static Dictionary<string, Dictionary<string, string>>? ParseDatabase(string json, string? onlyLanguage = null)
    {
        try
        {
            // ToDictionary runs the query inside the try, so exceptions from ParseTable are caught
            // here too.
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)
                ?.Where(language => onlyLanguage == null || language.Key == onlyLanguage)
                .ToDictionary(language => language.Key, language => ParseTable(language.Value));
        }
        catch (JsonException error)
        {
            Log.Error($"The text database is malformed: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// The deserialiser accepts null texts despite the type, so they are checked for here; one of
    /// them rejects the whole database.
    /// </summary>
    private static Dictionary<string, string> ParseTable(JsonElement language) =>
        language.Deserialize<Dictionary<string, string>>() is { } table && !table.ContainsValue(null!)
            ? table
            : throw new JsonException("A language or a text is null.");
}
