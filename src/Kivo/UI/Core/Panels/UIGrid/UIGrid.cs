/*
 * Measuring loads the definitions into the two axes, assigns children to cells, then measures the
 * cells in groups, because star tracks can be sized only once the others are known. Arranging
 * fixes the final track sizes and offsets and gives each child the rectangle its tracks cover. It
 * reuses the axes and the cell list filled by the last measure, so a measure has to come first.
 */
namespace Kivo;

/// <summary>
/// Lays its children out in rows and columns whose lengths are fixed, fitted to their content or shared by weight.
/// </summary>
public partial class UIGrid : UIPanel
{
    private readonly GridAxis columns = new();

    private readonly GridAxis rows = new();

    /// <summary>
    /// Flags, so that the types in a spanned range combine: Pixel with Star gives 5, which counts
    /// as having a star.
    /// </summary>
    [Flags]
    public enum LayoutTimeSizeType : byte
    {
        None = 0,
        Pixel = 1,
        Auto = 2,
        Star = 4,
    }

    /// <summary>Assigning another list lays the grid out again; editing this one needs <see cref="InvalidateGrid"/>.</summary>
    public List<UIGridRow> RowDefinitions { get; set => Set(ref field, value ?? []); } = [];

    public List<UIGridColumn> ColumnDefinitions { get; set => Set(ref field, value ?? []); } = [];

    public bool SizeToContentU => columns.SizesToContent;

    public bool SizeToContentV => rows.SizesToContent;

    /// <summary>The top-left corner of a cell in layout units, as last arranged; zero outside the grid.</summary>
    public Vector2 CellOffset(int row, int column) =>
        (uint)row < rows.Count && (uint)column < columns.Count
            ? new Vector2(columns.FinalOffset(column), rows.FinalOffset(row)) / UIManager.DefinitionScalar
            : Vector2.Zero;

    public void InvalidateGrid(bool arrange)
    {
        InvalidateMeasure();
        if (arrange)
        {
            InvalidateArrange();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIGrid))
        {
            Subscribe<UIGrid>(grid => grid.InvalidateGrid(arrange: true), nameof(RowDefinitions), nameof(ColumnDefinitions));
            InvalidateOn<UIGrid>(
                InvalidateFlags.Measure | InvalidateFlags.RenderRecursive, nameof(HorizontalAlignment), nameof(VerticalAlignment));
            InvalidateOn<UIGrid>(InvalidateFlags.Measure, nameof(Row), nameof(Column), nameof(RowSpan), nameof(ColumnSpan));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        // Begin comes before placing, since Place clamps indexes to the track count and an empty
        // definition list gains its one star here.
        columns.Begin(ColumnDefinitions, constraint.Width);
        rows.Begin(RowDefinitions, constraint.Height);
        PlaceChildrenInCells();
        MeasureCells(CellGroup.NoStars);
        MeasureCellsThatShapeStars(constraint);
        MeasureCells(CellGroup.Dependent);
        // Sums the minimum sizes, so a star asks for its minimum, not for the share it was
        // measured with.
        return new Size(columns.DesiredSize, rows.DesiredSize);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        // Stars share out the arranged space anew, so they can end up larger than they were
        // measured.
        columns.SetFinalSizes(arrangeSize.Width);
        rows.SetFinalSizes(arrangeSize.Height);
        foreach (var (child, across, down, _) in cells)
        {
            if (child != null)
            {
                var corner = new Vector2(columns.FinalOffset(across.Start), rows.FinalOffset(down.Start));
                child.Arrange(new Rect(corner, new Vector2(columns.FinalSize(across), rows.FinalSize(down))));
            }
        }

        return arrangeSize;
    }
}
