/*
 * Drives a player through one state at a time, with a queue of states to follow. UpdatePlayerState
 * is called each frame: it counts the timer down, gives an idle player his next queued state and
 * runs the method of the current one. None means idle, and an idle player with an empty queue is
 * normally sent back to Play. PlayerStateSet waits for the next dequeue while PlayerStateSetNow
 * acts at once, and both wipe the queue first. Changes pass through the playerState setter, which
 * tells the AI and, after a slide, the touch input.
 */
namespace Fieldora;

public partial class Player
{
    /// <summary>
    /// Counts down from the state's data value and keeps falling, so a negative value is time spent in the state.
    /// </summary>
    public float playerStateTimer;
    /// <summary>
    /// In the warm-up this counts the resting frames and then the clip loops still to come.
    /// </summary>
    public int miscCounter0;

    private readonly Queue<PlayerStateInfo> playerStateQueue = new();

    public enum PlayerStates
    {
        /// <summary>
        /// None is zero, so a new player starts idle. _Any serves as the default exit state of an
        /// AI hold.
        /// </summary>
        _Any = -1, None, Wait, MoveToTarget, Warmup, Play, ThrowIn, Corner, GoalKick, TackleSliding, HeaderGeneric, HeaderDiving,
        Volley, OverheadKick, Tackled, FreeKick, FreeKickWall, Penalty, GoaliePenalty, GoalieHold, Kick, OwnGoalReact, KickOff,
        GoalieScoredAgainstReact, Celebrate, Jostled,
    }

    public PlayerStates playerState
    {
        get;
        set
        {
            // Assigning the same state again skips the notices below. The Set methods pass through
            // None first, so re-entering a state with them does trigger the notices.
            if (value == field)
            {
                return;
            }

            // Must run before the field changes, since IsSliding reads the old state. A slide the
            // AI holds him in counts too.
            if (value != PlayerStates.TackleSliding && IsSliding)
            {
                InputManager.Instance.OnTouchSlideTackleComplete(this, InputManager.SlideTackleOutcome.StateChange);
            }

            if (field is PlayerStates.HeaderGeneric or PlayerStates.HeaderDiving)
            {
                Land();
            }

            // The AI is told while playerState still gives the old state, so it has to go by the
            // value passed.
            aiCtrl?.OnPlayerStateChange(value);
            field = value;
        }
    }

    public int playerSubState { get; set; }

    public bool IsSliding => IsInPlayerState(PlayerStates.TackleSliding, checkAITemp: true);

    /// <summary>The state he is in, or the one the AI is holding him in.</summary>
    private PlayerStates EffectiveState => aiCtrl.tempInPlayerState ? aiCtrl.tempPlayerState : playerState;

    /// <summary>Replaces everything queued by one state, which begins at the next dequeue.</summary>
    public void PlayerStateSet(PlayerStateInfo info)
    {
        // The reset comes first, as it would throw the new entry away. Enter sets the sub-state
        // and timer again; setting them here lets code that reads them before the dequeue see the
        // new values.
        PlayerStateQueueReset();
        PlayerStateQueue(info);
        playerSubState = 0;
        playerStateTimer = info.data0;
    }

    public void PlayerStateSet(PlayerStates state, float data0 = 0) => PlayerStateSet(new PlayerStateInfo(state, data0));

    public void PlayerStateSetNow(PlayerStateInfo info)
    {
        PlayerStateQueueReset();
        Enter(info);
    }

    public void PlayerStateSetNow(PlayerStates state, float data0 = 0) => PlayerStateSetNow(new PlayerStateInfo(state, data0));

    /// <summary>
    /// Enters a state during which the AI stops choosing, until the state changes to <paramref name="exitState"/>.
    /// </summary>
    public void PlayerStateSet_InterruptAI(
        PlayerStates newState, float stateData = 0, PlayerStates exitState = PlayerStates._Any, bool now = false)
    {
        // A hold already in force is dropped first, so the new one replaces it.
        aiCtrl.tempInPlayerState = false;
        aiCtrl.ChangeToTempInPlayerState(newState, stateData, exitState, now);
    }

    public void PlayerStateQueue(PlayerStateInfo info) => playerStateQueue.Enqueue(info);

    public void PlayerStateQueue(PlayerStates state, float data0 = 0) => PlayerStateQueue(new PlayerStateInfo(state, data0));

    /// <summary>
    /// Ends the current state as well as clearing the queue. Setting None runs the setter's
    /// notices, so a slide is reported as broken off and a header lands.
    /// </summary>
    public void PlayerStateQueueReset()
    {
        playerStateQueue.Clear();
        playerState = PlayerStates.None;
    }

    public void PlayerStateDequeue()
    {
        if (playerStateQueue.TryDequeue(out PlayerStateInfo next))
        {
            Enter(next);
        }
        else
        {
            // With nothing queued he goes idle, and PlayerStateNone takes over on the next update.
            playerState = PlayerStates.None;
        }
    }

    public int PlayerSubStateNext() => ++playerSubState;

    public bool IsInPlayerState(PlayerStates state, bool checkAITemp = false) =>
        playerState == state || (checkAITemp && aiCtrl is { tempInPlayerState: true } && aiCtrl.tempPlayerState == state);

    public bool IsCelebrating() => playerState == PlayerStates.Celebrate;

    public void UpdatePlayerState(Team team)
    {
        // Taken off before the dequeue, so a state that starts in this call first runs with its
        // full value: one queued with 2 sees 2, and a frame less next time.
        playerStateTimer -= DeltaTime;
        // A loop, because None can itself be queued: with None and then Wait in the queue, he
        // reaches Wait within this one update. A queue holding None alone empties and leaves him
        // idle.
        while (playerState == PlayerStates.None && playerStateQueue.Count > 0)
        {
            PlayerStateDequeue();
        }

        RunState(team);
    }

    public void PlayerStatePlay(Team team)
    {
        // Holds back while animation changes are pending, so the run doesn't override them.
        if (!isGoalie && pendingAnimStateChanges.Count == 0 && animState != AnimStates.Move)
        {
            CrossFadeAnimState(AnimStates.Move);
        }

        // On a stick or touch side, a player whom the user isn't steering, or whom the AI holds,
        // drops to the second case and heads for his target. Under the Team controller nothing
        // here moves him.
        switch (team.controller)
        {
            case ControllerTypes.Human or ControllerTypes.Touch when IsHumanPlayer && !aiCtrl.tempInPlayerState:
                MoveByHuman(team);
                break;
            case not ControllerTypes.Team:
                MoveToTarget();
                break;
        }
    }

    public void PlayerStateCelebrate() => CelebrationManager.PlayerUpdate(this);

    private void Enter(PlayerStateInfo info)
    {
        // The state goes first because its setter calls other code; the sub-state and timer
        // written afterwards stand whatever that code did.
        playerState = info.playerState;
        playerSubState = 0;
        playerStateTimer = info.data0;
    }

    /// <summary>
    /// Takes one entry without running it, unlike the loop in UpdatePlayerState, so a queued None
    /// still leaves him idle.
    /// </summary>
    private void DequeueIfIdle()
    {
        if (playerState == PlayerStates.None && playerStateQueue.Count > 0)
        {
            PlayerStateDequeue();
        }
    }

    /// <summary>
    /// The three Run methods form one chain: what one doesn't list falls to the next, with
    /// PlayerStateNone at the end. A new state without a case would therefore be replaced by Play.
    /// The state is looked up before its method runs, so a change made there is acted on in the
    /// next update.
    /// </summary>
    private void RunState(Team team)
    {
        switch (playerState)
        {
            case PlayerStates.Wait:
                PlayerStateWait();
                break;
            case PlayerStates.MoveToTarget:
                PlayerStateMoveToTarget();
                break;
            case PlayerStates.Warmup:
                PlayerStateWarmup();
                break;
            case PlayerStates.Play:
                PlayerStatePlay(team);
                break;
            case PlayerStates.TackleSliding:
                PlayerStateTackleSliding(team);
                break;
            case PlayerStates.HeaderGeneric:
                PlayerStateHeaderGeneric(team);
                break;
            case PlayerStates.HeaderDiving:
                PlayerStateHeaderDiving(team);
                break;
            // Nothing is done per frame, but the case is needed: without it these two would fall
            // through to PlayerStateNone and be turned into Play.
            case PlayerStates.Volley or PlayerStates.OverheadKick:
                break;
            case PlayerStates.Kick:
                PlayerStateKick();
                break;
            default:
                RunRestartState(team);
                break;
        }
    }

    private void RunRestartState(Team team)
    {
        switch (playerState)
        {
            case PlayerStates.ThrowIn:
                PlayerStateThrowIn(team);
                break;
            case PlayerStates.GoalieHold:
                PlayerStateGoalieHold(team);
                break;
            case PlayerStates.Corner:
                PlayerStateCorner(team);
                break;
            case PlayerStates.GoalKick:
                PlayerStateGoalKick(team);
                break;
            case PlayerStates.FreeKick:
                PlayerStateFreeKick(team);
                break;
            case PlayerStates.FreeKickWall:
                PlayerStateFreeKickWall();
                break;
            case PlayerStates.Penalty:
                PlayerStatePenalty(team);
                break;
            case PlayerStates.GoaliePenalty:
                PlayerStateGoaliePenalty();
                break;
            case PlayerStates.KickOff:
                PlayerStateKickOff();
                break;
            default:
                RunReactionState(team);
                break;
        }
    }

    private void RunReactionState(Team team)
    {
        switch (playerState)
        {
            case PlayerStates.Tackled:
                PlayerStateTackled(team);
                break;
            case PlayerStates.OwnGoalReact:
                PlayerStateOwnGoalReact();
                break;
            case PlayerStates.GoalieScoredAgainstReact:
                PlayerStateGoalieScoredAgainstReact();
                break;
            case PlayerStates.Celebrate:
                PlayerStateCelebrate();
                break;
            case PlayerStates.Jostled:
                PlayerStateJostled();
                break;
            default:
                PlayerStateNone();
                break;
        }
    }

    private void PlayerStateNone()
    {
        // While inCoroutineExt is set he stays idle and just keeps heading for his target.
        // Otherwise Play is queued here and begins with the next update.
        if (!Match.inCoroutineExt)
        {
            PlayerStateSet(PlayerStates.Play);
        }

        MoveToTarget();
    }

    private void PlayerStateWait()
    {
        MoveToTarget();
        // The timer starts from the length of the wait. A wait of 0 ends on its first run, and the
        // state after it first runs an update later.
        if (playerStateTimer <= 0)
        {
            PlayerStateDequeue();
        }
    }

    private void PlayerStateMoveToTarget()
    {
        // For a goalie, having the ball in his hands is tested before inCoroutineExt, so he keeps
        // the carrying animation even then.
        CrossFadeAnimState(
            !isGoalie ? AnimStates.Move
            : iHaveBall && Ball.attachedToHands ? AnimStates.GoalieMoveBall
            : Match.inCoroutineExt ? AnimStates.Move
            : AnimStates.GoalieMove);
        MoveToTarget();
        // Tested after the move, so arriving on this frame also ends the state on this frame.
        if (targetReached)
        {
            PlayerStateDequeue();
        }
    }

    /// <summary>A state waiting its turn, with the value its timer starts from.</summary>
    public readonly record struct PlayerStateInfo(PlayerStates playerState, float data0 = 0);
}
