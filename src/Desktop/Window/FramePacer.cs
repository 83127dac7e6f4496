namespace Fieldora.Desktop;

/// <summary>Says when frames are due, in nanoseconds. A slow machine catches up by a few frames and forgets the rest.</summary>
public sealed class FramePacer(ulong start)
{
    public const ulong FrameLength = 1_000_000_000 / Clock.FramesPerSecond;
    public const int MostFramesPerPicture = 5;

    // A display that refreshes at about our rate must not make pictures alternate between no frame and two.
    private const ulong Tolerance = FrameLength / 4;

    private ulong nextFrame = start;

    public ulong TimeToNextFrame(ulong now) => nextFrame > now ? nextFrame - now : 0;

    public int FramesDue(ulong now)
    {
        if (now < nextFrame)
        {
            return 0;
        }

        ulong late = now - nextFrame;
        ulong missed = late > Tolerance ? (late - Tolerance) / FrameLength : 0;
        if (missed < MostFramesPerPicture)
        {
            return (int)missed + 1;
        }

        nextFrame = now - ((MostFramesPerPicture - 1) * FrameLength);
        return MostFramesPerPicture;
    }

    /// <summary>Counts one frame as run and tells the time that it stands for.</summary>
    public ulong TakeFrame()
    {
        nextFrame += FrameLength;
        return nextFrame - FrameLength;
    }
}
