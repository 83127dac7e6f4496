/*
 * Measures the children with endless room along the stack, then arranges them end to end from 0,
 * adding each final length to find where the next child begins. Orientation picks the stacking
 * axis for both passes. With Paginate on and a scroll viewer as parent, that viewer sets the
 * children's minimum and maximum sizes, which ArrangeOverride applies over their desired sizes.
 */
namespace Kivo;

/// <summary>Places its children one after another, each at its desired length and stretched across the panel.</summary>
public partial class UIStackPanel : UIPanel
{
    public enum OrientationType
    {
        Horizontal,
        Vertical,
    }

    public OrientationType Orientation { get; set => Set(ref field, value); } = OrientationType.Vertical;

    /// <summary>Makes every child exactly one page of the scroll viewer that holds the panel.</summary>
    public bool Paginate { get; set => Set(ref field, value); }

    /// <summary>A unit step along the stack.</summary>
    internal Vector2 Direction => IsVertical ? Vector2.UnitY : Vector2.UnitX;

    private bool IsVertical => Orientation == OrientationType.Vertical;

    /// <summary>
    /// Null as well when the parent is not a scroll viewer, in which case the children are laid out
    /// as if unpaged.
    /// </summary>
    private UIScrollViewer? Pager => Paginate ? Parent as UIScrollViewer : null;

    public void OnPaginationChanged()
    {
        foreach (var child in LiveChildren)
        {
            if (Pager is { } pager)
            {
                pager.SetChildMinMaxForViewport(child);
            }
            else
            {
                // Overwrites limits that a child was given by other means too, as nothing here
                // remembers them.
                child.MinWidth = child.MinHeight = 0;
                child.MaxWidth = child.MaxHeight = float.PositiveInfinity;
            }
        }

        Invalidate(InvalidateFlags.Measure | InvalidateFlags.Arrange | InvalidateFlags.Render);
    }

    /// <summary>The part of a vector that lies along the stack.</summary>
    internal float Along(Vector2 vector) => IsVertical ? vector.Y : vector.X;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIStackPanel))
        {
            InvalidateOn<UIStackPanel>(InvalidateFlags.Measure | InvalidateFlags.Mesh, nameof(Orientation));
            Subscribe<UIStackPanel>(panel => panel.OnPaginationChanged(), nameof(Paginate));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        var offered = IsVertical
            ? new Size(constraint.Width, float.PositiveInfinity)
            : new Size(float.PositiveInfinity, constraint.Height);
        var total = Size.Zero;
        foreach (var child in LiveChildren)
        {
            child.Measure(offered);
            var size = child.DesiredSize;
            // Lengths add up while the broadest child sets the breadth: in a vertical stack, 40 x
            // 20 and 60 x 30 give 60 x 50.
            total = IsVertical
                ? new Size(MathF.Max(total.Width, size.Width), total.Height + size.Height)
                : new Size(total.Width + size.Width, MathF.Max(total.Height, size.Height));
        }

        return total;
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        float start = 0;
        foreach (var child in LiveChildren)
        {
            // Comes before the limits are read below, so that a viewport resized since the last
            // pass counts in this one.
            Pager?.SetChildMinMaxForViewport(child);
            var size = child.DesiredSize;
            float width = Limit(IsVertical ? MathF.Max(arrangeSize.Width, size.Width) : size.Width, child.MinWidth, child.MaxWidth);
            float height =
                Limit(IsVertical ? size.Height : MathF.Max(arrangeSize.Height, size.Height), child.MinHeight, child.MaxHeight);
            child.Arrange(IsVertical ? new Rect(0, start, width, height) : new Rect(start, 0, width, height));
            start += IsVertical ? height : width;
        }

        return arrangeSize;
    }

    /// <summary>
    /// The minimum wins over a smaller maximum: a length of 40 with adjusted limits of 50 and 30
    /// gives 50.
    /// </summary>
    private static float Limit(float length, float min, float max) =>
        MathF.Max(UIUtility.AdjustForDefinition(min), MathF.Min(length, UIUtility.AdjustForDefinition(max)));
}
