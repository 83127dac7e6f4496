/*
 * Reduces spheres and capsules to one case: subclasses give a world-space segment and radius
 * through WorldShape, and a sphere gives a segment of no length. Bounds, Raycast and Touches ask
 * for it afresh at each call, so nothing is cached and a moved transform counts at once.
 */
namespace Engine;

/// <summary>A collider that is everything within a radius of a line segment.</summary>
public abstract class RoundCollider : Collider
{
    public Vector3 Centre { get; set; }

    public float Radius { get; set; } = 0.5f;

    public override Bounds Bounds
    {
        get
        {
            (Vector3 start, Vector3 end, float radius) = WorldShape();
            return Bounds.FromCorners(Vector3.Min(start, end) - new Vector3(radius), Vector3.Max(start, end) + new Vector3(radius));
        }
    }

    public override bool Raycast(Ray ray, out RayHit hit, float maxDistance)
    {
        (Vector3 start, Vector3 end, float radius) = WorldShape();
        float distance = Geometry.RayToCapsule(ray, start, end, radius);
        // Geometry reports a miss as infinity, which would pass the default maxDistance of some
        // callers if infinity were given, hence the separate finite check.
        if (!(distance <= maxDistance && float.IsFinite(distance)))
        {
            hit = default;
            return false;
        }

        Vector3 point = ray.GetPoint(distance);
        hit = new RayHit(this, point, (point - Geometry.ClosestOnSegment(point, start, end)).Normalised, distance);
        return true;
    }

    internal abstract (Vector3 Start, Vector3 End, float Radius) WorldShape();

    internal override bool Touches(Vector3 previous, Vector3 centre, float radius, out Vector3 point, out Vector3 normal)
    {
        (Vector3 start, Vector3 end, float ownRadius) = WorldShape();
        Vector3 core = Geometry.ClosestOnSegment(centre, start, end);
        // Two round shapes touch when their cores are nearer than both radii together: 0.5 and 0.3
        // touch below 0.8. Exactly 0.8 does not count.
        if (!(Vector3.DistanceSquared(centre, core) < (radius + ownRadius) * (radius + ownRadius)))
        {
            point = normal = default;
            return false;
        }

        // A centre exactly on the segment has no outward direction, so the transform's forward
        // stands in to give the probe a way out.
        normal = Geometry.DirectionOr(centre - core, Transform.Forward);
        point = core + (normal * ownRadius);
        return true;
    }
}
