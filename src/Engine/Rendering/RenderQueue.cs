namespace Engine;

/// <summary>The usual places in the drawing order; lower is drawn first.</summary>
public static class RenderQueue
{
    public const int Geometry = 2000;
    public const int LastOpaque = 2500;
    public const int Transparent = 3000;
}
