/*
 * Decides whether this player should lunge at an opponent in possession, and how keenly. DoCalc
 * stops at once unless MayTackle holds, then prepares the tackle, and only afterwards checks the
 * carrier and the distances that allow a score. The action can therefore be set while the score is
 * left as it was.
 */
namespace Fieldora;

/// <summary>Going in on the opponent who has the ball.</summary>
public class TackleAIA(Player plr) : AIAction(plr)
{
    private const float LeadTime = 0.5f;
    private const float MinDistanceFromOwnGoal = 10f;
    private const float MaxDistanceFromOwnGoal = 80f;

    /// <summary>
    /// A loose ball has no attached player and so fails the possession test. Once the side has a
    /// current tackler, only players already in that list pass.
    /// </summary>
    private bool MayTackle =>
        !plr.isGoalie
        && !Side.IsUserControlled()
        && Side.slideTackleCooldown <= 0f
        && !(Side == Globals.cpuTeam && Globals.ball.PostStealFromCPUCountdown > 0f)
        && Globals.ball.AttachedPlayer?.teamThis == Side.teamOther
        && plr.def_safeSlide >= Side.setup.minSafeSlideAttr
        && (Side.currTacklers.Count == 0 || Side.currTacklers.Contains(plr));

    protected override void DoCalc()
    {
        if (!MayTackle)
        {
            return;
        }

        GameManager match = GameManager.Instance;
        Vector3 ballPos = Globals.ball.Position.WithY(0f);
        // Aims at where the ball will be in half a second: at a velocity of 6 that is 3 further
        // along its path.
        Vector3 lunge = ballPos + Globals.ball.Velocity * LeadTime - Here;
        plrAction = new TacklePA(plr, lunge);

        if (Side.NearestOpponentToBall() is not { } carrier || !carrier.IsStanding())
        {
            return;
        }

        float distance = AIHelp.FlatDistance(carrier.Position, Here);
        // The first two limits are squared distances, the third is a plain one.
        if (lunge.LengthSquared() < match.TackleAIA_maxDistSq
            && AIHelp.FlatDistanceSq(carrier.Position, ballPos) < match.TackleAIA_maxOppBallDistSq
            && distance < match.TackleAIA_maxOppDist
            && Vector3.Distance(ballPos, Side.OwnGoalPos()) is > MinDistanceFromOwnGoal and < MaxDistanceFromOwnGoal)
        {
            // Only the player's own curve weighs a tackle: neither overrides nor the team's coefficient apply.
            preCoeffScore = 1f - distance / match.TackleAIA_maxOppDist;
            // A carrier at a quarter of the maximum distance gives 0.75, and a curve value of 0.8
            // makes that 0.6. A missing curve counts as 1.
            score = preCoeffScore * (plr.aiTactics.GetCurve(AITactics.AC.Tackle)?.Evaluate(Side.attackDepth) ?? 1f);
        }
    }
}
