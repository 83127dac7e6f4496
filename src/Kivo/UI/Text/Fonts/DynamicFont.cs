namespace Kivo;

/// <summary>A font whose glyph texture is managed outside the toolkit and may be rebuilt at any time.</summary>
public sealed class DynamicFont : EngineObject
{
    public Material? Material { get; set; }

    public Action? TextureRebuildCallback { get; set; }
}
