namespace Engine;

/// <summary>The screen as the game sees it: one size for the whole run, whatever the window does.</summary>
public static class Screen
{
    public static int Width => Runtime.Host.ScreenWidth;

    public static int Height => Runtime.Host.ScreenHeight;

    public static float Dpi => Runtime.Host.Dpi;

    public static Vector2 Size => new(Width, Height);

    /// <summary>What the game last asked for. A desktop window does not turn.</summary>
    public static ScreenOrientation Orientation { get; set; }
}

/// <summary>The way up that the game asks to be held.</summary>
public enum ScreenOrientation
{
    Portrait,
    PortraitUpsideDown,
    LandscapeLeft,
    LandscapeRight,
    AutoRotation,
}
