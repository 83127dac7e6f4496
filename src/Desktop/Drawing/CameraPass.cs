using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>Draws what one camera sees: solid things, their shadows on the ground, then transparent things.</summary>
internal sealed class CameraPass(GL gl, Painter painter)
{
    private const uint AllBits = 0xFF;

    private readonly DrawList visible = new();
    private readonly Material shadow = new("Unlit/Color");
    private readonly DebugLinePainter debugLines = new(painter);

    /// <summary>Takes stock of the scene, for the cameras drawn next.</summary>
    public void Gather()
    {
        visible.Gather();
        painter.BeginPass();

        // A whole side is one large mesh. It is sent as soon as it is made, behind a wipe, not when it walks into view.
        foreach (Renderer renderer in visible.Renderers)
        {
            if (renderer is SkinnedRenderer skinned)
            {
                painter.Prepare(skinned);
            }
        }
    }

    public void Draw(Camera camera, Surface target)
    {
        if (!Aim(target, camera.VisibleViewport))
        {
            return;
        }

        Light? light = Light.For(camera);
        var view = View.Of(camera, light);
        bool shadows = light is { Shadows: ShadowMode.Hard };
        ReadOnlySpan<DrawItem> items = visible.For(camera);
        Clear(camera.Clear, camera.Background);
        int solid = DrawSolid(items, view, shadows);
        if (shadows)
        {
            DrawShadows(camera, light!, view);
        }

        foreach (ref readonly DrawItem item in items[solid..])
        {
            Draw(item, view);
        }

        debugLines.Draw(camera, view);
    }

    /// <summary>Directs drawing to a part of a surface; false when that part is empty.</summary>
    public bool Aim(Surface target, Rect part)
    {
        (int left, int bottom) = (Maths.RoundToInt(part.XMin * target.Width), Maths.RoundToInt(part.YMin * target.Height));
        uint width = (uint)(Maths.RoundToInt(part.XMax * target.Width) - left);
        uint height = (uint)(Maths.RoundToInt(part.YMax * target.Height) - bottom);
        target.Bind();
        gl.Viewport(left, bottom, width, height);
        gl.Scissor(left, bottom, width, height);
        if (part == Rect.Unit)
        {
            gl.Disable(GLEnum.ScissorTest);
        }
        else
        {
            gl.Enable(GLEnum.ScissorTest);
        }

        return width > 0 && height > 0;
    }

    public void Clear(CameraClear what, Colour colour)
    {
        if (what != CameraClear.Nothing)
        {
            gl.DepthMask(true);
            gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
            gl.Clear(ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit
                | (what == CameraClear.Colour ? ClearBufferMask.ColorBufferBit : ClearBufferMask.None));
        }
    }

    private void Draw(in DrawItem item, in View view)
    {
        painter.SetState(item.Material.Shader.Definition);
        painter.Draw(item, item.Material, view);
    }

    /// <summary>Draws the opaque items at the head of the list, marking in the stencil where shadows may fall.</summary>
    private int DrawSolid(ReadOnlySpan<DrawItem> items, in View view, bool shadows)
    {
        if (shadows)
        {
            gl.Enable(GLEnum.StencilTest);
            gl.StencilOp(GLEnum.Keep, GLEnum.Keep, GLEnum.Replace);
        }

        int count = 0;
        for (; count < items.Length && items[count].Queue <= RenderQueue.LastOpaque; count++)
        {
            gl.StencilFunc(GLEnum.Always, items[count].Renderer.ReceiveShadows ? 1 : 0, AllBits);
            Draw(items[count], view);
        }

        return count;
    }

    /// <summary>Draws the casters pressed flat. Each pixel drawn loses its mark, so overlapping shadows darken it once.</summary>
    private void DrawShadows(Camera camera, Light light, in View view)
    {
        View flattened = view with { WorldToClip = light.ShadowMatrix() * view.WorldToClip };
        shadow.Colour = view.ShadowTint;
        painter.SetState(shadow.Shader.Definition);
        gl.DepthMask(false);
        gl.Enable(GLEnum.Blend);
        gl.BlendFunc(GLEnum.DstColor, GLEnum.Zero);
        gl.StencilFunc(GLEnum.Equal, 1, AllBits);
        gl.StencilOp(GLEnum.Keep, GLEnum.Keep, GLEnum.Zero);
        foreach (ref readonly DrawItem caster in visible.ShadowCasters(camera, new ViewVolume(flattened.WorldToClip)))
        {
            painter.Draw(caster, shadow, flattened);
        }

        gl.Disable(GLEnum.StencilTest);
    }
}
