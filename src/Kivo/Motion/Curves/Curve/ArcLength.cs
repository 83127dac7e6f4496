/*
 * Measures the curve and turns a distance along it into a segment and parameter. ArcLength
 * integrates the speed numerically, and SetModified adds up the results in segmentLengths, where
 * entry n is the length before segment n. Time searches those totals for the segment and then
 * refines the parameter inside it, so they must match the current control points.
 */
namespace Kivo;

public sealed partial class Curve
{
    // Nodes and weights of five-point Gauss-Legendre quadrature.
    private static readonly float[] afRoot = [-0.9061798f, -0.5384693f, 0f, 0.5384693f, 0.9061798f];
    /// <summary>
    /// The weights add up to 2, the width of the range from -1 to 1 that the nodes lie in. At a
    /// constant speed of 3 from 0 to 1, the sum is 6 and half the span is 0.5, giving 3.
    /// </summary>
    private static readonly float[] afCoeff = [0.2369269f, 0.4786287f, 0.5688889f, 0.4786287f, 0.2369269f];

    /// <summary>
    /// An upper limit on the Newton steps; at 0 the parameter stays the plain proportion of the
    /// segment's length.
    /// </summary>
    public int refineSteps = 10;
    public float refineEpsilon = 0.000001f;

    public float Length() => segmentLengths[NumSegments];

    public float Length(int segment) => HasSegment(segment) ? segmentLengths[segment + 1] - segmentLengths[segment] : 0f;

    public float LengthToSegment(int segment) => HasSegment(segment) ? segmentLengths[segment] : 0f;

    public float ArcLength(int i0, int i1, int i2, int i3, float a, float b)
    {
        float halfSpan = (b - a) / 2f;
        float middle = (a + b) / 2f;
        float sum = 0f;
        for (int i = 0; i < afRoot.Length; i++)
        {
            sum += afCoeff[i] * Speed(i0, i1, i2, i3, middle + halfSpan * afRoot[i]);
        }

        return halfSpan * sum;
    }

    /// <summary>The segment and its parameter at a distance along the curve; -1 beyond the end.</summary>
    public float Time(float s, out int retSegment)
    {
        retSegment = 0;
        if (NumSegments == 0 || s < 0f)
        {
            return 0f;
        }

        if (s > Length())
        {
            retSegment = NumSegments - 1;
            return -1f;
        }

        retSegment = FirstSegmentReaching(s);
        return Time(s - segmentLengths[retSegment], retSegment);
    }

    /// <summary>The parameter at a distance from the start of a segment, refined by Newton steps.</summary>
    public float Time(float s, int segment)
    {
        if (!GetCpi(segment, out int i0, out int i1, out int i2, out int i3) || Length(segment) == 0f)
        {
            return 0f;
        }

        float t = s / Length(segment);
        for (int step = 0; step < refineSteps; step++)
        {
            float error = ArcLength(i0, i1, i2, i3, 0f, t) - s;
            float speed = Speed(i0, i1, i2, i3, t);
            // A zero speed ends the search too, as the step below divides by it.
            if (MathF.Abs(error) < refineEpsilon || speed == 0f)
            {
                break;
            }

            // Speed is the derivative of arc length by t, which makes this a Newton step.
            t -= error / speed;
        }

        return t;
    }

    private bool HasSegment(int segment) => segment >= 0 && segment < NumSegments;

    private float Speed(int i0, int i1, int i2, int i3, float t) =>
        Curve_CatmullRom.Speed(ctrlPts[i0], ctrlPts[i1], ctrlPts[i2], ctrlPts[i3], t);

    private int FirstSegmentReaching(float distance)
    {
        int low = 0;
        int high = NumSegments - 1;
        while (low < high)
        {
            // With totals 0, 2, 5, 9 and a distance of 5 the search ends at segment 1: a distance
            // exactly on a joint belongs to the earlier segment.
            int middle = (low + high) / 2;
            (low, high) = segmentLengths[middle + 1] < distance ? (middle + 1, high) : (low, middle);
        }

        return low;
    }
}
