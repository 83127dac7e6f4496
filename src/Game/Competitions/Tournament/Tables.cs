namespace Fieldora;

public partial class Tournament
{
    public const int EveryMatch = int.MaxValue;

    public static int CalcTeamIndex(TournyTeam team, List<RoundStats> grpStats) => grpStats.FindIndex(row => row.team == team);

    /// <summary>A team's row, counting the matches before <paramref name="upToMatchInd"/>.</summary>
    public RoundStats CalcRoundStats(Round rnd, TournyTeam team, int upToMatchInd = EveryMatch)
    {
        var row = new RoundStats(team);
        int? today = CurrentMatch()?.fixture.dayIndex;
        foreach (Match match in MatchesInRound(rnd, team).Where(match => match.index < upToMatchInd))
        {
            if (match.played)
            {
                row.AddResult(match);
            }

            row.dispPlayingToday = !match.played && (row.dispPlayingToday || match.fixture.dayIndex == today);
        }

        return row;
    }

    /// <summary>A group's rows, in slot order or from first to last. Teams level in every respect stay in slot order.</summary>
    public List<RoundStats> CalcGroupStats(int groupIndex, bool sort, int upToMatchInd = EveryMatch)
    {
        Group group = groups[groupIndex];
        List<RoundStats> rows = group.teams.ConvertAll(team => CalcRoundStats(group.round, team, upToMatchInd));
        return sort && rows.Exists(row => row.pld > 0) ? InTableOrder(rows) : rows;
    }

    /// <summary>A team's place in a group's table, counted from 0.</summary>
    public int PositionInGroup(TournyTeam team, Group group) => CalcTeamIndex(team, CalcGroupStats(group.index, sort: true));

    /// <summary>Negative when <paramref name="a"/> ranks higher.</summary>
    public int RoundStatsCompare(RoundStats a, RoundStats b)
    {
        if (a.team.countryData == b.team.countryData)
        {
            return 0;
        }

        if (CompareRecords(a, b) is not 0 and int overall)
        {
            return overall;
        }

        RoundStats[] headToHead = VSRoundStats(a.team, b.team);
        return CompareRecords(headToHead[0], headToHead[1]);
    }

    /// <summary>The two teams' points and goals from their matches against each other.</summary>
    public RoundStats[] VSRoundStats(TournyTeam teamA, TournyTeam teamB)
    {
        RoundStats[] rows = [new(teamA), new(teamB)];
        foreach (Match match in matches.Where(match => match.played && match.Involves(teamA) && match.Involves(teamB)))
        {
            Array.ForEach(rows, row => row.AddGoalsAndPoints(match));
        }

        return rows;
    }

    private static int CompareRecords(RoundStats a, RoundStats b) =>
        a.sortPts != b.sortPts ? b.sortPts - a.sortPts : a.gd != b.gd ? b.gd - a.gd : b.gf - a.gf;

    // Three level teams can beat one another in a circle, which a library sort is not bound to put up with.
    private List<RoundStats> InTableOrder(List<RoundStats> rows)
    {
        List<RoundStats> table = [];
        foreach (RoundStats row in rows)
        {
            table.Insert(table.FindLastIndex(placed => RoundStatsCompare(placed, row) <= 0) + 1, row);
        }

        return table;
    }
}
