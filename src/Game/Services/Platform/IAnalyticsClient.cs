/*
 * Contract for starting a keyed analytics session, tying it to a user and logging named events
 * with optional text parameters.
 */
namespace Fieldora;

/// <summary>An analytics service's client.</summary>
public interface IAnalyticsClient
{
    public enum Verbosity
    {
        None,
        CriticalOnly,
        Debug,
        All,
    }

    void SetLogLevel(Verbosity level);

    void StartSession(string iosKey, string androidKey);

    void SetUserId(string id);

    void LogEvent(string name, IReadOnlyDictionary<string, string>? parameters);
}
