namespace Engine;

/// <summary>The link to the host's drawing; headless there is none and drawing requests do nothing.</summary>
public static class Graphics
{
    public static IGraphics? Device { get; set; }
}
