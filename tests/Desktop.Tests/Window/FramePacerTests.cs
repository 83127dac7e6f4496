/*
 * Feeds made-up times in nanoseconds to the frame pacer and counts the frames it asks for.
 */
namespace Fieldora.Desktop.Tests;

/// <summary>Sixty frames a second on any display, with bounded catching up.</summary>
public sealed class FramePacerTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(59.94)]
    [InlineData(144)]
    public void SixtyFramesRunEachSecondWhateverTheDisplayDoes(double refreshRate)
    {
        var pacer = new FramePacer(0);
        int frames = 0;
        // Ten seconds should give about 600 frames. At 30 pictures a second two fall due per
        // picture; at 144 many pictures have none.
        for (double now = 0; now <= 10e9; now += 1e9 / refreshRate)
        {
            for (int due = pacer.FramesDue((ulong)now); due > 0; due--, frames++)
            {
                pacer.TakeFrame();
            }
        }

        Assert.InRange(frames, 598, 601);
    }

    [Fact]
    public void LongStallIsCaughtUpOnlyALittle()
    {
        const ulong Minute = 60_000_000_000;
        var pacer = new FramePacer(0);
        Assert.Equal(FramePacer.MostFramesPerPicture, pacer.FramesDue(Minute));
        for (int i = 0; i < FramePacer.MostFramesPerPicture; i++)
        {
            pacer.TakeFrame();
        }

        // A minute is 3600 frames. Once the permitted few are taken, a full frame length remains,
        // so the backlog was dropped.
        Assert.Equal(FramePacer.FrameLength, pacer.TimeToNextFrame(Minute));
    }
}
