namespace Fieldora;

public partial class Tournament
{
    /// <summary>Teams that share a table: a group of the cup, a knockout pairing or the whole league.</summary>
    [Shared]
    public sealed class Group
    {
        public int index;
        public string name = "";

        /// <summary>A team's position here is its slot, by which fixtures name it.</summary>
        public List<TournyTeam> teams = [];

        public Round round;

        public void AddTeam(TournyTeam team) => teams.Add(team);

        public int TeamIndex(TournyTeam team) => teams.IndexOf(team);
    }
}
