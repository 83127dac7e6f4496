namespace Fieldora;

/// <summary>A sortable list of <see cref="AITarget"/>s.</summary>
public class AITargetList
{
    public List<AITarget> list = [];

    public AITarget AddNew()
    {
        list.Add(new AITarget());
        return list[^1];
    }

    public int NumTargets() => list.Count;

    public AITarget? Target(int index) => list.Count == 0 ? null : list[index];

    public int TargetIndex(Player p)
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i].plr == p)
            {
                return i;
            }
        }

        return -1;
    }

    /// <summary>Best first; returns the number of targets.</summary>
    public int SortByScore()
    {
        list.Sort(static (a, b) => b.score.CompareTo(a.score));
        return list.Count;
    }

    /// <summary>Nearest first; returns the number of targets.</summary>
    public int SortByDist()
    {
        list.Sort(static (a, b) => a.dist.CompareTo(b.dist));
        return list.Count;
    }

    public List<Player> ToPlayerList() => list.ConvertAll(target => target.plr);

    /// <summary>The z of the target nearest to a goal end, or of that goal line when there are no targets.</summary>
    public float NearGoalZ(int goalEnd, out Player? nearPlr) =>
        AIHelp.NearGoalZ(goalEnd, list.ConvertAll(target => (target.plr, target.pos.Z)), null, out nearPlr);
}
