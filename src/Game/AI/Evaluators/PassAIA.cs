/*
 * Scores a pass to each eligible team-mate and keeps the best one as the action to perform. DoCalc
 * walks the side's players and sends every target through Consider: the mate's own position first,
 * then points ahead of him from ConsiderRunsOn. Consider subtracts LaneRisk from Merit and records
 * a winner in the score, receiver and kick fields, which must change together. Only when a
 * receiver was found does DoCalc weight the score and build the kick or the lining-up run.
 */
namespace Fieldora;

/// <summary>Passing to the team-mate who is farthest forward along the clearest lane.</summary>
public class PassAIA(Player plr) : AIAction(plr)
{
    /// <summary>Names the run that turns a player towards a receiver who is not in front of him.</summary>
    public const string LineUpTargetName = "MoveToPass";

    private const float MinFacing = 0.01f;
    /// <summary>
    /// Urge is this base plus a ramp near the own goal, capped at 1: 0.6 from 20 away or more, 0.8
    /// at 16, and the full 1 from 12 inwards.
    /// </summary>
    private const float BaseUrge = 0.6f;
    private const float UrgentNearOwnGoal = 20f;
    private const float MaxLeadAngle = 14.4f;
    private const float LeadMargin = 1.2f;
    private const float LeadBonus = 0.025f;
    private const float BallSpeed = 20f;
    private const float KeeperScale = 0.2f;
    /// <summary>
    /// The lane widens with the length of the pass: 2 for short ones, 6 at a distance of 20, and 10
    /// from about 33 onwards.
    /// </summary>
    private const float LaneWidthPerMetre = 0.3f;
    private const float MinLaneWidth = 2f;
    private const float MaxLaneWidth = 10f;
    private const float OwnGoalRiskScale = 8f;
    private const float OwnGoalRiskRange = 50f;

    /// <summary>Every candidate of the last evaluation, when <see cref="storeTargs"/> is set.</summary>
    public AITargetList? aiTargs;
    public float minDist = 2f;
    public float maxDist = 35f;

    // How far ahead of a receiver the ball may be played for him to run on to. The defaults allow no such pass.
    public float minBreakDist = -4f;
    public float maxBreakDist = -999f;
    /// <summary>
    /// Must be above zero when the window is not empty, or the loop over runs would not advance.
    /// </summary>
    public float breakDistIncr = 6f;
    public bool storeTargs;

    private Player? receiver;
    private Vector3 kick;

    /// <summary>Evaluates at once with a window of its own, as the taker of a set piece does.</summary>
    public PassAIA(
        Player plr, float minDist, float maxDist, float minBreakDist, float maxBreakDist, float breakDistIncr, bool storeTargs)
        : this(plr)
    {
        this.minDist = minDist;
        this.maxDist = maxDist;
        this.minBreakDist = minBreakDist;
        this.maxBreakDist = maxBreakDist;
        this.breakDistIncr = breakDistIncr;
        this.storeTargs = storeTargs;
        // Runs last because the evaluation reads the window fields assigned above.
        DoCalc();
    }

    /// <summary>The kick, or a run along it when the passer is facing the wrong way.</summary>
    internal static PlayerAction KickOrLineUp(Player passer, Vector3 kick, KickTypes type, Player receiver, float power) =>
        Vector3.Dot(passer.FacingVec(), kick) < MinFacing
            ? AIHelp.CreateMoveActionTo(passer, kick, LineUpTargetName, 0f, false)
            : new KickBallPA(passer, kick, false, type, receiver, power);

    /// <summary>
    /// Sealed because a constructor calls it: a subclass override would run before that subclass's
    /// own constructor body.
    /// </summary>
    protected sealed override void DoCalc()
    {
        receiver = null;
        aiTargs = storeTargs ? new AITargetList() : aiTargs;
        // One random direction, within 14.4 degrees of straight upfield, is shared by all
        // receivers in this evaluation.
        Vector3 lead = AIHelp.FromBearing(Rng.Range(-MaxLeadAngle, MaxLeadAngle)) * Side.AttackSign;

        foreach (Player mate in Side.players)
        {
            Vector3 at = mate.GetBallAttachPos(Player.passAttachScale).WithY(0f);
            float distance = Vector3.Distance(Here, at);
            if (mate != plr && mate.noAttachTimer <= 0f && !mate.isGoalie && distance >= minDist && distance <= maxDist)
            {
                Consider(mate, AIHelp.ClampOnPitch(at), 0);
                ConsiderRunsOn(mate, at, lead);
            }
        }

        if (receiver != null)
        {
            // Weighted only after the search, so that candidates are compared on their raw values.
            SetScore(AITactics.AC.Pass, score);
            plrAction = KickOrLineUp(plr, kick, KickTypes.Pass, receiver, 1f);
        }
    }

    private void ConsiderRunsOn(Player mate, Vector3 at, Vector3 lead)
    {
        int steps = 0;
        for (float run = minBreakDist; run <= maxBreakDist; run += breakDistIncr)
        {
            Vector3 target = AIHelp.ClampOnPitch(at + lead * run, LeadMargin);
            // The left side is how far the mate can run while the ball travels to the target. With
            // a pursuit speed of 6 and a target 20 from the ball he covers 6, so a run of 6 is
            // allowed and one of 12 ends the search.
            if (mate.def_pursuitSpeed * AIHelp.FlatDistance(target, Globals.ball.Position) / BallSpeed < run)
            {
                return;
            }

            Consider(mate, target, ++steps);
        }
    }

    private void Consider(Player mate, Vector3 target, int leadSteps)
    {
        // The test is strict, so a mate standing outside the pitch, whose position was clamped
        // onto the line, is rejected here.
        if (!AIHelp.IsOnPitch(target))
        {
            return;
        }

        Vector3 toTarget = AIHelp.GetPassKickVec(plr, target);
        float value = AIHelp.CheckKickSuccess(plr, toTarget, Merit(target, leadSteps) - LaneRisk(target));
        // A tie keeps the earlier candidate, and the score held on entry has to be beaten too.
        if (value > score)
        {
            (score, receiver, kick) = (value, mate, toTarget);
        }

        if (storeTargs)
        {
            aiTargs!.list.Add(new AITarget { plr = mate, pos = target, score = value, dist = toTarget.Length() });
        }
    }

    private float Merit(Vector3 target, int leadSteps)
    {
        float urge = MathF.Min(AIHelp.ScaledCoeff(Vector3.Distance(Here, Side.OwnGoalPos()), UrgentNearOwnGoal) + BaseUrge, 1f);
        // Two lead steps, an urge of 0.6 and a pass straight upfield give 1.05 * 0.6 * 1 = 0.63.
        float merit = MathF.Min((1f + LeadBonus * leadSteps) * urge * AIHelp.GetPassForwardCoeff(plr, target), 1f);
        return plr.isGoalie ? merit * KeeperScale : merit;
    }

    private float LaneRisk(Vector3 target)
    {
        Vector3 from = Here;
        float width = Maths.Clamp(LaneWidthPerMetre * Vector3.Distance(from, target), MinLaneWidth, MaxLaneWidth);
        float obstruction = 0f;
        foreach (Player opponent in Side.teamOther.players)
        {
            obstruction += AIHelp.Obstruction(from, target, opponent, width);
        }

        // Multiplies the risk by 9 at the own goal, 5 at 25 away and 1 from 50 onwards.
        // Obstruction is summed over opponents, so it can exceed 1 and push a candidate's value
        // below zero.
        float danger = 1f + OwnGoalRiskScale * AIHelp.ScaledCoeff(Vector3.Distance(target, Side.OwnGoalPos()), OwnGoalRiskRange);
        return plr.TempAggroVal(TeamSetup.TA.AL_PassRisk) * obstruction * danger;
    }
}
