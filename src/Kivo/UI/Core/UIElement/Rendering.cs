using System.Runtime.InteropServices;

namespace Kivo;

public partial class UIElement
{
    private static readonly Vector3 InvalidPosition = new(float.PositiveInfinity);

    private float scaledZIndex;
    private Vector3 previousPosition = InvalidPosition;

    /// <summary>Whether the element draws a mesh of its own.</summary>
    public virtual bool HasMesh => false;

    /// <summary>How far inside its own rectangle the element clips its children, in device pixels.</summary>
    public Inset ClipBorder { get; } = new();

    /// <summary>Storage for the element's four corners in clip space.</summary>
    public Vector2[] ClipRect => field ??= new Vector2[4];

    public UIClipper.ClipStatus ActiveClipStatus { get; private set; } = UIClipper.ClipStatus.Invalid;

    /// <summary>The clip status that the mesh was last built for; kept for elements without a mesh too.</summary>
    public UIClipper.ClipStatus PreviousClipStatus { get; private set; } = UIClipper.ClipStatus.Invalid;

    /// <summary>The distance of the pivot from the top-left corner, in device pixels.</summary>
    public Vector2 PivotPoint => Pivot * RenderSize.ToVector();

    /// <summary>Places the element's node, renders its children and rebuilds its mesh, as far as each is needed.</summary>
    public void Render()
    {
        if (Visibility != VisibilityType.Visible || !ReadFlag(CoreFlags.ActiveInHierarchy))
        {
            return;
        }

        ActiveClipStatus = PreviousClipStatus;
        if (RenderDirty)
        {
            PlaceNode();
            ActiveClipStatus = UIClipper.NeedsClipping()
                ? UIClipper.CalculateClipStatus(this, UIClipper.GetClipPolygon()!)
                : UIClipper.ClipStatus.None;
        }

        if (ActiveClipStatus != UIClipper.ClipStatus.Total || PreviousClipStatus != UIClipper.ClipStatus.Total)
        {
            RenderOverride();
        }

        if (ReadFlag(CoreFlags.RenderDirty | CoreFlags.MeshDirty))
        {
            RefreshMesh();
            RenderDirty = false;
        }
    }

    /// <summary>Makes the next render write the node's position even if the layout has not moved it.</summary>
    public void ResetPrevPosition() => previousPosition = InvalidPosition;

    public void OnZIndexChanged()
    {
        scaledZIndex = this is UIRoot ? ZIndex * Transform.WorldScale.Z : ZIndex;
        InvalidateRender();
    }

    public void Scale3DUIZindex() => scaledZIndex = ZIndex * (Root != null ? Root.ZIndexScale : 1) * UIManager.DefinitionScalar;

    public void OnAngleChanged() => OnRotationChanged();

    public void OnRotationChanged() => Transform.LocalEulerAngles = Vector3.Zero - Rotation - new Vector3(0, 0, Angle);

    public void OnScaleChanged()
    {
        WriteNodeScale();
        OnZIndexChanged();
    }

    public void SkewVertices(float skewX, float skewY, List<Vector3> vertices) =>
        SkewVertices(skewX, skewY, CollectionsMarshal.AsSpan(vertices));

    /// <summary>Shears vertices given in the node's own space.</summary>
    public void SkewVertices(float skewX, float skewY, Span<Vector3> vertices)
    {
        var size = RenderSize;
        if (size.Width == 0 || size.Height == 0)
        {
            return;
        }

        foreach (ref var vertex in vertices)
        {
            float across = (vertex.X - Pivot.X) / size.Width;
            float up = (vertex.Y - Pivot.Y) / size.Height;
            vertex.X += skewX * up;
            vertex.Y -= skewY * across;
        }
    }

    /// <summary>Moves the objects from here down that are on the root's previous layer to its present one.</summary>
    public void TraverseApplyLayer()
    {
        if (Root != null && Root.PreviousLayer != Root.Layer)
        {
            MoveToLayer(Transform, Root.PreviousLayer, Root.Layer);
        }
    }

    /// <summary>Renders the children.</summary>
    protected virtual void RenderOverride()
    {
    }

    protected virtual void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
    }

    private static void MoveToLayer(Transform node, int from, int to)
    {
        if (node.SceneObject.Layer == from)
        {
            node.SceneObject.Layer = to;
        }

        for (int i = 0; i < node.ChildCount; i++)
        {
            MoveToLayer(node.GetChild(i), from, to);
        }
    }

    private void WriteNodeScale() => Transform.LocalScale = new Vector3(Scale, MathF.Min(1, MathF.Max(Scale.X, Scale.Y)));

    private void PlaceNode()
    {
        var point = RenderOffset + PivotPoint + (Offset * UIManager.DefinitionScalar);
        if (Parent != null)
        {
            point -= Parent.PivotPoint;
        }

        var position = new Vector3(point.X, -point.Y, -scaledZIndex);
        if (position == previousPosition || this is UIRoot { Is3DUI: true })
        {
            return;
        }

        Transform.LocalPosition = previousPosition = position;
        if (UIClipper.NeedsClipping())
        {
            // Everything below has moved against the clip area as well.
            InvalidateRenderRecursive();
        }
    }

    private void RefreshMesh()
    {
        if (Parent != null && Parent.ActiveClipStatus == UIClipper.ClipStatus.Total)
        {
            ActiveClipStatus = UIClipper.ClipStatus.Total;
        }

        if (MeshDirty || ActiveClipStatus == UIClipper.ClipStatus.Partial || ActiveClipStatus != PreviousClipStatus)
        {
            BuildMesh(ActiveClipStatus);
            WriteFlag(CoreFlags.MeshDirty, false);
            PreviousClipStatus = ActiveClipStatus;
        }
    }
}
