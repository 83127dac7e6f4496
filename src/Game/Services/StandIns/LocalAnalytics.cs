/*
 * Writes analytics events to a local text file, one stamped line each. Every event method builds
 * its text and passes it to Write, which also imitates a failing client.
 */
namespace Fieldora;

/// <summary>Appends a line for each event to a file of limited size.</summary>
public sealed class LocalAnalytics : StandIn, IAnalyticsClient
{
    public const string EventsFile = "analytics.log";

    public IAnalyticsClient.Verbosity Level { get; private set; }

    public void SetLogLevel(IAnalyticsClient.Verbosity level) => Level = level;

    public void StartSession(string iosKey, string androidKey) => Write("session started");

    public void SetUserId(string id) => Write("user " + id);

    /// <summary>
    /// An event "win" with Level=3 becomes "win, Level=3"; null parameters leave the name alone.
    /// </summary>
    public void LogEvent(string name, IReadOnlyDictionary<string, string>? parameters) =>
        Write(string.Join(", ", [name, .. parameters?.Select(pair => $"{pair.Key}={pair.Value}") ?? []]));

    private void Write(string entry)
    {
        if (Fails)
        {
            // Reaches the code that logged the event, which must be ready for it.
            throw new IOException("The analytics client is set to fail.");
        }

        // Line breaks inside an entry become spaces, which keeps one event to one line.
        DataFiles.AppendLine(EventsFile, $"{KivoAnalyticsManager.ToISO8601(Clock.UtcNow)} {entry.ReplaceLineEndings(" ")}");
    }
}
