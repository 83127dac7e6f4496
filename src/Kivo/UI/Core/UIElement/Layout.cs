namespace Kivo;

// Everything handed to and computed by the two passes is in device pixels, y down.
public partial class UIElement
{
    private Size desiredSize;
    private Size unclippedDesiredSize;
    private Size renderSize;
    private MinMax limits;

    /// <summary>The result of the last measure, margins included.</summary>
    public Size DesiredSize => Visibility == VisibilityType.Collapsed ? Size.Zero : desiredSize;

    public Size RenderSize => Visibility == VisibilityType.Collapsed ? Size.Zero : renderSize;

    /// <summary>The top-left corner of the content inside the parent.</summary>
    [Transient]
    public Vector2 RenderOffset { get; set; }

    /// <summary>The slot given by the last arrange.</summary>
    [Transient]
    public Rect FinalRect { get; set; }

    public Rect PreviousArrangeRect => FinalRect;

    public Size PreviousConstraint { get; private set; } = Size.Infinite;

    /// <summary>Both margins of each axis together, in device pixels.</summary>
    public Size MarginSize =>
        UIUtility.AdjustForDefinition(MarginMode == MarginModeType.Integer ? RectOffsetToSize(Margin) : RectToSize(MarginFloat));

    /// <summary>The left and top margins, in device pixels.</summary>
    public Vector2 MarginOrigin => UIManager.DefinitionScalar *
        (MarginMode == MarginModeType.Integer ? new Vector2(Margin.Left, Margin.Top) : new Vector2(MarginFloat.X, MarginFloat.Y));

    public static Size RectOffsetToSize(Inset inset) => new(inset.Horizontal, inset.Vertical);

    public static Size RectToSize(Rect rect) => new(rect.XMin + rect.XMax, rect.YMin + rect.YMax);

    public void Measure(Size availableSize)
    {
        bool constraintChanged = availableSize != PreviousConstraint;
        PreviousConstraint = availableSize;
        if (Visibility == VisibilityType.Collapsed)
        {
            LeaveMeasureQueue();
            MeasureDirty |= constraintChanged;
            return;
        }

        if (!constraintChanged && !ReadFlag(CoreFlags.MeasureDirty | CoreFlags.NeverMeasured))
        {
            return;
        }

        InvalidateArrange();
        NeverMeasured = false;
        var previous = desiredSize;
        MeasureCore(availableSize);
        MeasureDirty = false;
        LeaveMeasureQueue();
        if (!desiredSize.Equals(previous) && Parent != null)
        {
            Parent.OnChildDesiredSizeChanged(this);
        }
    }

    public void Arrange(Rect finalRect)
    {
        bool needed = finalRect != FinalRect || ReadFlag(CoreFlags.ArrangeDirty | CoreFlags.NeverArranged);
        FinalRect = finalRect;
        if (Visibility == VisibilityType.Collapsed)
        {
            // The slot is remembered but not used, so it must not pass for arranged when the element comes back.
            ArrangeDirty |= needed;
            LeaveArrangeQueue();
        }
        else if (needed)
        {
            NeverArranged = false;
            ArrangeCore(finalRect);
            ArrangeDirty = false;
            LeaveArrangeQueue();
        }
    }

    /// <summary>Where this element's alignments put content of the given size inside the client size.</summary>
    public Vector2 ComputeAlignmentOffset(Size clientSize, Size contentSize)
    {
        var spare = clientSize.ToVector() - contentSize.ToVector();
        float x = HorizontalAlignment switch
        {
            HorizontalAlignmentType.Left => 0,
            HorizontalAlignmentType.Center => spare.X * 0.5f,
            HorizontalAlignmentType.Right => spare.X,
            _ => float.MaxNumber(0, spare.X) * 0.5f,
        };
        float y = VerticalAlignment switch
        {
            VerticalAlignmentType.Top => 0,
            VerticalAlignmentType.Center => spare.Y * 0.5f,
            VerticalAlignmentType.Bottom => spare.Y,
            _ => float.MaxNumber(0, spare.Y) * 0.5f,
        };
        return new Vector2(x, y);
    }

    /// <summary>Makes the element exactly one page of a scroll viewer in size, or nothing when it is not shown.</summary>
    public void SetMinMaxFromScrollViewport(UIScrollViewer scrollViewer)
    {
        bool shown = SceneObject.ActiveSelf && Visibility != VisibilityType.Collapsed;
        var page = shown ? scrollViewer.ViewportSize.ToVector() / UIManager.DefinitionScalar : Vector2.Zero;
        MinWidth = MaxWidth = page.X;
        MinHeight = MaxHeight = page.Y;
    }

    /// <summary>The size the content wants within the constraint, from which the margins are already taken.</summary>
    protected virtual Size MeasureOverride(Size constraint) => Size.Zero;

    /// <summary>Arranges the children and returns the size used.</summary>
    protected virtual Size ArrangeOverride(Size arrangeSize) => arrangeSize;

    protected virtual void MeasureCore(Size availableSize)
    {
        var margin = MarginSize;
        bool unscaled = this is UIRoot { Is3DUI: true } or UIRoot { Passthrough: true };
        limits.Calculate(this, unscaled ? 1 : UIManager.DefinitionScalar);

        var content = MeasureOverride(limits.Clamp(availableSize.Deflate(margin)));
        unclippedDesiredSize = new Size(
            float.MaxNumber(content.Width, limits.minWidth), float.MaxNumber(content.Height, limits.minHeight));

        var limited = limits.Clamp(unclippedDesiredSize);
        desiredSize = new Size(
            MathF.Max(0, float.MinNumber(limited.Width + margin.Width, availableSize.Width)),
            MathF.Max(0, float.MinNumber(limited.Height + margin.Height, availableSize.Height)));
    }

    protected virtual void ArrangeCore(Rect finalRect)
    {
        var client = new Size(finalRect.Width, finalRect.Height).Deflate(MarginSize);
        var wanted = unclippedDesiredSize;
        var (previousSize, previousOffset) = (renderSize, RenderOffset);

        renderSize = ArrangeOverride(new Size(
            ArrangeLength(wanted.Width, client.Width, limits.maxWidth, HorizontalAlignment == HorizontalAlignmentType.Stretch),
            ArrangeLength(wanted.Height, client.Height, limits.maxHeight, VerticalAlignment == VerticalAlignmentType.Stretch)));

        // A canvas places its children exactly, also one that is arranged again without it.
        RenderOffset = Parent is UICanvas
            ? finalRect.Position
            : ComputeAlignmentOffset(client, renderSize) + finalRect.Position + MarginOrigin;

        if (renderSize != previousSize)
        {
            // Children are placed from this element's pivot, which has moved with its size.
            Invalidate(InvalidateFlags.RenderRecursive | InvalidateFlags.Mesh);
        }
        else if (IsChange(Vector2.DistanceSquared(RenderOffset, previousOffset)))
        {
            InvalidateRender();
        }
    }

    private static float ArrangeLength(float wanted, float offered, float max, bool stretch) =>
        stretch ? MathF.Max(wanted, MathF.Min(offered, max)) : wanted;
}
