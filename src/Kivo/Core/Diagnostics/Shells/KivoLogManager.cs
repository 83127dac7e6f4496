namespace Kivo;

/// <summary>Where further log sinks would attach; this build has none.</summary>
public static class KivoLogManager
{
    public static void Debug(object? message)
    {
    }

    public static void Info(object? message)
    {
    }

    public static void Warning(object? message)
    {
    }

    public static void Error(object? message)
    {
    }
}
