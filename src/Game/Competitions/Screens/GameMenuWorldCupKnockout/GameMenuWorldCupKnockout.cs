/*
 * Draws the knockout bracket from the ties made so far and fills the column after the current
 * round with teams already known to go through. Refresh remembers the round, runs
 * RefreshCommonNew, posts the winners to the cup's list of next teams, then draws the ties column
 * by column. DrawTie shows a tie that exists through DrawRecord, and one that does not through
 * DrawAwaited, which is given its team from that list. Ties are stored in tourny.groups behind the
 * group tables, so tie n is at WorldCup.GroupCount + n.
 */
using Round = Fieldora.Tournament.Round;

namespace Fieldora;

/// <summary>The cup's knockout rounds: the whole bracket, with winners moving on as soon as their tie is decided.</summary>
public sealed partial class GameMenuWorldCupKnockout : WorldCupMenuBase
{
    private const string BlankFlag = "BLANK";

    /// <summary>The ties in each column of the bracket; the last holds the play-off for third place and the final.</summary>
    private static readonly int[] TiesPerColumn = [8, 4, 2, 2];

    private static readonly Colour CurrentTieColour = Colour.Hex(0x1F5FC4);
    private static readonly Colour OtherTieColour = Colour.Black.WithAlpha(0.5f);

    protected override IEnumerable<int> SnapGroups => Enumerable.Range(WorldCup.GroupCount, WorldCup.TieCount);

    private WorldCup Cup => (WorldCup)tourny;

    /// <summary>The column of the round being played, were the play-off and the final to have one each.</summary>
    private int RoundColumn => tourny.round - Round.RoundOf16;

    protected override Vector3 GetGroupScrollPos(int groupIndex)
    {
        if (OptionalPart<UIGrid>($"Grid:Bracket{groupIndex - WorldCup.GroupCount}") is not { Parent: UIGrid bracket } tie)
        {
            return Vector3.Zero;
        }

        // Tie columns and connector columns alternate, so column 4 has two connectors before it;
        // with connectors a quarter as wide as ties, the scroll is 4 - 2 * 0.25 = 3.5 mean widths.
        float meanWidth = bracket.RenderSize.Width / bracket.ColumnDefinitions.Count;
        float connectorShare = bracket.ColumnDefinitions[1].Width.Value / bracket.ColumnDefinitions[0].Width.Value;
        int connectorsBefore = tie.Column / 2;
        float top = bracket.RenderSize.Height / bracket.RowDefinitions.Count * tie.Row;
        return new Vector3(
            meanWidth * (tie.Column - connectorsBefore * connectorShare),
            (groupScroller.RenderSize.Height - tie.RenderSize.Height) / 2f - top,
            0f);
    }

    protected override void Refresh(bool updateScrollPos)
    {
        buttonFastForward.SceneObject.SetActive(false);
        // Kept because tourny.round can be the next round once RefreshCommonNew has run, while the
        // summary speaks of this one.
        Round shownRound = tourny.round;
        roundCompleted = tourny.IsRoundCompleted(shownRound);
        UIHelp.SetText(Part<UITextBlock>("TextBlock:KnockoutStage"), tourny.RoundName(shownRound));
        RefreshCommonNew(updateScrollPos);
        PostTeamsGoingThrough();

        // Runs on across the columns: 0 to 7, 8 to 11, 12 and 13, then 14 for the play-off and 15
        // for the final.
        int number = 0;
        foreach ((int column, int ties) in TiesPerColumn.Index())
        {
            for (int place = 0; place < ties; place++)
            {
                DrawTie(number++, column, place);
            }
        }

        if (roundCompleted)
        {
            WriteRoundSummary(Summary(shownRound));
        }

        MarkResultsShown();
    }

    /// <summary>
    /// While the final is on, the last column counts as decided too, but a side is out only if it
    /// has fewer goals.
    /// </summary>
    private bool IsDecided(int column) => column < RoundColumn;

    /// <summary>Fills the list from which the next column is drawn while its round is not made.</summary>
    private void PostTeamsGoingThrough()
    {
        if (!roundCompleted && tourny.round > Round.SemiFinals)
        {
            return;
        }

        // After a finished round the list is only emptied, since ties is then empty.
        Cup.NullNextKnockoutRoundTeams(-1);
        Tournament.Group[] ties = [.. tourny.groups.Where(group => !roundCompleted && group.round == tourny.round)];
        foreach ((int place, Tournament.Group tie) in ties.Index())
        {
            // A tie without a match played leaves its places empty.
            if (tourny.CalcGroupStats(tie.index, sort: true) is not [{ pld: > 0 } winner, var loser])
            {
                continue;
            }

            // The two losers take places 0 and 1, the winners 2 and 3, so the play-off and the
            // final each find their pair at 2 * place + side.
            if (tourny.round == Round.SemiFinals)
            {
                Cup.SetNextKnockoutRoundTeam(place, loser.team);
                Cup.SetNextKnockoutRoundTeam(place + ties.Length, winner.team);
            }
            else
            {
                Cup.SetNextKnockoutRoundTeam(place, winner.team);
            }
        }
    }

    private void DrawTie(int number, int column, int place)
    {
        UIGrid grid = Part<UIGrid>($"Grid:Bracket{number}");
        Tournament.Group? tie = tourny.groups.ElementAtOrDefault(WorldCup.GroupCount + number);
        bool isCurrent = tie != null && tourny.CurrentMatch()?.fixture.groupIndex == tie.index;
        grid.Part<UIBorder>("Border").Colour = isCurrent ? CurrentTieColour : OtherTieColour;

        // Unsorted, so that each team stays on its side whoever leads.
        List<Tournament.RoundStats>? records = tie == null ? null : tourny.CalcGroupStats(tie.index, sort: false);
        for (int side = 0; side < 2; side++)
        {
            if (records != null)
            {
                DrawRecord(grid, side, records[side], isOut: IsDecided(column) && records[side].gf < records[1 - side].gf);
            }
            else
            {
                DrawAwaited(grid, side, column == RoundColumn + 1 ? Cup.GetNextKnockoutRoundTeam(2 * place + side) : null);
            }
        }
    }

    private void DrawRecord(UIGrid grid, int side, Tournament.RoundStats record, bool isOut)
    {
        // Once set it stays set here; leaving through the back button ends a finished round only
        // if this says its result was shown.
        tourny.shownRoundComplete |= roundCompleted && (isOut || !(record.dispDirty || record.dispPlayingToday));
        DrawTeam(grid.Part<UITextBlock>($"Team{side}"), grid.Part<UIImage>($"Flag{side}"), record.team, isOut);
        string score = record.pld > 0 ? record.gf.Digits() : NoScore;
        SetTextAndColor(grid.Part<UITextBlock>($"Score{side}"), score, NumberColour(record, isOut));
    }

    /// <summary>One side of a tie that is not made yet.</summary>
    private void DrawAwaited(UIGrid grid, int side, Tournament.TournyTeam? team)
    {
        (UITextBlock name, UIImage flag) = (grid.Part<UITextBlock>($"Team{side}"), grid.Part<UIImage>($"Flag{side}"));
        SetTextAndColor(grid.Part<UITextBlock>($"Score{side}"), NoScore, team == null ? TournamentInk.Out : TournamentInk.Plain);
        if (team != null)
        {
            DrawTeam(name, flag, team, isOut: false);
            return;
        }

        SetTextAndColor(name, NoScore, TournamentInk.Out);
        (flag.AtlasSprite, flag.TintColour) = (BlankFlag, Colour.White);
    }
}
