/*
 * Pins down the conventions that the rest of the maths relies on: which way angles turn, what
 * undefined input returns, how curves go on past their last key and what a seed repeats. These are
 * plain calls that return values, so the class does without the engine start of EngineTest.
 */
namespace Engine.Tests;

/// <summary>Handedness, degenerate input, curves and seeded draws.</summary>
public class ConventionTests
{
    /// <summary>
    /// A positive yaw turns forward towards +X and a positive pitch turns it down. In the last row
    /// the roll leaves forward alone, pitch gives (0, -0.707, 0.707) and the half turn of yaw flips
    /// Z.
    /// </summary>
    [Theory]
    [InlineData(0f, 90f, 0f, 1f, 0f, 0f)]
    [InlineData(90f, 0f, 0f, 0f, -1f, 0f)]
    [InlineData(45f, 180f, 30f, 0f, -0.70711f, -0.70711f)]
    public void EulerAnglesTurnTheForwardAxisLeftHandedlyAndReadBack(float pitch, float yaw, float roll, float x, float y, float z)
    {
        var rotation = Quaternion.Euler(pitch, yaw, roll);

        Assert.InRange(Vector3.Distance(rotation * Vector3.Forward, new Vector3(x, y, z)), 0f, 0.0001f);
        Assert.InRange(Vector3.Distance(rotation.EulerAngles, new Vector3(pitch, yaw, roll)), 0f, 0.01f);
        Assert.InRange(Quaternion.Angle(rotation, Quaternion.LookRotation(rotation * Vector3.Forward, rotation * Vector3.Up)),
            0f, 0.1f);
    }

    [Fact]
    public void DegenerateInputNeverGivesANonNumber()
    {
        Vector3 velocity = Vector3.Zero;

        Assert.Equal(Vector3.Zero, Vector3.Zero.Normalised);
        Assert.Equal(Quaternion.Identity, Quaternion.LookRotation(Vector3.Zero));
        // Opposite directions have no single axis between them, so FromTo has to choose one for
        // itself.
        Assert.True((Quaternion.FromTo(Vector3.Up, Vector3.Down) * Vector3.Up).Approximately(Vector3.Down));
        Assert.Equal(Vector3.One, Maths.SmoothDamp(Vector3.One, Vector3.Zero, ref velocity, smoothTime: 0f, deltaTime: 0f));
    }

    /// <summary>
    /// The line rises 5 per second for 2 seconds. At 2.5, Loop reads time 0.5 and PingPong reads
    /// 1.5 on the way back. At -1 the first key's value holds, since WrapAfter applies only past
    /// the end.
    /// </summary>
    [Theory]
    [InlineData(CurveWrap.Clamp, 2.5f, 10f)]
    [InlineData(CurveWrap.Loop, 2.5f, 2.5f)]
    [InlineData(CurveWrap.PingPong, 2.5f, 7.5f)]
    [InlineData(CurveWrap.Loop, -1f, 0f)]
    public void CurvesWrapAfterTheirKeys(CurveWrap wrap, float time, float value)
    {
        var curve = KeyCurve.Linear((0f, 0f), (2f, 10f));
        curve.WrapAfter = wrap;

        Assert.Equal(value, curve.Evaluate(time), 0.0001f);
    }

    [Fact]
    public void IntegerDrawsExcludeTheTopAndRepeatFromTheSeed()
    {
        int[] Draw(int from, int to)
        {
            Rng.Seed(5);
            return [.. Enumerable.Range(0, 200).Select(_ => Rng.Range(from, to))];
        }

        Assert.Equal([0, 1, 2], Draw(0, 3).Distinct().Order());
        // The width of this range, 4294967294, does not fit in an int, and the seed must still
        // repeat all 200 draws.
        Assert.Equal(Draw(-int.MaxValue, int.MaxValue), Draw(-int.MaxValue, int.MaxValue));
    }
}
