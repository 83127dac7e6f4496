namespace Engine;

/// <summary>Drawing settings that the game stores and restores.</summary>
public static class Quality
{
    public static int Level { get; set; }

    public static int AntiAliasing { get; set; } = 4;

    public static int VSyncCount { get; set; }

    public static float ShadowDistance { get; set; } = 80;

    public static Texture?[] Lightmaps { get; set; } = [];
}
