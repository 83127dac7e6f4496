/*
 * Shows a league with a single table on the shared tournament screen. Refresh sorts the table,
 * finds the user's row and draws the standings, then compares them with an earlier table to give
 * each team an arrow.
 */
namespace Fieldora;

/// <summary>The league: its table with each team's form and change of position, and the mid-season chest.</summary>
public sealed class GameMenuWorldLeague : WorldCupMenuBase
{
    private const Tournament.Round Season = Tournament.Round.League;

    /// <summary>A team has no position to move from before its second match.</summary>
    private const int MatchesBeforeMoving = 2;

    private int scrollTeamIndex;

    protected override Tournament StartOrContinue(int countryTeamIndex) => WorldLeague.StartOrContinue(countryTeamIndex);

    protected override void OnBackFromFinishedMatch() => GameManager.launchOpts?.RevealWonChest(enqueue: true);

    /// <summary>The one table is always scrolled to the user's row.</summary>
    protected override Vector3 GetGroupScrollPos(int groupIndex)
    {
        float rowHeight = GroupGrid(0).RenderSize.Height / WorldLeague.numTeams;
        // With a view 600 high, rows of 50, the user in row 8 and no offset, this gives 300 - 400
        // = -100, which brings the row's top edge to the middle.
        return new Vector3(0f, groupScroller.RenderSize.Height / 2f - rowHeight * scrollTeamIndex - groupScroller.RenderOffset.Y, 0f);
    }

    protected override void Refresh(bool updateScrollPos)
    {
        roundCompleted = tourny.round == Season && tourny.IsRoundCompleted(Season);
        List<Tournament.RoundStats> table = tourny.CalcGroupStats(0, sort: true);
        // Found before RefreshCommonNew, which is told whether to scroll, as GetGroupScrollPos
        // reads it.
        scrollTeamIndex = Tournament.CalcTeamIndex(tourny.userTeam, table);
        RefreshCommonNew(updateScrollPos);

        UIGrid grid = GroupGrid(0);
        UIHelp.SetTextMgrMsg(Part<UITextBlock>("Header_Group"), "TXT_[LEAGUE TABLE]");
        // Every row counts as qualifying here, since nobody drops out of a league.
        DrawStandings(grid, table, tourny.CurrentMatch(), qualifiers: table.Count);
        // A match adds one to pld for both teams, so with 20 teams the sum passes 20 at the
        // eleventh match; until then there is no earlier table and the arrows stay hidden.
        List<Tournament.RoundStats>? before = table.Sum(row => row.pld) > table.Count ? EarlierTable() : null;
        foreach ((int position, Tournament.RoundStats row) in table.Index())
        {
            DrawArrow(grid.Part<UIImage>($"Arrow{position}"), row, position, before);
            UpdateFormDisp(grid.Part<UIGrid>($"Grid:Form{position}"), row.team);
        }

        if (roundCompleted)
        {
            WriteRoundSummary(_Global.TextMsg("TXT_[WORLD LEAGUE FINISHED]"));
        }

        MarkResultsShown();
    }

    private static void DrawArrow(UIImage arrow, Tournament.RoundStats row, int position, List<Tournament.RoundStats>? before)
    {
        arrow.SetVisible(before != null);
        if (before != null)
        {
            // Positions count from 0 at the top, so going from 5 to 3 is a climb of 2.
            int climb = row.pld < MatchesBeforeMoving ? 0 : Tournament.CalcTeamIndex(row.team, before) - position;
            arrow.AtlasSprite = climb > 0 ? "UpPosition" : climb < 0 ? "DownPosition" : "SamePosition";
        }
    }

    /// <summary>The table as it stood before the match that precedes the one shown.</summary>
    private List<Tournament.RoundStats> EarlierTable() =>
        tourny.CalcGroupStats(0, sort: true, (tourny.CurrentMatch() ?? tourny.matches[^1]).index - 1);
}
