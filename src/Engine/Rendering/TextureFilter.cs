namespace Engine;

/// <summary>How a texture is read between its texels.</summary>
public enum TextureFilter
{
    Bilinear,
    Point,

    /// <summary>Bilinear with mip maps, for textures seen much smaller than they are.</summary>
    Trilinear,
}
