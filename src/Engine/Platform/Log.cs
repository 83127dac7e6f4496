namespace Engine;

/// <summary>How grave a logged line is, from the least to the most.</summary>
public enum LogLevel
{
    Info,
    Warning,

    /// <summary>Content that the game asked for is not there. Play goes on, but tests count it as an error.</summary>
    Missing,
    Error,
}

/// <summary>The engine log; it keeps nothing itself and hands each line to its subscribers.</summary>
public static class Log
{
    private static readonly HashSet<(string Kind, string Name)> reportedMissing = [];

    public static event Action<LogLevel, string>? Written;

    public static void Info(string line) => Written?.Invoke(LogLevel.Info, line);

    public static void Warning(string line) => Written?.Invoke(LogLevel.Warning, line);

    public static void Error(string line) => Written?.Invoke(LogLevel.Error, line);

    public static void Exception(Exception error, EngineObject? source = null) =>
        Error(source is null ? $"{error}" : $"{source}: {error}");

    /// <summary>Reports a name once, however often it is asked for.</summary>
    public static void Missing(string kind, string name)
    {
        if (reportedMissing.Add((kind, name)))
        {
            Written?.Invoke(LogLevel.Missing, $"Missing {kind}: '{name}'");
        }
    }

    internal static void Reset()
    {
        Written = null;
        reportedMissing.Clear();
    }
}
