/*
 * Checks clocks against times worked out by hand. Most are read after a counted number of steps. A
 * step is a sixtieth of a second and a clock's first one adds nothing, which is why 61 steps make
 * one second.
 */
using static Kivo.TimeModifier;

namespace Kivo.Tests;

/// <summary>Clocks that scale, mirror and hold time.</summary>
public sealed class ClockTests : FrameworkTest
{
    /// <summary>
    /// The range starts at 2 and is 1 long. Local 2.5 loops twice and leaves 0.5, giving 2.5; -0.25
    /// counts as wrap -1 and gives 2.75. Ping-pong runs backwards on odd wraps, so 1.25 gives 3 -
    /// 0.25 = 2.75.
    /// </summary>
    [Theory]
    [InlineData(ClampModes.Linear, 3f, 5f, 0)]
    [InlineData(ClampModes.Clamp, 3f, 3f, 0)]
    [InlineData(ClampModes.Loop, 2.5f, 2.5f, 2)]
    [InlineData(ClampModes.Loop, -0.25f, 2.75f, -1)]
    [InlineData(ClampModes.PingPong, 1.25f, 2.75f, 1)]
    [InlineData(ClampModes.PingPong, 2.25f, 2.25f, 2)]
    public void LocalTimeMapsOntoTheRange(ClampModes mode, float local, float time, int wraps) =>
        Assert.Equal((time, wraps), (DecodeTime(2f, 3f, mode, local, out int increments), increments));

    [Fact]
    public void OnlyARealTimeClockRunsWhileTheEngineIsStopped()
    {
        TimeModifier scaled = Make<TimeModifier>();
        TimeModifier real = Make<TimeModifier>(clock => clock.deltaTimeMode = DeltaTimeModes.Realtime, scaled);
        Clock.TimeScale = 0f;
        Step(61);
        Assert.Equal(0f, scaled.Time);
        Assert.Equal(1f, real.Time, 0.001f);
    }

    [Fact]
    public void AChildScalesOrMirrorsItsParent()
    {
        TimeModifier parent = Make<TimeModifier>(clock => (clock.timeScale, clock.inheritMethod) = (2f, InheritMethods.Local));
        TimeModifier combining = Make<TimeModifier>(clock => clock.timeScale = 3f, parent);
        TimeModifier mirroring =
            Make<TimeModifier>(clock => (clock.timeScale, clock.inheritMethod) = (3f, InheritMethods.FromParent), parent);
        Step(61);
        Assert.Equal(2f, parent.Time, 0.001f);
        // The scales multiply to 6, and this child lags its parent by one step, 6 / 60 = 0.1. The
        // mirroring clock ignores its own scale of 3.
        Assert.Equal(6f - 0.1f, combining.Time, 0.001f);
        Assert.Equal(parent.Time, mirroring.Time);
        Assert.Same(combining, new SceneObject("Below", combining.Transform).TimeModifier());
    }

    [Fact]
    public void TheLargestTimeScaleStaysFiniteAndComesBack()
    {
        TimeModifier clock =
            Make<TimeModifier>(made => (made.clampMode, made.inheritMethod) = (ClampModes.Loop, InheritMethods.Local));
        clock.TimeScale = float.MaxValue;
        Step(200);
        Assert.InRange(clock.Time, 0f, 1f);

        clock.TimeScale = 1f;
        clock.SetLocalTime(0.25f);
        Step(); // A clock that has been set sits out its next step.
        Step(15);
        // 0.25 plus 15 steps of 1 / 60 makes 0.5.
        Assert.Equal(0.5f, clock.TimeModifier().Time, 0.001f);
    }

    [Fact]
    public void ADelayHoldsTheClock()
    {
        TimeModifier clock = Make<TimeModifier>(made => (made.startDelay, made.inheritMethod) = (1f, InheritMethods.Local));
        Play(0.9f);
        Assert.Equal(0f, clock.Time);
        Play(0.6f);
        // 1.5 seconds played less the delay of 1; the tolerance leaves room for two steps.
        Assert.Equal(0.5f, clock.Time, 0.04f);
    }
}
