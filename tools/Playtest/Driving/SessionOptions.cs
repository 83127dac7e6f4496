namespace Fieldora.Playtest;

/// <summary>How a driven game is started.</summary>
public sealed record SessionOptions
{
    public long Seed { get; init; } = 1;

    public string Locale { get; init; } = "en-GB";

    /// <summary>Opens the real window, for screenshots.</summary>
    public bool Window { get; init; }

    /// <summary>Starts as the executable does instead: on the real host, with sound, and with every frame drawn.</summary>
    public bool Live { get; init; }

    /// <summary>2 reports a high-definition screen when headless, and doubles the window otherwise.</summary>
    public int Scale { get; init; } = 1;

    /// <summary>False registers all content but loads no scene.</summary>
    public bool Boot { get; init; } = true;

    /// <summary>Prints every log line.</summary>
    public bool Verbose { get; init; }

    /// <summary>How far the wall clock stands beyond its usual start.</summary>
    public TimeSpan ClockOffset { get; init; }

    public string? DataFolder { get; init; }
}
