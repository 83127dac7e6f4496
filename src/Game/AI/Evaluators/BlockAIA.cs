/*
 * Places a player on the line from the opponent nearest the ball to the own goal, and rates the
 * spot higher the closer that opponent is to the goal.
 */
namespace Fieldora;

/// <summary>Standing between the ball and the own goal; each further blocker stands a little deeper.</summary>
public class BlockAIA(Player plr) : AIAction(plr)
{
    private const float FirstFraction = 0.5f;
    private const float FractionPerBlocker = 0.1f;
    private const float ArrivalRadius = 1f;
    private const float ArrivalRadiusPerBlocker = 0.6f;
    private const float AlreadyCoveredScale = 0.1f;

    protected override void DoCalc()
    {
        if (Side.NearestOpponentToBall() is not { } carrier)
        {
            return;
        }

        // A player missing from currBlockers gets -1 and counts as place 0. Place 2 stands 0.7 of
        // the way to the goal with an arrival radius of 2.2.
        int place = Math.Max(0, Side.currBlockers.IndexOf(plr));
        Vector3 ownGoal = Side.OwnGoalPos();
        Vector3 point = Maths.Lerp(carrier.Position, ownGoal, FirstFraction + FractionPerBlocker * place);

        float threat = 1f - Vector3.Distance(ownGoal, carrier.Position) / Globals.playingH;
        // Each team-mate already on the line cuts the score to a tenth, so two leave 0.01 of the
        // threat.
        float raw = threat * MathF.Pow(AlreadyCoveredScale, CoverTarget.CountCovering(plr, point, ownGoal));
        SetScore(AITactics.AC.Block, AIHelp.CheckTacticArea(plr, raw, point));
        plrAction = AIHelp.CreateMoveActionTo(plr, point, "Block", ArrivalRadius + ArrivalRadiusPerBlocker * place, true);
    }
}
