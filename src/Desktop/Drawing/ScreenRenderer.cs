/*
 * Draws a whole picture into a surface of its own and then shows that in the window. Draw runs the
 * cameras in two rounds, those with a target texture before those for the screen, so that the
 * second can show what the first drew. One Painter, shared with the CameraPass, does the drawing,
 * also when Render draws a single camera out of turn. Capture and ReadPixels read back what the
 * surfaces hold.
 */
using System.Drawing;
using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>Makes the picture: every camera in its order, then the host's own overlay.</summary>
internal sealed class ScreenRenderer : IGraphics, IDisposable
{
    private readonly GL gl;
    private readonly int samples;
    private readonly Painter painter;
    private readonly CameraPass pass;
    private readonly List<Camera> cameras = [];
    private Surface screen;
    private Overlay? overlay;

    public ScreenRenderer(GL gl, Size size, int samples)
    {
        this.gl = gl;
        this.samples = samples;
        painter = new Painter(gl, samples);
        pass = new CameraPass(gl, painter);
        screen = new Surface(gl, size.Width, size.Height, samples);
    }

    /// <summary>How many the last picture took, render textures included.</summary>
    public int DrawCalls { get; private set; }

    public IEnumerable<string> ShaderVariants => painter.ShaderVariants;

    public void Keep(Engine.Texture texture) => painter.Keep(texture);

    /// <summary>Draws the picture into an area of the window.</summary>
    public void Draw(Rectangle area)
    {
        if (area.Width != screen.Width || area.Height != screen.Height)
        {
            screen.Dispose();
            screen = new Surface(gl, area.Width, area.Height, samples);
        }

        Camera.GetAll(cameras);
        pass.Gather();
        DrawCameras(toScreen: false);
        // Comes before the screen's cameras, so that parts of the window which none of them covers
        // are black.
        pass.Aim(screen, Rect.Unit);
        pass.Clear(CameraClear.Colour, Colour.Black);
        DrawCameras(toScreen: true);
        // Aims at the whole surface again, as the last camera may have used only a part of it.
        // Clearing just the depth keeps the scene but stops it from hiding the overlay.
        if (Overlay.IsNeeded && pass.Aim(screen, Rect.Unit))
        {
            pass.Clear(CameraClear.Depth, Colour.Black);
            (overlay ??= new Overlay()).Draw(painter);
        }

        screen.Resolve();
        screen.Present(area.Location);
        painter.Sweep();
        (DrawCalls, painter.DrawCalls) = (painter.DrawCalls, 0);
    }

    /// <summary>The last picture at its real size, opaque.</summary>
    public Engine.Texture Capture()
    {
        // Blending can leave alpha below 255. The pixels are read here and not inside the
        // texture's callback, so later pictures do not change the capture.
        Colour32[] pixels = Array.ConvertAll(screen.Read(), pixel => pixel with { A = byte.MaxValue });
        return new Engine.Texture(screen.Width, screen.Height, () => pixels);
    }

    public void Render(Camera camera)
    {
        pass.Gather();
        Surface target = SurfaceOf(camera.TargetTexture);
        pass.Draw(camera, target);
        target.Resolve();
    }

    public Colour32[] ReadPixels(RenderTexture? source, int x, int y, int width, int height)
    {
        Surface surface = SurfaceOf(source);
        var picture = new Engine.Texture(surface.Width, surface.Height, surface.Read);
        // Positions on the screen are in units of Screen.Height: with 720 there and 1080 on the
        // surface the scale is 1.5, and column 10 reads pixel 15.
        float scale = source == null ? (float)surface.Height / Screen.Height : 1;
        return Engine.Texture.Painted(
            width, height, (column, row) => picture.GetPixel((int)((x + column) * scale), (int)((y + row) * scale)))
            .Pixels.ToArray();
    }

    public void Dispose()
    {
        screen.Dispose();
        painter.Dispose();
    }

    private Surface SurfaceOf(RenderTexture? target) => target == null ? screen : painter.Surfaces[target];

    private void DrawCameras(bool toScreen)
    {
        foreach (Camera camera in cameras)
        {
            Surface target = SurfaceOf(camera.TargetTexture);
            if (toScreen == (target == screen))
            {
                // A texture is resolved straight after its camera, for later cameras to show; the
                // screen is resolved once, at the end of Draw.
                pass.Draw(camera, target);
                (toScreen ? null : target)?.Resolve();
            }
        }
    }
}
