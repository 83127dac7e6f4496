/*
 * Serialises through System.Text.Json, with the caller's JsonLib value picking one of two option
 * sets. Typed reads go straight to the serializer, while tree reads parse to a JsonElement that
 * ReadTree and ReadMembers turn recursively into dictionaries, lists and plain values. A value
 * outside the enum gives an empty text or a default result, but malformed JSON throws.
 */
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Kivo;

/// <summary>Turns objects into JSON and back, in the style that each caller chooses.</summary>
public static class KivoJson
{
    public static readonly bool useWrappedDeserialize;

    private static readonly JsonSerializerOptions FieldsAndProperties = new() { IncludeFields = true };

    private static readonly JsonSerializerOptions FieldsOnly = new()
    {
        IncludeFields = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver().WithAddedModifier(DropProperties),
    };

    /// <summary>Mapper and Typed map public fields and properties, Vantor public fields only; Tree reads untyped values.</summary>
    public enum JsonLib
    {
        MapperJson,
        TypedJson,
        TreeJson,
        VantorJson,
    }

    public static string ToJson(object? obj, JsonLib lib = ProjectGlobals.defaultJson) =>
        Enum.IsDefined(lib) ? JsonSerializer.Serialize(obj, OptionsOf(lib)) : "";

    /// <summary>
    /// A tree result must already be of type T, as nothing is converted: the text 5 becomes a boxed
    /// long, so asking for long returns 5 and asking for int returns 0.
    /// </summary>
    public static T? ToObject<T>(string json, JsonLib lib = ProjectGlobals.defaultJson) => lib switch
    {
        JsonLib.TreeJson => ReadTree(JsonSerializer.Deserialize<JsonElement>(json)) is T root ? root : default,
        _ => Enum.IsDefined(lib) ? JsonSerializer.Deserialize<T>(json, OptionsOf(lib)) : default,
    };

    /// <summary>Reads a wrapper and returns its field named "data".</summary>
    public static T2? ToObject<T1, T2>(string json, JsonLib lib = ProjectGlobals.defaultJson) =>
        ToObject<T1>(json, lib) is { } wrapper && typeof(T1).GetField("data")?.GetValue(wrapper) is T2 data ? data : default;

    private static JsonSerializerOptions OptionsOf(JsonLib lib) => lib == JsonLib.VantorJson ? FieldsOnly : FieldsAndProperties;

    private static void DropProperties(JsonTypeInfo type)
    {
        // The matches are copied to an array first, since removing from a list while enumerating
        // it throws.
        foreach (JsonPropertyInfo member in type.Properties.Where(each => each.AttributeProvider is System.Reflection.PropertyInfo)
            .ToArray())
        {
            type.Properties.Remove(member);
        }
    }

    /// <summary>
    /// A number becomes a long if it fits, else a float: 3 gives 3L, 1.5 gives 1.5f. Without the
    /// cast to object both branches would turn into float.
    /// </summary>
    private static object? ReadTree(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => ReadMembers(element),
        JsonValueKind.Array => element.EnumerateArray().Select(ReadTree).ToList(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number => element.TryGetInt64(out long whole) ? whole : (object)element.GetSingle(),
        JsonValueKind.True or JsonValueKind.False => element.GetBoolean(),
        _ => null,
    };

    private static Dictionary<string, object?> ReadMembers(JsonElement element)
    {
        Dictionary<string, object?> members = [];
        foreach (JsonProperty member in element.EnumerateObject())
        {
            // Assigning by index lets a repeated name keep its last value, where Add would throw.
            members[member.Name] = ReadTree(member.Value);
        }

        return members;
    }
}
