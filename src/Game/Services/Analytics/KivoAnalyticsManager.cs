/*
 * Gathers device, package and language facts from the platform and turns times into the forms used
 * for reporting. UpdateAverageFPS, called once a frame, sorts the frame's rate into a bucket
 * through CountFrame. Reading AverageFPS sums up those buckets and empties them, so two readers
 * would share one set of frames between them.
 */
using System.Globalization;

namespace Fieldora;

/// <summary>Facts about the device, the installed version and the frame rate, in the forms that analytics wants.</summary>
public static class KivoAnalyticsManager
{
    private const int MaxCountedRate = 99;
    private const int MinFramesInBucket = 4;

    /// <summary>
    /// Whole frame rate to the number of frames seen at it.
    /// </summary>
    private static readonly OrderedDictionary<int, int> fpsDictionary = [];

    private static float fpsAverage;

    public static string BundleIdentifier => Package.Name ?? "0";

    public static string BundleVersion => Package.VersionName ?? "0";

    public static long FirstInstallTime => Package.FirstInstallTime;

    public static long LastUpdateTime => Package.LastUpdateTime;

    /// <summary>The mean of the common frame rates since it was last read; rare ones are left out as hitches.</summary>
    public static float AverageFPS
    {
        get
        {
            if (fpsDictionary.Count > 0)
            {
                // The fullest bucket stays even with fewer than four frames, so the sums below
                // never divide by zero. With 100 frames at 60, 10 at 30 and 2 at 12, the last
                // bucket is dropped.
                var common = fpsDictionary.OrderByDescending(bucket => bucket.Value)
                    .TakeWhile((bucket, rank) => rank == 0 || bucket.Value >= MinFramesInBucket)
                    .ToList();
                // The half makes up on average for the fraction that CountFrame cuts off: the
                // example gives 6300 / 110 = 57.27, then 57.77, rounded to 58.
                fpsAverage = MathF.Round(
                    ((float)common.Sum(bucket => bucket.Key * bucket.Value) / common.Sum(bucket => bucket.Value)) + 0.5f);
                fpsDictionary.Clear();
            }

            // With no frames counted since the last read this is the previous average, or 0 at the
            // start.
            return fpsAverage;
        }
    }

    private static PackageInfo Package => field ??= PlatformServices.System.Package;

    public static void UpdateAverageFPS() => CountFrame(Clock.DeltaTime);

    public static DateTime FromEpochTime(long ms) => DateTime.UnixEpoch.AddMilliseconds(ms);

    public static double TimeSpanAsSecs(long ticks) => Math.Round(TimeSpan.FromTicks(ticks).TotalSeconds, 2);

    public static double TimeSpanAsMins(long ticks) => Math.Round(TimeSpan.FromTicks(ticks).TotalMinutes, 2);

    public static DateTime SetTimeZero(DateTime dt) => dt.Date;

    /// <summary>
    /// The Z is literal text and nothing is converted, so the time passed in has to be UTC already.
    /// </summary>
    public static string ToISO8601(DateTime dt) => dt.ToString("yyyy-MM-dd'T'HH':'mm':'ss.fff'Z'", CultureInfo.InvariantCulture);

    /// <summary>
    /// Text that cannot be parsed gives the default DateTime, the first day of year 1; a trailing Z
    /// is kept as the UTC kind.
    /// </summary>
    public static DateTime FromISO8601(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime time) ? time : default;

    public static string GetOsType() => "Android";

    public static string GetDeviceModel() => Device.Model;

    public static string GetSystemDevice() => AndroidSystemInfo.Device;

    public static string GetSystemHardware() => AndroidSystemInfo.Hardware;

    public static string GetCountry() => LanguageManager.Instance.SystemCountryCode;

    public static string GetSysLanguage() => LanguageManager.Instance.SystemLanguage;

    public static string FixNull(string? s) => s ?? "";

    public static void LogEvent(
        string eventId, IDictionary<string, object>? commonParams, IDictionary<string, object>? eventParams, DateTime timeStamp)
    {
    }

    internal static void CountFrame(float seconds)
    {
        float rate = 1f / seconds;
        // Also drops a frame of zero length, whose rate is infinite; a frame of 0.016 s has the
        // rate 62.5 and counts in bucket 62.
        if (rate is >= 0f and < MaxCountedRate + 1)
        {
            fpsDictionary[(int)rate] = fpsDictionary.GetValueOrDefault((int)rate) + 1;
        }
    }
}
