namespace Fieldora;

public partial class Tournament
{
    /// <summary>One side in one tournament or launch record.</summary>
    [Shared]
    public sealed class TournyTeam(Countries.CountryData countryData)
    {
        public readonly Countries.CountryData countryData = countryData;
        public bool eliminated;

        /// <summary>Looked up on each use, because the team store replaces a team when it rebuilds it.</summary>
        public Team team => TeamsStore.GetTeam(countryData.index)!;

        public TeamSetup teamSetup => team.setup;
    }
}
