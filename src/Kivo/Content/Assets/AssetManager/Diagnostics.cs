namespace Kivo;

// Hooks for a diagnostic build to fill in; the game's own build keeps them silent.
public sealed partial class AssetManager
{
    public LogLevel loggingLevel;

    public enum LogLevel
    {
        None,
        Regular,
        Verbose,
    }

    public int TotalRemoteFiles { get; set; }

    public int CompletedRemoteFiles { get; set; }

    public static bool CanLog(LogLevel level) => Instance.loggingLevel >= level;

    public void Log(LogLevel level, string line)
    {
    }

    public bool lsof(bool verbose) => false;

    public string GetArchivePath() => "";

    public void BeginMemorySample(string key)
    {
    }

    public void EndMemorySample(string key)
    {
    }

    /// <summary>Hands a line to the hook without creating a manager for it, which matters at shut-down.</summary>
    internal static void Trace(string line, LogLevel level = LogLevel.Verbose)
    {
        if (ValidInstance())
        {
            Instance.Log(level, line);
        }
    }
}
