namespace Fieldora;

/// <summary>The front of a second analytics service, which is switched off in this game: every call does nothing.</summary>
public static class KivoAmplitude
{
    public static bool Enabled { get => false; set { } }

    public static void Init() { }

    public static void TrackSessions(bool enabled) { }

    public static void EnableLogging(bool enabled) { }

    public static void SetUserId(string id) { }

    public static void LogEvent(string name, IDictionary<string, object>? properties = null) { }

    public static void LogRevenue(string productId, int quantity, double price) { }

    public static void SetOnceUserProperty<T>(string name, T value) { }

    public static void SetUserProperty<T>(string name, T value) { }

    public static void SetUserProperties(IDictionary<string, object> properties) { }
}
