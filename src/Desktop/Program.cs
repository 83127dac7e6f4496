using System.Runtime.InteropServices;
using Fieldora.Scenes;

namespace Fieldora.Desktop;

/// <summary>Opens the window and plays until it is closed.</summary>
internal static class Program
{
    private static int Main()
    {
        try
        {
            var host = new DesktopHost();
            using IDisposable? folderLock = FolderLock.Take(host.DataFolder);
            using var window = new GameWindow();
            GameContent.Start(host, PrintProblem);
            using PosixSignalRegistration interrupt = QuitOn(PosixSignal.SIGINT), termination = QuitOn(PosixSignal.SIGTERM);
            using PosixSignalRegistration hangUp = QuitOn(PosixSignal.SIGHUP);
            window.Run();
            Runtime.Stop();
            return 0;
        }
        catch (StartException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    /// <summary>Makes a signal end the game as closing the window does, with everything saved.</summary>
    private static PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        App.Quit();
    });

    private static void PrintProblem(LogLevel level, string line)
    {
        if (level != LogLevel.Info)
        {
            Console.Error.WriteLine($"{level}: {line}");
        }
    }
}
