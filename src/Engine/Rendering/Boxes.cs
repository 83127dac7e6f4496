namespace Engine;

/// <summary>Axis-aligned boxes around points, and the limits of the world.</summary>
internal static class Boxes
{
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
        {
            return default;
        }

        (Vector3 min, Vector3 max) = (points[0], points[0]);
        foreach (Vector3 point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }

        return Bounds.FromCorners(min, max);
    }

    /// <summary>False for the far-off and non-finite places where hidden things are parked.</summary>
    public static bool IsInWorld(Vector3 point) => point.LengthSquared() < 1e16f;
}
