namespace Kivo;

// Stars share what the auto tracks leave, so cells are measured in groups, those that size auto tracks first.
public partial class UIGrid
{
    private readonly List<Cell> cells = [];

    private bool starColumnCellsSizeAutoRows;

    private enum CellGroup
    {
        /// <summary>In no star at all.</summary>
        NoStars,

        /// <summary>In a star row and an auto column, whose width it helps to settle.</summary>
        StarRowAutoColumn,

        /// <summary>In a star column but no star row.</summary>
        StarColumn,

        /// <summary>In a star row, and settling nothing that a star depends on.</summary>
        Dependent,
    }

    private static CellGroup GroupOf(LayoutTimeSizeType across, LayoutTimeSizeType down) =>
        (HasStar(across), HasStar(down)) switch
        {
            (false, false) => CellGroup.NoStars,
            (true, false) => CellGroup.StarColumn,
            (false, true) when HasAuto(across) => CellGroup.StarRowAutoColumn,
            _ => CellGroup.Dependent,
        };

    private static bool HasStar(LayoutTimeSizeType type) => (type & LayoutTimeSizeType.Star) != 0;

    private static bool HasAuto(LayoutTimeSizeType type) => (type & LayoutTimeSizeType.Auto) != 0;

    private void PlaceChildrenInCells()
    {
        cells.Clear();
        starColumnCellsSizeAutoRows = false;
        foreach (var child in LiveChildren)
        {
            var (across, down) = (columns.Place(child.Column, child.ColumnSpan), rows.Place(child.Row, child.RowSpan));
            var group = GroupOf(columns.SizeType(across), rows.SizeType(down));
            starColumnCellsSizeAutoRows |= group == CellGroup.StarColumn && HasAuto(rows.SizeType(down));
            cells.Add(new Cell(child, across, down, group));
        }
    }

    private void MeasureCellsThatShapeStars(Size constraint)
    {
        if (!starColumnCellsSizeAutoRows)
        {
            rows.ResolveStars(constraint.Height);
            MeasureCells(CellGroup.StarRowAutoColumn);
            columns.ResolveStars(constraint.Width);
            MeasureCells(CellGroup.StarColumn);
            return;
        }

        // The two axes may wait on each other. Measuring the widths first, with no limit to the height, breaks the circle.
        MeasureCells(CellGroup.StarRowAutoColumn, settleRows: false);
        columns.ResolveStars(constraint.Width);
        MeasureCells(CellGroup.StarColumn);
        rows.ResolveStars(constraint.Height);
        MeasureCells(CellGroup.StarRowAutoColumn, settleColumns: false);
    }

    private void MeasureCells(CellGroup group, bool settleColumns = true, bool settleRows = true)
    {
        foreach (var cell in cells)
        {
            if (cell.Group != group)
            {
                continue;
            }

            var (child, across, down, _) = cell;
            child.Measure(new Size(columns.MeasureSize(across), settleRows ? rows.MeasureSize(down) : float.PositiveInfinity));
            var needed = child.ContributeToMeasure ? child.DesiredSize : Size.Zero;
            columns.Require(across, settleColumns ? needed.Width : 0);
            rows.Require(down, settleRows ? needed.Height : 0);
        }

        columns.ResolveSpans();
        rows.ResolveSpans();
    }

    private readonly record struct Cell(UIElement Child, GridAxis.TrackRange Across, GridAxis.TrackRange Down, CellGroup Group);
}
