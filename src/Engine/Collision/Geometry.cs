/*
 * Works on plain vectors and holds no state. Callers bring their shapes into the form expected: a
 * box centred on the origin with its axes, or a segment with a radius. Misses travel through the
 * arithmetic as infinity or NaN, so callers must compare in a way that NaN fails.
 */
namespace Engine;

/// <summary>Distances and intersections shared by the colliders. A miss is an infinite distance.</summary>
internal static class Geometry
{
    public static Vector3 DirectionOr(Vector3 offset, Vector3 fallback) =>
        offset.Normalised is var unit && unit != Vector3.Zero ? unit : fallback;

    public static Vector3 ClosestOnSegment(Vector3 point, Vector3 start, Vector3 end)
    {
        Vector3 span = end - start;
        float lengthSquared = span.LengthSquared();
        return lengthSquared > 0 ? start + (span * Maths.Clamp01(Vector3.Dot(point - start, span) / lengthSquared)) : start;
    }

    /// <summary>The distances at which a line enters and leaves a box around the origin, and the axis of the face entered.</summary>
    public static (float Enter, float Leave, int Axis) RayThroughBox(Vector3 origin, Vector3 direction, Vector3 halfSize)
    {
        (float enter, float leave, int entered) = (float.NegativeInfinity, float.PositiveInfinity, 0);
        for (int axis = 0; axis < 3; axis++)
        {
            if (direction[axis] == 0)
            {
                // A ray parallel to this pair of faces either lies between them, which limits
                // nothing, or misses. NaN records the miss: MathF.Min carries it through the later
                // axes, and enter <= leave is then false.
                leave = MathF.Abs(origin[axis]) <= halfSize[axis] ? leave : float.NaN;
                continue;
            }

            // From -5 in direction 1 with half size 1, middle is 5 and half is 1, so the ray is
            // between these faces from 4 to 6. The latest entry and the earliest exit over the
            // axes bound the box.
            float middle = -origin[axis] / direction[axis];
            float half = halfSize[axis] / MathF.Abs(direction[axis]);
            if (middle - half > enter)
            {
                (enter, entered) = (middle - half, axis);
            }

            leave = MathF.Min(leave, middle + half);
        }

        return (enter, leave, entered);
    }

    public static float RayToCapsule(Ray ray, Vector3 start, Vector3 end, float radius)
    {
        // An origin inside the capsule is a miss, and so is one that compares as NaN.
        if (!(Vector3.DistanceSquared(ray.Origin, ClosestOnSegment(ray.Origin, start, end)) >= radius * radius))
        {
            return float.PositiveInfinity;
        }

        Vector3 axis = (end - start).Normalised;
        Vector3 offset = ray.Origin - start;
        // Removing the part along the axis turns the side into a circle test. The result still
        // counts along the whole ray, so it can be compared with the caps. A ray parallel to the
        // axis gives no usable side distance and falls to the caps.
        float side =
            ToRound(offset - (axis * Vector3.Dot(offset, axis)), ray.Direction - (axis * Vector3.Dot(ray.Direction, axis)), radius);
        float along = Vector3.Dot(offset + (ray.Direction * side), axis);
        float caps = MathF.Min(ToRound(offset, ray.Direction, radius), ToRound(ray.Origin - end, ray.Direction, radius));
        return along >= 0 && along <= Vector3.Distance(start, end) ? MathF.Min(side, caps) : caps;
    }

    /// <summary>How many steps it takes from an offset until the distance from the origin has fallen to a radius.</summary>
    private static float ToRound(Vector3 offset, Vector3 step, float radius)
    {
        float approach = -Vector3.Dot(offset, step);
        // Negative when the line passes outside the radius; the root is then NaN, which fails
        // steps >= 0 and becomes infinity. Offset (-5, 0, 0), step (1, 0, 0) and radius 1 give 25
        // - 24 = 1, so (5 - 1) / 1 = 4 steps.
        float discriminant = (approach * approach) - (step.LengthSquared() * (offset.LengthSquared() - (radius * radius)));
        float steps = (approach - MathF.Sqrt(discriminant)) / step.LengthSquared();
        return steps >= 0 ? steps : float.PositiveInfinity;
    }
}
