namespace Engine;

/// <summary>Drawing settings that the game stores and restores.</summary>
public static class Quality
{
    public static int Level { get; set; }

    public static int VSyncCount { get; set; }
}
