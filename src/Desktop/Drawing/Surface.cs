/*
 * Draws off screen into framebuffers whose picture ends up in a texture. With more than one
 * sample, drawing goes to a multisampled framebuffer, and Resolve must copy that into the
 * texture's before Present, Read or a use of Texture shows the new picture. With one sample a
 * single framebuffer serves both ends and Resolve has nothing to do.
 */
using System.Drawing;
using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>A picture to draw into, with depth and stencil, which ends up in a texture.</summary>
internal sealed class Surface : IDisposable
{
    private readonly GL gl;
    private readonly uint drawBuffer;
    private readonly uint textureBuffer;
    private readonly List<uint> attachments = [];

    public unsafe Surface(GL gl, int width, int height, int samples)
    {
        this.gl = gl;
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
        Texture = gl.GenTexture();
        gl.BindTexture(GLEnum.Texture2D, Texture);
        gl.TexImage2D(GLEnum.Texture2D, 0, (int)GLEnum.Rgba8, (uint)Width, (uint)Height, 0, GLEnum.Rgba, GLEnum.UnsignedByte, null);
        GpuTexture.SetSampling(gl, TextureFilter.Bilinear, TextureWrap.Clamp);

        // Bind replaces the caller's framebuffer, so it is noted here and bound again at the end,
        // for reading as well as drawing.
        int interrupted = gl.GetInteger(GLEnum.DrawFramebufferBinding);
        drawBuffer = textureBuffer = gl.GenFramebuffer();
        Bind();
        gl.FramebufferTexture2D(GLEnum.Framebuffer, GLEnum.ColorAttachment0, GLEnum.Texture2D, Texture, 0);
        // Storage allocated without data has undefined content, so the texture starts out as
        // transparent black.
        gl.ClearBuffer(GLEnum.Color, 0, [0f, 0f, 0f, 0f]);
        if (samples > 1)
        {
            drawBuffer = gl.GenFramebuffer();
            Bind();
            Attach(GLEnum.ColorAttachment0, GLEnum.Rgba8, samples);
        }

        // Depth and colour need equal sample counts for a complete framebuffer, so 0 asks for
        // plain storage beside the plain texture.
        Attach(GLEnum.DepthStencilAttachment, GLEnum.Depth24Stencil8, samples > 1 ? samples : 0);
        gl.BindFramebuffer(GLEnum.Framebuffer, (uint)interrupted);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Holds the picture after <see cref="Resolve"/>.</summary>
    public uint Texture { get; }

    public void Bind() => gl.BindFramebuffer(GLEnum.Framebuffer, drawBuffer);

    public void Resolve()
    {
        if (drawBuffer != textureBuffer)
        {
            // OpenGL resolves samples only between rectangles of equal size, which Copy keeps to.
            Copy(drawBuffer, textureBuffer, Point.Empty);
        }
    }

    /// <summary>Copies the resolved picture into the window, with black bars around it where it does not fill that.</summary>
    public void Present(Point bottomLeft)
    {
        gl.BindFramebuffer(GLEnum.Framebuffer, 0);
        gl.Disable(GLEnum.ScissorTest);
        gl.ClearBuffer(GLEnum.Color, 0, [0f, 0f, 0f, 1f]);
        Copy(textureBuffer, 0, bottomLeft);
    }

    /// <summary>Reads the resolved picture, bottom row first.</summary>
    public Colour32[] Read()
    {
        var pixels = new Colour32[Width * Height];
        gl.BindFramebuffer(GLEnum.ReadFramebuffer, textureBuffer);
        gl.ReadPixels(0, 0, (uint)Width, (uint)Height, GLEnum.Rgba, GLEnum.UnsignedByte, pixels.AsSpan());
        return pixels;
    }

    public void Dispose()
    {
        // Without multisampling both names are the same, and OpenGL ignores one that is already
        // deleted.
        gl.DeleteFramebuffers([drawBuffer, textureBuffer]);
        gl.DeleteRenderbuffers([.. attachments]);
        gl.DeleteTexture(Texture);
    }

    private void Attach(GLEnum attachment, GLEnum format, int samples)
    {
        uint buffer = gl.GenRenderbuffer();
        attachments.Add(buffer);
        gl.BindRenderbuffer(GLEnum.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(GLEnum.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(GLEnum.Framebuffer, attachment, GLEnum.Renderbuffer, buffer);
    }

    private void Copy(uint from, uint to, Point corner)
    {
        // The scissor test would clip the copy. It stays off afterwards, and both framebuffer
        // bindings stay changed.
        gl.Disable(GLEnum.ScissorTest);
        gl.BindFramebuffer(GLEnum.ReadFramebuffer, from);
        gl.BindFramebuffer(GLEnum.DrawFramebuffer, to);
        gl.BlitFramebuffer(
            0, 0, Width, Height, corner.X, corner.Y, corner.X + Width, corner.Y + Height,
            ClearBufferMask.ColorBufferBit, GLEnum.Nearest);
    }
}
