/*
 * Feeds finger samples in, steps frames and checks what InputManager and the buttons make of them.
 * Samples come through InputFeed or, where pressure matters, through Inject, which supplies them
 * by event. The constructor switches touch on for the whole class, and since reports lag the raw
 * samples by a frame, the tests step further before they look.
 */
namespace Kivo.Tests;

/// <summary>Fingers as the UI is told of them.</summary>
public sealed class TouchStoreTests : ScreenTest
{
    public TouchStoreTests() => RawInput.TouchSupported = InputManager.UseTouches = true;

    [Fact]
    public void AFingerIsReportedOneFrameLateSmoothedAndKeepsItsSpeedWhenLifted()
    {
        InputFeed.TouchDown(1, new Vector2(90, 50));
        Step();
        // The raw count already has the finger while the reported count is still 0; the next Step
        // brings its beginning.
        Assert.Equal((0, 1), (InputManager.TouchCount, InputManager.TouchCountRaw));

        InputFeed.TouchMove(1, new Vector2(100, 50));
        Step();
        Assert.True(InputManager.TouchBegan(0));

        Step();
        InputFeed.TouchMove(1, new Vector2(120, 50));
        Step();
        // The reported place is the mean of the last two samples, (100 + 120) / 2 = 110.
        Assert.Equal(110, InputManager.TouchPosition(0).X, 1);

        InputFeed.TouchUp(1, new Vector2(120, 50));
        Step(2);
        Assert.True(InputManager.TouchEnded(0));
        // The last movement was 20 in one frame, which at 60 frames a second is 1200, and the lift
        // at the same place does not reset it.
        Assert.Equal(1200, InputManager.TouchVelocity(0).X, 1);

        Step();
        Assert.Equal(0, InputManager.TouchCountRaw);
    }

    [Fact]
    public void TapsInQuickSuccessionAllArrive()
    {
        var button = Add<UIButton>(Page);
        var events = Record(button);
        Step();
        Tap(button);
        Tap(button);
        Step();

        Assert.Equal(["click", "release", "click", "release"], events);
    }

    [Fact]
    public void AFirmPressTakesThePlaceOfTheRelease()
    {
        RawInput.PressureSupported = true;
        var button = Add<UIButton>(Page);
        var events = Record(button);
        button.onPressureTouchEvent += _ => events.Add("firm");
        Step();

        Inject((TouchPhase.Began, 0), (TouchPhase.Stationary, 1), (TouchPhase.Stationary, 1), (TouchPhase.Ended, 0));
        Inject((TouchPhase.Began, 0), (TouchPhase.Ended, 0));
        // Two samples at full pressure raise one firm event, and it replaces the release. The
        // second, light touch ends with a release again, so nothing carries over.
        Assert.Equal(["click", "firm", "click", "release"], events);
    }

    [Fact]
    public void WithAltTheMouseIsTwoMirroredFingers()
    {
        InputManager.UseTouches = false;
        InputFeed.Key(Key.LeftAlt, down: true);
        Press(new Vector2(100, 60));

        // The second finger mirrors X about 320, giving 640 - 100 = 540, and keeps Y.
        Assert.Equal((2, new Vector3(540, 60, 0)), (InputManager.TouchCount, InputManager.TouchPosition(1)));
    }

    private static void Inject(params (TouchPhase Phase, float Pressure)[] samples)
    {
        foreach (var (phase, pressure) in samples)
        {
            InputManager.InputTouch[] Provide() => [new(7, new Vector2(50), Vector2.Zero, Clock.FrameTime, phase, pressure)];
            // The handler is attached for a single Step, so a sample is seen in one frame.
            // Removing it works because both conversions of Provide have the same target and
            // method and so compare equal.
            InputManager.gatherTouchesEvent += Provide;
            Step();
            InputManager.gatherTouchesEvent -= Provide;
        }

        // Reports run a frame late, so the end of the touch needs further frames to reach the
        // button.
        Step(2);
    }
}
