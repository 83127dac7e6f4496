/*
 * Finds the nearest point by solving for it instead of sampling the curve. Within a segment the
 * squared distance can be least only at an end or where its slope is zero, so DistanceSlope builds
 * that slope as a polynomial and the root finder supplies the candidates. The search over the
 * whole curve repeats this for each segment and keeps the smallest result.
 */
namespace Kivo;

public sealed partial class Curve
{
    /// <summary>The parameter and segment of the point of the curve that is nearest to a point.</summary>
    public float FindNearest(Vector3 pt, out int segment, out float minDistSqr)
    {
        (float nearest, segment, minDistSqr) = (0f, 0, float.MaxValue);
        for (int candidate = 0; candidate < NumSegments; candidate++)
        {
            float t = FindNearest(pt, candidate, out float distSqr);
            // On equal distances the earlier segment stays.
            if (distSqr < minDistSqr)
            {
                (nearest, segment, minDistSqr) = (t, candidate, distSqr);
            }
        }

        return nearest;
    }

    public float FindNearest(Vector3 pt, int segment, out float minDistSqr)
    {
        (float nearest, minDistSqr) = (0f, float.MaxValue);
        if (!GetCpi(segment, out int i0, out int i1, out int i2, out int i3))
        {
            return nearest;
        }

        // Complex roots and roots outside 0 to 1 are no points of this segment.
        IEnumerable<float> stationary = RealPolynomialRootFinder.rpoly_ak1(DistanceSlope(pt, i0, i1, i2, i3))
            .Where(root => root is { Imag: 0.0, Real: >= 0.0 and <= 1.0 })
            .Select(root => (float)root.Real);
        // Both ends are always tried, so there is a candidate even when no root qualifies.
        foreach (float t in (float[])[0f, 1f, .. stationary])
        {
            float distSqr = Vector3.DistanceSquared(pt, Position(t, segment));
            if (distSqr < minDistSqr)
            {
                (nearest, minDistSqr) = (t, distSqr);
            }
        }

        return nearest;
    }

    /// <summary>The polynomial (P(t) - point) · P'(t), highest power first. A straight segment's has a lower degree.</summary>
    private double[] DistanceSlope(Vector3 point, int i0, int i1, int i2, int i3)
    {
        (Vector3 linear, Vector3 square, Vector3 cube) =
            Curve_CatmullRom.Coefficients(ctrlPts[i0], ctrlPts[i1], ctrlPts[i2], ctrlPts[i3]);
        Vector3[] offset = [cube, square, linear, ctrlPts[i1] - point];
        Vector3[] velocity = [3f * cube, 2f * square, linear];
        // A cubic times a quadratic has degree five, hence 4 + 3 - 1 = 6 coefficients, with index
        // 0 for the fifth power.
        double[] product = new double[offset.Length + velocity.Length - 1];
        for (int i = 0; i < offset.Length; i++)
        {
            for (int j = 0; j < velocity.Length; j++)
            {
                product[i + j] += Vector3.Dot(offset[i], velocity[j]);
            }
        }

        // Leading zeros go, so that the array's length tells the true degree: with a zero cube
        // term the first two vanish and four remain.
        return [.. product.SkipWhile(coefficient => coefficient == 0.0)];
    }
}
