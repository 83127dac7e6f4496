namespace Engine;

/// <summary>The link to the host's drawing; headless there is none and drawing requests do nothing.</summary>
public static class Graphics
{
    public static IGraphics? Device { get; set; }

    /// <summary>True in a frame whose picture the host will skip, so that what is drawn anew in every frame can wait.</summary>
    public static bool IsCatchingUp { get; set; }
}
