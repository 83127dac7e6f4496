using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The knockout bracket: four columns of ties joined by lines, scrolling both ways under the round's name.</summary>
public static class Bracket
{
    private const int RowCount = 16;
    private const int RowHeight = 40;
    private const int TieRows = 2;
    private const int TieWidth = 236;

    /// <summary>At this share the screen scrolls to just short of a column, which leaves a margin.</summary>
    private const int ConnectorWidth = TieWidth / 4;

    private const int LineWidth = 4;
    private const int LastColumn = 6;
    private const int FinalRow = 7;
    private const int PlayOffRow = FinalRow + TieRows;
    private const int LabelHeight = 20;

    /// <summary>The semi-finals are drawn in towards the final, so that the last four ties are in view together.</summary>
    private static readonly int[][] TieRowsByRound = [[0, 2, 4, 6, 8, 10, 12, 14], [1, 5, 9, 13], [5, 9], [FinalRow]];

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
        for (int round = 0; round < TieRowsByRound.Length - 1; round++)
        {
            int[] rows = TieRowsByRound[round];
            foreach ((int place, int row) in rows.Index())
            {
                yield return Tie(number++, row, 2 * round);
                yield return Connector(row, TieRowsByRound[round + 1][place / 2], 2 * round + 1);
            }
        }

        yield return Tie(number++, PlayOffRow, LastColumn).Shifted(0, LabelHeight);
        yield return Text("TextBlock:PlayOff", "TXT_WorldCup_[THIRD PLACE PLAY OFF]", 0.67f).Coloured(Palette.Mist)
            .High(LabelHeight).At(Anchor.Top).InCell(PlayOffRow, LastColumn);
        yield return Tie(number, FinalRow, LastColumn);
        yield return Caption(Title("TextBlock:Final", "TXT_WorldCup_[FINAL]").Coloured(Palette.Gold), "Trophy", 72)
            .InCell(FinalRow - TieRows, LastColumn, rowSpan: TieRows);
    }

    private static UIGrid Tie(int number, int row, int column) => Layered($"Grid:Bracket{number}",
        Plate("Border", Palette.Ink).Spaced(0, 3, 0, 3),
        Rows("Grid:Sides", "* *", Side(0), Side(1)).Spaced(SmallGap, 6, SmallGap, 6)).InCell(row, column, rowSpan: TieRows);

    private static UIGrid Side(int side) => Columns("Grid:Side", "40 * 28",
        Flag($"Flag{side}", 35),
        Text($"Team{side}", scale: 0.75f).FlushLeft().Spaced(left: SmallGap, right: 4),
        Title($"Score{side}", scale: 0.84f));

    /// <summary>A line that steps from the middle of one tie to the middle of the tie that its winner goes on to.</summary>
    private static UIGrid Connector(int fromRow, int toRow, int column)
    {
        (Anchor start, Anchor end) = fromRow < toRow ? (Anchor.Top, Anchor.Bottom) : (Anchor.Bottom, Anchor.Top);
        return Columns("Grid:Connector", $"* {LineWidth} *", Line().High(LineWidth).At(start), Line(), Line().High(LineWidth).At(end))
            .High(Math.Abs(toRow - fromRow) * RowHeight + LineWidth).At(Anchor.Top).Shifted(0, RowHeight - LineWidth / 2)
            .InCell(Math.Min(fromRow, toRow), column, rowSpan: Math.Abs(toRow - fromRow) + TieRows);
    }

    private static UIBorder Line() => Solid("Border:Line", Palette.Slate);
}
