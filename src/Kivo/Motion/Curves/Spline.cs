/*
 * Evaluates cubic and quadratic curve segments as polynomials in t, mostly nested in Horner form
 * over differences of the points. The Catmull-Rom methods delegate to Curve_CatmullRom, the smooth
 * step and Kochanek-Bartels share Hermite, and the Bézier and B-spline forms share Bend and Twist.
 * The methods keep no state, and a t outside 0 to 1 extrapolates the segment.
 */
namespace Kivo;

/// <summary>Evaluates one segment of a spline from four points; t is not clamped.</summary>
public static class Spline
{
    public static Vector3 EvaluateSpline_CatmullRom(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        Curve_CatmullRom.Position(v0, v1, v2, v3, t);

    public static Vector3 EvaluateSpline_CatmullRom(
        Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t, out Vector3 direction) =>
        EvaluateSpline_CatmullRom(v0, v1, v2, v3, t, out direction, out _);

    public static Vector3 EvaluateSpline_CatmullRom(
        Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t, out Vector3 direction, out Vector3 directionChange)
    {
        // Both are derivatives by t and are not normalised: at t = 0 direction is half of v2 - v0.
        direction = Curve_CatmullRom.Velocity(v0, v1, v2, v3, t);
        directionChange = Curve_CatmullRom.Acceleration(v0, v1, v2, v3, t);
        return Curve_CatmullRom.Position(v0, v1, v2, v3, t);
    }

    /// <summary>
    /// Starts at v0 and ends at v3, with v1 and v2 only pulling on it.
    /// </summary>
    public static Vector3 EvaluateSpline_Bezier(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        v0 + t * (3f * (v1 - v0) + t * (3f * Bend(v0, v1, v2) + t * Twist(v0, v1, v2, v3)));

    /// <summary>Through v1, v2 and v3.</summary>
    public static Vector3 EvaluateSpline_QuadraticBezier(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        v1 + t * (2f * (v2 - v1) + t * Bend(v1, v2, v3));

    /// <summary>
    /// Starts at (v0 + 4 v1 + v2) / 6 and ends at (v1 + 4 v2 + v3) / 6, so the next segment joins
    /// on, but the curve generally misses its points.
    /// </summary>
    public static Vector3 EvaluateSpline_BSpline(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        (v0 + 4f * v1 + v2) / 6f + t * ((v2 - v0) / 2f + t * (Bend(v0, v1, v2) / 2f + t * Twist(v0, v1, v2, v3) / 6f));

    /// <summary>The quadratic B-spline of v0, v1 and v2.</summary>
    public static Vector3 EvaluateSpline_Parabolic(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        (v0 + v1) / 2f + t * (v1 - v0 + t * Bend(v0, v1, v2) / 2f);

    /// <summary>A smooth step from v1 to v2.</summary>
    public static Vector3 EvaluateSpline_Cubic(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t) =>
        Hermite(v1, Vector3.Zero, v2, Vector3.Zero, t);

    /// <summary>Kochanek-Bartels, which is Catmull-Rom when all three settings are 0.</summary>
    public static Vector3 EvaluateSpline_KB(
        Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3, float t, float tension, float continuity, float bias)
    {
        // With zero settings this is the mean of the two differences. Tension 1 makes it zero,
        // which gives the same curve as EvaluateSpline_Cubic.
        Vector3 Tangent(Vector3 before, Vector3 after, float corner) =>
            (1f - tension) / 2f * ((1f + corner) * (1f + bias) * before + (1f - corner) * (1f - bias) * after);
        // Continuity changes sign for the arriving tangent, so a value other than 0 can make the
        // tangents on the two sides of a shared point differ and form a corner.
        return Hermite(v1, Tangent(v1 - v0, v2 - v1, continuity), v2, Tangent(v2 - v1, v3 - v2, -continuity), t);
    }

    /// <summary>The Catmull-Rom segment that follows a point of an array, whose end points count twice.</summary>
    public static Vector3 SplinePos(Vector3[] vcts, int after, float t)
    {
        // Too few points give the zero vector instead of an exception.
        if (vcts.Length < 4)
        {
            return Vector3.Zero;
        }

        int last = vcts.Length - 1;
        // The index is limited before the offset is added, so the neighbours stay relative to a
        // real point: of five points, after = 9 becomes 4 and picks 3, 4, 4, 4.
        Vector3 Point(int offset) => vcts[Math.Limit(Math.Limit(after, 0, last) + offset, 0, last)];
        return Curve_CatmullRom.Position(Point(-1), Point(0), Point(1), Point(2), t);
    }

    private static Vector3 Bend(Vector3 v0, Vector3 v1, Vector3 v2) => v0 - 2f * v1 + v2;

    /// <summary>
    /// The third difference, v3 - 3 v2 + 3 v1 - v0.
    /// </summary>
    private static Vector3 Twist(Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) => Bend(v1, v2, v3) - Bend(v0, v1, v2);

    /// <summary>
    /// The tangent term vanishes at t = 0 and t = 1, so the ends are exactly from and to, while the
    /// slopes there are leaving and arriving.
    /// </summary>
    private static Vector3 Hermite(Vector3 from, Vector3 leaving, Vector3 to, Vector3 arriving, float t) =>
        from + t * t * (3f - 2f * t) * (to - from) + t * (1f - t) * ((1f - t) * leaving - t * arriving);
}
