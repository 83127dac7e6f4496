using System.Runtime.InteropServices;

namespace Kivo;

/// <summary>Casts rays against the enabled collision planes. A result is valid only until the next cast.</summary>
public sealed class UICollisionPlaneManager : MonoSingletonAuto<UICollisionPlaneManager>
{
    private readonly List<UICollisionPlane> collisionPlanes = new(128);
    private readonly List<UIRaycastHit> hitPlanes = new(8);

    public void Register(UICollisionPlane collisionPlane) => collisionPlanes.Add(collisionPlane);

    public void Deregister(UICollisionPlane collisionPlane) => collisionPlanes.Remove(collisionPlane);

    public Span<UIRaycastHit> Raycast(Ray ray, int layerMask) => Raycast(ray, layerMask, onlyOf: null);

    /// <summary>The hits on the elements of one root.</summary>
    public Span<UIRaycastHit> Raycast(Ray ray, UIRoot? root) => root == null ? [] : Raycast(ray, root.CalculateRootLayers(), root);

    private Span<UIRaycastHit> Raycast(Ray ray, int layerMask, UIRoot? onlyOf)
    {
        hitPlanes.Clear();
        foreach (var plane in collisionPlanes)
        {
            if ((onlyOf is null || plane.Element?.Root == onlyOf) && plane.Raycast(ray, layerMask, out var hit))
            {
                hitPlanes.Add(hit);
            }
        }

        return CollectionsMarshal.AsSpan(hitPlanes);
    }
}
