/*
 * Wraps a way of running a frame, so that the driver can call the meter in its place. Each call
 * reads the clock and this thread's allocations on both sides of the frame, and adds to the totals
 * only in open play. The totals become figures once the play is over, with speed given as a
 * multiple of real time when headless and as frame times when there is a window.
 */
using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>Times the frames of open play, and counts what they allocate and draw. The script between frames is left out.</summary>
public sealed class FrameMeter(Driver game, Action runFrame)
{
    private readonly List<double> milliseconds = new(20_000);
    private long allocated;
    private int mostDrawCalls;

    public int Frames => milliseconds.Count;

    public void RunFrame()
    {
        bool wasInPlay = Driver.InPlay;
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        runFrame();
        TimeSpan elapsed = Stopwatch.GetElapsedTime(start);
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;

        // Play must be open on both sides of the frame, so a frame that starts or stops it, with
        // whatever one-off work that brings, is dropped.
        if (wasInPlay && Driver.InPlay)
        {
            milliseconds.Add(elapsed.TotalMilliseconds);
            allocated += bytes;
            mostDrawCalls = Math.Max(mostDrawCalls, game.Window?.DrawCalls ?? 0);
        }
    }

    /// <summary>Adds the figures that do not depend on the machine's speed.</summary>
    public void AddCounts(BenchReport report)
    {
        report.Add("frames", Frames);
        // With no frames this is 0.0 / 0, NaN, which the report takes as a miss.
        report.Add("alloc_bytes_per_frame", (double)allocated / Frames);
        if (game.Window is not null)
        {
            report.Add("draw_calls", mostDrawCalls);
        }
    }

    public void AddTimes(BenchReport report)
    {
        if (game.Window is null)
        {
            // A frame that stands for 20 ms of game time and takes 0.25 ms to run gives 80.
            // Average throws if no frame was kept.
            report.Add("realtime_factor", Clock.FrameTime * 1000 / milliseconds.Average());
            return;
        }

        milliseconds.Sort();
        report.Add("frame_ms_median", milliseconds[Frames / 2]);
        // Relies on the sort above: of 1,000 frames this reads index 990, which leaves nine after
        // it.
        report.Add("frame_ms_p99", milliseconds[Frames * 99 / 100]);
    }
}
