/*
 * Starts the built game as a separate process and judges it by its exit code, logs and error
 * output. For the clicking test, a headless rehearsal first records where the buttons are and
 * which log entry each click should cause. The real pointer then repeats those clicks on the
 * game's window, moving on when the entry appears. The other test runs a damaged copy of the
 * installation and expects a logged crash.
 */
using System.Diagnostics;
using Fieldora.Playtest;

namespace Fieldora.Desktop.Tests;

/// <summary>The real executable, clicked from outside.</summary>
public class MainRoadTests
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    [RealPointerFact]
    public void TheExecutableIsClickedFromItsLogoIntoAMatchAndQuitsCleanly()
    {
        using var sandbox = new Sandbox();
        List<(Vector2 Point, string Outcome)> clicks = Rehearse(sandbox);
        string events = Path.Combine(sandbox.DataFolder, "analytics.log");
        // Emptying the log after the rehearsal removes the entries it left, which would otherwise
        // pass for the outcomes of real clicks. It also makes sure that the file exists when it is
        // first read.
        File.WriteAllText(events, "");

        using Process game = Start(typeof(GameWindow).Assembly.Location, sandbox);
        // Reading in the background keeps the error pipe from filling up and blocking the game.
        Task<string> complaints = game.StandardError.ReadToEndAsync();
        try
        {
            clicks.ForEach(click => ClickUntil(game, click.Point, () => File.ReadAllText(events).Contains(click.Outcome)));
            // Plain kill asks the process to end, so the game can still shut down in order and
            // return 0. The Kill in the finally block is for a run that failed before that.
            Run("kill", $"{game.Id}");
            Assert.True(game.WaitForExit(patience));
        }
        finally
        {
            game.Kill();
        }

        Assert.Equal(0, game.ExitCode);
        Assert.Contains(nameof(Anal.Event.Application_Quit), File.ReadAllText(events));
        Assert.DoesNotMatch("(?m)^(Warning|Error|Missing)", complaints.GetAwaiter().GetResult());
    }

    [RealPointerFact]
    public void AMissingSoundAndACrashAreLoggedAndTheCrashFails()
    {
        using Sandbox profile = new(), installation = new();
        string executable = InstallWithPicturesCutShort(installation.DataFolder);
        File.Delete(Path.Combine(installation.DataFolder, "assets", "baked", "sounds", "Ball-Kick.wav"));

        using Process game = Start(executable, profile);
        _ = game.StandardError.ReadToEndAsync();
        // The result is kept before Kill, so a game that hung is told apart from one that crashed
        // by itself.
        bool ended = game.WaitForExit(patience);
        game.Kill();

        Assert.True(ended);
        Assert.Equal(2, game.ExitCode);
        // With (?s) the dot also matches line breaks, so the missing sound must be logged
        // somewhere before the crash.
        Assert.Matches("(?s)Ball-Kick.*Crash: ", File.ReadAllText(Path.Combine(profile.DataFolder, LocalCrashLog.LogFile)));
    }

    /// <summary>The game is given a terminal, or after a failure it would wait for its message box to be closed.</summary>
    private static Process Start(string executable, Sandbox profile) =>
        Process.Start(new ProcessStartInfo("sh", ["-c", "exec dotnet \"$0\" </dev/ptmx", executable])
        {
            RedirectStandardError = true,
            Environment = { ["FIELDORA_DATA"] = profile.DataFolder, ["SDL_VIDEO_DRIVER"] = "x11", ["SDL_AUDIO_DRIVER"] = "dummy" },
        })!;

    /// <summary>The pictures keep their headers, so they fail only when the renderer reads them.</summary>
    private static string InstallWithPicturesCutShort(string folder)
    {
        const int HeaderLength = 60;
        // The base directory ends in a separator, so the added dot makes cp copy its contents
        // rather than the folder itself.
        Run("cp", "-R", AppContext.BaseDirectory + ".", folder);
        foreach (string picture in Directory.GetFiles(Path.Combine(folder, "assets", "baked", "pictures")))
        {
            File.WriteAllBytes(picture, File.ReadAllBytes(picture)[..HeaderLength]);
        }

        return Path.Combine(folder, Path.GetFileName(typeof(GameWindow).Assembly.Location));
    }

    /// <summary>Goes the same way headless, which shows where the buttons are and leaves the guide with nothing more to say.</summary>
    private static List<(Vector2, string)> Rehearse(Sandbox sandbox)
    {
        List<(Vector2, string)> clicks = [];
        sandbox.Run(game =>
        {
            game.ReachMainMenu();
            // Stored in the sandbox's folder, which the real game is started on afterwards.
            GameOptions.SkerrowSpeechShownBits = ulong.MaxValue;
            _Global.StoreOptions();
            foreach ((string button, string menu) in
                new[] { ("Button:Play", GameMenuMatchTypes.SceneName), ("Button:Friendly", GameMenuPlayFriendly.SceneName) })
            {
                clicks.Add((Driver.PointOf(game.Find(button)), menu));
                game.Open(button, menu);
            }

            // This button is recorded but not tapped, so the rehearsal ends before a match begins.
            clicks.Add((Driver.PointOf(game.Find("Button:Play")), nameof(Anal.Event.Match_Started)));
        });
        return clicks;
    }

    // The game ignores clicks during its logo and transitions, however long those take on a busy machine.
    private static void ClickUntil(Process game, Vector2 point, Func<bool> arrived)
    {
        var watch = Stopwatch.StartNew();
        while (!arrived())
        {
            Assert.False(game.HasExited || watch.Elapsed > patience, $"Clicking at {point} led nowhere.");
            // The window is looked up on each round, as it may not be open yet; an empty result
            // means waiting without a click.
            string window = Run("xdotool", "search", "--onlyvisible", "--pid", $"{game.Id}").Split('\n')[0];
            if (window.Length > 0)
            {
                string size = Run("xdotool", "getwindowgeometry", "--shell", window);
                float scale = int.Parse(size.Split("HEIGHT=")[1].Split('\n')[0]) / 960f;
                // Points count up from the bottom of a 960-high screen, xdotool down from the top
                // of the window. At a height of 480 the scale is 0.5, and y = 200 becomes (960 -
                // 200) * 0.5 = 380.
                Run("xdotool", "mousemove", "--window", window, $"{(int)(point.X * scale)}",
                    $"{(int)((960 - point.Y) * scale)}", "click", "1");
            }

            // Allows up to 3 seconds for the outcome before clicking again, and stops looking as
            // soon as it is there.
            for (int look = 0; look < 30 && !arrived(); look++)
            {
                Thread.Sleep(100);
            }
        }
    }

    private static string Run(string program, params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        // Reading to the end also waits until the program closes its output, so a copy is finished
        // before its files are used.
        return process.StandardOutput.ReadToEnd();
    }
}
