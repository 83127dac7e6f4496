/*
 * Checks the easing equations by value, then the objects that carry time from call to call.
 * EaseValue is asked directly for single points, while Easer and Spring are advanced in fixed
 * steps and judged by the values they pass through. Easers go through Run, which moves them half a
 * second per call.
 */
using static Kivo.EasingFunctions;

namespace Kivo.Tests;

/// <summary>Easing equations, easers and springs.</summary>
public sealed class EasingTests
{
    [Fact]
    public void EveryKindIsItsOwnEquationAndRunsFromStartToEnd()
    {
        foreach (EaseType kind in Enum.GetValues<EaseType>())
        {
            var ease = new EaseValue(kind);
            // The arguments are time, start, change and duration, so the end value is 10 + 4 = 14,
            // not 4.
            Assert.Equal(10f, ease.Calculate(0f, 10f, 4f, 2f), 0.005f);
            Assert.Equal(14f, ease.Calculate(2f, 10f, 4f, 2f), 0.005f);
            // The equation is looked up by the name of the enum member, so a new kind needs a
            // public method of exactly that name. The short form of Calculate stands for a start
            // of 0 and a change of 1.
            Assert.Equal(
                typeof(EasingFunctions).GetMethod($"{kind}")!.Invoke(null, [0.7f, 0f, 1f, 2f]), ease.Calculate(0.7f, 2f));
        }
    }

    /// <summary>
    /// The duration is 1, so t is also the progress. Quadratic ease-out at 0.5 gives 1 - 0.5 * 0.5
    /// = 0.75. Elastic and back curves may leave the range from 0 to 1, and the last row shows that
    /// an undefined kind gives the end value.
    /// </summary>
    [Theory]
    [InlineData(EaseType.QuadEaseOut, 0.5f, 0.75f)]
    [InlineData(EaseType.CubicEaseInOut, 0.75f, 0.9375f)]
    [InlineData(EaseType.QuartEaseOutIn, 0.25f, 0.46875f)]
    [InlineData(EaseType.ExpoEaseIn, 0.9f, 0.5f)]
    [InlineData(EaseType.CircEaseOut, 0.4f, 0.8f)]
    [InlineData(EaseType.SineEaseInOut, 0.25f, 0.35355f)]
    [InlineData(EaseType.ElasticEaseOut, 0.15f, 1.35355f)]
    [InlineData(EaseType.ElasticEaseInOut, 0.5f, 0.5f)]
    [InlineData(EaseType.BounceEaseOut, 1.5f / 2.75f, 0.75f)]
    [InlineData(EaseType.BackEaseIn, 0.5f, -0.0877f)]
    [InlineData(EaseType.BackEaseInOut, 0.75f, 1.0997f)]
    [InlineData(EaseType.FlickerIn, 0.55f, 0.25f)]
    [InlineData((EaseType)42, 0.2f, 1f)]
    public void CurvesHaveTheirShapes(EaseType kind, float t, float expected) =>
        Assert.Equal(expected, new EaseValue(kind).Calculate(t, 1f), 0.0005f);

    [Fact]
    public void AnEaserGivesTheValueAtTheStartOfEachStep()
    {
        var once = new Easer(EaseType.Linear, 0f, 10f, 1f);
        Assert.Equal([0f, 5f, 10f, 10f], Run(once, 4));
        Assert.True(once.completed);
        // The delay of 0.75 runs out in the middle of a step, and the 0.25 left over is dropped:
        // the new round starts at 0, not at 2.5.
        Assert.Equal(
            [0f, 5f, 10f, 10f, 0f, 5f], Run(new Easer(EaseType.Linear, 0f, 10f, 1f, loop: true, preLoopDelay: 0.75f), 6));
    }

    [Fact]
    public void ATwoStageEaserWaitsMidwayUntilReleased()
    {
        // The first stage takes one step to 10 and the second takes two steps to 30. The midway
        // wait of 0.5 is still served after the release, which is why 10 comes twice more.
        var easer = new Easer(EaseType.Linear, EaseType.Linear, 0f, 10f, 30f, 0.5f, 1f, 0.5f, pauseMid: true);
        Assert.Equal([0f, 10f, 10f, 10f, 10f, 10f], Run(easer, 6));
        easer.ContinueFromMidway();
        Assert.Equal([10f, 10f, 20f, 30f], Run(easer, 4));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASpringSettlesAndOvershootsUnlessClamped(bool clamped)
    {
        var spring = new Spring();
        spring.setOvershootClampingEnabled(clamped);
        spring.setEndValue(1f);
        // Both springs end at 1, so only the peak on the way tells a clamped one from a free one.
        float furthest = 0f;
        for (int frame = 0; frame < 120; frame++)
        {
            spring.advance(0f, Clock.FrameTime);
            furthest = MathF.Max(furthest, spring.getCurrentValue());
        }

        Assert.Equal(clamped ? 1f : 1.09f, furthest, 0.01f);
        Assert.Equal((1f, true), (spring.getCurrentValue(), spring.isAtRest()));
    }

    /// <summary>
    /// The easer keeps its time between calls, so a second Run goes on where the first one stopped.
    /// </summary>
    private static float[] Run(Easer easer, int steps) => [.. Enumerable.Range(0, steps).Select(_ => easer.Update(0.5f))];
}
