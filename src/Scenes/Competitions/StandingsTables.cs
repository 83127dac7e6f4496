/*
 * Builds the tables for a cup's groups and for a league out of the same pieces. A TableStyle holds
 * the column widths and the names of the number columns; Headings, Row and CurrentTeamFrames all
 * place their cells by it. Groups stacks whole grids in a scroller, headings included, while
 * League keeps the headings outside it. Depth sets the order: stripes lie at the back, the frames
 * for the current teams at 1, and cells at 2.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The scrolling tables of the cup's groups and of the league.</summary>
public static class StandingsTables
{
    public const int HeadingHeight = 40;

    /// <summary>
    /// League halves this for its offset, so an even number keeps the two margins whole.
    /// </summary>
    private const int LeagueRowHeight = 40;
    private const int LeaguePrizePlaces = 5;

    /// <summary>Position, arrow, flag and name come before the numbers.</summary>
    private const int FirstNumberColumn = 4;

    private static readonly Colour Rewarded = Colour.Hex(0x1C9A42);

    /// <summary>
    /// Twelve widths: four before the numbers, then one for each of the eight names. Groups show no
    /// arrow, so the second column is 0 wide, which keeps FirstNumberColumn right for both styles.
    /// </summary>
    private static readonly TableStyle GroupStyle =
        new("36 0 60 * 36 36 36 36 40 40 48 56", ["Pld", "W", "D", "L", "GF", "GA", "GD", "PTS"], FlagWidth: 49, TextScale: 0.84f);

    /// <summary>
    /// Eleven widths: four, then six for the names and a last one for the form dots, which are 69
    /// wide and fit into its 76.
    /// </summary>
    private static readonly TableStyle LeagueStyle =
        new("36 22 44 * 36 36 32 36 56 48 76", ["Pld", "W", "D", "L", "GD", "PTS"], FlagWidth: 35, TextScale: 0.75f);

    /// <summary>Each group fills the scroller exactly.</summary>
    public static UIScrollViewer Groups() =>
        ScrollList("ScrollViewer:Groups", Stack("Stack:Groups", 0, Enumerable.Range(0, WorldCup.GroupCount).Select(Group)));

    /// <summary>The headings stay put above the rows.</summary>
    public static UIGrid League()
    {
        IEnumerable<int> positions = Enumerable.Range(0, WorldLeague.numTeams);
        // This comes to 4 + 6 = 10, the last of the eleven columns counted from 0.
        int formColumn = FirstNumberColumn + LeagueStyle.Numbers.Length;
        UIGrid rows = Grid("GroupGrid:A", string.Join(' ', positions.Select(_ => LeagueRowHeight)), LeagueStyle.Columns,
        [
            .. positions.SelectMany(position => Row(LeagueStyle, position, row: position, rewarded: position < LeaguePrizePlaces)),
            .. positions.Select(position =>
                Cell(Image($"Arrow{position}", "SamePosition").Sized(20, 20).At(Anchor.Centre), position, 1)),
            .. positions.Select(position => Cell(MatchPanel.FormDots($"Grid:Form{position}", 12), position, formColumn)),
            .. CurrentTeamFrames(LeagueStyle),
        ]);
        // The headings use the same column widths as the rows, which is what keeps the two
        // separate grids in line.
        UIGrid headings = Grid("Grid:Headings", "*", LeagueStyle.Columns, [.. Headings(LeagueStyle), Heading("FORM", formColumn)]);

        // The screen subtracts the scroller's offset in its parent when it centres a row; half a row brings whole rows into view.
        const int offset = LeagueRowHeight / 2;
        // The margins add up to the heading's height: the outer grid starts at 40 - 20 = 20 and
        // the scroller 20 further down, at 40. The scroller therefore begins right under the
        // headings, while its offset in its own parent is half a row.
        return Layered("Grid:League",
            headings.High(HeadingHeight).At(Anchor.Top),
            Layered("Grid:Rows", ScrollList("ScrollViewer:Groups", rows).Spaced(top: offset)).Spaced(top: HeadingHeight - offset));
    }

    /// <summary>
    /// Row 0 holds the headings, so a team's row is its position plus 1. The four stars in the row
    /// heights have to agree with WorldCup.GroupSize.
    /// </summary>
    private static UIGrid Group(int index) => Grid(
        $"GroupGrid:{WorldCup.GroupLetter(index)}", $"{HeadingHeight} * * * *", GroupStyle.Columns,
    [
        .. Headings(GroupStyle),
        .. Enumerable.Range(0, WorldCup.GroupSize).SelectMany(
            position => Row(GroupStyle, position, row: position + 1, rewarded: position < Tournament.QualifiersPerGroup)),
        .. CurrentTeamFrames(GroupStyle),
    ]).High(TournamentScenes.TablesRoom);

    /// <summary>
    /// The group title spans the four columns before the numbers; the rest follow in the order of
    /// style.Numbers, as the cells in Row do.
    /// </summary>
    private static UIElement[] Headings(TableStyle style) =>
    [
        Title("Header_Group", scale: 0.84f).Coloured(Palette.Gold).FlushLeft().Spaced(left: SmallGap)
            .InCell(0, 0, columnSpan: FirstNumberColumn),
        .. style.Numbers.Select((name, index) => Heading(name, FirstNumberColumn + index)),
    ];

    /// <summary>
    /// The name serves both as the element's name and as part of the text key, so a new column
    /// needs a matching TXT_Table_ entry.
    /// </summary>
    private static UITextBlock Heading(string name, int column) =>
        Text($"Header_{name}", $"TXT_Table_[{name}]", 0.67f).Coloured(Palette.Mist).InCell(0, column);

    /// <summary>Places that qualify or win a prize have a green number plate.</summary>
    private static UIElement[] Row(TableStyle style, int position, int row, bool rewarded) =>
    [
        Plate("Border:Row", Palette.Slate.WithAlpha(position % 2 == 0 ? 0.5f : 0.25f))
            .Spaced(0, 2, 0, 2).InCell(row, 0, 1, style.Span),
        Cell(PlaceNumber(position, rewarded), row, 0),
        Cell(Flag($"Flag{position}", style.FlagWidth), row, 2),
        Cell(Text($"Team{position}", scale: style.TextScale).FlushLeft().Spaced(left: 4, right: SmallGap), row, 3),
        .. style.Numbers.Select((name, index) => Cell(
            name == "PTS" ? Title($"{name}{position}", scale: style.TextScale) : Text($"{name}{position}", scale: style.TextScale),
            row,
            FirstNumberColumn + index)),
    ];

    /// <summary>
    /// Positions count from 0 and the plate shows them from 1.
    /// </summary>
    private static UIBorder PlaceNumber(int position, bool rewarded) => Plate(
        "Border:Place",
        rewarded ? Rewarded : Palette.Navy,
        Text("TextBlock:Place", (position + 1).Digits(), 0.67f)).Spaced(4, 6, 2, 6);

    /// <summary>
    /// Makes two hidden frames, CurrTeam1 and CurrTeam2, one for each side of the current match.
    /// They are built in row 0, which in a group is the headings' row, so a frame has to be moved
    /// to its team's row before it is shown.
    /// </summary>
    private static IEnumerable<UIElement> CurrentTeamFrames(TableStyle style) => Enumerable.Range(1, 2).Select(side =>
        Plate($"Border:CurrTeam{side}", Palette.Blue.WithAlpha(0.6f)).Raised(1).Spaced(0, 2, 0, 2)
            .InCell(0, 0, 1, style.Span).Hidden());

    /// <summary>Cells lie in front of the row's stripe and of the current match's frame.</summary>
    private static UIElement Cell(UIElement content, int row, int column) => content.Raised(2).InCell(row, column);

    /// <summary>
    /// Columns must hold a width for the four leading columns and for each name in Numbers, in the
    /// same order, plus one for any column added after them.
    /// </summary>
    private sealed record TableStyle(string Columns, string[] Numbers, float FlagWidth, float TextScale)
    {
        /// <summary>
        /// Counts widths by the spaces between them, 12 for a group and 11 for the league; a
        /// doubled space would count as one more column.
        /// </summary>
        public int Span => Columns.Split(' ').Length;
    }
}
