namespace Fieldora;

/// <summary>A computer player's role: what he does on the ball, as the nearest man to it, and away from it.</summary>
public abstract class AIState(Player plr, AIPlayerController plrCtrl)
{
    private const float FetchOutrightScore = 0.3f;

    public readonly Player plr = plr;
    public readonly AIPlayerController plrCtrl = plrCtrl;

    /// <summary>What the player does instead of deciding while a debugging switch freezes this state.</summary>
    protected PlayerAction? Frozen => AIPlayerController.debugIsStateDisallowed(plrCtrl) ? new debugDisallowedPA(plr) : null;

    protected static bool InPlay => GameManager.Instance.matchState == MatchState.InPlay;

    public virtual void PreAct()
    {
    }

    public virtual PlayerAction? ActOnBall() =>
        TakesBallOver() ? plrCtrl.SwitchStateDoAct(new AIKickBallState(plr, plrCtrl)) : ActNearBall();

    public virtual PlayerAction? ActNearBall() => Frozen ?? ChallengeForBall();

    public abstract PlayerAction? ActOffBall();

    /// <summary>Prefers the idle that is already running, so that it keeps its timer.</summary>
    public PlayerAction CheckMaintainIdle(PlayerAction pa) => pa is IdlePA && plrCtrl.currPA is IdlePA running ? running : pa;

    protected PlayerAction? Pick(List<AIAction> candidates) => AIAction.Pick(candidates, plr).plrAction;

    /// <summary>The run to the ball, when it scores well enough to be taken without weighing anything else.</summary>
    protected PlayerAction? FetchIfAbove(float score) =>
        plrCtrl.fetchBallAIA.Calc().score > score ? plrCtrl.SetDeferredAIA(plrCtrl.fetchBallAIA).plrAction : null;

    protected void AddCovering(List<AIAction> candidates)
    {
        candidates.Add(plrCtrl.blockAIA.Calc());
        candidates.Add(plrCtrl.guardAIA.Calc());
        candidates.Add(plrCtrl.blockPassAIA.Calc());
    }

    private bool TakesBallOver()
    {
        if (plr.isGoalie)
        {
            return true;
        }

        if (plr.teamThis.IsUserControlled())
        {
            return false;
        }

        Player? holder = Globals.ball.AttachedPlayer;
        return holder == plr
            || (!InputManager.IsPostTouchProtected
                && Globals.ball.GetCollidingPlayer(plr) is { } contact
                && contact.timer >= (holder != null ? holder.att_onBallStrength : 0f));
    }

    private PlayerAction? ChallengeForBall()
    {
        List<AIAction> candidates = plrCtrl.NewCandidates();
        if (AIPlayerController.CanFetchBall(plr))
        {
            if (FetchIfAbove(FetchOutrightScore) is { } fetch)
            {
                return fetch;
            }

            candidates.Add(plrCtrl.fetchBallAIA);
        }

        AddCovering(candidates);
        candidates.Add(plrCtrl.tackleAIA.Calc());
        candidates.Add(plrCtrl.guardAreaAIA.Calc());
        return Pick(candidates);
    }
}
