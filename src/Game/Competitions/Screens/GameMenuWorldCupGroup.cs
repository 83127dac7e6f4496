/*
 * Draws the group tables and, once the round is over, tells the user how it went. Refresh notes
 * whether the round is complete, lets RefreshCommonNew do the shared work, then fills each table
 * and the summary. EndRound adds the reward for a user who is still in the cup.
 */
namespace Fieldora;

/// <summary>The cup's group round: eight tables of four, and the chest for getting through.</summary>
public sealed class GameMenuWorldCupGroup : WorldCupMenuBase
{
    protected override IEnumerable<int> SnapGroups => Enumerable.Range(0, WorldCup.GroupCount);

    protected override Vector3 GetGroupScrollPos(int groupIndex) => new(0f, -groupIndex * groupScroller.RenderSize.Height, 0f);

    protected override void Refresh(bool updateScrollPos)
    {
        // Read before RefreshCommonNew, because tourny.round can have moved on by the time the
        // summary is written.
        roundCompleted = tourny.round == Tournament.Round.Group && tourny.IsRoundCompleted(Tournament.Round.Group);
        Tournament.Match? current = tourny.CurrentMatch();
        RefreshCommonNew(updateScrollPos);
        foreach (Tournament.Group group in tourny.groups.Take(WorldCup.GroupCount))
        {
            UIGrid grid = GroupGrid(group.index);
            UIHelp.SetText(grid.Part<UITextBlock>("Header_Group"), group.name);
            DrawStandings(grid, tourny.CalcGroupStats(group.index, sort: true), current, Tournament.QualifiersPerGroup);
        }

        if (roundCompleted)
        {
            WriteRoundSummary(Summary(tourny.userTeam));
        }

        MarkResultsShown();
    }

    /// <summary>The round of 16 in the record is the mark that its chest has been given.</summary>
    protected override bool EndRound()
    {
        bool goesOn = base.EndRound();
        if (!tourny.userTeam.eliminated)
        {
            // Save and chest belong together: a record with the new round but no chest would count
            // the chest as given.
            CloudPrefs.SaveTogether(() =>
            {
                Tournament.Save();
                ShopStore.ShowTournamentRewardGacha2(tourny, "Knockout");
            });
        }

        return goesOn;
    }

    private string Summary(Tournament.TournyTeam user)
    {
        // Positions count from 0, so with two qualifiers 0 and 1 go through.
        bool through = tourny.PositionInGroup(user, tourny.GetGroup(user, Tournament.Round.Group)!) < Tournament.QualifiersPerGroup;
        string fate = _Global.TextMsg(through ? "TXT_WorldCup_[REACHED THE ROUND OF 16!]" : "TXT_WorldCup_[IS ELIMINATED!]");
        return _Global.TextMsg("TXT_WorldCup_[GROUP ROUND COMPLETED. {0} {1}]", user.countryData.DisplayName, fate);
    }
}
