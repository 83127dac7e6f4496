/*
 * Answers geometric questions about lines, segments, circles, rectangles and moving targets,
 * mostly on the ground plane. The methods keep no state, and several are thin variants: the flat
 * segment distance removes the heights and calls the 3D one, and RotatePointXZ goes through
 * RotatePoint. Where a question may have no answer, the method returns false, or the largest float
 * for a point beyond a segment. Rectangles hold left, top, right and bottom in X, Y, Z and W, with
 * top the larger y.
 */
namespace Kivo;

/// <summary>Geometry helpers. Angles are degrees and turn clockwise seen from above.</summary>
public static partial class MathMisc
{
    public static float PointToLineDistXZ(Vector3 l1, Vector3 l2, Vector3 p)
    {
        Vector3 line = l2 - l1;
        float length = Math.magnitudeXZ(line);
        // The cross product divided by the length gives the distance to the endless line. For a
        // line from (0,0,0) to (0,0,10) and a point at (3,0,20) it is 30 / 10 = 3. Ends that
        // coincide on the plane give no direction, so the 3D distance to l1 is used.
        return length > float.Epsilon
            ? MathF.Abs(line.X * (l1.Z - p.Z) - line.Z * (l1.X - p.X)) / length
            : Vector3.Distance(p, l1);
    }

    /// <summary>Distance to a segment; <paramref name="segT"/> is where the perpendicular falls, unclamped.</summary>
    public static float PointToLineSegDist(Vector3 l1, Vector3 l2, Vector3 p, out float segT)
    {
        Vector3 line = l2 - l1;
        float lengthSquared = line.LengthSquared();
        // A segment without length counts as its first end, which avoids a division by zero. For a
        // segment from x = 0 to 10 and a point at x = 12, segT is 1.2 and the nearest point is l2.
        segT = lengthSquared < float.Epsilon ? 0f : Vector3.Dot(p - l1, line) / lengthSquared;
        Vector3 nearest = segT switch
        {
            < 0f => l1,
            > 1f => l2,
            _ => l1 + line * segT,
        };
        return Vector3.Distance(p, nearest);
    }

    public static float PointToLineSegDistXZ(Vector3 l1, Vector3 l2, Vector3 p, out float segT) =>
        PointToLineSegDist(l1.Y0(), l2.Y0(), p.Y0(), out segT);

    public static float PointToWithinLineSegDistXZ(Vector3 l1, Vector3 l2, Vector3 p) =>
        PointToWithinLineSegDistXZ(l1, l2, p, out _);

    /// <summary>Distance in 3D to a segment, or the largest float for a point beyond either end.</summary>
    public static float PointToWithinLineSegDistXZ(Vector3 l1, Vector3 l2, Vector3 p, out float segT)
    {
        float distance = PointToLineSegDist(l1, l2, p, out segT);
        // The largest float loses every search for a minimum, so such a point drops out.
        return segT is < 0f or > 1f ? float.MaxValue : distance;
    }

    /// <summary>Whether either end of the segment lies inside the circle.</summary>
    public static bool LineSegIntersectsCircleXZ(Vector3 l1, Vector3 l2, Vector3 cp, float cr) =>
        Math.magnitudeXZ(cp - l1) < cr || Math.magnitudeXZ(cp - l2) < cr;

    /// <summary>The times, unsorted and possibly negative, at which a pursuer of speed c meets a moving target.</summary>
    public static bool Tps(Vector3 pos, Vector3 vel, float c, out float ret1, out float ret2)
    {
        ret1 = ret2 = 0f;
        float speedSquared = c * c;
        // Solves |pos + vel * t| = c * t on the x-z plane, with pos relative to the pursuer. This
        // is the factor of t squared; near zero, at equal speeds, the formula would divide by it,
        // so the method reports no answer.
        float advantage = speedSquared - vel.X * vel.X - vel.Z * vel.Z;
        if (Maths.Approximately(advantage, 0f))
        {
            return false;
        }

        float xSquared = pos.X * pos.X;
        float zSquared = pos.Z * pos.Z;
        float crossTerm = pos.Z * (pos.X * (vel.Z * 2f * vel.X));
        float discriminant = speedSquared * zSquared
            + (speedSquared * xSquared - xSquared * (vel.Z * vel.Z) + crossTerm)
            - zSquared * (vel.X * vel.X);
        // A negative value means that no real time solves the equation.
        if (discriminant < 0f)
        {
            return false;
        }

        float receding = pos.X * vel.X + pos.Z * vel.Z;
        float root = MathF.Sqrt(discriminant);
        // For pos (6,0,0), vel (1,0,0) and c = 3 the root is 18 and the advantage 8, so the times
        // are -1.5 and 3; at 3 both have reached x = 9. A negative advantage swaps which result is
        // larger, so the caller has to choose.
        ret1 = (receding - root) / advantage;
        ret2 = (receding + root) / advantage;
        return true;
    }

    /// <summary>
    /// The angle is negated because the formula turns anticlockwise: (0, 1) turned by 90 about the
    /// origin lands on (1, 0).
    /// </summary>
    public static Vector2 RotatePoint(Vector2 pointToRotate, Vector2 centerPoint, float angDegr)
    {
        (float sin, float cos) = MathF.SinCos(-angDegr * Maths.Deg2Rad);
        Vector2 offset = pointToRotate - centerPoint;
        return new Vector2(centerPoint.X + offset.X * cos - offset.Y * sin, centerPoint.Y + offset.Y * cos + offset.X * sin);
    }

    public static Vector3 RotatePointXZ(Vector3 pointToRotate, Vector3 centerPoint, float angDegr)
    {
        Vector2 rotated = RotatePoint(pointToRotate.Vector2XZ(), centerPoint.Vector2XZ(), angDegr);
        return new Vector3(rotated.X, pointToRotate.Y, rotated.Y);
    }

    /// <summary>
    /// The result lies from -180 up to 180, so 270 becomes about -90.
    /// </summary>
    public static float MakeAngleDegBiPolar(float angDeg) => Math.MakeAngleBiPolar(angDeg * Maths.Deg2Rad) * Maths.Rad2Deg;

    /// <summary>The bounds as (minX, minY, maxX, maxY).</summary>
    public static Vector4 GetBounds(IReadOnlyList<Vector2> points)
    {
        if (points.Count == 0)
        {
            return Vector4.Zero;
        }

        // Starting from the first point keeps the origin out of the bounds.
        Vector2 min = points[0];
        Vector2 max = min;
        for (int i = 1; i < points.Count; i++)
        {
            min = Vector2.Min(min, points[i]);
            max = Vector2.Max(max, points[i]);
        }

        return new Vector4(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>Distance to a (left, top, right, bottom) rectangle, negative inside it.</summary>
    public static float DistanceToRect(Vector2 point, Vector4 rect)
    {
        // Two positive gaps mean that a corner is nearest. Otherwise the larger gap counts: in the
        // rectangle (0, 10, 20, 0) the point (5, 8) has gaps -5 and -2, so the result is -2, the
        // depth below the top edge.
        float horizontal = MinXDistance(point, rect);
        float vertical = MinYDistance(point, rect);
        return horizontal > 0f && vertical > 0f
            ? MathF.Sqrt(horizontal * horizontal + vertical * vertical)
            : Math.Max(horizontal, vertical);
    }

    /// <summary>
    /// A point inside comes back unchanged. The y limits are applied from the top down, because
    /// rect.Y is the upper bound.
    /// </summary>
    public static Vector2 ClosestPointToRect(Vector2 point, Vector4 rect) =>
        new(Math.Limit(point.X, rect.X, rect.Z), point.Y > rect.Y ? rect.Y : Math.Max(point.Y, rect.W));

    /// <summary>Where a line meets a plane; <paramref name="lineVec"/> must have unit length.</summary>
    public static bool LinePlaneIntersection(
        out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        intersection = Vector3.Zero;
        float approach = Vector3.Dot(lineVec, planeNormal);
        // A line parallel to the plane gives false, even when it lies in the plane.
        if (approach == 0f)
        {
            return false;
        }

        // The gap along the normal divided by the approach is the distance along the line, and it
        // may be negative. From height 5 straight down to a plane at 0 it is -5 / -1 = 5.
        intersection = linePoint + SetVectorLength(lineVec, Vector3.Dot(planePoint - linePoint, planeNormal) / approach);
        return true;
    }

    /// <summary>
    /// A negative size points the result the opposite way.
    /// </summary>
    public static Vector3 SetVectorLength(Vector3 vector, float size) => vector.Normalised * size;

    private static float MinXDistance(Vector2 point, Vector4 rect) => OuterGap(rect.X - point.X, point.X - rect.Z);

    private static float MinYDistance(Vector2 point, Vector4 rect) => OuterGap(point.Y - rect.Y, rect.W - point.Y);

    /// <summary>
    /// Inside, both gaps are negative, and the larger one belongs to the nearer edge.
    /// </summary>
    private static float OuterGap(float first, float second) => first >= 0f ? first : Math.Max(first, second);
}
