namespace Fieldora;

/// <summary>The team-wide record that travels between a stored team and its copy in a match.</summary>
public class TeamStats : Component
{
    public int test = 1;
    public Team team = null!;

    public void CopyTo(TeamStats dest) => dest.test = test;
}
