/*
 * Feeds made-up finger touches to the touch recognizers and checks which gestures they report. A
 * test registers its recognizers with Gestures first and only then calls Press, Slide and Lift,
 * which queue touch events and step the frame loop, so a gesture advances only as frames pass.
 * Finger positions are measured from where Point puts that finger at rise zero. The runtime is
 * started and stopped around each case, because the clock and the gesture list are global.
 */
namespace Fieldora.Tests;

/// <summary>Telling swipes and taps of several fingers apart.</summary>
[Collection(InProcess.Collection)]
public sealed class RecognizerTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each case, so this count starts from zero each time.
    /// </summary>
    private int recognised;

    public RecognizerTests() => Runtime.Start(new HeadlessHost());

    public void Dispose() => Runtime.Stop();

    /// <summary>
    /// At 60 frames a second, 10 frames last 0.17 s and cover 200 pixels, which counts. 3 frames
    /// are too quick at 0.05 s, 40 too slow at 0.67 s, and 10 frames of 5 pixels too short.
    /// </summary>
    [Theory]
    [InlineData(10, 20f, 1)]
    [InlineData(3, 60f, 0)]
    [InlineData(40, 20f, 0)]
    [InlineData(10, 5f, 0)]
    public void ASwipeNeedsTheRightTimeAndLength(int frames, float pixelsPerFrame, int expected)
    {
        AddSwipe();
        Press(0);
        Slide(0, frames, pixelsPerFrame);
        Lift(0, frames * pixelsPerFrame);
        Assert.Equal(expected, recognised);
    }

    [Fact]
    public void StepsThatTakeNoTimeAddLengthButNoSpeed()
    {
        TKAnySwipeRecognizer swipe = AddSwipe();
        Press(0);
        Slide(0, 10, 10f);
        // The lift jumps from 100 to 200 pixels in a frame of no duration. The top step speed
        // stays at 10 pixels × 60 = 600, while the whole swipe becomes 200 pixels in 1/6 s = 1200.
        Clock.TimeScale = 0f;
        Lift(0, 200f);
        Assert.Equal(1, recognised);
        Assert.Equal(600f, swipe.MaxSwipeStepVelocity, 1f);
        Assert.Equal(1200f, swipe.swipeVelocity, 1f);
    }

    [Fact]
    public void AFlickIsAsHardAfterThreeDaysOfPlay()
    {
        TKAnySwipeRecognizer swipe = AddSwipe();
        float fresh = Flick();
        // Each frame now covers the longest step the clock allows, so three days pass in few
        // frames. At 259,200 s a float resolves only 1/64 s, about one frame, so speeds taken from
        // such times would be badly off.
        Clock.TimeScale = Clock.LongestDelta / Clock.FrameTime;
        Clock.PhysicsStep = Clock.LongestDelta;
        while (Clock.Time < TimeSpan.FromDays(3).TotalSeconds)
        {
            FrameLoop.Step();
        }

        // Normal frames must return before the second flick, or the two speeds could not be
        // compared.
        Clock.TimeScale = 1f;
        Clock.PhysicsStep = Clock.FrameTime;
        Assert.Equal(fresh, Flick(), fresh / 100);

        float Flick()
        {
            Press(0);
            Slide(0, 10, 20f);
            Lift(0, 200f);
            return swipe.MaxSwipeStepVelocity;
        }
    }

    [Fact]
    public void ASecondFingerEndsTheSwipeAndStartsItsOwn()
    {
        int secondary = 0;
        var second = new TKSecondaryAnySwipeRecognizer();
        second.gestureRecognizedEvent += _ => secondary++;
        Gestures.Add(second);
        AddSwipe();

        // Finger 0 has already gone 160 pixels when finger 1 lands, yet only the second finger's
        // swipe may be reported.
        Press(0);
        Slide(0, 8, 20f);
        Press(1);
        Slide(1, 8, 20f);
        Lift(1, 160f);
        Lift(0, 160f);
        Assert.Equal((0, 1), (recognised, secondary));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void AKickTapNeedsTheSecondFingerLiftedFirst(int liftedFirst, int expected)
    {
        var kick = new TKSecondaryKickRecognizer();
        kick.gestureRecognizedEvent += _ => recognised++;
        Gestures.Add(kick);
        Press(0, 1);
        Lift(liftedFirst, 0f);
        Lift(1 - liftedFirst, 0f);
        Assert.Equal(expected, recognised);
    }

    [Theory]
    [InlineData(5, 0f, "tap")]
    [InlineData(40, 0f, "")]
    [InlineData(5, 20f, "moving swipe,released swipe")]
    public void ThreeFingersTapOrSwipe(int frames, float pixelsPerFrame, string expected)
    {
        // The list keeps the order of events. The moving swipe must come first although the
        // release one is registered before it.
        var seen = new List<string>();
        var tap = new TKTap3Recognizer();
        var moving = new TKAnySwipe3Recognizer();
        var released = new TKAnySwipe3Recognizer(awaitRelease: true);
        tap.gestureRecognizedEvent += _ => seen.Add("tap");
        moving.gestureRecognizedEvent += _ => seen.Add("moving swipe");
        released.gestureRecognizedEvent += _ => seen.Add("released swipe");
        Array.ForEach<GestureRecognizer>([released, moving, tap], Gestures.Add);

        Press(0, 1, 2);
        Slide(2, frames, pixelsPerFrame);
        Lift(2, frames * pixelsPerFrame);
        Assert.Equal(expected, string.Join(',', seen));
    }

    private static Vector2 Point(int finger, float rise) => new(100 + 100 * finger, 100 + rise);

    /// <summary>
    /// Fingers land one frame apart, in the order given.
    /// </summary>
    private static void Press(params int[] fingers)
    {
        foreach (int finger in fingers)
        {
            InputFeed.TouchDown(finger, Point(finger, 0f));
            FrameLoop.Step();
        }
    }

    private static void Slide(int finger, int frames, float pixelsPerFrame)
    {
        for (int frame = 1; frame <= frames; frame++)
        {
            InputFeed.TouchMove(finger, Point(finger, frame * pixelsPerFrame));
            FrameLoop.Step();
        }
    }

    /// <summary>
    /// The rise is counted from the press point, so passing the last Slide position lifts without
    /// further movement.
    /// </summary>
    private static void Lift(int finger, float rise)
    {
        InputFeed.TouchUp(finger, Point(finger, rise));
        FrameLoop.Step();
    }

    private TKAnySwipeRecognizer AddSwipe()
    {
        var swipe = new TKAnySwipeRecognizer(0.1f, 0.5f, 50f);
        swipe.gestureRecognizedEvent += _ => recognised++;
        Gestures.Add(swipe);
        return swipe;
    }
}
