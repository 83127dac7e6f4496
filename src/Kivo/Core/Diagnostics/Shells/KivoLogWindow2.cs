namespace Kivo;

/// <summary>The shell of an on-screen log, which shows nothing in this build.</summary>
public sealed class KivoLogWindow2 : MonoSingletonAuto<KivoLogWindow2>
{
    public enum Severity
    {
        Info,
        Warn,
        Error,
    }

    public void Info(string format, params object?[] args)
    {
    }

    public void Warn(string format, params object?[] args)
    {
    }

    public void Error(string format, params object?[] args)
    {
    }

    public void AddMsg(Severity severity, string text)
    {
    }
}
