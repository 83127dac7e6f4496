namespace Fieldora;

public partial class Tournament
{
    public sealed partial class Match
    {
        /// <summary>One goal of a played or simulated match.</summary>
        public sealed class Goal
        {
            public int teamIndex;

            /// <summary>The scorer's id, negated for an own goal; 0 for a forfeit.</summary>
            public int playerIndex;

            /// <summary>The minute of a simulated goal, and the clock within its half of a played one.</summary>
            public int time;

            public string playerName = "";
            public bool ownGoal;
        }
    }
}
