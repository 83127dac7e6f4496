namespace Kivo;

/// <summary>Where a camera ray met an element's collision plane.</summary>
public struct UIRaycastHit
{
    /// <summary>Orders hits as they are drawn: by camera, then by depth, then the later or deeper in the tree in front.</summary>
    public static readonly Comparison<UIRaycastHit> NearestFirst = (a, b) =>
        b.DrawOrder.CompareTo(a.DrawOrder) is not 0 and var byCamera ? byCamera
        : MathF.Abs(a.sortValue - b.sortValue) > SameDepth ? a.sortValue.CompareTo(b.sortValue)
        : CompareTreeOrder(b.element.Transform, a.element.Transform);

    public float distance;
    public UIElement element;

    /// <summary>The depth of the hit along the ray's direction; smaller is nearer the camera.</summary>
    public float sortValue;

    public Vector3 worldPoint;

    /// <summary>From the centre of the plane, y up.</summary>
    public Vector2 elementPoint;

    /// <summary>From the element's top-left corner, y down.</summary>
    public Vector2 controlPoint;

    /// <summary>From the root's top-left corner, y down.</summary>
    public Vector2 uiPoint;

    private const float SameDepth = 1e-3f;

    private readonly float DrawOrder => element.Root?.ActiveCamera()?.Depth ?? 0;

    public void Initialise() => this = default;

    private static int CompareTreeOrder(Transform a, Transform b)
    {
        if (a.IsChildOf(b))
        {
            return a == b ? 0 : 1;
        }

        if (b.IsChildOf(a))
        {
            return -1;
        }

        // Climb until the two are siblings, or the tops of two separate trees.
        while (a.Parent is { } above && !b.IsChildOf(above))
        {
            a = above;
        }

        while (b.Parent is { } above && above != a.Parent)
        {
            b = above;
        }

        return a.Parent == null ? a.InstanceId.CompareTo(b.InstanceId) : a.SiblingIndex.CompareTo(b.SiblingIndex);
    }
}
