/*
 * Scans the support grid for the best place for a player to move to, with the score of a cell
 * supplied by a delegate. GetShotPos and GetPassPos run GetPosByFunc with their own score and then
 * discard moves too short to matter. The best value stays in a static field shared by all
 * searches, so FoundPos must be read before the next search begins.
 */
namespace Fieldora;

// Searching a side's support grid for somewhere to run to.
public static partial class AIHelp
{
    public delegate float PosFunc(Team team, int column, int row);

    /// <summary>
    /// Starting just above zero keeps worthless cells from winning. A value between this and the
    /// useful minimum still returns a point, but FoundPos is then false.
    /// </summary>
    private const float NothingFound = 0.00001f;
    private const float LeastUsefulValue = 0.001f;
    /// <summary>
    /// Squared, so a mate claims about 2.8 around him.
    /// </summary>
    private const float PersonalSpaceSq = 8f;
    private const float ShotPosSlackSq = 0.25f;
    private const float PassPosSlackSq = 2f;

    /// <summary>The best value of the last search.</summary>
    public static float getPosBestVal;

    /// <summary>Whether the last search found anywhere worth going.</summary>
    public static bool FoundPos => getPosBestVal >= LeastUsefulValue;

    public static Vector3 GetShotPos(Player p) =>
        UnlessAlreadyThere(p, GetPosByFunc(p, static (team, column, row) => team.GetShotScore(column, row)), ShotPosSlackSq);

    public static Vector3 GetPassPos(Player p) =>
        UnlessAlreadyThere(p, GetPosByFunc(p, static (team, column, row) => team.GetPassScore(column, row)), PassPosSlackSq);

    /// <summary>The best onside grid point in the player's area that no team-mate has taken.</summary>
    public static Vector3 GetPosByFunc(Player p, PosFunc func)
    {
        Team team = p.teamThis;
        AITactics.InnerOuterAreas areas = p.aiTactics.Area(team.attackDepth);
        Vector3 best = p.Position.WithY(0f);
        getPosBestVal = NothingFound;

        for (int z = (int)minZ; z < (int)maxZ; z += (int)Team.suppRowSize)
        {
            if (team.IsOffside(z))
            {
                continue;
            }

            int row = team.GetSupportZIndex(z);
            for (int x = (int)minX; x < (int)maxX; x += (int)Team.suppColumnSize)
            {
                float value = func(team, team.GetSupportXIndex(x), row);
                // The area check can only lower a value, so a cell that is not ahead already can
                // be skipped before the costlier tests.
                if (value <= getPosBestVal)
                {
                    continue;
                }

                var point = new Vector3(x, 0f, z);
                value = CheckTacticArea(p, value, point, areas);
                // Compared again because the area fade may have lowered it. The walk over
                // team-mates comes last, for would-be winners only.
                if (value > getPosBestVal && !IsTakenByTeamMate(p, point))
                {
                    best = point;
                    getPosBestVal = value;
                }
            }
        }

        return best;
    }

    private static Vector3 UnlessAlreadyThere(Player p, Vector3 point, float slackSq) =>
        FlatDistanceSq(point, p.Position) > slackSq ? point : p.Position.WithY(0f);

    private static bool IsTakenByTeamMate(Player p, Vector3 point)
    {
        foreach (Player mate in p.teamThis.players)
        {
            // A mate's destination counts as well as his position, which keeps two players from
            // heading for the same spot.
            if (mate != p && !mate.isGoalie
                && (FlatDistanceSq(mate.Position, point) < PersonalSpaceSq || FlatDistanceSq(mate.targetPos, point) < PersonalSpaceSq))
            {
                return true;
            }
        }

        return false;
    }
}
