/*
 * Looks through the team-mates who can take a long ball, values each by his own passing prospects
 * and the chance of the kick succeeding, and builds the pass to the best.
 */
namespace Fieldora;

/// <summary>A long ball to a team-mate ahead, judged by what he could do with it.</summary>
public class LongPassAIA(Player plr) : AIAction(plr)
{
    private const float MinDistance = 25f;
    private const float MaxDistance = 70f;
    private const float MinDistanceFromOwnGoal = 30f;
    private const float MinFacing = 0.2f;
    private const float Power = 1.4f;

    protected override void DoCalc()
    {
        float ownShot = plr.aiCtrl.NewOrThisFrameShootAIA().score;
        Player? receiver = null;
        Vector3 kick = default;
        foreach (Player mate in Side.players)
        {
            if (!CanReceive(mate))
            {
                continue;
            }

            Vector3 toMate = AIHelp.GetPassKickVec(plr, mate);
            // The mate's pass score is worked out at most once a frame, however many players ask
            // for it. The passer's own shot score acts as a floor before the kick is checked.
            float value = AIHelp.CheckKickSuccess(plr, toMate, MathF.Max(mate.aiCtrl.NewOrThisFramePassAIA().score, ownShot));
            // Calc has reset score to -1, so it serves as the running best here and must be
            // weighed by SetScore only after the loop.
            if (value > score)
            {
                (score, receiver, kick) = (value, mate, toMate);
            }
        }

        if (receiver != null && score >= 0f)
        {
            SetScore(AITactics.AC.LongPass, score);
            plrAction = PassAIA.KickOrLineUp(plr, kick, KickTypes.LongPass, receiver, Power);
        }
    }

    private bool CanReceive(Player mate)
    {
        Vector3 at = mate.GetBallAttachPos(Player.passAttachScale).WithY(0f);
        // He must be able to take the ball, stand 25 to 70 away and at least 30 from the own goal,
        // and lie ahead of the passer.
        return mate != plr && mate.noAttachTimer <= 0f
            && Vector3.Distance(Here, at) is >= MinDistance and <= MaxDistance
            && Vector3.Distance(Side.OwnGoalPos(), at) >= MinDistanceFromOwnGoal
            && Vector3.Dot(plr.FacingVec(), (at - Here).Normalised) >= MinFacing;
    }
}
