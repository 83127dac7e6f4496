/*
 * Checks failed starts of the executable, the lock on its data folder and the saving of
 * preferences after a crash. Tests get a temporary folder of their own, deleted afterwards.
 * FailureOfAStart runs the game on that folder and returns its single line of complaint.
 */
using System.Diagnostics;

namespace Fieldora.Desktop.Tests;

/// <summary>How the executable starts and ends when the machine is against it.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("fieldora-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WithoutADisplayTheGameSaysSoInOneLineAndFails() => Assert.Contains("needs a display", FailureOfAStart());

    [Fact]
    public void SecondCopyOnTheSameFolderSaysSoAndFails()
    {
        using IDisposable? first = FolderLock.Take(folder);
        // The child also lacks a display here, so this passes only if the lock is checked before
        // the display.
        Assert.Contains("already running", FailureOfAStart());
    }

    [Fact]
    public void FolderThatCannotBeMadeIsNoReasonToStop()
    {
        // A folder cannot be made beneath a plain file, so Take must return null instead of
        // throwing.
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        Assert.Null(FolderLock.Take(Path.Combine(blocked, "data")));
    }

    [Fact]
    public void ACrashStillSavesWhatClosingWould()
    {
        Runtime.Start(new HeadlessHost { DataFolder = folder });
        Prefs.SetInt("volume", 7);
        Failures.Salvage(folder, new InvalidOperationException("The driver has gone."));

        // Starting again on the same folder shows that the 7 was read back from disk.
        Runtime.Start(new HeadlessHost { DataFolder = folder });
        Assert.Equal(7, Prefs.GetInt("volume"));
        Runtime.Abandon();
    }

    private string FailureOfAStart()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(GameWindow).Assembly.Location])
        {
            RedirectStandardError = true,
            Environment = { ["FIELDORA_DATA"] = folder, ["SDL_VIDEO_DRIVER"] = "dummy" },
        };
        using Process game = Process.Start(start)!;
        // The error output is read before waiting; a full pipe could otherwise keep the game from
        // ending.
        string complaint = game.StandardError.ReadToEnd();
        game.WaitForExit();
        Assert.Equal(1, game.ExitCode);
        return Assert.Single(complaint.Split('\n', StringSplitOptions.RemoveEmptyEntries));
    }
}
