using System.Runtime.CompilerServices;
using Fieldora.Scenes;

namespace Fieldora.Playtest;

/// <summary>Runs the real game frame by frame and plays it as a person would. Any logged error fails the run.</summary>
public sealed partial class Driver : IDisposable
{
    private const int RecentLineCount = 12;

    private readonly SessionOptions options;
    private readonly List<string> expected = [];
    private readonly Queue<string> recentLines = new();
    private bool stopped;

    /// <summary>The game keeps statics, so a process can hold one driver only; a <see cref="Sandbox"/> lifts that limit.</summary>
    public Driver(SessionOptions options)
    {
        this.options = options;
        Host = CreateHost();
        IHost host = options.Live ? OpenLiveWindow() : Host;
        if (options.Boot)
        {
            GameContent.Start(host, OnLog);
        }
        else
        {
            GameContent.Register(host, OnLog);
        }

        if (options.Window)
        {
            OpenWindow();
        }
    }

    /// <summary>Unused by a live game, which runs on the real machine.</summary>
    public HeadlessHost Host { get; }

    /// <summary>The errors and missing content logged so far, expected ones aside.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Switch off to count errors instead of stopping at the first.</summary>
    public bool StopAtErrors { get; set; } = true;

    /// <summary>Raised after every frame, for scripts that watch the game while they wait.</summary>
    public event Action? Stepped;

    /// <summary>Runs one frame; a script can put its own in its place to measure or draw every frame.</summary>
    public Action RunFrame { get; set; } = () => FrameLoop.Step();

    /// <summary>Lets errors that contain this text pass.</summary>
    public void ExpectError(string text) => expected.Add(text);

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            RunFrame();
            Stepped?.Invoke();
            FailOnErrors();
        }
    }

    public void Wait(float seconds) => Step(Maths.CeilToInt(seconds * Clock.FramesPerSecond));

    public void WaitUntil(Func<bool> condition, float seconds = 30f, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!TryWaitUntil(condition, seconds))
        {
            throw Failure($"Waited {seconds} s in vain for {what}");
        }
    }

    public bool TryWaitUntil(Func<bool> condition, float seconds)
    {
        for (int frame = 0; frame < seconds * Clock.FramesPerSecond; frame++)
        {
            if (condition())
            {
                return true;
            }

            Step();
        }

        return condition();
    }

    /// <summary>Ends the run as a kill would: nothing more is saved.</summary>
    public void Kill() => stopped = true;

    /// <summary>Ends the run as closing the window would.</summary>
    public void Quit()
    {
        if (!stopped)
        {
            stopped = true;
            Runtime.Stop();
            FailOnErrors();
        }
    }

    /// <summary>Prints a line, if the run is verbose.</summary>
    public void Remark(string line)
    {
        if (options.Verbose)
        {
            Console.WriteLine(line);
        }
    }

    public PlaytestFailure Failure(string problem) =>
        new($"{problem}\nAt frame {Clock.FrameCount}; the log ends:\n{string.Join('\n', recentLines)}");

    private HeadlessHost CreateHost()
    {
        int definition = options.Window ? 1 : options.Scale;
        var host = new HeadlessHost
        {
            ScreenWidth = 640 * definition,
            ScreenHeight = 960 * definition,
            DataFolder = options.DataFolder,
            Locale = options.Locale,
            Seed = options.Seed,
        };
        host.StartTime += options.ClockOffset;
        return host;
    }

    private void FailOnErrors()
    {
        if (StopAtErrors && Errors.Count > 0)
        {
            throw Failure(string.Join('\n', Errors.Distinct()));
        }
    }

    private void OnLog(LogLevel level, string line)
    {
        Remark($"{Clock.FrameCount,6} {level}: {line}");
        if (level >= LogLevel.Missing && !expected.Exists(line.Contains))
        {
            Errors.Add(line);
            return;
        }

        recentLines.Enqueue(line);
        if (recentLines.Count > RecentLineCount)
        {
            recentLines.Dequeue();
        }
    }
}
