/*
 * Rates a shot at two points mirrored about the goal's centre and prepares a kick at the better
 * one. DoCalc first handles restarts, where it prepares a shot without setting a score, and then
 * drops out when the player is too far away. Otherwise Chance rates each point by range, facing
 * and the opponents in the lane, and the higher rating becomes the score.
 */
namespace Fieldora;

/// <summary>Shooting at whichever side of the goal has the clearer line.</summary>
public class ShootAIA(Player plr) : AIAction(plr)
{
    // Distances are measured from the penalty spot.
    private const float MaxRange = 16f;
    private const float EasyRange = 12f;
    private const float FallOffPerMetre = 0.1f;

    // How far towards a post he aims.
    private const float MinAimWidth = 0.3f;
    private const float MaxAimWidth = 0.95f;

    private const float MinFacing = 0.6f;
    private const float LaneWidth = 2f;
    private const float RestartPower = 1.6f;
    private const float MinPowerShare = 0.42f;
    private const float MaxPowerShare = 0.7f;

    private static bool IsRestartWithoutShots => GameManager.Instance.matchState is MatchState.OutKickoff
        or MatchState.OutThrowin or MatchState.OutGoalkick or MatchState.OutIndirectFreekick or MatchState.OutGoalieHold;

    protected override void DoCalc()
    {
        Vector3 goal = Side.OtherGoalPos();
        if (IsRestartWithoutShots)
        {
            plrAction = Shot(goal, RestartPower);
            return;
        }

        float range = Vector3.Distance(Side.OtherPenaltySpotPos(), Here);
        if (range > MaxRange)
        {
            return;
        }

        // Both points use the same random offset, so the comparison depends on facing and
        // opponents, not on how wide each aim is.
        var aside = new Vector3(Globals.pitchDatumPost0_x * Rng.Range(MinAimWidth, MaxAimWidth), 0f, 0f);
        float first = Chance(goal + aside, range);
        float second = Chance(goal - aside, range);
        float best = MathF.Max(first, second);
        SetScore(AITactics.AC.Shoot, best);

        // With no applicable aim the shot is still prepared, at the goal's centre. Equal chances
        // go to the first side.
        Vector3 aim = best == NotApplicable ? goal : first >= second ? goal + aside : goal - aside;
        plrAction = Shot(aim, InputManager.Instance.swipeMaxKickPower * Rng.Range(MinPowerShare, MaxPowerShare));
    }

    private KickBallPA Shot(Vector3 aim, float power) => new(plr, aim, true, KickTypes.Shoot, null, power);

    private float Chance(Vector3 aim, float range)
    {
        // The vector to the aim is not normalised, so this threshold is not a cosine.
        if (Vector3.Dot(aim - Here, plr.FacingVec()) < MinFacing)
        {
            return NotApplicable;
        }

        float caution = plr.TempAggroVal(TeamSetup.TA.AL_ShootCloseRisk);
        // At range 14 a caution of 1 gives 0.8 and a caution of 0 gives 0.6. Inside 12 the value
        // rises above 1, which leaves room for obstruction to be subtracted.
        float chance = 1f - (range - EasyRange) * FallOffPerMetre * (2f - caution);
        foreach (Player opponent in Side.teamOther.players)
        {
            chance -= caution * AIHelp.Obstruction(Here, aim, opponent, LaneWidth);
        }

        return MathF.Max(0f, chance);
    }
}
