namespace Engine;

/// <summary>A shape that rays hit and contact probes touch. It follows its transform and is never pushed.</summary>
public abstract class Collider : Component
{
    internal static readonly LiveList<Collider> Live = new();

    /// <summary>A trigger reports probes entering, staying and leaving in place of contacts.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>When false, contacts are reported but the probe is not pushed out.</summary>
    public bool IsSolid { get; set; } = true;

    public abstract Bounds Bounds { get; }

    /// <summary>A ray that starts inside a sphere, capsule or box does not hit it.</summary>
    public abstract bool Raycast(Ray ray, out RayHit hit, float maxDistance);

    /// <summary>
    /// Whether a sphere that came from <paramref name="previous"/> touches, with the surface's point and outward normal.
    /// </summary>
    internal abstract bool Touches(Vector3 previous, Vector3 centre, float radius, out Vector3 point, out Vector3 normal);

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);
}
