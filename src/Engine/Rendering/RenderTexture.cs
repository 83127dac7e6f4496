namespace Engine;

/// <summary>A texture with alpha and a depth buffer that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>Switch off for one that is shown at half its size, which smooths its edges for less.</summary>
    public bool Antialiased { get; init; } = true;

    /// <summary>What <see cref="Texture.ReadPixels"/> acts on; none is the screen.</summary>
    public static RenderTexture? Active { get; set; }

    public static RenderTexture GetTemporary(int width, int height) => new(width, height);

    public static void ReleaseTemporary(RenderTexture texture) => texture.Destroy();
}
