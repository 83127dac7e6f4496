/*
 * Keeps a match's two sides in parallel arrays, so that index 0 or 1 means the same team in teams,
 * scores and points. Record stores a result and marks it played and new; WithdrawResult takes it
 * back, which lets the elimination code try out a running score. SetResults alone leaves played
 * untouched. Scores and points mean something only while played is true, as they hold fillers
 * otherwise.
 */
using System.Text;

namespace Fieldora;

public partial class Tournament
{
    /// <summary>A fixture with its two teams filled in and, once played, its result.</summary>
    [Shared]
    public sealed partial class Match
    {
        public const int PointsForWin = 3;
        public const int NoWinner = -1;

        private const int PointsForDraw = 1;
        private const int Unset = -999;
        private const int Withdrawn = -1;

        public int index = -1;
        public bool played;
        public Fixture fixture = null!;
        public TournyTeam[] teams = new TournyTeam[2];
        public int[] scores = [Unset, Unset];
        public int[] points = [Unset, Unset];
        public Goal[] goals = [];

        /// <summary>The result is new, and no screen has shown it yet.</summary>
        public bool dirty;

        /// <summary>The side that scored more, or <see cref="NoWinner"/>.</summary>
        public int winner => scores[0] == scores[1] ? NoWinner : scores[0] > scores[1] ? 0 : 1;

        /// <summary>
        /// Gives -1 if the team is on neither side, which Involves relies on.
        /// </summary>
        public int TeamIndex(TournyTeam team) => Array.IndexOf(teams, team);

        public int TeamIndex(int countryTeamIndex) => Array.FindIndex(teams, team => team.countryData.index == countryTeamIndex);

        public bool Involves(TournyTeam team) => TeamIndex(team) >= 0;

        public TournyTeam Team(int index) => teams[index];

        public string TeamName(int index) => teams[index].countryData.DisplayName;

        public string TeamCodeName(int index) => teams[index].countryData.codeName;

        public string TeamFlagName(int index) => teams[index].countryData.FlagName;

        public int TeamBaseRank(int index, bool displayVal) => Rank(teams[index].countryData.baseRank, displayVal);

        public int TeamRank(int index, bool displayVal) => Rank(teams[index].team.rank, displayVal);

        /// <summary>
        /// The other side is 1 minus the team's own: at 2-1, side 1 gets 1 - 2 = -1. A team that is
        /// not in the match leads to index -1 and an exception.
        /// </summary>
        public int GoalDifference(TournyTeam team) => scores[TeamIndex(team)] - scores[1 - TeamIndex(team)];

        public void SetResults(int score0, int score1, Goal[]? goals)
        {
            // The scores must be in place before the points, because winner reads them: 2-1 gives
            // 3 and 0, 1-1 gives 1 each.
            scores = [score0, score1];
            this.goals = goals ?? [];
            points = winner switch
            {
                0 => [PointsForWin, 0],
                1 => [0, PointsForWin],
                _ => [PointsForDraw, PointsForDraw],
            };
        }

        public string GetDebugStr()
        {
            var text = new StringBuilder($"Match {index}: ");
            if (fixture != null)
            {
                text.Append($"Fixture: round {fixture.round}, day {fixture.dayIndex}, group {fixture.groupIndex}, ");
                text.Append($"{TeamName(0)} [{fixture.groupTeam0Index}] vs {TeamName(1)} [{fixture.groupTeam1Index}], ");
            }

            if (!played)
            {
                return text.Append("...Unplayed").ToString();
            }

            text.Append($"Outcome: score {scores[0]}-{scores[1]}, points {points[0]}-{points[1]}");
            foreach ((int number, Goal goal) in goals.Index())
            {
                // The sign of playerIndex marks the own goal here, not the ownGoal flag.
                text.Append(goal.playerIndex < 0 ? "\nOWN " : "\n");
                text.Append($"Goal[{number}]: time={goal.time}mins scorer={Math.Abs(goal.playerIndex)} team={goal.teamIndex}");
            }

            return text.Append('\n').ToString();
        }

        internal void Record(int score0, int score1, Goal[] scored)
        {
            SetResults(score0, score1, scored);
            played = dirty = true;
        }

        internal void WithdrawResult()
        {
            // Two equal scores of -1 count as a draw, so each side gets 1 point; the tables skip
            // them because played is false again.
            SetResults(Withdrawn, Withdrawn, null);
            played = dirty = false;
        }

        private static int Rank(int stored, bool displayVal) => displayVal ? Math.Abs(stored) : stored;
    }
}
