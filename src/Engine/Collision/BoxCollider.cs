/*
 * Treats the box as axis-aligned around the origin by turning points and directions into its own
 * frame, then turns the results back. Only position and rotation are undone; scale goes into
 * WorldHalfSize instead, so distances measured in that frame are world distances. Raycast leaves
 * the slab test to Geometry, while Touches clamps the probe's centre to the box.
 */
namespace Engine;

/// <summary>A box that turns and scales with its transform.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Centre { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;

    public override Bounds Bounds => new Bounds(Centre, Size).Transformed(Transform.LocalToWorld);

    private Vector3 WorldHalfSize => Vector3.Abs(Size * Transform.WorldScale) / 2;

    public override bool Raycast(Ray ray, out RayHit hit, float maxDistance)
    {
        Vector3 direction = Quaternion.Conjugate(Transform.Rotation) * ray.Direction;
        (float enter, float leave, int axis) = Geometry.RayThroughBox(ToBox(ray.Origin), direction, WorldHalfSize);
        // A negative enter means the ray starts inside the box or has passed it. The test is
        // negated so that a NaN from RayThroughBox counts as a miss.
        if (!(enter >= 0 && enter <= leave && enter <= maxDistance && float.IsFinite(enter)) || WorldHalfSize == Vector3.Zero)
        {
            hit = default;
            return false;
        }

        Vector3 normal = Vector3.Zero;
        normal[axis] = -Maths.Sign(direction[axis]);
        hit = new RayHit(this, ray.GetPoint(enter), Transform.Rotation * normal, enter);
        return true;
    }

    internal override bool Touches(Vector3 previous, Vector3 centre, float radius, out Vector3 point, out Vector3 normal)
    {
        Vector3 half = WorldHalfSize;
        Vector3 local = ToBox(centre);
        Vector3 surface = Vector3.Clamp(local, -half, half);
        Vector3 outward = local - surface;
        bool touches = outward.LengthSquared() < radius * radius;
        // The centre is inside, so clamping gave no direction; the nearest face is used. With half
        // sizes of 1 and local (0.9, 0, 0) the depths are 0.1, 1 and 1, so the surface point moves
        // to x = 1.
        if (outward == Vector3.Zero)
        {
            Vector3 depth = half - Vector3.Abs(local);
            int axis = depth.X <= depth.Y && depth.X <= depth.Z ? 0 : depth.Y <= depth.Z ? 1 : 2;
            outward[axis] = Maths.Sign(local[axis]);
            surface[axis] = outward[axis] * half[axis];
        }

        point = Transform.TransformPoint(Centre) + (Transform.Rotation * surface);
        normal = Transform.Rotation * Geometry.DirectionOr(outward, Vector3.UnitY);
        return touches;
    }

    private Vector3 ToBox(Vector3 point) => Quaternion.Conjugate(Transform.Rotation) * (point - Transform.TransformPoint(Centre));
}
