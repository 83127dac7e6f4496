/*
 * Ranks the onside outfield opponents whom no team-mate covers yet, leaving out the one nearest
 * the ball, and sends the player to the marking point of the first. With nobody left to mark, the
 * score stays at -1.
 */
namespace Fieldora;

/// <summary>Marking a free opponent from halfway to the own goal. It never scores above 0, so it is a last resort.</summary>
public class GuardAIA(Player plr) : AIAction(plr), ICoverEvaluator
{
    public List<CoverTarget> targets { get; } = new(TeamLineup.numStarting);

    protected override void DoCalc()
    {
        targets.Clear();
        Player? carrier = Side.NearestOpponentToBall();
        AITactics.InnerOuterAreas areas = plr.aiTactics.Area(Side.attackDepth);
        Vector3 ownGoal = Side.OwnGoalPos();

        foreach (Player opponent in Side.teamOther.players)
        {
            Vector3 at = opponent.Position.WithY(0f);
            // The player himself is not counted as cover, so standing on his own man's line does
            // not rule that man out.
            if (opponent != carrier && !opponent.isGoalie && !Side.teamOther.IsOffside(at.Z)
                && CoverTarget.CountCovering(plr, at, ownGoal) == 0)
            {
                Vector3 markPoint = (ownGoal + at) * 0.5f;
                float value = AIHelp.CheckTacticArea(plr, Side.GetShotScoreAt(at), markPoint, areas);
                // The id sits inside the negation, so of two equal values the lower id ranks
                // first: 0.3 with ids 2 and 9 gives -0.3002 and -0.3009.
                targets.Add(new CoverTarget(-(value + opponent.id * CoverTarget.TieBreak), opponent, markPoint));
            }
        }

        if (targets.Count > 0)
        {
            CoverTarget best = CoverTarget.Rank(targets);
            SetScore(AITactics.AC.Guard, best.score);
            plrAction = AIHelp.CreateMoveActionTo(plr, best.pos, "Guard:", CoverTarget.ArrivalRadius, true);
        }
    }
}
