/*
 * Scores a run to the ball by distance, favouring a player who is already fetching. He idles with
 * a score of -1 when his side has the ball or he is held back.
 */
namespace Fieldora;

/// <summary>Running to the ball. The longer it lies loose, the farther away a player will come from.</summary>
public class FetchBallAIA(Player plr) : AIAction(plr)
{
    public const float currFetcherScoreAdd = 0.7f;
    public const float currFetcherMaxDistMult = 1.5f;

    private const float Reach = 30f;
    private const float ReachPerLooseSecond = 5f;
    private const float LeastScore = 0.01f;

    protected override void DoCalc()
    {
        Ball ball = Globals.ball;
        bool fetching = Side.currFetchers.Contains(plr);
        bool heldBack = Side == Globals.cpuTeam && (ball.PostStealFromCPUCountdown > 0f || (!fetching && Side.currFetchers.Count > 0));
        if (heldBack || ball.AttachedPlayer?.teamThis == Side)
        {
            plrAction = plr.aiCtrl.moves.Idle();
            return;
        }

        // After 2 loose seconds a current fetcher reaches 30 * 1.5 + 5 * 2 = 55, and anyone else
        // 40.
        float reach = Reach * (fetching ? currFetcherMaxDistMult : 1f)
            + ReachPerLooseSecond * MathF.Max(ball.unattachedInPlayTimer, 0f);
        float raw = MathF.Max(LeastScore, AIHelp.ScaledCoeff(AIHelp.FlatDistance(Here, ball.Position), reach));
        SetScore(AITactics.AC.FetchBall, fetching ? raw : AIHelp.CheckTacticArea(plr, raw, ball.Position));
        // Added after the tactics have weighed the raw score, so the bonus is neither scaled by
        // them nor part of preCoeffScore.
        score += fetching ? currFetcherScoreAdd : 0f;
        plrAction = AIHelp.CreateMoveActionToBall(plr, false, 0f);
    }
}
