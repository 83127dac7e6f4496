/*
 * Pins the edge cases and conventions of the numeric helpers: which end of a range is included,
 * which way a tie rounds, which sign a difference has. The tests are independent of each other.
 * Expected values are worked out by hand, except for the generators, whose literal states fix the
 * sequence itself.
 */
namespace Kivo.Tests;

/// <summary>Angles, geometry, generators, noise and colours.</summary>
public sealed class MathsTests : FrameworkTest
{
    [Fact]
    public void AnglesAndNumbersWrapAndRound()
    {
        // The bipolar range leaves out its upper end, so PI itself turns into -PI.
        Assert.Equal(-Math.PI, Math.MakeAngleBiPolar(Math.PI));
        // The result is the second angle less the first, the short way round: 6 - 2 * PI = -0.283.
        Assert.Equal(-0.283f, Math.AngleDiff(-3f, 3f), 0.001f);
        // The upper bound is exclusive, so 5 wraps to 0. An empty range returns its bound, where a
        // plain remainder would divide by zero.
        Assert.Equal((4, 0, 3), (Math.Wrap(-1, 0, 5), Math.Wrap(5, 0, 5), Math.Wrap(7, 3, 3)));
        // Halves round away from zero. The float nearest to 1.005 lies just below it, yet must
        // still round up to 1.01.
        Assert.Equal((-3f, 1.01f, 2f), (Math.Round(-2.5f, 0), Math.Round(1.005f, 2), Math.Snap(2.5f, 1f)));
        // With crossed bounds the int and float forms return the first bound, but the unsigned
        // form returns the second.
        Assert.Equal((10, 10f, 0U), (Math.Limit(5, 10, 0), Math.Limit(5f, 10f, 0f), Math.Limit(5U, 10U, 0U)));
    }

    /// <summary>
    /// Inside, the result is minus the distance to the nearest edge: from y = 0.25 to the edge at 1
    /// is 0.75. Off a corner it is the diagonal, as 3 across and 4 up give 5.
    /// </summary>
    [Theory]
    [InlineData(0f, 0.25f, -0.75f)]
    [InlineData(3f, 0f, 2f)]
    [InlineData(0f, -4f, 3f)]
    [InlineData(4f, 5f, 5f)]
    public void TheDistanceToARectangleIsNegativeInside(float x, float y, float expected) =>
        Assert.Equal(expected, MathMisc.DistanceToRect(new Vector2(x, y), new Vector4(-1f, 1f, 1f, -1f)));

    [Fact]
    public void PitchGeometryKeepsItsConventions()
    {
        AssertNear(new Vector3(0f, 5f, -1f), MathMisc.RotatePointXZ(new Vector3(1f, 5f, 0f), Vector3.Zero, 90f));
        // Height counts in the distance, as 3 up and 4 along z give 5. A point beside the
        // segment's ends gives float.MaxValue instead of the distance to an end.
        Assert.Equal(5f, MathMisc.PointToWithinLineSegDistXZ(Vector3.Zero, Vector3.Right, new Vector3(0.5f, 3f, 4f)));
        Assert.Equal(float.MaxValue, MathMisc.PointToWithinLineSegDistXZ(Vector3.Zero, Vector3.Right, Vector3.Left));

        (Vector3 target, Vector3 velocity) = (new Vector3(10f, 0f, 4f), new Vector3(-1f, 0f, 2f));
        Assert.True(MathMisc.Tps(target, velocity, 5f, out _, out float time));
        // At the found time, something leaving the origin at speed 5 has gone exactly as far as
        // the target then is. Below, the target recedes faster than 0.1 and is never met.
        Assert.Equal(5f * time, (target + velocity * time).Length(), 0.001f);
        Assert.False(MathMisc.Tps(target, Vector3.Right, 0.1f, out _, out _));
    }

    [Fact]
    public void GeneratorsKeepTheSequencesThatSavesReplay()
    {
        Assert.Equal(0xA2DEE0633C9C1D71, new Rand.RandClass(0).curstate);
        var drawn = new Rand.RandClass(1);
        // An empty range returns its bound without drawing. The comparison of states below relies
        // on this: two calls on one generator equal a single draw on the other.
        Assert.Equal((5, 0xA9E871786D2F4054), (drawn.RandomInt(5, 5), drawn.curstate));

        var replayed = new Rand.RandClass(1);
        // The range is reached by a remainder and its upper bound is exclusive: 3 to 9 gives 3 to
        // 8.
        Assert.Equal(3 + replayed.Random32() % 6, (uint)drawn.RandomInt(3, 9));
        Assert.Equal(replayed.curstate, drawn.curstate);

        var fresh = new Rand.RandClass(1);
        // Each call moves the state on, so the order within the tuple is part of the expected
        // values.
        Assert.Equal((0xEAD67457F6201696, 429006762U, 875), (fresh.Random64(), fresh.Random32(), fresh.RandomInt(1000)));
        Assert.Equal((1015568748UL << 32) + 1586005467, new Rand.RandomFastClass(1).Random64());
    }

    [Fact]
    public void NoiseIsSmoothAndVaried()
    {
        float[] line = [.. Enumerable.Range(0, 2000).Select(i => Util.Noise.GetNoise(i * 0.01, 0, 0))];
        Assert.Equal(0.5f, line[0]);
        // The spread shows that the noise varies, and the limit on neighbouring samples, 0.01
        // apart, shows that it has no jumps.
        Assert.InRange(line.Max() - line.Min(), 0.5f, 1f);
        Assert.InRange(line.Zip(line.Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0f, 0.05f);
    }

    [Fact]
    public void ColoursSurviveHsvAndBlendTheShortWayRound()
    {
        for (int trial = 0; trial < 100; trial++)
        {
            var colour = new Colour(Rng.Value, Rng.Value, Rng.Value);
            Assert.True(colour.Approximately(new ColourHSV(colour).ToColour()));
        }

        // The short way from 350 to 10 is 20 degrees, and three quarters of it lead to 365, which
        // is 5. A plain blend would give 95.
        Assert.Equal(5f, ColourHSV.Lerp(new ColourHSV(350f, 1f, 1f), new ColourHSV(10f, 1f, 1f), 0.75f).h);
        // Black has no hue or saturation of its own, so both must come from blue, or the result
        // would be greyish.
        Assert.Equal(new Colour(0f, 0f, 0.5f), ColourHSV.Lerp(Colour.Black, Colour.Blue, 0.5f));
    }

    [Fact]
    public void PackedFieldsComeBackInOrder()
    {
        var packer = new BitPackUlong();
        packer.Pack(5, 3);
        // The second field sets its topmost bit and crosses the 32-bit border. Unpacking needs the
        // same widths in the same order, and leaves zero behind.
        packer.Pack(1UL << 39, 40);
        Assert.Equal((5UL, 1UL << 39, 0UL), (packer.Unpack(3), packer.Unpack(40), packer.FinalVal));
    }
}
