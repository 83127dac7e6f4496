using SDL;
using static SDL.SDL3;

namespace Fieldora.Desktop;

/// <summary>What is done when the game cannot start, or cannot go on.</summary>
public static class Failures
{
    /// <summary>After a double click nobody reads the error stream, so without a terminal a box is shown as well.</summary>
    public static unsafe void Tell(string message)
    {
        Console.Error.WriteLine(message);
        if (Console.IsErrorRedirected && Console.IsInputRedirected)
        {
            SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "FIELDORA", message, null);
        }
    }

    /// <summary>Logs a crash of the main thread, then saves as closing the window would.</summary>
    public static void Salvage(string dataFolder, Exception crash)
    {
        Record(dataFolder, crash);
        try
        {
            Runtime.Stop();
        }
        catch (Exception another)
        {
            Record(dataFolder, another);
        }
    }

    /// <summary>Writes to the log file itself, as the engine may not have started, or be busy on another thread.</summary>
    public static void Record(string dataFolder, object crash)
    {
        string report = $"Crash: {crash}\n";
        Console.Error.Write(report);
        try
        {
            File.AppendAllText(LogPath(dataFolder), report);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The crash could not be logged: {error.Message}");
        }
    }

    public static string LogPath(string dataFolder) => Path.Combine(dataFolder, LocalCrashLog.LogFile);
}
