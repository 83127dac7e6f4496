namespace Fieldora.Desktop;

/// <summary>The switches that make variants of one shader.</summary>
[Flags]
internal enum ShaderFeatures
{
    None = 0,
    Textured = 1,
    Skinned = 2,
    BlendedBones = 4,
    Effects = 8,
    VertexColour = 16,
    Outline = 32,
    Silhouette = 64,
}
