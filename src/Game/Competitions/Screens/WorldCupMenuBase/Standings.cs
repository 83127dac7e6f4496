/*
 * Draws the tables: DrawStandings writes a row for each entry through DrawRow, then frames the
 * current match's two teams and puts their colours on the cloths with SetupFlag. It reads
 * roundCompleted, so a screen has to set that before drawing. Rows are placed in list order, so
 * the table must arrive already sorted.
 */
namespace Fieldora;

// The tables of the group and league screens. A grid names each cell by its column and its row's position.
public abstract partial class WorldCupMenuBase
{
    /// <summary>
    /// Each name also begins a cell's name: PTS at position 2 goes to the cell PTS2.
    /// </summary>
    private static readonly (string Name, Func<Tournament.RoundStats, string> Text)[] NumberColumns =
    [
        ("Pld", row => row.pld.Digits()),
        ("W", row => row.w.Digits()),
        ("D", row => row.d.Digits()),
        ("L", row => row.l.Digits()),
        ("GF", row => row.gf.Digits()),
        ("GA", row => row.ga.Digits()),
        ("GD", row => TournamentInk.Signed(row.gd)),
        ("PTS", row => row.pts.Digits()),
    ];

    protected UIGrid GroupGrid(int groupIndex) => Part<UIGrid>($"GroupGrid:{WorldCup.GroupLetter(groupIndex)}");

    /// <summary>Fills a grid, frames the two teams of a match, and once the round is over greys those who go no further.</summary>
    protected void DrawStandings(UIGrid grid, List<Tournament.RoundStats> table, Tournament.Match? current, int qualifiers)
    {
        foreach ((int position, Tournament.RoundStats row) in table.Index())
        {
            // Judged row by row: one still dirty or playing today is not greyed yet. With 2
            // qualifiers, settled rows at positions 2 and beyond are out.
            bool settled = roundCompleted && !row.dispDirty && !row.dispPlayingToday;
            tourny.shownRoundComplete |= settled;
            DrawRow(grid, position, row, isOut: settled && position >= qualifiers);
        }

        for (int side = 0; side < 2; side++)
        {
            // A negative position, as when there is no current match, hides the frame and leaves
            // the flag alone.
            int position = current == null ? -1 : Tournament.CalcTeamIndex(current.teams[side], table);
            UIElement frame = grid.Part<UIElement>($"Border:CurrTeam{side + 1}");
            frame.SetVisible(position >= 0);
            if (position >= 0)
            {
                // Takes the row from the team's flag, so the frame follows the grid's own layout.
                frame.Row = grid.Part<UIImage>($"Flag{position}").Row;
                SetupFlag(side, table[position].team.countryData.index);
            }
        }
    }

    protected void DrawTeam(UITextBlock name, UIImage flag, Tournament.TournyTeam team, bool isOut)
    {
        // Being out overrides the user's own colour. White is set explicitly so that a flag greyed
        // earlier recovers.
        SetTextAndColor(name, team.countryData.DisplayName.ToUpperInvariant(), isOut ? TournamentInk.Out : NameColour(team));
        (flag.AtlasSprite, flag.TintColour) = (team.countryData.FlagName, isOut ? TournamentInk.Out : Colour.White);
    }

    protected static Colour NumberColour(Tournament.RoundStats row, bool isOut) =>
        isOut ? TournamentInk.Out : row.dispPlayingToday && !row.dispDirty ? TournamentInk.PlayingToday : TournamentInk.Plain;

    private void DrawRow(UIGrid grid, int position, Tournament.RoundStats row, bool isOut)
    {
        DrawTeam(grid.Part<UITextBlock>($"Team{position}"), grid.Part<UIImage>($"Flag{position}"), row.team, isOut);
        foreach ((string name, Func<Tournament.RoundStats, string> text) in NumberColumns)
        {
            // A grid may leave out number columns, which are skipped.
            if (grid.Transform.Find($"{name}{position}")?.GetComponent<UITextBlock>() is { } cell)
            {
                SetTextAndColor(cell, text(row), NumberColour(row, isOut));
            }
        }
    }
}
