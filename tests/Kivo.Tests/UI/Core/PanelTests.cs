/*
 * Puts children of known sizes into each kind of panel and checks the places or widths they are
 * given. The tests share one pattern: add a panel, fill it with AddBox or AddBoxes, Step, then
 * compare. Most places are in layout units through PlaceOf, but FinalSize and FinalRect are read
 * raw, so they include the definition scalar. Column turns short text into grid columns, which
 * keeps the sharing cases in one table.
 */
using static Kivo.UIDockPanel;

namespace Kivo.Tests;

/// <summary>How each kind of panel shares out its room.</summary>
public sealed class PanelTests : ScreenTest
{
    /// <summary>Columns are written "auto", "50" or "2*", with an optional maximum after a "&lt;".</summary>
    [Theory]
    [InlineData("1* 3*", 0, new float[] { 100, 300 })]
    [InlineData("1*<100 1*", 0, new float[] { 100, 300 })]
    [InlineData("0* 50 1*", 0, new float[] { 0, 50, 350 })]
    [InlineData("300 300", 0, new float[] { 300, 300 })]
    [InlineData("auto auto 1*", 100, new float[] { 50, 50, 300 })]
    [InlineData("30 auto 1*", 100, new float[] { 100, 0, 300 })]
    [InlineData("auto<20 auto 1*", 100, new float[] { 20, 80, 300 })]
    [InlineData("auto<20 auto<40 1*", 70, new float[] { 30, 40, 330 })]
    [InlineData("auto<20 auto<40 1*", 100, new float[] { 50, 50, 300 })]
    public void AGridSharesItsWidthInBothDefinitions(string columns, float spanned, float[] expected)
    {
        foreach (int scalar in (int[])[1, 2])
        {
            Start(scalar);
            var grid = Add<UIGrid>(Page, new Rect(0, 0, 400, 100));
            grid.ColumnDefinitions = [.. columns.Split(' ').Select(Column)];
            AddBox(grid, spanned, 10).ColumnSpan = 2;
            Step();

            Assert.Equal(expected, grid.ColumnDefinitions.Select(column => column.FinalSize / scalar));
            // CellOffset is compared without dividing by the scalar, because it answers in layout
            // units while FinalSize does not.
            Assert.Equal(expected[0], grid.CellOffset(0, 1).X);
        }
    }

    /// <summary>
    /// The column's width comes from a child in the star row, and the row's height from a child in
    /// the star column. The side box makes the column 150, which leaves 250 for the flow. Two 100
    /// wide boxes fit on a line there, so three need two lines of 20, and the side gets 300 - 40 =
    /// 260.
    /// </summary>
    [Fact]
    public void AGridSettlesAutoRowsAndColumnsThatWaitOnEachOther()
    {
        var grid = Add<UIGrid>(Page, new Rect(0, 0, 400, 300));
        grid.ColumnDefinitions = [Column("auto"), Column("1*")];
        grid.RowDefinitions = [new() { Height = UIGridLength.Auto }, new()];
        var side = Add<UIElement>(grid, box => (box.Row, box.Width) = (1, 150));
        var flow = Add<UIWrapPanel>(grid, panel => panel.Column = 1);
        AddBoxes(flow, 100, 100, 100);
        Step();

        AssertAt(flow, 150, 0, 250, 40);
        AssertAt(side, 0, 40, 150, 260);
    }

    /// <summary>
    /// Rows or columns below zero count as the first, and row 7 of 3 as the last, where a span of 2
    /// has no second row to cover.
    /// </summary>
    [Fact]
    public void AChildOutsideTheGridSitsInItsNearestCellAndFollowsEdits()
    {
        Page.RowDefinitions = [new(), new(), new()];
        var before = Add<UIElement>(Page, box => (box.Row, box.Column) = (-1, -4));
        var beyond = Add<UIElement>(Page, box => (box.Row, box.RowSpan) = (7, 2));
        Step();
        AssertAt(before, 0, 0, 640, 320);
        AssertAt(beyond, 0, 640, 640, 320);

        // The definition is changed in place, so the test announces the change by hand. The other
        // two rows then share 960 - 60, which is 450 each.
        Page.RowDefinitions[0].Height = new UIGridLength(60);
        Page.NotifyPropertyChanged(nameof(UIGrid.RowDefinitions));
        before.Row = 1;
        Step();
        AssertAt(before, 0, 60, 640, 450);
    }

    /// <summary>
    /// Children take their edge in order. The left one comes first and gets the full height of 200,
    /// so the bottom one has only the remaining width of 250.
    /// </summary>
    [Fact]
    public void ADockPanelGivesItsLastChildWhatRemains()
    {
        var dock = Add<UIDockPanel>(Page, new Rect(0, 0, 300, 200));
        var left = Add<UIElement>(dock, box => (box.Dock, box.Width) = (DockType.Left, 50));
        var bottom = Add<UIElement>(dock, box => (box.Dock, box.Height) = (DockType.Bottom, 40));
        var rest = Add<UIElement>(dock);
        Step();

        AssertAt(left, 0, 0, 50, 200);
        AssertAt(bottom, 50, 160, 250, 40);
        AssertAt(rest, 50, 0, 250, 160);
    }

    /// <summary>
    /// After 40 and 40 a third 40 would reach 120, so it starts a new line. The item of 100 fills a
    /// line exactly, which pushes the 30s on to the next.
    /// </summary>
    [Fact]
    public void AWrapPanelStartsALineWhereAnItemNoLongerFits()
    {
        var wrap = Add<UIWrapPanel>(Page, new Rect(0, 0, 100, 200), panel => panel.ItemHeight = 20);
        AddBoxes(wrap, 40, 40, 40, 100, 30, 30);
        Step();

        Assert.Equal([new(0, 0), new(40, 0), new(0, 20), new(0, 40), new(0, 60), new(30, 60)], Corners(wrap));
    }

    /// <summary>
    /// One skipped cell and four visible children need five cells, so four columns give two rows
    /// with cells of 100 by 100. The last child lands in the first cell of the second row.
    /// </summary>
    [Fact]
    public void AUniformGridWorksOutItsRowsAndSkipsCollapsedChildren()
    {
        var grid = Add<UIUniformGrid>(Page, new Rect(0, 0, 400, 200), made => (made.Columns, made.FirstColumn) = (4, 1));
        AddBoxes(grid, 10, 10, 10, 10, 10);
        grid.Children[1].Visibility = UIElement.VisibilityType.Collapsed;
        Step();

        Assert.Equal(2, grid.Rows);
        AssertAt(grid.Children[0], 100, 0, 10, 20);
        AssertAt(grid.Children[4], 0, 100, 10, 20);
    }

    /// <summary>
    /// The right offset of 10 counts as layout units, so x is 640 - 100 - 10 = 530. The top offset
    /// of 10 is taken as it stands, which at a scalar of 2 is 5 layout units. Widening the box must
    /// move its left edge, because the right one is pinned.
    /// </summary>
    [Fact]
    public void ACanvasScalesOnlyOffsetsFromItsFarEdges()
    {
        Start(scalar: 2);
        var box = AddBox(Add<UICanvas>(Page), 100, 50);
        (box.HorizontalOffset, box.OffsetXY) = (UIElement.HorizontalOffsetType.Right, new Vector2(10, 10));
        Step();
        AssertAt(box, 530, 5, 100, 50);

        box.Width = 200;
        Step();
        AssertAt(box, 430, 5, 200, 50);
    }

    /// <summary>
    /// The label has no width of its own and takes its content's, so when that shrinks to 80 the
    /// label must move right to 640 - 80 = 560.
    /// </summary>
    [Fact]
    public void ACanvasChildShrinksWithItsContent()
    {
        var label = Add<UIGrid>(Add<UICanvas>(Page), made => made.HorizontalOffset = UIElement.HorizontalOffsetType.Right);
        var content = AddBox(label, 200, 50);
        Step();
        content.Width = 80;
        Step();

        AssertAt(label, 560, 0, 80, 50);
    }

    /// <summary>
    /// Rows are filled only when there are several. Three headers of 50 in 120 make a row of two at
    /// 60 and one at 120. Four of 30 in 100 could go three and one but are balanced as two and two.
    /// A single row keeps its widths.
    /// </summary>
    [Theory]
    [InlineData(120, new float[] { 50, 50, 50 }, new float[] { 60, 60, 120 })]
    [InlineData(100, new float[] { 30, 30, 30, 30 }, new float[] { 50, 50, 50, 50 })]
    [InlineData(200, new float[] { 50, 50 }, new float[] { 50, 50 })]
    public void ATabStripBalancesAndFillsItsRows(float width, float[] headers, float[] expected)
    {
        var strip = Add<UITabPanel>(Page, new Rect(0, 0, width, float.NaN));
        AddBoxes(strip, headers);
        Step();

        Assert.Equal(expected, strip.Children.Select(header => header.FinalRect.Width));
        // Headers are 20 high, so this puts the first header in the bottom row.
        Assert.Equal(strip.RenderSize.Height - 20, strip.Children[0].FinalRect.Y);
    }

    /// <summary>
    /// The point 4 ahead of the camera falls on the middle of the canvas, and half the marker's
    /// size is taken off: 320 - 50 and 480 - 25. Init sets the offset at once, before a frame has
    /// run. At -9 + 4 = -5 the point is behind the camera.
    /// </summary>
    [Fact]
    public void ALinkPinsItsElementOnAnObjectAndHidesItBehindTheCamera()
    {
        var canvas = Add<UICanvas>(Page);
        var marker = Add<UIElement>(canvas, box => (box.Width, box.Height) = (100, 50));
        var (camera, player) = (new SceneObject("Eye").AddComponent<Camera>(), new SceneObject("Player"));
        marker.SceneObject.AddComponent<UI3Dlink>().Init(canvas, player, camera, new Vector3(0, 0, 4), Vector2.Zero);
        Assert.Equal(new Vector2(270, 455), marker.OffsetXY);
        Step(2);
        AssertAt(marker, 270, 455, 100, 50);

        player.Transform.Position = new Vector3(0, 0, -9);
        Step();
        Assert.Equal(UIElement.VisibilityType.Hidden, marker.Visibility);
    }

    /// <summary>
    /// Five frames must scale once and not five times. Depth is left alone, so the position goes
    /// from (1, 2, 3) to (2, 4, 3), while the scale and the order index double.
    /// </summary>
    [Fact]
    public void AScalerThatRunsEveryFrameDoesNotRunAway()
    {
        Start(scalar: 2);
        var model = new SceneObject("Model", Page.Transform);
        model.Transform.LocalPosition = new Vector3(1, 2, 3);
        model.AddComponent<UI3DScaler>().constantUpdate = true;
        var raised = Add<UIElement>(Page, box => box.ZIndex = 3);
        raised.SceneObject.AddComponent<UI3DScaler>().constantUpdate = true;
        Step(5);

        Assert.Equal((new Vector3(2, 4, 3), new Vector3(2)), (model.Transform.LocalPosition, model.Transform.LocalScale));
        Assert.Equal(6, raised.ZIndex);
    }

    /// <summary>
    /// Reads the part before "&lt;" as the width and the part after it as the maximum, which is
    /// infinite when absent. Numbers must be whole, or int.Parse throws.
    /// </summary>
    private static UIGridColumn Column(string text)
    {
        string[] parts = text.Split('<');
        return new UIGridColumn
        {
            Width = parts[0] == "auto" ? UIGridLength.Auto
                : new(int.Parse(parts[0].TrimEnd('*')), parts[0].EndsWith('*') ? UIGridUnitType.Star : UIGridUnitType.Pixel),
            MaxWidth = parts.Length > 1 ? int.Parse(parts[1]) : float.PositiveInfinity,
        };
    }

    private static void AddBoxes(UIElement parent, params float[] widths) =>
        Array.ForEach(widths, width => AddBox(parent, width, 20));

    private static IEnumerable<Vector2> Corners(UIElement panel) => panel.Children.Select(child => child.FinalRect.Position);
}
