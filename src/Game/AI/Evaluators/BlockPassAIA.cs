/*
 * Rates the midpoint between the likely passer and each of his onside team-mates within reach of
 * the own goal, and sends the player to the best one. The full ranking stays in targets until the
 * next evaluation.
 */
namespace Fieldora;

/// <summary>Standing in the lane between two opponents, the nearer the receiver is to the own goal the sooner.</summary>
public class BlockPassAIA(Player plr) : AIAction(plr), ICoverEvaluator
{
    public List<CoverTarget> targets { get; } = new(TeamLineup.numStarting);

    protected override void DoCalc()
    {
        // Cleared before the early return, so that an old ranking does not outlive a frame without
        // a passer.
        targets.Clear();
        if (Side.NearestOpponentTo(Globals.ball.Position, Globals.ball.AttachedPlayer) is not { } passer)
        {
            return;
        }

        bool keeperHasBall = GameManager.Instance.matchState is MatchState.OutGoalkick or MatchState.OutGoalieHold;
        float reach = keeperHasBall ? Globals.playingH : Globals.playingHalfH;
        // Weighing a raw 1 gives the tactics factor once, and each value is multiplied by it
        // below. The score is therefore set directly, as SetScore would weigh it a second time.
        float coefficient = plr.aiTactics.EvalActionCoeff(AITactics.AC.BlockPass, 1f);
        AITactics.InnerOuterAreas areas = plr.aiTactics.Area(Side.attackDepth);
        Vector3 ownGoal = Side.OwnGoalPos();

        foreach (Player receiver in Side.teamOther.players)
        {
            float threat = AIHelp.ScaledCoeff(Vector3.Distance(ownGoal, receiver.Position), reach);
            if (receiver != passer && threat > 0f && !Side.teamOther.IsOffside(receiver.Position.Z))
            {
                Vector3 midLane = (passer.Position + receiver.Position) * 0.5f;
                float value = coefficient * AIHelp.CheckTacticArea(plr, threat, midLane, areas);
                // Of two equal values the higher id ranks first: ids 3 and 7 add 0.0003 and
                // 0.0007.
                targets.Add(new CoverTarget(value + receiver.id * CoverTarget.TieBreak, receiver, midLane));
            }
        }

        if (targets.Count > 0)
        {
            CoverTarget best = CoverTarget.Rank(targets);
            score = preCoeffScore = best.score;
            plrAction = AIHelp.CreateMoveActionTo(plr, best.pos, "BlockPass", CoverTarget.ArrivalRadius, true);
        }
    }
}
