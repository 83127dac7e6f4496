namespace Engine;

/// <summary>Planes through a point, and rays against them.</summary>
public static class PlaneConventions
{
    private const float ParallelCosine = 1e-7f;

    extension(Plane plane)
    {
        public static Plane Through(Vector3 point, Vector3 normal) => new(normal.Normalised, -Vector3.Dot(normal.Normalised, point));

        public float DistanceTo(Vector3 point) => Plane.DotCoordinate(plane, point);

        /// <summary>Misses when the ray is parallel to the plane or points away from it.</summary>
        public bool Raycast(Ray ray, out float distance)
        {
            float approach = Vector3.Dot(ray.Direction, plane.Normal);
            distance = MathF.Abs(approach) < ParallelCosine ? 0f : -plane.DistanceTo(ray.Origin) / approach;
            return distance > 0f;
        }
    }
}
