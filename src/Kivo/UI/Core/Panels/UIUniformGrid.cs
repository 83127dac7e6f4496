/*
 * Divides the panel into equal cells and fills them row by row. Both layout passes call
 * UpdateComputedValues first, so that a count of 0 is replaced before sizes are divided by it.
 * Measuring asks for cells that would fit the largest width and height among the children;
 * arranging splits the size it is given evenly.
 */
namespace Kivo;

/// <summary>Puts its children into equal cells. A count of 0 is worked out, once, from the number of children.</summary>
public class UIUniformGrid : UIPanel
{
    [Authored]
    private int rows;

    [Authored]
    private int columns;

    public int Rows { get => rows; set => Set(ref rows, value); }

    public int Columns { get => columns; set => Set(ref columns, value); }

    /// <summary>The number of empty cells before the first child.</summary>
    public int FirstColumn { get; set => Set(ref field, value); }

    public void UpdateComputedValues()
    {
        // While columns is still 0 this drops any offset from 0 up, which is why the sum for
        // columns below leaves FirstColumn out.
        if (FirstColumn >= columns)
        {
            FirstColumn = 0;
        }

        if (rows > 0 && columns > 0)
        {
            return;
        }

        int count = int.Max(1, Children.Count(child => child != null && child.Visibility != VisibilityType.Collapsed));
        if (rows > 0)
        {
            columns = (count + rows - 1) / rows;
        }
        else if (columns > 0)
        {
            // Rounds up: 7 children after 2 empty cells in 3 columns need (7 + 2 + 2) / 3 = 3
            // rows. Writing the field instead of the property keeps Set out of the layout pass.
            rows = (count + FirstColumn + columns - 1) / columns;
        }
        else
        {
            rows = columns = Maths.CeilToInt(MathF.Sqrt(count));
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (ClaimSubscribers(PropertyChangedSubscriberFlags.UIUniformGrid))
        {
            InvalidateOn<UIUniformGrid>(InvalidateFlags.Measure, nameof(Rows), nameof(Columns), nameof(FirstColumn));
        }
    }

    protected override Size MeasureOverride(Size constraint)
    {
        UpdateComputedValues();
        var largest = Vector2.Zero;
        foreach (var child in LiveChildren)
        {
            child.Measure(new Size(constraint.Width / columns, constraint.Height / rows));
            largest = Vector2.Max(largest, child.DesiredSize.ToVector());
        }

        return new Size(largest.X * columns, largest.Y * rows);
    }

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        UpdateComputedValues();
        var (width, height) = (arrangeSize.Width / columns, arrangeSize.Height / rows);
        int cell = FirstColumn;
        foreach (var child in LiveChildren)
        {
            var (row, column) = int.DivRem(cell, columns);
            child.Arrange(new Rect(column * width, row * height, width, height));
            // A collapsed child uses up no cell, so the next child gets the same one.
            if (child.Visibility != VisibilityType.Collapsed)
            {
                cell++;
            }
        }

        return arrangeSize;
    }
}
