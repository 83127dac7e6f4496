/*
 * Answers system questions from the .NET runtime, the game's clock and its own folder, whose times
 * serve as install and update times. Phone-only requests end in a notice or a log line.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Fieldora;

/// <summary>Answers for a desktop what a phone's operating system would be asked.</summary>
public sealed class LocalSystemBridge : StandIn, ISystemBridge
{
    /// <summary>
    /// A tick is 100 nanoseconds, so ten make a microsecond and 25 ticks give 2. Without an uptime
    /// clock the result is 0.
    /// </summary>
    public long Uptime => (Clock.Uptime?.Elapsed.Ticks ?? 0) / TimeSpan.TicksPerMicrosecond;

    public int CpuType => (int)RuntimeInformation.ProcessArchitecture;

    public int SdkLevel { get; set; } = 22;

    public PackageInfo Package => new(
        "com.kivo.fieldora",
        App.Version,
        int.Parse(GlobalVersion.Version, CultureInfo.InvariantCulture),
        EpochTime(Directory.GetCreationTimeUtc(AppContext.BaseDirectory)),
        EpochTime(Directory.GetLastWriteTimeUtc(AppContext.BaseDirectory)));

    public object? FindNativePlugin() => Fails ? null : this;

    public bool IsAppInstalled(string packageName) => false;

    public void OpenAppSettings() => ShowNotAvailable();

    public void StartActivityIndicator(float x, float y, int style, float scale) => Log.Info("The desktop has no activity indicator.");

    public void StopActivityIndicator()
    {
    }

    /// <summary>
    /// Subtraction ignores the kind of a DateTime, so callers must pass UTC.
    /// </summary>
    private static long EpochTime(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;
}
