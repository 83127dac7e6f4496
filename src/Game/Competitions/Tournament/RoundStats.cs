namespace Fieldora;

public partial class Tournament
{
    /// <summary>One row of a table.</summary>
    public sealed class RoundStats(TournyTeam team)
    {
        public readonly TournyTeam team = team;
        public int pld;
        public int w;
        public int d;
        public int l;
        public int gf;
        public int ga;
        public int pts;

        /// <summary>One of the counted results has not been shown yet.</summary>
        public bool dispDirty;

        /// <summary>The team has an unplayed match on the current match's day.</summary>
        public bool dispPlayingToday;

        public int gd => gf - ga;

        public int sortPts => pts;

        internal void AddGoalsAndPoints(Match match)
        {
            int side = match.TeamIndex(team);
            gf += match.scores[side];
            ga += match.scores[1 - side];
            pts += match.points[side];
        }

        internal void AddResult(Match match)
        {
            int lead = match.GoalDifference(team);
            pld++;
            w += lead > 0 ? 1 : 0;
            d += lead == 0 ? 1 : 0;
            l += lead < 0 ? 1 : 0;
            dispDirty |= match.dirty;
            AddGoalsAndPoints(match);
        }
    }
}
