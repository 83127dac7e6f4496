using Silk.NET.OpenGL;
using Texture = Engine.Texture;

namespace Fieldora.Desktop;

/// <summary>A texture's copy on the graphics card, refilled when the texture has changed.</summary>
internal sealed class GpuTexture(GL gl, Texture texture) : IDisposable
{
    // Smaller levels would bleed an atlas's sprites into each other.
    private const int SmallestMipLevel = 2;

    // Art is baked at twice its size, where the full level still filters cleanly. Blending two levels would double the cost.
    private const float SharpeningBias = -0.75f;

    private readonly uint handle = gl.GenTexture();
    private (int Version, TextureFilter Filter, TextureWrap Wrap)? uploaded;

    /// <summary>Sets how the bound texture is read.</summary>
    public static void SetSampling(GL gl, TextureFilter filter, TextureWrap wrap)
    {
        int near = (int)(filter == TextureFilter.Point ? GLEnum.Nearest : GLEnum.Linear);
        int edge = (int)(wrap == TextureWrap.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMagFilter, near);
        gl.TexParameter(
            GLEnum.Texture2D, GLEnum.TextureMinFilter, filter == TextureFilter.Trilinear ? (int)GLEnum.LinearMipmapNearest : near);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapS, edge);
        gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureWrapT, edge);
    }

    public void Bind()
    {
        gl.BindTexture(GLEnum.Texture2D, handle);
        var wanted = (texture.Version, texture.Filter, texture.Wrap);
        if (uploaded == wanted)
        {
            return;
        }

        uploaded = wanted;
        gl.TexImage2D<Colour32>(
            GLEnum.Texture2D, 0, (int)GLEnum.Rgba8, (uint)texture.PixelWidth, (uint)texture.PixelHeight, 0,
            GLEnum.Rgba, GLEnum.UnsignedByte, texture.Pixels);
        SetSampling(gl, texture.Filter, texture.Wrap);
        if (texture.Filter == TextureFilter.Trilinear)
        {
            gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureMaxLevel, SmallestMipLevel);
            gl.TexParameter(GLEnum.Texture2D, GLEnum.TextureLodBias, SharpeningBias);
            gl.GenerateMipmap(GLEnum.Texture2D);
        }
    }

    public void Dispose() => gl.DeleteTexture(handle);
}
