/*
 * Plays the game under a lock on its data folder and turns the outcome into an exit code: 0 after
 * a normal end, 1 when a StartException stops it, 2 after a crash. TryPlay keeps the lock until
 * saving after a crash is over as well.
 */
using System.Runtime.InteropServices;
using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>Opens the window and plays until it is closed.</summary>
internal static class Program
{
    private const int CannotStart = 1;
    private const int Crashed = 2;

    private static int Main()
    {
        var host = new DesktopHost();
        // An exception on another thread does not reach the catch blocks below, so it is logged
        // here before the process ends.
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Failures.Record(host.DataFolder, crash.ExceptionObject);
        try
        {
            if (TryPlay(host))
            {
                return 0;
            }

            Failures.Tell($"FIELDORA has met an error and has to close. The details are in {Failures.LogPath(host.DataFolder)}");
            return Crashed;
        }
        catch (StartException failure)
        {
            Failures.Tell(failure.Message);
            return CannotStart;
        }
    }

    /// <summary>False after a crash.</summary>
    private static bool TryPlay(DesktopHost host)
    {
        using IDisposable? folderLock = FolderLock.Take(host.DataFolder);
        try
        {
            Play(host);
            return true;
        }
        catch (Exception crash) when (crash is not StartException)
        {
            // By now Play has disposed of its window, but the folder is still locked.
            Failures.Salvage(host.DataFolder, crash);
            return false;
        }
    }

    private static void Play(DesktopHost host)
    {
        using var window = new GameWindow();
        GameContent.Start(host, ReportProblem);
        using PosixSignalRegistration interrupt = QuitOn(PosixSignal.SIGINT), termination = QuitOn(PosixSignal.SIGTERM);
        using PosixSignalRegistration hangUp = QuitOn(PosixSignal.SIGHUP);
        window.Run();
        // Comes before the using declarations are undone, so the window and its renderer still
        // exist while the runtime stops.
        Runtime.Stop();
    }

    /// <summary>Makes a signal end the game as closing the window does, with everything saved.</summary>
    private static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        // Otherwise the signal's default action would end the process before Play reaches
        // Runtime.Stop.
        context.Cancel = true;
        App.Quit();
    });

    private static void ReportProblem(LogLevel level, string line)
    {
        if (level == LogLevel.Info)
        {
            return;
        }

        Console.Error.WriteLine($"{level}: {line}");

        // The global object keeps the log file, but sounds and preferences are read before it exists.
        if (_Global.Instance is null)
        {
            PlatformServices.CrashLog.Log(line);
        }
    }
}
