/*
 * Compares eight fixed directions and runs along the best, with a bias towards the one chosen last
 * time. Value scores a direction by where a short run would end and who stands in its way; DoCalc
 * picks among the scores and turns the winner into a run.
 */
namespace Fieldora;

/// <summary>Running with the ball in the best of eight directions fanned out towards the goal.</summary>
public class DribbleAIA(Player plr) : AIAction(plr)
{
    private const int None = -1;
    private const int Directions = 8;
    private const float FanStep = 180f / Directions;
    private const float LookAhead = 16f;
    private const float RunLength = 1000f;
    private const float MinDistanceFromOwnGoal = 5f;
    private const float GoalPull = 100f;
    private const float OwnGoalPush = 20f;
    private const float LaneWidth = 2f;
    private const float OpponentCost = 0.15f;

    /// <summary>He keeps his direction while it scores more than this share of the best.</summary>
    private const float Steadiness = 0.95f;

    public int chosenVecIndex = None;

    protected override void DoCalc()
    {
        // The old direction counts only if this evaluator was also in charge last frame; after any
        // other choice he starts without a bias.
        int previous = plr.aiCtrl.prevAIA == this ? chosenVecIndex : None;
        chosenVecIndex = None;
        // Too near the own goal, with no opponent to be found or one within two player radii, the
        // score stays at -1 and no action is built.
        if (Vector3.Distance(Side.OwnGoalPos(), Here) < MinDistanceFromOwnGoal
            || Side.NearestOpponentTo(Here, out float pressure) == null
            || pressure < 2f * Globals.plrColRadius)
        {
            return;
        }

        float best = NotApplicable;
        for (int i = 0; i < Directions; i++)
        {
            float value = Value(i);
            if (value > best)
            {
                (best, chosenVecIndex) = (value, i);
            }
        }

        // The old direction is scored again for this frame. With a best of 0.60 it needs more than
        // 0.57, so 0.58 keeps him on course, and 0.58 is then the score passed on.
        if (previous != None && Value(previous) is > NotApplicable and float steady && steady > Steadiness * best)
        {
            (best, chosenVecIndex) = (steady, previous);
        }

        SetScore(AITactics.AC.Dribble, best);
        // This is an offset from the player and not a point on the pitch, hence the false below.
        // It is zero when no direction ends on the pitch.
        Vector3 run = chosenVecIndex == None ? Vector3.Zero : Direction(chosenVecIndex) * RunLength;
        plrAction = AIHelp.CreateMoveActionTo(plr, run, "Dribble", 0f, false);
    }

    /// <summary>
    /// Indexes 0 to 7 give bearings from -90 to 67.5 in steps of 22.5, with 4 at 0; AttackSign
    /// turns the whole fan round for the other end.
    /// </summary>
    private Vector3 Direction(int index) => AIHelp.FromBearing(index * FanStep - 90f) * Side.AttackSign;

    private float Value(int index)
    {
        Vector3 from = Here;
        Vector3 to = from + Direction(index) * LookAhead;
        if (!AIHelp.IsOnPitch(to))
        {
            return NotApplicable;
        }

        float towardsGoal = AIHelp.ScaledCoeff(Vector3.Distance(to, Side.OtherGoalPos()), GoalPull);
        float awayFromOwnGoal = 1f - AIHelp.ScaledCoeff(Vector3.Distance(to, Side.OwnGoalPos()), OwnGoalPush);
        float value = (towardsGoal + awayFromOwnGoal) * 0.5f;

        Vector3 facing = plr.FacingVec();
        foreach (Player opponent in Side.teamOther.players)
        {
            // Opponents behind the way he faces cost nothing, and the deductions stop once the
            // value is down to 0 or less.
            if (value > 0f && Vector3.Dot(opponent.Position - from, facing) >= 0f)
            {
                value -= OpponentCost * AIHelp.Obstruction(from, to, opponent, LaneWidth);
            }
        }

        return AIHelp.CheckKickSuccess(plr, to - from, value);
    }
}
