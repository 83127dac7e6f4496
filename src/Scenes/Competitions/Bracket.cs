using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The knockout bracket: four columns of ties joined by lines, scrolling both ways under the round's name.</summary>
public static class Bracket
{
    private const int RowCount = 16;
    private const int RowHeight = 46;
    private const int TieRows = 2;
    private const int TieWidth = 236;

    /// <summary>At a quarter of a tie, the screen's estimate of a column's place falls just short of it, which leaves a margin.</summary>
    private const int ConnectorWidth = TieWidth / 4;

    private const int LineWidth = 4;
    private const int LastColumn = 6;
    private const int FinalRow = 7;
    private const int PlayOffRow = 11;

    public static UIGrid Build()
    {
        UIGrid bracket = Grid(
            "Grid:Bracket",
            string.Join(' ', Enumerable.Repeat(RowHeight, RowCount)),
            string.Join($" {ConnectorWidth} ", Enumerable.Repeat(TieWidth, 4)),
            Parts());
        UIScrollViewer scroller = ScrollList("ScrollViewer:Groups", bracket);
        scroller.HorizontalScrollBarVisibility = UIScrollViewer.ScrollBarVisibilityType.Hidden;
        return Rows("Grid:Knockout", $"{StandingsTables.HeadingHeight} *",
            Title("TextBlock:KnockoutStage", scale: 0.84f).Coloured(Palette.Gold),
            scroller);
    }

    private static IEnumerable<UIElement> Parts()
    {
        int number = 0;
        for (int column = 0, band = TieRows; column < LastColumn; column += 2, band *= 2)
        {
            for (int top = 0; top < RowCount; top += band)
            {
                int row = top + (band - TieRows) / 2;
                yield return Tie(number++, row, column);
                if (top % (2 * band) == 0)
                {
                    yield return Connector().InCell(row + TieRows / 2, column + 1, rowSpan: band);
                }
            }
        }

        yield return Tie(number++, PlayOffRow, LastColumn);
        yield return Label("TXT_WorldCup_[THIRD PLACE PLAY OFF]", Palette.Mist).InCell(PlayOffRow - 1, LastColumn);
        yield return Tie(number, FinalRow, LastColumn);
        yield return Label("TXT_WorldCup_[FINAL]", Palette.Gold).InCell(FinalRow - 1, LastColumn);
        yield return Icon("Trophy", 84).InCell(FinalRow - 3, LastColumn, rowSpan: 2);
    }

    private static UITextBlock Label(string text, Colour colour) => Title("TextBlock:Label", text, 0.75f).Coloured(colour);

    private static UIGrid Tie(int number, int row, int column) => Layered($"Grid:Bracket{number}",
        Plate("Border", Palette.Ink).Spaced(0, 4, 0, 4),
        Rows("Grid:Sides", "* *", Side(0), Side(1)).Spaced(SmallGap)).InCell(row, column, rowSpan: TieRows);

    private static UIGrid Side(int side) => Columns("Grid:Side", "40 * 28",
        Flag($"Flag{side}", 38),
        Text($"Team{side}", scale: 0.75f).FlushLeft().Spaced(left: SmallGap, right: 4),
        Title($"Score{side}", scale: 0.84f));

    /// <summary>Reaches from the middle of one tie to the middle of the next, and leads on from halfway between them.</summary>
    private static UIGrid Connector() => Grid("Grid:Connector", "*", $"* {LineWidth} *",
        Line().High(LineWidth).At(Anchor.Top),
        Line().High(LineWidth).At(Anchor.Bottom),
        Line().InCell(0, 1),
        Line().High(LineWidth).At(Anchor.CentreY).InCell(0, 2));

    private static UIBorder Line() => Solid("Border:Line", Palette.Slate);
}
