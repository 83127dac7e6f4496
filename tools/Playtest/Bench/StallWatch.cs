/*
 * Puts itself in place of the driver's frame step and lets a pacer decide how many frames are due
 * by the clock. The frames due together form one picture: its timing starts with the first, and
 * only the last is drawn. Once that one is done, the picture's time is held against the worst so
 * far, which is reported with the place it happened in.
 */
using System.Diagnostics;
using Fieldora.Desktop;

namespace Fieldora.Playtest;

/// <summary>
/// Runs a live game at its real pace, and times every picture that no wipe covers, together with the frames that catch up
/// before it.
/// </summary>
internal sealed class StallWatch
{
    private readonly GameWindow window;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private readonly FramePacer pacer = new(start: 0);
    private (double Milliseconds, string Place) worst;
    private double menuSeconds;
    private int framesDue;
    private TimeSpan pictureStart;
    private bool isCovered;

    public StallWatch(Driver game)
    {
        // Needs a driver with a window, as a live one has from its constructor on.
        window = game.Window!;
        game.RunFrame = RunFrame;
    }

    private ulong Now => (ulong)clock.Elapsed.TotalNanoseconds;

    private static string Place => Driver.InMatch ? $"the match, {GameManager.Instance.matchState}" : FEManager.CurrentSceneName;

    /// <summary>Forgets the frames so far, which were the start-up.</summary>
    public void Begin() => (worst, menuSeconds) = (default, BenchReport.ProcessSeconds);

    public void AddTo(BenchReport report)
    {
        report.Add("first_menu_s", menuSeconds);
        report.Add("first_frame_ms_worst", worst.Milliseconds);
        Console.WriteLine($"first_frame_worst_in: {worst.Place}");
    }

    private void RunFrame()
    {
        if (framesDue == 0)
        {
            BeginPicture();
        }

        pacer.TakeFrame();
        // Counts down and draws at zero. With three frames due, two run undrawn and the third is
        // drawn, and the picture's time covers all three.
        window.Step(drawn: --framesDue == 0);
        // Gathered over the whole picture, so a wipe seen at its start or after any of its frames
        // rules it out.
        isCovered |= ScreenWiper.IsPaused;
        double milliseconds = (clock.Elapsed - pictureStart).TotalMilliseconds;
        if (framesDue == 0 && !isCovered && milliseconds > worst.Milliseconds)
        {
            worst = (milliseconds, $"{Place}, frame {Clock.FrameCount}");
        }
    }

    private void BeginPicture()
    {
        // Sleeps until at least one frame is due. The picture's start is read after this loop, so
        // idle time does not count as a stall.
        while ((framesDue = pacer.FramesDue(Now)) == 0)
        {
            SDL.SDL3.SDL_DelayNS(pacer.TimeToNextFrame(Now));
        }

        (pictureStart, isCovered) = (clock.Elapsed, ScreenWiper.IsPaused);
    }
}
