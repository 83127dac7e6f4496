/*
 * Checks curve positions, nearest points, polynomial roots, blending formulas and path refreshes
 * against values worked out by other means. The curve and spline tests share the control points in
 * Bends, and each test builds its own curve or path from them. Where no closed answer is at hand,
 * random input is judged by brute force or by putting the result back into the equation.
 */
using static Kivo.Curve.RealPolynomialRootFinder;

namespace Kivo.Tests;

/// <summary>Splines, nearest points and the root finder.</summary>
public sealed class CurveTests : FrameworkTest
{
    /// <summary>
    /// The gaps between the points are uneven on purpose, since evenly spaced points would travel
    /// evenly even without any correction for length. An open curve over these six points has three
    /// segments, from index 1 to index 4.
    /// </summary>
    private static readonly Vector3[] Bends =
        [new(0, 0, 0), new(1, 0, 2), new(4, 1, 3), new(9, 0, 1), new(10, 0, -2), new(14, 0, 0)];

    [Fact]
    public void AnOpenCurveSkipsItsOuterPointsAndTravelsAtAnEvenSpeed()
    {
        var curve = new Curve(Bends);
        Vector3[] points = [.. Enumerable.Range(0, 101).Select(i => curve.Position(i / 100f, out _))];
        AssertNear(Bends[1], points[0]);
        AssertNear(Bends[^2], points[^1]);
        // The stride is a straight chord and the curve's length is measured along the bend, so the
        // two agree only within a tolerance.
        Assert.All(points.Zip(points.Skip(1), Vector3.Distance), stride => Assert.Equal(curve.Length() / 100f, stride, 0.002f));
        // A distance beyond the end gives no time but -1, together with the last segment, which is
        // 2.
        Assert.Equal((-1f, 2), (curve.Time(curve.Length() + 1f, out int segment), segment));

        // Closing the loop brings the outer points into play: the segment with the last index then
        // ends at the first point.
        curve.LoopFlag = true;
        AssertNear(Bends[0], curve.Position(1f, Bends.Length - 1));
    }

    [Fact]
    public void CoincidentPointsGiveNoNonNumbers()
    {
        // Four equal points leave neither a length to divide by nor a direction to normalise. A
        // NaN would fail here, because AssertNear needs a comparison to be true.
        var spot = new Vector3(30.1f, 0f, 7.3f);
        AssertNear(spot, new Curve([spot, spot, spot, spot]).Position(out Vector3 direction, 0.5f, out _));
        AssertNear(Vector3.Zero, direction);
    }

    [Fact]
    public void TheNearestPointIsFoundOnBendsAndOnStraights()
    {
        var curve = new Curve(Bends);
        for (int trial = 0; trial < 200; trial++)
        {
            Vector3 point = Bends[3] + Rng.InsideUnitSphere * 8f;
            curve.FindNearest(point, out _, out float distSqr);
            // Samples 501 places per segment, with the integer quotient i / 501 as the segment.
            // For example i = 500 is time 1 of segment 0, and i = 501 is time 0.002 of segment 1.
            float sampled =
                Enumerable.Range(0, 1501).Min(i => Vector3.DistanceSquared(point, curve.Position(i / 500f - i / 501, i / 501)));
            Assert.Equal(sampled, distSqr, 0.01f);
        }

        // Segment 0 runs from x = 1 to x = 2, so the nearest point x = 1.25 lies at time 0.25.
        // Even spacing on a line makes the higher powers vanish, which the solver has to survive.
        var straight = new Curve([.. Enumerable.Range(0, 4).Select(x => new Vector3(x, 0f, 0f))]);
        Assert.Equal(0.25f, straight.FindNearest(new Vector3(1.25f, 1f, 0f), 0, out _), 0.0001f);
    }

    [Fact]
    public void TheRootFinderFindsEveryRootOfRandomPolynomials()
    {
        for (int trial = 0; trial < 2000; trial++)
        {
            // The highest power comes first. The count runs from 2 upwards, so the degrees go from
            // 1 to MAXDEGREE, with sizes spread over powers of ten.
            double[] coefficients = [.. Enumerable.Range(0, 2 + trial % MAXDEGREE)
                .Select(_ => Rng.Range(-1f, 1f) * double.Pow(10, Rng.Range(-1, 3)))];
            List<ComplexKivo> roots = rpoly_ak1(coefficients);
            Assert.Equal(coefficients.Length - 1, roots.Count);
            foreach (Complex root in roots.Select(root => new Complex(root.Real, root.Imag)))
            {
                // Horner's scheme on absolute values gives the largest size the terms could add up
                // to, which makes the remainder below a relative one. For 1, -3, 2 at the root 2
                // it is (1 * 2 + 3) * 2 + 2 = 12.
                double size = coefficients.Aggregate(0.0, (sum, next) => sum * root.Magnitude + double.Abs(next));
                Assert.InRange(
                    coefficients.Aggregate(Complex.Zero, (sum, next) => sum * root + next).Magnitude / size, 0.0, 1e-6);
            }
        }

        // The cubic is x(x - 1)(x - 2): a constant term of zero must still yield the root 0. The
        // order of the roots is checked too.
        Assert.Equal([new(2, 0), new(1, 0), new(0, 0)], rpoly_ak1([1, -3, 2, 0]));
        // A fourfold root is very sensitive to rounding errors, hence the comparison to three
        // digits.
        Assert.Equal([1.0, 1.0, 1.0, 1.0], rpoly_ak1([1, -4, 6, -4, 1]).Select(root => double.Round(root.Real, 3)));
        // A leading zero contradicts the degree implied by the count, and is answered with no
        // roots at all.
        Assert.Empty(rpoly_ak1([0, 1, 1]));
    }

    [Fact]
    public void SplinesHaveTheirTextbookMidpoints()
    {
        (Vector3 a, Vector3 b, Vector3 c, Vector3 d) = (Bends[1], Bends[2], Bends[3], Bends[4]);
        // Index 2 names the segment from Bends[2] to Bends[3]. With its three shape parameters at
        // zero, the KB form below must give the same point.
        AssertNear((9 * (b + c) - a - d) / 16, Spline.SplinePos(Bends, 2, 0.5f));
        AssertNear((9 * (b + c) - a - d) / 16, Spline.EvaluateSpline_KB(a, b, c, d, 0.5f, 0f, 0f, 0f));
        AssertNear((a + 3 * (b + c) + d) / 8, Spline.EvaluateSpline_Bezier(a, b, c, d, 0.5f));
        // The first point has no weight here, just as the last has none in the parabolic form
        // below.
        AssertNear((b + 2 * c + d) / 4, Spline.EvaluateSpline_QuadraticBezier(a, b, c, d, 0.5f));
        AssertNear((a + 23 * (b + c) + d) / 48, Spline.EvaluateSpline_BSpline(a, b, c, d, 0.5f));
        AssertNear((a + 6 * b + c) / 8, Spline.EvaluateSpline_Parabolic(a, b, c, d, 0.5f));
    }

    [Fact]
    public void APathTakesItsPointsToTheWorldAtItsStartAndOnEachRefresh()
    {
        // The transform is set before the first step, when the path reads it: Bends[1] = (1, 0, 2)
        // doubled and raised by one is (2, 1, 4). The later move down stays unseen until Refresh.
        SplinePath path = Make<SplinePath>(made => made.points = [.. Bends]);
        (path.Transform.Position, path.Transform.LocalScale) = (Vector3.Up, new Vector3(2));
        Step();
        path.Transform.Position = Vector3.Down;
        Step();
        AssertNear(new Vector3(2, 1, 4), path.GetSpline().Position(0f, out _));

        path.Refresh();
        // Refreshing without points keeps the last spline instead of failing or emptying it.
        path.points.Clear();
        path.Refresh();
        AssertNear(new Vector3(2, -1, 4), path.GetSpline().Position(0f, out _));
    }
}
