namespace Kivo;

/// <summary>Flows its children along lines that wrap at its edge.</summary>
public class UIWrapPanel : UIPanel
{
    public enum OrientationType
    {
        Horizontal,
        Vertical,
    }

    public OrientationType Orientation { get; set => Set(ref field, value); }

    /// <summary>The width of every item in layout units; NaN leaves each child its own.</summary>
    public float ItemWidth { get; set => Set(ref field, value); } = float.NaN;

    public float ItemHeight { get; set => Set(ref field, value); } = float.NaN;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIWrapPanel))
        {
            InvalidateOn<UIWrapPanel>(InvalidateFlags.Measure, nameof(Orientation), nameof(ItemWidth), nameof(ItemHeight));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        foreach (var child in LiveChildren)
        {
            child.Measure(ItemSizeOr(constraint));
        }

        var total = Size.Zero;
        for (int start = 0; start < Children.Length;)
        {
            var line = MeasureLine(start, AsRows(constraint).Width, out start);
            total = new Size(MathF.Max(total.Width, line.Width), total.Height + line.Height);
        }

        return AsRows(total);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        float across = 0;
        for (int start = 0; start < Children.Length;)
        {
            float thickness = MeasureLine(start, AsRows(arrangeSize).Width, out int end).Height;
            ArrangeLine(Children.AsSpan(start..end), across, thickness);
            across += thickness;
            start = end;
        }

        return arrangeSize;
    }

    /// <summary>Swaps the axes of a vertical panel's sizes, so that the width is always the length along a line.</summary>
    private Size AsRows(Size size) => Orientation == OrientationType.Horizontal ? size : new Size(size.Height, size.Width);

    private Size ItemSizeOr(Size fallback) => new(
        float.IsNaN(ItemWidth) ? fallback.Width : UIUtility.AdjustForDefinition(ItemWidth),
        float.IsNaN(ItemHeight) ? fallback.Height : UIUtility.AdjustForDefinition(ItemHeight));

    private Size ItemSize(UIElement child) => child == null ? Size.Zero : AsRows(ItemSizeOr(child.DesiredSize));

    /// <summary>The size of the line that begins at a child. It always takes that child, even one too long for the limit.</summary>
    private Size MeasureLine(int start, float limit, out int end)
    {
        var line = Size.Zero;
        for (end = start; end < Children.Length; end++)
        {
            var item = ItemSize(Children[end]);
            if (end > start && line.Width + item.Width > limit)
            {
                break;
            }

            line = new Size(line.Width + item.Width, MathF.Max(line.Height, item.Height));
        }

        return line;
    }

    private void ArrangeLine(ReadOnlySpan<UIElement> line, float across, float thickness)
    {
        float along = 0;
        foreach (var child in line)
        {
            if (child != null)
            {
                float length = ItemSize(child).Width;
                child.Arrange(Orientation == OrientationType.Horizontal
                    ? new Rect(along, across, length, thickness)
                    : new Rect(across, along, thickness, length));
                along += length;
            }
        }
    }
}
