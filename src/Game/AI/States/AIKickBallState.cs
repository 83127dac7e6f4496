namespace Fieldora;

/// <summary>The one decision of a player who can play the ball: pass, shoot, dribble or clear.</summary>
public class AIKickBallState(Player plr, AIPlayerController plrCtrl) : AIState(plr, plrCtrl)
{
    private const float EyesOnGoalDepth = 0.8f;

    private bool HasDribbledTooLong => plrCtrl.prevAIA is DribbleAIA && plrCtrl.timeInAIA > plr.aiTactics.EvalMaxKeepBallTime();

    public override PlayerAction? ActOnBall() => Frozen ?? PlayBall();

    public override PlayerAction? ActNearBall() => ActOffBall();

    public override PlayerAction? ActOffBall() =>
        plrCtrl.SwitchStateDoAct(plr.isGoalie ? new AIGoalKeeperState(plr, plrCtrl) : new AIDefendState(plr, plrCtrl));

    private PlayerAction? PlayBall()
    {
        List<AIAction> candidates = plrCtrl.NewCandidates();
        candidates.Add(plrCtrl.NewOrThisFramePassAIA());
        if (!plr.isGoalie)
        {
            AddOutfieldOptions(candidates);
        }
        else if (InPlay && !Globals.ball.IsGrabbed())
        {
            candidates.Add(plrCtrl.clearAIA.Calc());
        }

        plrCtrl.SwitchState(plr.isGoalie ? new AIGoalKeeperState(plr, plrCtrl) : new AIOffensiveState(plr, plrCtrl));

        Team team = plr.teamThis;
        if (team.attackDepth > EyesOnGoalDepth)
        {
            plr.SetLookAt(Player.LookAtModes.Position, team.OtherGoalPos());
        }

        // On a one-button side the user decides when to kick.
        if (team.controller == ControllerTypes.Tap && !plr.isGoalie && !GameManager.Instance.inCoroutineExt)
        {
            AIAction.RemoveActionOfType(candidates, typeof(ShootAIA));
            AIAction.RemoveActionOfType(candidates, typeof(PassAIA));
        }

        return Pick(candidates);
    }

    private void AddOutfieldOptions(List<AIAction> candidates)
    {
        if (GameManager.Instance.matchState is MatchState.InPlay or MatchState.OutDirectFreekick or MatchState.OutPenaltykick)
        {
            candidates.Add(plrCtrl.NewOrThisFrameShootAIA());
        }

        if (!InPlay)
        {
            return;
        }

        if (plr.iHaveBall)
        {
            if (!HasDribbledTooLong)
            {
                candidates.Add(plrCtrl.dribbleAIA.Calc());
            }
        }
        else if (IsNearerToBallThanAnyOpponent())
        {
            candidates.Add(plrCtrl.fetchBallAIA.Calc());
        }
    }

    private bool IsNearerToBallThanAnyOpponent()
    {
        plr.teamThis.NearestOpponentTo(Globals.ball.Position, out float opponentDistance);
        return AIHelp.FlatDistance(plr.Position, Globals.ball.Position) < opponentDistance;
    }
}
