/*
 * Holds three world corners and a unit normal worked out once at construction. Raycast solves for
 * the distance and for the hit's shares of the edges AB and AC; ClosestTo projects onto the face,
 * or falls back to the edges.
 */
namespace Engine;

/// <summary>A two-sided triangle in the world.</summary>
internal readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
{
    // Lets a ray through the seam of two triangles hit at least one of them.
    private const float Seam = 1e-4f;

    private readonly Vector3 normal = Vector3.Cross(B - A, C - A).Normalised;

    public Vector3 NormalAgainst(Vector3 direction) => Vector3.Dot(normal, direction) > 0 ? -normal : normal;

    public bool Raycast(Ray ray, out float distance)
    {
        Vector3 across = Vector3.Cross(ray.Direction, C - A);
        // Its sign is not checked, which lets rays hit from both sides. A ray parallel to the
        // plane divides by zero, and the distance that results is not finite and is rejected
        // below.
        float inverse = 1 / Vector3.Dot(B - A, across);
        Vector3 along = Vector3.Cross(ray.Origin - A, B - A);
        float shareB = Vector3.Dot(ray.Origin - A, across) * inverse;
        float shareC = Vector3.Dot(ray.Direction, along) * inverse;
        distance = Vector3.Dot(C - A, along) * inverse;
        return float.IsFinite(distance) && distance >= 0 && shareB >= -Seam && shareC >= -Seam && shareB + shareC <= 1 + Seam;
    }

    public Vector3 ClosestTo(Vector3 point)
    {
        // Only a point over the face may be projected straight onto the plane; elsewhere the
        // projection would land outside the triangle.
        if (IsInside(point, A, B) && IsInside(point, B, C) && IsInside(point, C, A))
        {
            return point - (normal * Vector3.Dot(point - A, normal));
        }

        Vector3 best = Nearer(point, Geometry.ClosestOnSegment(point, A, B), Geometry.ClosestOnSegment(point, B, C));
        return Nearer(point, best, Geometry.ClosestOnSegment(point, C, A));
    }

    private static Vector3 Nearer(Vector3 point, Vector3 first, Vector3 second) =>
        Vector3.DistanceSquared(point, first) <= Vector3.DistanceSquared(point, second) ? first : second;

    /// <summary>
    /// The cross product points along the normal when the point lies on the inner side of this
    /// edge. A triangle without area is never inside, so it is treated as its edges.
    /// </summary>
    private bool IsInside(Vector3 point, Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) > 0;
}
