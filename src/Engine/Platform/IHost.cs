namespace Engine;

/// <summary>What the engine needs of the machine that it runs on.</summary>
public interface IHost
{
    int ScreenWidth { get; }

    int ScreenHeight { get; }

    float Dpi { get; }

    /// <summary>Where the player's files live; null keeps them in memory.</summary>
    string? DataFolder { get; }

    DateTime UtcNow { get; }

    /// <summary>Null on a machine that has no clock which is sure to count sleep.</summary>
    Uptime? Uptime { get; }

    /// <summary>A tag such as "pt-BR"; empty when unknown.</summary>
    string Locale { get; }

    /// <summary>Seeds the shared random source.</summary>
    long Seed { get; }

    /// <summary>Opens a page in the system browser; false when that is not possible.</summary>
    bool OpenUrl(string url);

    /// <summary>A moment has come at which a pause to free memory would not be seen.</summary>
    void FreeUnusedMemory();
}
