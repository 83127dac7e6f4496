namespace Kivo;

public sealed partial class UIScrollViewer
{
    private bool showsHorizontalBar;
    private bool showsVerticalBar;
    private Size prevChildConstraint;

    /// <summary>The area left for the content after the bars.</summary>
    public Size ViewportSize { get; private set; }

    /// <summary>The size of the content at the last arrange.</summary>
    public Size ExtentSize { get; private set; }

    public Size ExtentSizeOverride { get; set; }

    public bool ExtentSizeOverrideValid { get; set; }

    /// <summary>The width and height that the shown bars take from the content.</summary>
    private Size BarSpace => new(showsVerticalBar ? verticalScrollBarWidth : 0, showsHorizontalBar ? horizontalScrollBarHeight : 0);

    private float TopBarHeight => HorizontalScrollBarLocation == ScrollBarLocationType.Top ? BarSpace.Height : 0;

    private Vector2 ContentOrigin => new(-ScrollPosition.X, ScrollPosition.Y + TopBarHeight);

    public void SetChildMinMaxForViewport(UIElement? child) => child?.SetMinMaxFromScrollViewport(this);

    public void InvalidateScrollPosition()
    {
        if (Atlas != null && (showsHorizontalBar || showsVerticalBar || PageIndicator.Length > 0))
        {
            Invalidate(InvalidateFlags.Render | InvalidateFlags.Mesh);
        }

        ApplyScrollPositionToChild();
    }

    /// <summary>Moves the content to the scroll position without measuring or arranging it again.</summary>
    public void ApplyScrollPositionToChild()
    {
        if (Child is not { } content)
        {
            return;
        }

        var slot = content.FinalRect with { Position = ContentOrigin };
        var client = new Size(slot.Width, slot.Height).Deflate(content.MarginSize);
        content.FinalRect = slot;
        content.RenderOffset = ComputeAlignmentOffset(client, content.RenderSize) + slot.Position + content.MarginOrigin;

        // Under a clip area the render carries the move on to everything below.
        content.InvalidateRender();
    }

    protected override Size MeasureOverride(Size constraint)
    {
        if (Child is not { } content)
        {
            return Size.Zero;
        }

        showsHorizontalBar = HorizontalScrollBarVisibility == ScrollBarVisibilityType.Visible;
        showsVerticalBar = VerticalScrollBarVisibility == ScrollBarVisibilityType.Visible;
        var offered = prevChildConstraint = ChildConstraint(constraint);
        if (HorizontalScrollBarVisibility == ScrollBarVisibilityType.Auto ||
            VerticalScrollBarVisibility == ScrollBarVisibilityType.Auto)
        {
            content.Measure(offered);
            ShowNeededBars(content.DesiredSize, constraint);
        }

        // The room that one bar takes can make the other necessary.
        content.Measure(offered.Deflate(BarSpace));
        ShowNeededBars(content.DesiredSize, constraint);
        return new Size(
            MathF.Min(content.DesiredSize.Width + BarSpace.Width, constraint.Width),
            MathF.Min(content.DesiredSize.Height + BarSpace.Height, constraint.Height));
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        if (Child is { } content)
        {
            var bars = BarSpace;
            ViewportSize = arrangeSize.Deflate(bars);
            ExtentSize = content.DesiredSize;
            content.Arrange(new Rect(ContentOrigin, Vector2.Max(ExtentSize.ToVector(), arrangeSize.ToVector()) - bars.ToVector()));
            ClipBorder.Set(0, (int)bars.Width, (int)TopBarHeight, (int)(bars.Height - TopBarHeight));

            // The sliders' lengths follow the content's.
            Invalidate(InvalidateFlags.RenderRecursive | InvalidateFlags.Mesh);
        }

        if (ExtentSizeOverrideValid)
        {
            ExtentSize = ExtentSizeOverride;
        }

        return arrangeSize;
    }

    private Size ChildConstraint(Size constraint)
    {
        if (ScrollsHorizontally || ScrollsVertically)
        {
            return new Size(
                ScrollsHorizontally ? float.PositiveInfinity : constraint.Width,
                ScrollsVertically ? float.PositiveInfinity : constraint.Height);
        }

        // A screen stops a list by disabling its only axis, and the content must keep its length meanwhile.
        return new Size(
            prevChildConstraint.Width == 0 ? constraint.Width : prevChildConstraint.Width,
            prevChildConstraint.Height == 0 ? constraint.Height : prevChildConstraint.Height);
    }

    private void ShowNeededBars(Size content, Size room)
    {
        showsHorizontalBar |= HorizontalScrollBarVisibility == ScrollBarVisibilityType.Auto && content.Width > room.Width;
        showsVerticalBar |= VerticalScrollBarVisibility == ScrollBarVisibilityType.Auto && content.Height > room.Height;
    }
}
