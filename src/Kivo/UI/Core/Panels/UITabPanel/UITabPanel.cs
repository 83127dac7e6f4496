/*
 * Sizes and places tab headers by their desired sizes without margins. MeasureOverride collects
 * the children that are not collapsed and, for a top or bottom strip, counts the rows;
 * ArrangeOverride relies on the resulting headers, rowCount and rowHeight, so a measure has to
 * come first. A side strip stacks its headers at full width. When there are several rows, TabRows
 * chooses the breaks and widens the headers, and GetActiveRow decides how the rows are ordered.
 */
using static Kivo.UIDockPanel;

namespace Kivo;

/// <summary>A strip of tab headers: in balanced rows along the top or bottom edge, or stacked along a side.</summary>
public class UITabPanel : UIPanel
{
    private readonly List<UIElement> headers = [];
    private int rowCount = 1;
    private float rowHeight;

    public DockType TabAlignment { get; set => Set(ref field, value); } = DockType.Top;

    private bool IsSideStrip => TabAlignment is DockType.Left or DockType.Right;

    public static Size GetDesiredSizeWithoutMargin(UIElement element) => element.DesiredSize.Deflate(element.MarginSize);

    public float[] GetHeadersSize() => [.. headers.Select(header => GetDesiredSizeWithoutMargin(header).Width)];

    /// <summary>
    /// Breaks the headers into rows and widens them to fill those; returns the last header of each row but the last.
    /// </summary>
    public int[] CalculateHeaderDistribution(float rowWidthLimit, float[] headerWidth) =>
        new TabRows(headerWidth, rowWidthLimit, rowCount).BalanceAndWiden();

    /// <summary>The row that lies next to the content: the first, once the headers have been broken into rows.</summary>
    public int GetActiveRow(int[] solution) => solution.Length == 0 && TabAlignment == DockType.Top ? rowCount - 1 : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UITabPanel))
        {
            InvalidateOn<UITabPanel>(InvalidateFlags.Measure, nameof(TabAlignment));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // Measuring can run again without an arrange in between, so the list is emptied first or
        // headers would appear in it twice.
        headers.Clear();
        foreach (var child in LiveChildren)
        {
            if (child.Visibility != VisibilityType.Collapsed)
            {
                child.Measure(constraint);
                headers.Add(child);
            }
        }

        return IsSideStrip ? MeasureVertical() : MeasureHorizontal(constraint.Width);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        if (IsSideStrip)
        {
            ArrangeVertical(arrangeSize.Width);
        }
        else
        {
            ArrangeHorizontal(arrangeSize.Width);
        }

        return arrangeSize;
    }

    private Size MeasureVertical()
    {
        var total = Size.Zero;
        foreach (var header in headers)
        {
            var size = GetDesiredSizeWithoutMargin(header);
            total = new Size(MathF.Max(total.Width, size.Width), total.Height + size.Height);
        }

        return total;
    }

    private Size MeasureHorizontal(float limit)
    {
        (rowCount, rowHeight) = (1, 0);
        float rowWidth = 0, widest = 0;
        foreach (var header in headers)
        {
            var size = GetDesiredSizeWithoutMargin(header);
            // The first header never opens a new row, even when it is wider than the limit. With a
            // limit of 100, widths of 60, 50 and 30 make two rows, of 60 and 80.
            if (header != headers[0] && rowWidth + size.Width > limit)
            {
                (rowCount, rowWidth) = (rowCount + 1, 0);
            }

            rowWidth += size.Width;
            widest = MathF.Max(widest, rowWidth);
            rowHeight = MathF.Max(rowHeight, size.Height);
        }

        return new Size(MathF.Min(widest, limit), rowHeight * rowCount);
    }

    private void ArrangeVertical(float width)
    {
        float y = 0;
        foreach (var header in headers)
        {
            float height = GetDesiredSizeWithoutMargin(header).Height;
            header.Arrange(new Rect(0, y, width, height));
            y += height;
        }
    }

    private void ArrangeHorizontal(float width)
    {
        float[] widths = GetHeadersSize();
        // Widens the entries of widths in place, so the loop below has to read them after this
        // call. GetHeadersSize built a fresh array, so the headers' desired sizes stay as
        // measured.
        int[] separators = rowCount > 1 ? CalculateHeaderDistribution(width, widths) : [];
        int activeRow = GetActiveRow(separators);
        int row = 0;
        float x = 0;
        for (int i = 0; i < headers.Count; i++)
        {
            int line = TabAlignment == DockType.Top ? (row + rowCount - 1 - activeRow) % rowCount : row;
            // The last header of a row takes whatever width is left, so rounding leaves no gap at
            // the edge. A single row is not stretched.
            bool endsRow = rowCount > 1 && (i == headers.Count - 1 || separators.Contains(i));
            headers[i].Arrange(new Rect(x, line * rowHeight, endsRow ? width - x : widths[i], rowHeight));
            (row, x) = endsRow ? (row + 1, 0) : (row, x + widths[i]);
        }
    }
}
