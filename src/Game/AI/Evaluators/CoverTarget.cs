namespace Fieldora;

/// <summary>An opponent a defender could cover, and where he would stand to do it.</summary>
public readonly record struct CoverTarget(float score, Player plr, Vector3 pos, bool firstChoice = false)
{
    public const float ArrivalRadius = 1f;

    /// <summary>Added per opponent id, so that no two targets tie.</summary>
    public const float TieBreak = 0.0001f;

    private const float CoverWidth = 1f;

    /// <summary>Sorts the best first, marks it as the first choice and returns it.</summary>
    public static CoverTarget Rank(List<CoverTarget> targets)
    {
        targets.Sort(static (a, b) => b.score.CompareTo(a.score));
        return targets[0] = targets[0] with { firstChoice = true };
    }

    /// <summary>How many of a player's outfield team-mates already stand on the line between two points.</summary>
    public static int CountCovering(Player player, Vector3 from, Vector3 to)
    {
        int count = 0;
        foreach (Player mate in player.teamThis.players)
        {
            if (mate != player && !mate.isGoalie && AIHelp.Obstruction(from, to, mate, CoverWidth) > 0f)
            {
                count++;
            }
        }

        return count;
    }
}
