/*
 * Serves shaders by name from a JSON table that is read once, at the first use of Find or All, and
 * kept from then on. Each shader turns its default properties into vectors keyed by number.
 * PropertyId hands out those numbers from one dictionary shared by all shaders, so a name gives
 * the same key everywhere and TryGetDefault needs no strings.
 */
namespace Engine;

/// <summary>A named way of drawing, from the table in shaders/shaders.json.</summary>
public sealed class Shader : EngineObject
{
    private const string TablePath = "shaders/shaders.json";

    private static readonly Dictionary<string, int> PropertyIds = [];
    private static Dictionary<string, Shader>? table;

    private readonly Dictionary<int, Vector4> defaults = [];

    public Shader(string name, ShaderDefinition definition)
    {
        Name = name;
        Definition = definition;
        foreach ((string property, float[] numbers) in definition.Properties)
        {
            // A lone number goes into X, so 0.5 is kept as (0.5, 0, 0, 0). Any other length goes
            // to the span constructor, which throws on fewer than four.
            defaults[PropertyId(property)] = numbers.Length == 1 ? new Vector4(numbers[0], 0, 0, 0) : new Vector4(numbers);
        }
    }

    public static IReadOnlyCollection<Shader> All => Table.Values;

    public ShaderDefinition Definition { get; }

    private static Dictionary<string, Shader> Table => table ??= ReadTable();

    /// <summary>The shader of that name; a miss is reported and gives none.</summary>
    public static Shader? Find(string name)
    {
        if (!Table.TryGetValue(name, out Shader? shader))
        {
            Log.Missing("shader", name);
        }

        return shader;
    }

    /// <summary>The number that stands for a property name in every material.</summary>
    public static int PropertyId(string name)
    {
        if (!PropertyIds.TryGetValue(name, out int id))
        {
            // Count is read before the entry is added, so numbers run 1, 2, 3 in order of first
            // request and 0 is never given. They can differ between runs.
            PropertyIds[name] = id = PropertyIds.Count + 1;
        }

        return id;
    }

    internal bool TryGetDefault(int property, out Vector4 value) => defaults.TryGetValue(property, out value);

    private static Dictionary<string, Shader> ReadTable() =>
        AssetFiles.ReadJson<Dictionary<string, ShaderDefinition>>(TablePath).ToDictionary(
            entry => entry.Key, entry => new Shader(entry.Key, entry.Value));
}
