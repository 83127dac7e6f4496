namespace Kivo;

/// <summary>The rectangle in which an element can be touched.</summary>
public sealed class UICollisionPlane : Component
{
    private Plane plane;

    /// <summary>The full width and height, in the element's own units.</summary>
    public Vector2 Extents { get; set; } = Vector2.One;

    /// <summary>The offset of the rectangle's centre from the element's position.</summary>
    public Vector3 Center { get; set; }

    public UIElement? Element { get; set; }

    /// <summary>Makes this the element's own rectangle.</summary>
    public void Cover(UIElement element)
    {
        Element = element;
        Extents = element.RenderSize.ToVector();
        var centre = (Extents * 0.5f) - element.PivotPoint;
        Center = new Vector3(centre.X, -centre.Y, 0);
    }

    public bool Raycast(Ray ray, int layerMask, out UIRaycastHit hit)
    {
        hit = default;
        if (Element == null || (layerMask & (1 << Element.SceneObject.Layer)) == 0)
        {
            return false;
        }

        var node = Element.Transform;
        var centre = node.Position + Center;
        plane = Plane.Through(centre, node.Forward);
        if (!plane.Raycast(ray, out float distance))
        {
            return false;
        }

        var point = ray.GetPoint(distance);
        if (Vector3.DistanceSquared(point, centre) > Extents.LengthSquared() || IsFlattened(node))
        {
            return false;
        }

        var local = node.InverseTransformPoint(point) - Center;
        if (!(MathF.Abs(local.X) <= Extents.X * 0.5f && MathF.Abs(local.Y) < Extents.Y * 0.5f))
        {
            return false;
        }

        var controlPoint = UIRoot.ConvertWorldPointToControlPoint(Element, point);
        var placed = UIUtility.CalculateRenderRect(Element, uiSpace: true);
        hit = new UIRaycastHit
        {
            distance = distance,
            element = Element,
            sortValue = Vector3.Dot(point, ray.Direction),
            worldPoint = point,
            elementPoint = new Vector2(local.X, local.Y),
            controlPoint = controlPoint,
            uiPoint = new Vector2(placed.X, placed.Y) + controlPoint,
        };
        return true;
    }

    /// <summary>
    /// A screen point on the plane of the last ray test, from the element's left edge and down from its top edge (or up from
    /// its bottom edge). Zero when the element's root has no camera of its own.
    /// </summary>
    public Vector3 TouchPositionToPlanePosition(Vector3 touchPosition, bool invertY)
    {
        if (Element == null || Element.Root == null || Element.Root.CameraUI == null)
        {
            return Vector3.Zero;
        }

        var ray = Element.Root.CameraUI.ScreenPointToRay(touchPosition);
        if (!plane.Raycast(ray, out float distance))
        {
            return Vector3.Zero;
        }

        var local = Element.Transform.InverseTransformPoint(ray.GetPoint(distance));
        float down = Element.PivotPoint.Y - local.Y;
        return new Vector3(local.X + Element.PivotPoint.X, invertY ? Element.RenderSize.Height - down : down, local.Z);
    }

    protected override void OnStart() => Element = GetComponent<UIElement>();

    protected override void OnEnable() => UICollisionPlaneManager.Instance?.Register(this);

    protected override void OnDisable()
    {
        if (UICollisionPlaneManager.ValidInstance())
        {
            UICollisionPlaneManager.Instance.Deregister(this);
        }
    }

    // An element that has been scaled away covers nothing, and its inverse transform means nothing.
    private static bool IsFlattened(Transform node) => node.WorldScale is { X: 0 } or { Y: 0 };
}
