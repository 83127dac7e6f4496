/*
 * Settles what a player does each frame, in two calls that must come in order. ActAndDeferApply
 * remembers the last action and evaluator, then Act either holds an action that may not be left
 * yet or lets DoAct and Decide choose afresh through the current AIState. The outcome waits in
 * deferredPA and deferredAIA, where SetDeferredAsNextBestChoice can still swap it for the next in
 * the ranking. ApplyDeferred then makes it current, applies it and tidies up after the previous
 * action.
 */
namespace Fieldora;

// The two phases of a frame: choosing an action, and applying it.
public partial class AIPlayerController
{
    private const float ExactArrival = 0.02f;
    private const float TimeBetweenPauses = 4f;

    private readonly List<AIAction> candidates = [];

    public void ActAndDeferApply()
    {
        if (tempInPlayerState)
        {
            plr.UpdatePlayerState(plr.teamThis);
            return;
        }

        prevPA = currPA;
        prevAIA = currAIA;
        inActPhase = true;
        deferredPA = Act();
        inActPhase = false;
    }

    public PlayerAction? Act()
    {
        plr.noKickTimer -= GameManager.Instance.UpdateDeltaTime;
        if (currPA != null)
        {
            // Once exit has been seen, canExit stays true; until then the same action is handed
            // back without a new choice.
            currPA.canExit |= currPA.exit;
            if (!currPA.canExit)
            {
                return currPA;
            }
        }

        prevAIA = currAIA;
        GameManager match = GameManager.Instance;
        if (!plr.isGoalie && !(match.IsTutorial && match.tutorialManager.CurrStep?.stepID == TutorialManager.StepID.Basics))
        {
            plr.lookAtMode = Player.LookAtModes.Ball;
        }

        return DoAct();
    }

    public PlayerAction? DoAct()
    {
        AIAction? running = currAIA;
        state!.PreAct();
        currAIA = deferredAIA = null;
        lastAIAChoices = null;

        // A forced fetch bypasses Decide. The evaluator that was running is put back, so the fetch
        // does not count as a change of evaluator, and currPA is not set here. An idle result
        // means he is held back or his side has the ball, so the normal choice goes on.
        if (plr == plr.teamThis.ForceFetchPlr && SetDeferredAIA(fetchBallAIA.Calc()).plrAction is { } fetch and not IdlePA)
        {
            currAIA = deferredAIA = running;
            return fetch;
        }

        return currPA = Decide(state);
    }

    public PlayerAction ActOffPlay() =>
        GameManager.Instance.GetMatchHalf() == -1
            ? AIHelp.CreateMoveActionTo(plr, plr.homePos, "HomePos", ExactArrival, true)
            : moves.Idle();

    public void SwitchState(AIState s) => state = s;

    public PlayerAction? SwitchStateDoAct(AIState s)
    {
        SwitchState(s);
        return DoAct();
    }

    /// <summary>The player's own list for the candidates of a pick, emptied.</summary>
    public List<AIAction> NewCandidates()
    {
        // Pick leaves this same list in lastAIAChoices, so asking for candidates again wipes the
        // earlier ranking.
        candidates.Clear();
        return candidates;
    }

    public AIAction SetDeferredAIA(AIAction a) => deferredAIA = a;

    public void SetDeferredAsNextBestChoice()
    {
        if (lastAIAChoices is { Count: > 0 })
        {
            // Pick guarantees an action only for its winner, so a runner-up may bring null here;
            // ApplyDeferred then falls back to nullAIA.
            deferredAIA = lastAIAChoices[0];
            deferredPA = deferredAIA.plrAction;
            lastAIAChoices.RemoveAt(0);
        }
    }

    public AIAction NewOrThisFramePassAIA() => passAIA.Calc();

    public AIAction NewOrThisFrameShootAIA() => shootAIA.Calc();

    public void ApplyDeferred()
    {
        if (tempInPlayerState)
        {
            return;
        }

        PlayerAction action = deferredPA ?? SetDeferredAIA(nullAIA.Calc()).plrAction!;
        // A chosen kick turns into an idle while inCoroutineExt is set, yet deferredAIA still
        // names the evaluator that wanted it.
        if (action is KickBallPA && GameManager.Instance.inCoroutineExt)
        {
            action = moves.Idle();
        }

        currAIA = deferredAIA;
        if (currAIA is PassAIA && plr.targetName == PassAIA.LineUpTargetName)
        {
            plr.SetLookAt(Player.LookAtModes.Position, plr.targetPos);
        }

        action.Apply();
        if (prevPA != null && (action != prevPA || action.exit))
        {
            OnPreviousActionOver(finished: action == prevPA);
        }

        UpdateTimeInEvaluator();
    }

    /// <summary>
    /// The first case that fits wins, so a special target outranks an incoming pass, and that
    /// outranks being able to kick.
    /// </summary>
    private PlayerAction? Decide(AIState role)
    {
        GameManager match = GameManager.Instance;
        Ball ball = Globals.ball;
        Team team = plr.teamThis;

        if (match.matchState == MatchState.Tutorial)
        {
            return match.tutorialManager.AIPlayerAct(this);
        }

        if (match.matchState == MatchState.OffPlay)
        {
            return ActOffPlay();
        }

        if (match.spTargets?.TargetIndex(plr) is >= 0 and int place)
        {
            return AIHelp.CreateMoveActionTo(plr, match.spTargets.Target(place)!.pos, "spTargPos", ExactArrival, true);
        }

        bool inPlay = match.matchState == MatchState.InPlay;
        if (plr == ball.passTargetPlayer)
        {
            return !inPlay && plr.id == team.humanPlrId ? moves.Idle() : new InterceptPassPA(plr, ball.lastKickTarg, 0f, null);
        }

        if (plr.CanKickBall())
        {
            return role.ActOnBall();
        }

        // A loose ball has no attached player, so the comparison is null against his team and
        // holds: the nearest man acts near it, as he does when an opponent has it.
        return inPlay && plr == team.NearestPlayerToBall() && ball.AttachedPlayer?.teamThis != team
            ? role.ActNearBall()
            : role.ActOffBall();
    }

    private void OnPreviousActionOver(bool finished)
    {
        // The same action was applied again with exit set. With currPA cleared,
        // UpdateTimeInEvaluator does not count it as idling either.
        if (finished)
        {
            currPA = null;
        }

        if (prevPA is PausePA)
        {
            plr.aiTactics.Disable(AITactics.AC.Pause, TimeBetweenPauses);
        }
        else if (currAIA is PassAIA or LongPassAIA)
        {
            LockKicks();
        }
    }

    // A change from one kind of evaluator to another leaves the time as it is: the caps' minimum times rest on that.
    private void UpdateTimeInEvaluator()
    {
        if (prevAIA != null && currAIA != null)
        {
            timeInAIA += prevAIA.GetType() == currAIA.GetType() ? GameManager.Instance.UpdateDeltaTime : 0f;
        }
        else
        {
            // With no evaluator in either frame, only an idle adds time; gaining or losing an
            // evaluator starts again at 0.
            bool idling = prevAIA == null && currAIA == null && currPA is IdlePA;
            timeInAIA = idling ? timeInAIA + GameManager.Instance.UpdateDeltaTime : 0f;
        }
    }
}
