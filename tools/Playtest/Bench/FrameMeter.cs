using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>Times the frames of open play, and counts what they allocate and draw. The script between frames is left out.</summary>
internal sealed class FrameMeter(Driver game)
{
    private readonly List<double> milliseconds = new(20_000);
    private long allocated;
    private int mostDrawCalls;

    public void RunFrame()
    {
        bool wasInPlay = Driver.InPlay;
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        long start = Stopwatch.GetTimestamp();
        game.RunDrawnFrame();
        TimeSpan elapsed = Stopwatch.GetElapsedTime(start);
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;

        if (wasInPlay && Driver.InPlay)
        {
            milliseconds.Add(elapsed.TotalMilliseconds);
            allocated += bytes;
            mostDrawCalls = Math.Max(mostDrawCalls, game.Window?.DrawCalls ?? 0);
        }
    }

    public void Print()
    {
        Figures.Print("frames", milliseconds.Count);
        Figures.Print("alloc_bytes_per_frame", (double)allocated / milliseconds.Count);
        if (game.Window is null)
        {
            Figures.Print("realtime_factor", Clock.FrameTime * 1000 / milliseconds.Average());
            return;
        }

        milliseconds.Sort();
        Figures.Print("frame_ms_median", milliseconds[milliseconds.Count / 2]);
        Figures.Print("frame_ms_p99", milliseconds[milliseconds.Count * 99 / 100]);
        Figures.Print("draw_calls", mostDrawCalls);
    }
}
