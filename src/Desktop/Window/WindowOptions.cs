namespace Fieldora.Desktop;

/// <summary>How a <see cref="GameWindow"/> is opened.</summary>
public sealed record WindowOptions
{
    /// <summary>The window's size over the game's screen size; when left out, what fits the display.</summary>
    public float? Scale { get; init; }

    /// <summary>Samples per pixel.</summary>
    public int Samples { get; init; } = 4;

    public bool Sound { get; init; } = true;

    /// <summary>Whether showing a picture waits for the display.</summary>
    public bool VSync { get; init; } = true;

    /// <summary>Whether shaders, art and code are got ready at the start, rather than when first used.</summary>
    public bool LoadAhead { get; init; } = true;

    /// <summary>For driving the game from code: one pixel per unit, silent, never waiting, and loading only what it shows.</summary>
    public static WindowOptions Scripted => new() { Scale = 1, Sound = false, VSync = false, LoadAhead = false };
}
