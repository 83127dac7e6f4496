namespace Fieldora;

/// <summary>Appends the log to a file of limited size.</summary>
public sealed class LocalCrashLog : ICrashLog
{
    public const string LogFile = "game.log";

    public void Log(string line) => DataFiles.AppendLine(LogFile, line);
}
