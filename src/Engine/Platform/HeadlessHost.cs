namespace Engine;

/// <summary>A host with no display or sound, whose wall clock moves with the frames.</summary>
public sealed class HeadlessHost : IHost
{
    private DateTime bootTime = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    private int boots;

    public int ScreenWidth { get; init; } = 640;

    public int ScreenHeight { get; init; } = 960;

    public float Dpi { get; init; } = 96f;

    public string? DataFolder { get; init; }

    public string Locale { get; init; } = "en-GB";

    public long Seed { get; init; } = 1;

    /// <summary>The wall clock at frame 0; move it to let time pass without frames.</summary>
    public DateTime StartTime { get; set; } = new(2026, 6, 1, 12, 0, 0, DateTimeKind.Utc);

    public DateTime UtcNow => StartTime.AddSeconds(Clock.ExactRealTime);

    public Uptime? Uptime => new Uptime($"{boots}", UtcNow - bootTime);

    public List<string> OpenedUrls { get; } = [];

    /// <summary>Moves the wall clock as a hand would, with no time passing.</summary>
    public void SetClockForward(TimeSpan by) => (StartTime, bootTime) = (StartTime + by, bootTime + by);

    public void Reboot() => (bootTime, boots) = (UtcNow, boots + 1);

    /// <summary>Headless games may share a process, where a full collection would stop them all.</summary>
    public void FreeUnusedMemory()
    {
    }

    public bool OpenUrl(string url)
    {
        OpenedUrls.Add(url);
        return true;
    }
}
