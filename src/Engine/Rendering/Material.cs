/*
 * Keeps a material's own settings in two dictionaries keyed by the ids from Shader.PropertyId, and
 * leaves whatever is not set to fallbacks. Vectors, floats and colours share one dictionary of
 * Vector4 and fall back to the shader's default, then to zero. Textures sit in slots with their
 * offset and scale. Overloads that take a name look up its id first. Renderer makes its private
 * copies with the copying constructor and marks them through OwnerId.
 */
namespace Engine;

/// <summary>A shader with values for its properties. Properties that the shader does not know are kept silently.</summary>
public sealed class Material : EngineObject
{
    private static readonly int MainColourId = Shader.PropertyId("_Color");
    private static readonly int MainTextureId = Shader.PropertyId("_MainTex");

    private readonly Dictionary<int, Vector4> values = [];
    private readonly Dictionary<int, TextureSlot> textures = [];
    private readonly List<string> keywords = [];
    /// <summary>
    /// Null means no override, so the queue follows whichever shader the material has at the time.
    /// </summary>
    private int? renderQueue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(string shaderName)
        : this(Shader.Find(shaderName) ?? throw new ArgumentException($"There is no shader \"{shaderName}\".", nameof(shaderName)))
    {
    }

    /// <summary>
    /// Values and slots are copied, but the texture objects stay shared with the source. OwnerId is
    /// not carried over, so whoever makes a private copy has to set it.
    /// </summary>
    public Material(Material source)
    {
        Shader = source.Shader;
        Name = source.Name;
        CopyPropertiesFrom(source);
    }

    /// <summary>
    /// Stored values survive a change of shader; only what was never set moves to the new shader's
    /// defaults.
    /// </summary>
    public Shader Shader { get; set; }

    /// <summary>The place in the drawing order; a negative value goes back to the shader's.</summary>
    public int RenderQueue { get => renderQueue ?? Shader.Definition.Queue; set => renderQueue = value < 0 ? null : value; }

    /// <summary>The enabled keywords, as a copy.</summary>
    public string[] Keywords
    {
        get => [.. keywords];
        set
        {
            keywords.Clear();
            keywords.AddRange(value);
        }
    }

    /// <summary>The property "_Color".</summary>
    public Colour Colour { get => GetColour(MainColourId); set => SetColour(MainColourId, value); }

    public Texture? MainTexture { get => GetTexture(MainTextureId); set => SetTexture(MainTextureId, value); }

    public Vector2 MainTextureOffset
    {
        get => Slot(MainTextureId).Offset;
        set => textures[MainTextureId] = Slot(MainTextureId) with { Offset = value };
    }

    public Vector2 MainTextureScale
    {
        get => Slot(MainTextureId).Scale;
        set => textures[MainTextureId] = Slot(MainTextureId) with { Scale = value };
    }

    /// <summary>The instance id of the renderer whose own copy this is.</summary>
    internal int? OwnerId { get; init; }

    public bool HasProperty(string name) => HasProperty(Shader.PropertyId(name));

    /// <summary>
    /// The main texture counts as present even if neither the material nor the shader has it.
    /// </summary>
    public bool HasProperty(int id) =>
        id == MainTextureId || values.ContainsKey(id) || textures.ContainsKey(id) || Shader.TryGetDefault(id, out _);

    /// <summary>
    /// A stored value wins; the shader is asked only when there is none.
    /// </summary>
    public Vector4 GetVector(int id) =>
        values.TryGetValue(id, out Vector4 value) || Shader.TryGetDefault(id, out value) ? value : default;

    public Vector4 GetVector(string name) => GetVector(Shader.PropertyId(name));

    public void SetVector(int id, Vector4 value) => values[id] = value;

    public void SetVector(string name, Vector4 value) => SetVector(Shader.PropertyId(name), value);

    public float GetFloat(int id) => GetVector(id).X;

    public float GetFloat(string name) => GetVector(name).X;

    /// <summary>
    /// The number goes into X and the other components become zero, so this overwrites a whole
    /// vector or colour stored under the same id.
    /// </summary>
    public void SetFloat(int id, float value) => SetVector(id, new Vector4(value, 0, 0, 0));

    public void SetFloat(string name, float value) => SetFloat(Shader.PropertyId(name), value);

    public Colour GetColour(int id) => GetVector(id);

    public Colour GetColour(string name) => GetColour(Shader.PropertyId(name));

    public void SetColour(int id, Colour value) => SetVector(id, value);

    public void SetColour(string name, Colour value) => SetColour(Shader.PropertyId(name), value);

    public Texture? GetTexture(int id) => Slot(id).Texture;

    public Texture? GetTexture(string name) => GetTexture(Shader.PropertyId(name));

    /// <summary>
    /// Offset and scale are kept. Setting null still leaves a slot behind, so HasProperty then
    /// answers true.
    /// </summary>
    public void SetTexture(int id, Texture? texture) => textures[id] = Slot(id) with { Texture = texture };

    public void SetTexture(string name, Texture? texture) => SetTexture(Shader.PropertyId(name), texture);

    public Vector2 GetTextureOffset(string name) => Slot(Shader.PropertyId(name)).Offset;

    public void SetTextureOffset(string name, Vector2 offset)
    {
        int id = Shader.PropertyId(name);
        textures[id] = Slot(id) with { Offset = offset };
    }

    public Vector2 GetTextureScale(string name) => Slot(Shader.PropertyId(name)).Scale;

    public void SetTextureScale(string name, Vector2 scale)
    {
        int id = Shader.PropertyId(name);
        textures[id] = Slot(id) with { Scale = scale };
    }

    public bool IsKeywordEnabled(string keyword) => keywords.Contains(keyword);

    public void EnableKeyword(string keyword)
    {
        if (!IsKeywordEnabled(keyword))
        {
            keywords.Add(keyword);
        }
    }

    public void DisableKeyword(string keyword) => keywords.Remove(keyword);

    /// <summary>Takes over another material's values, textures, keywords and queue, but not its shader.</summary>
    public void CopyPropertiesFrom(Material source)
    {
        // Without this check Refill would clear the very dictionary it is about to read, and the
        // material would lose its values.
        if (ReferenceEquals(source, this))
        {
            return;
        }

        Refill(values, source.values);
        Refill(textures, source.textures);
        keywords.Clear();
        keywords.AddRange(source.keywords);
        // Copies the field, not the property: a source without an override passes on null, and
        // this material keeps to its own shader's queue.
        renderQueue = source.renderQueue;
    }

    private static void Refill<T>(Dictionary<int, T> target, Dictionary<int, T> source)
    {
        target.Clear();
        foreach ((int id, T value) in source)
        {
            target[id] = value;
        }
    }

    /// <summary>
    /// An unset slot reads as no texture at scale one and is not added by reading. The result is a
    /// copy, so a setter has to store the changed slot again.
    /// </summary>
    private TextureSlot Slot(int id) => textures.GetValueOrDefault(id, new TextureSlot(null, Vector2.Zero, Vector2.One));

    private readonly record struct TextureSlot(Texture? Texture, Vector2 Offset, Vector2 Scale);
}
