namespace Fieldora;

/// <summary>Which squad slots start, sit on the bench or cannot play, and in what formation.</summary>
public class TeamLineup : Component
{
    public const int numStarting = 11;
    public const int maxNumBenched = 12;
    public const int maxNumUnavailable = 20;

    /// <summary>Entry k plays in formation slot k.</summary>
    public List<int> starting = new(numStarting);
    public List<int> benched = new(maxNumBenched);
    public List<int> unavailable = new(maxNumUnavailable);
    public TeamSetup.Formations formationType = TeamSetup.Formations.Formation_4_4_2;
    public Team team = null!;

    public List<int> AllPlayers() => [.. starting, .. benched, .. unavailable];

    public bool IsStarting(int i) => starting.Contains(i);

    public bool IsBenched(int i) => benched.Contains(i);

    public bool IsUnavailable(int i) => unavailable.Contains(i);

    public int StartingFormationIndex(int i) => starting.IndexOf(i);

    public void CopyTo(TeamLineup dest)
    {
        dest.starting = [.. starting];
        dest.benched = [.. benched];
        dest.unavailable = [.. unavailable];
        dest.formationType = formationType;
    }

    protected override void OnCreate()
    {
        // The copy made for a match wakes with its lists already filled.
        if (starting.Count == 0)
        {
            starting.AddRange(Enumerable.Range(0, numStarting));
            benched.AddRange(Enumerable.Range(numStarting, maxNumBenched));
        }
    }
}
