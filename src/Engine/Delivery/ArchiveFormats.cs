/*
 * Turns the bytes of one archive entry into an engine object chosen by the extension of its path.
 * References are not looked up here: the caller's resolve function finds them by name, and may
 * load further entries while this one is being read. Bad content surfaces as an exception for the
 * caller to handle.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// Reads what archives hold: ".png" textures, ".material" and ".template" JSON objects, and scenes, which are JSON arrays
/// of templates. Anything else is a text. One object refers to another by its name in the archive.
/// </summary>
internal static class ArchiveFormats
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public static EngineObject Read(string path, byte[] bytes, Func<string, EngineObject?> resolve)
    {
        // The match is case-sensitive, so ".PNG" is read as text.
        EngineObject asset = Path.GetExtension(path) switch
        {
            ".png" => ReadTexture(bytes),
            ".material" => Parse<StoredMaterial>(bytes).Build(resolve),
            ".template" => Template.Build(path, root => Parse<StoredObject>(bytes).Fill(root, resolve)),
            _ => new TextAsset(Encoding.UTF8.GetString(bytes)),
        };
        // The object's name loses folder and extension: "props/crate.png" becomes "crate".
        // References still need the full archive name.
        asset.Name = Path.GetFileNameWithoutExtension(path);
        return asset;
    }

    /// <summary>
    /// Roots are filled in array order, and the whole array is parsed before the first object is
    /// made.
    /// </summary>
    public static void BuildScene(byte[] bytes, Func<string, EngineObject?> resolve) =>
        Array.ForEach(Parse<StoredObject[]>(bytes), root => root.Fill(new SceneObject(), resolve));

    public static object? ReadValue(JsonElement value, Type type, Func<string, EngineObject?> resolve)
    {
        if (!type.IsAssignableTo(typeof(EngineObject)))
        {
            return value.Deserialize(type, Format);
        }

        // An engine object is stored as its archive name. A null name, an unknown one or an object
        // of another type gives null and no exception.
        return value.Deserialize<string>() is { } name && resolve(name) is { } found && type.IsInstanceOfType(found) ? found : null;
    }

    /// <summary>
    /// The JSON literal null parses without error but yields no object, so it is turned into an
    /// exception here.
    /// </summary>
    private static T Parse<T>(byte[] bytes) =>
        JsonSerializer.Deserialize<T>(bytes, Format) ?? throw new JsonException("It is empty.");

    private static Texture ReadTexture(byte[] bytes)
    {
        var texture = new Texture(1, 1);
        return texture.LoadImage(bytes) ? texture : throw new InvalidDataException("It is no picture.");
    }
}
