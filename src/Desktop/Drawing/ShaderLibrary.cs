/*
 * Keeps one program for each pair of shader and features. Painter joins the features of the
 * geometry to those that FeaturesOf reads off the material and asks Get for the program; Compile
 * turns each feature into a #define ahead of the shader's source. A program is compiled at its
 * first request and stays until Dispose.
 */
using Silk.NET.OpenGL;
using Shader = Engine.Shader;

namespace Fieldora.Desktop;

/// <summary>Compiles each variant of a shader when it is first needed.</summary>
internal sealed class ShaderLibrary(GL gl) : IDisposable
{
    private static readonly int LerpColourId = Shader.PropertyId("_LerpColor");
    private static readonly int SheenColourId = Shader.PropertyId("_SheenColor");

    /// <summary>
    /// The features that a material switches on by keyword. They must stand above Symbols, which
    /// copies them: static fields are filled in the order of the text, and from below they would
    /// still be null.
    /// </summary>
    private static readonly (ShaderFeatures Feature, string Symbol)[] Keywords =
        [(ShaderFeatures.VertexColour, "VERTEX_COLOUR_ON"), (ShaderFeatures.Outline, "OUTLINE_ON"),
            (ShaderFeatures.Silhouette, "_DEBUGMODE_PERM1")];

    private static readonly (ShaderFeatures Feature, string Symbol)[] Symbols =
    [
        .. Keywords, (ShaderFeatures.Textured, "TEXTURED"), (ShaderFeatures.Skinned, "SKINNED"),
        (ShaderFeatures.BlendedBones, "BLENDED_BONES"), (ShaderFeatures.Effects, "EFFECTS"),
    ];

    private readonly Dictionary<(Shader Shader, ShaderFeatures Features), ShaderProgram?> programs = [];

    /// <summary>The variants asked for so far.</summary>
    public IEnumerable<string> Variants => programs.Keys.Select(key => $"{key.Shader.Name} ({key.Features})");

    public static IEnumerable<string> KeywordsOf(ShaderFeatures features) =>
        Keywords.Where(entry => features.HasFlag(entry.Feature)).Select(entry => entry.Symbol);

    public static ShaderFeatures FeaturesOf(Material material)
    {
        ShaderFeatures features = material.MainTexture == null ? ShaderFeatures.None : ShaderFeatures.Textured;
        foreach ((ShaderFeatures feature, string keyword) in Keywords)
        {
            features |= material.IsKeywordEnabled(keyword) ? feature : ShaderFeatures.None;
        }

        // Judged anew at each draw: when the alpha of _LerpColor goes from 0 to 0.1, the material
        // moves to the variant with EFFECTS, which is compiled then if it is new.
        bool hasEffects = material.GetColour(LerpColourId).A > 0 || material.GetColour(SheenColourId).Luminance > 0;
        return hasEffects ? features | ShaderFeatures.Effects : features;
    }

    /// <summary>None for a shader that does not compile, which is logged once.</summary>
    public ShaderProgram? Get(Shader shader, ShaderFeatures features)
    {
        // A failed compile is stored as null, which counts as found, so it is not tried again.
        if (!programs.TryGetValue((shader, features), out ShaderProgram? program))
        {
            programs[(shader, features)] = program = Compile(shader, features);
        }

        return program;
    }

    public void Dispose()
    {
        foreach (ShaderProgram? program in programs.Values)
        {
            program?.Dispose();
        }
    }

    private ShaderProgram? Compile(Shader shader, ShaderFeatures features)
    {
        ShaderDefinition definition = shader.Definition;
        IEnumerable<string> symbols = Symbols.Where(entry => features.HasFlag(entry.Feature)).Select(entry => entry.Symbol)
            .Concat(definition.Defines).Concat(definition.TwoSided ? ["TWO_SIDED"] : []);
        try
        {
            return new ShaderProgram(gl, string.Concat(symbols.Select(symbol => $"#define {symbol}\n"))
                + AssetFiles.ReadText("shaders/common.glsl") + "#line 1\n" + AssetFiles.ReadText($"shaders/{definition.Source}.glsl"));
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            // InvalidDataException comes from a failed compile or link, IOException from a file
            // that cannot be read; other errors pass on to the caller.
            Log.Error($"The shader \"{shader.Name}\" does not compile: {error.Message}");
            return null;
        }
    }
}
