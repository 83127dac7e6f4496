/*
 * Walks the live colliders one by one, skips those whose layer is not in the mask, and lets each
 * shape do its own intersection. There is no spatial index, so the cost of a query grows with the
 * number of enabled colliders.
 */
namespace Engine;

/// <summary>Ray casts against all enabled colliders, triggers included, as they stand at this moment.</summary>
public static class Collisions
{
    public static bool Raycast(
        Vector3 origin, Vector3 direction, out RayHit hit, float maxDistance = float.MaxValue, int layerMask = ~0) =>
        Raycast(new Ray(origin, direction.Normalised), out hit, maxDistance, layerMask);

    /// <summary>Finds the nearest hit.</summary>
    public static bool Raycast(Ray ray, out RayHit hit, float maxDistance = float.MaxValue, int layerMask = ~0)
    {
        hit = default;
        foreach (Collider collider in Collider.Live)
        {
            // Each hit shortens the reach to its own distance, so a later collider can replace it
            // only from as near or nearer.
            if (IsOn(collider, layerMask) && collider.Raycast(ray, out RayHit candidate, maxDistance))
            {
                (hit, maxDistance) = (candidate, candidate.Distance);
            }
        }

        return hit.Collider is not null;
    }

    /// <summary>Finds one hit per collider, nearest first.</summary>
    public static RayHit[] RaycastAll(Ray ray, float maxDistance = float.MaxValue, int layerMask = ~0)
    {
        var hits = new List<RayHit>();
        foreach (Collider collider in Collider.Live)
        {
            // The reach stays as given here, since hits behind the nearest one are wanted too.
            if (IsOn(collider, layerMask) && collider.Raycast(ray, out RayHit hit, maxDistance))
            {
                hits.Add(hit);
            }
        }

        return [.. hits.OrderBy(hit => hit.Distance)];
    }

    /// <summary>
    /// Layer 3 tests bit 8 of the mask; the default ~0 has all bits set.
    /// </summary>
    private static bool IsOn(Collider collider, int layerMask) => (layerMask & (1 << collider.SceneObject.Layer)) != 0;
}
