/*
 * Caches the mesh's triangles in world space and tests them one by one after a cheap check against
 * their bounds. Reading Bounds is what brings the cache up to date, so Raycast and Touches read it
 * before they use triangles. Touches first casts a ray along the probe's path, to catch a surface
 * crossed within one step, and only then looks for the nearest triangle.
 */
namespace Engine;

/// <summary>The triangles of a mesh, solid from both sides. Meant for simple meshes that seldom move.</summary>
public sealed class MeshCollider : Collider
{
    private Triangle[] triangles = [];
    private Bounds bounds;
    /// <summary>
    /// What the cache was made from. A change of mesh, version or pose rebuilds every triangle, so
    /// a collider that moves each frame pays for that each frame.
    /// </summary>
    private (int MeshId, int Version, Matrix4x4 Pose) builtFrom;

    public Mesh? Mesh { get; set; }

    public override Bounds Bounds
    {
        get
        {
            Refresh();
            return bounds;
        }
    }

    public override bool Raycast(Ray ray, out RayHit hit, float maxDistance)
    {
        hit = default;
        Bounds box = Bounds;
        (float enter, float leave, _) =
            Geometry.RayThroughBox(ray.Origin - box.Centre, ray.Direction, (box.Size / 2) + new Vector3(0.01f));
        // Unlike a box collider, this accepts a negative enter: a ray may start inside the bounds
        // and still have triangles ahead. The 0.01 margin gives flat meshes some thickness.
        if (!(enter <= leave && leave >= 0 && enter <= maxDistance))
        {
            return false;
        }

        foreach (ref readonly Triangle triangle in triangles.AsSpan())
        {
            if (triangle.Raycast(ray, out float distance) && distance <= maxDistance)
            {
                // Later triangles must be at least as near, so the last one kept is the nearest.
                maxDistance = distance;
                hit = new RayHit(this, ray.GetPoint(distance), triangle.NormalAgainst(ray.Direction), distance);
            }
        }

        return hit.Collider is not null;
    }

    internal override bool Touches(Vector3 previous, Vector3 centre, float radius, out Vector3 point, out Vector3 normal)
    {
        // A centre that has crossed the surface must come out on the side it came from.
        Vector3 travel = centre - previous;
        if (travel.Normalised != Vector3.Zero && Raycast(new Ray(previous, travel.Normalised), out RayHit crossing, travel.Length()))
        {
            (point, normal) = (crossing.Point, crossing.Normal);
            return true;
        }

        point = normal = default;
        Bounds box = Bounds;
        // Compares the centre with the bounds grown by the radius on each side, to skip the
        // triangles when none can be in reach.
        if (!Vector3.LessThanAll(Vector3.Abs(centre - box.Centre), (box.Size / 2) + new Vector3(radius)))
        {
            return false;
        }

        // Starting from the squared radius means that only triangles within reach are taken, and
        // each one taken narrows the search.
        float nearest = radius * radius;
        foreach (ref readonly Triangle triangle in triangles.AsSpan())
        {
            Vector3 candidate = triangle.ClosestTo(centre);
            if (Vector3.DistanceSquared(candidate, centre) < nearest)
            {
                nearest = Vector3.DistanceSquared(candidate, centre);
                point = candidate;
                // A centre lying right on the triangle gives no direction, so the face turned
                // against the travel is used.
                normal = Geometry.DirectionOr(centre - candidate, triangle.NormalAgainst(travel));
            }
        }

        return normal != Vector3.Zero;
    }

    private void Refresh()
    {
        Matrix4x4 pose = Transform.LocalToWorld;
        var source = (Mesh?.InstanceId ?? 0, Mesh?.Version ?? 0, pose);
        if (builtFrom.Equals(source))
        {
            return;
        }

        builtFrom = source;
        var found = new List<Triangle>();
        for (int subMesh = 0; subMesh < Mesh?.SubMeshCount; subMesh++)
        {
            ReadOnlySpan<int> indices = Mesh.GetTriangles(subMesh);
            // One or two indices left over at the end form no triangle and are dropped.
            for (int i = 0; i + 2 < indices.Length; i += 3)
            {
                found.Add(new Triangle(Corner(indices[i]), Corner(indices[i + 1]), Corner(indices[i + 2])));
            }
        }

        triangles = [.. found];
        bounds = (Mesh?.Bounds ?? default).Transformed(pose);

        Vector3 Corner(int index) => Vector3.Transform(Mesh!.Vertices[index], Transform.LocalToWorld);
    }
}
