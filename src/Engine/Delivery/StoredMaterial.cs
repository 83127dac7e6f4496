namespace Engine;

/// <summary>A material as an archive holds it.</summary>
internal sealed class StoredMaterial
{
    public required string Shader { get; init; }

    /// <summary>Colours and vectors by property name; a single number goes in x.</summary>
    public Dictionary<string, Vector4> Values { get; init; } = [];

    public Dictionary<string, string> Textures { get; init; } = [];

    public Material Build(Func<string, EngineObject?> resolve)
    {
        var material =
            new Material(Engine.Shader.Find(Shader) ?? throw new InvalidDataException($"There is no shader '{Shader}'."));
        foreach ((string property, Vector4 value) in Values)
        {
            material.SetVector(property, value);
        }

        foreach ((string property, string texture) in Textures)
        {
            material.SetTexture(property, resolve(texture) as Texture);
        }

        return material;
    }
}
