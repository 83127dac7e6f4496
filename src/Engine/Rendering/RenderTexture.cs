namespace Engine;

/// <summary>A texture with alpha and a depth buffer that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height, int depthBits = 24) : Texture(width, height)
{
    /// <summary>What <see cref="Texture.ReadPixels"/> and <see cref="Graphics.Clear"/> act on; none is the screen.</summary>
    public static RenderTexture? Active { get; set; }

    public int DepthBits { get; } = depthBits;

    public static RenderTexture GetTemporary(int width, int height, int depthBits = 24) => new(width, height, depthBits);

    public static void ReleaseTemporary(RenderTexture texture) => texture.Destroy();
}
