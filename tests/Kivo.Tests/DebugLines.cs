namespace Kivo.Tests;

/// <summary>A drawing device without pixels, since debug lines are dropped where there is none.</summary>
internal sealed class DebugLines : IGraphics
{
    public static (Vector3 From, Vector3 To)[] DrawnBy(Action draw)
    {
        DebugDraw.Truncate(0);
        Graphics.Device = new DebugLines();
        draw();
        Graphics.Device = null;
        return [.. DebugDraw.Lines.Select(line => (line.From, line.To))];
    }

    public void Render(Camera camera)
    {
    }

    public Colour32[] ReadPixels(RenderTexture? source, int x, int y, int width, int height) => [];
}
