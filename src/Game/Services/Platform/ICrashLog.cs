namespace Fieldora;

/// <summary>Keeps the recent log for a crash report.</summary>
public interface ICrashLog
{
    void Log(string line);
}
