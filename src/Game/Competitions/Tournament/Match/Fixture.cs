namespace Fieldora;

public partial class Tournament
{
    public sealed partial class Match
    {
        /// <summary>The day on which two slots of a group meet. The group may be given by its letter.</summary>
        [Shared]
        public sealed class Fixture(Round rnd, int di, int gi, int gt0i, int gt1i)
        {
            public readonly Round round = rnd;
            public readonly int dayIndex = di;
            public readonly int groupIndex = gi >= 'A' ? gi - 'A' : gi;
            public readonly int groupTeam0Index = gt0i;
            public readonly int groupTeam1Index = gt1i;
        }
    }
}
