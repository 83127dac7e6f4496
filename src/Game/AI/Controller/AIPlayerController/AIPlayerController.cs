/*
 * Holds what the computer needs to play one footballer: his role state, one instance of each
 * action he can choose, and the current, previous and deferred choices. Two switches, enabled and
 * tempInPlayerState, govern whether he decides; a change of either goes through SetDeciding, which
 * builds a fresh role state or clears the choices. ChangeToTempInPlayerState hands him over to a
 * player state such as a slide, and OnPlayerStateChange takes him back when an exit state comes.
 * Assigning currPA also updates his collider, his tackle and his team's interceptor.
 */
namespace Fieldora;

/// <summary>
/// Drives one footballer while the computer has him. It chooses an action during his side's update and applies it
/// during his own, so that the side can review everybody's choices in between.
/// </summary>
public partial class AIPlayerController
{
    private const float LongPassLockScale = 1.5f;
    private const float ClearLockScale = 0.75f;

    /// <summary>True while some controller is choosing rather than applying.</summary>
    public static bool inActPhase;

    public readonly Player plr;
    public readonly MoveActions moves;

    /// <summary>The player's role; none while the AI is off.</summary>
    public AIState? state;

    public AIAction? prevAIA;
    public AIAction? currAIA;
    public AIAction? deferredAIA;
    public PlayerAction? prevPA;
    public PlayerAction? deferredPA;

    /// <summary>The losers of the last pick, best first.</summary>
    public List<AIAction>? lastAIAChoices;
    public float timeInAIA;

    /// <summary>
    /// The player state that the AI is waiting out; _Any while there is none.
    /// </summary>
    public Player.PlayerStates tempPlayerState = Player.PlayerStates._Any;
    /// <summary>
    /// The states that end the temporary one. _Any in this list lets every other state end it.
    /// </summary>
    public readonly List<Player.PlayerStates> exitPlayerStates = [];

    public Player? debugPlayer;
    public string debugActMethodStr = "";

    public readonly NullAIA nullAIA;
    public readonly ShootAIA shootAIA;
    public readonly ClearAIA clearAIA;
    public readonly DribbleAIA dribbleAIA;
    public readonly PassAIA passAIA;
    public readonly LongPassAIA longPassAIA;
    public readonly FetchBallAIA fetchBallAIA;
    public readonly GuardAIA guardAIA;
    public readonly TackleAIA tackleAIA;
    public readonly BlockAIA blockAIA;
    public readonly BlockPassAIA blockPassAIA;
    public readonly GuardAreaAIA guardAreaAIA;
    public readonly PauseAIA pauseAIA;

    private bool isEnabled;
    private bool isInTempState;

    public AIPlayerController(Player plr)
    {
        this.plr = plr;
        moves = new MoveActions(this);
        nullAIA = new NullAIA(plr);
        shootAIA = new ShootAIA(plr);
        clearAIA = new ClearAIA(plr);
        dribbleAIA = new DribbleAIA(plr);
        passAIA = new PassAIA(plr);
        longPassAIA = new LongPassAIA(plr);
        fetchBallAIA = new FetchBallAIA(plr);
        guardAIA = new GuardAIA(plr);
        tackleAIA = new TackleAIA(plr);
        blockAIA = new BlockAIA(plr);
        blockPassAIA = new BlockPassAIA(plr);
        guardAreaAIA = new GuardAreaAIA(plr);
        pauseAIA = new PauseAIA(plr);
        // A placeholder until ResetState gives him the role that fits his place in the formation.
        state = new AINullState(plr, this);
    }

    public bool enabled
    {
        get => isEnabled;
        set
        {
            // Setting the same value again must do nothing, or it would throw away the current
            // state and choices.
            if (isEnabled != value)
            {
                isEnabled = value;
                SetDeciding(value);
            }
        }
    }

    /// <summary>The AI is paused while the player finishes a slide, a header, a wing man's run or the like.</summary>
    public bool tempInPlayerState
    {
        get => isInTempState;
        set
        {
            if (isInTempState == value)
            {
                return;
            }

            isInTempState = value;
            // Cleared on entering as well as on leaving, so exit states must be added after this
            // property is set to true.
            exitPlayerStates.Clear();
            if (!value)
            {
                tempPlayerState = Player.PlayerStates._Any;
            }

            if (enabled)
            {
                SetDeciding(!value);
            }
            else
            {
                // With the AI off there is no role state to clear or rebuild, so just the way of
                // moving follows the switch.
                plr.useOldMoveToTarget = value;
            }
        }
    }

    public bool IsDeciding => enabled && !tempInPlayerState;

    public PlayerAction? currPA
    {
        get;
        set
        {
            // Called while the field still holds the old action, because the side effects depend
            // on both the old and the new one.
            OnActionChanging(field, value);
            field = value;
        }
    }

    public static bool debugIsStateDisallowed(AIPlayerController ctrl)
    {
        GameManager match = GameManager.Instance;
        bool user = ctrl.plr.teamThis == Globals.userTeam;
        // The null state and a missing state fall to the last case and are never disallowed.
        return ctrl.state switch
        {
            AIDefendState => user ? match.disallowDefendState_usr : match.disallowDefendState_opp,
            AIGoalKeeperState => user ? match.disallowGoalKeeperState_usr : match.disallowGoalKeeperState_opp,
            AIKickBallState => user ? match.disallowKickBallState_usr : match.disallowKickBallState_opp,
            AIMidfielderState => user ? match.disallowMidfielderState_usr : match.disallowMidfielderState_opp,
            AIOffensiveState => user ? match.disallowOffensiveState_usr : match.disallowOffensiveState_opp,
            _ => false,
        };
    }

    /// <summary>
    /// Decides whether the computer may send this player after the ball. A team under human control
    /// never does so here. The user's team, when the computer plays it, waits until the ball has
    /// been loose for the set delay; any other team may go when nobody has the ball, or once the
    /// no-fetch timer has run out.
    /// </summary>
    public static bool CanFetchBall(Player plr)
    {
        Team team = plr.teamThis;
        if (team.controller == ControllerTypes.Human)
        {
            return false;
        }

        return team == Globals.userTeam
            ? Globals.ball.unattachedInPlayTimer >= GameManager.Instance.userFetchUnattachedBallDelay
            : Globals.ball.AttachedPlayer == null || InputManager.NoCPUFetchDTimer <= 0f;
    }

    public void SetDebugActMethodStr(string s) => debugActMethodStr = s;

    public void Reset()
    {
        // The two switches are then cleared through their fields, because the properties would run
        // SetDeciding as well. ResetState comes last, since DisableReset sets the state to null.
        DisableReset();
        isInTempState = false;
        isEnabled = false;
        ResetState();
    }

    public void EnableReset()
    {
        ResetState();
        plr.useOldMoveToTarget = false;
    }

    public void DisableReset()
    {
        // The current PlayerAction is not removed, just released at the end through canExit, while
        // a deferred one is dropped.
        state = null;
        prevAIA = currAIA = deferredAIA = null;
        deferredPA = null;
        lastAIAChoices?.Clear();
        timeInAIA = 0f;
        plr.useOldMoveToTarget = true;

        // Otherwise a dive, tackle or interception that was cut short would be resumed after the restart.
        currPA?.canExit = true;
    }

    public void ResetState() => state = plr.formationPlrType switch
    {
        PlayerSetup.PlayerTypes.Goalie => new AIGoalKeeperState(plr, this),
        PlayerSetup.PlayerTypes.Midfielder => new AIMidfielderState(plr, this),
        PlayerSetup.PlayerTypes.Forward => new AIOffensiveState(plr, this),
        _ => new AIDefendState(plr, this),
    };

    public void ChangeToTempInPlayerState(Player.PlayerStates plrState, float stateData, Player.PlayerStates exitState, bool now)
    {
        // Ends any earlier temporary state. Without this, setting true below would be ignored as
        // no change and the old exit states would remain. It also resets tempPlayerState, so it
        // must come before the next line.
        tempInPlayerState = false;
        tempPlayerState = plrState;
        if (now)
        {
            plr.PlayerStateSetNow(plrState, stateData);
        }
        else
        {
            plr.PlayerStateSet(plrState, stateData);
        }

        // Set after the state change has been requested, so that a change made at once is not
        // taken for an exit.
        tempInPlayerState = true;
        // Must follow the line above, whose setter empties the list.
        exitPlayerStates.Add(exitState);
    }

    /// <summary>Called just before the player's state changes; ends the temporary state when that change is its exit.</summary>
    public void OnPlayerStateChange(Player.PlayerStates newPlrState)
    {
        // The temporary state's own start also arrives here when it was not set at once, and must
        // not end it.
        if (!tempInPlayerState || newPlrState == tempPlayerState)
        {
            return;
        }

        if (exitPlayerStates.Contains(Player.PlayerStates._Any) || exitPlayerStates.Contains(newPlrState))
        {
            // Cleared before Play is requested, so that the change to Play finds no temporary
            // state and returns at the first check.
            tempInPlayerState = false;
            plr.PlayerStateSet(Player.PlayerStates.Play);
        }
        else if (newPlrState != Player.PlayerStates.None && !GameManager.Instance.IsMatchStateInPlayOrTutorial)
        {
            // The whistle cut a slide short. Its exit will never come, and he would go on sliding for ever.
            tempInPlayerState = false;
        }
    }

    public void OnBallPostAttach()
    {
        if (!plr.isGoalie)
        {
            LockKicks();
        }
        else if (currPA is DiveToPA or GrabBallPA)
        {
            // A goalkeeper who gets the ball by a dive or a grab holds it in his hands; after any
            // other action this flag is left as it was.
            Globals.ball.attachedToHands = true;
        }
    }

    private void SetDeciding(bool deciding)
    {
        if (deciding)
        {
            EnableReset();
        }
        else
        {
            DisableReset();
        }
    }

    /// <summary>Makes the player keep the ball for a moment before he may kick it again.</summary>
    private void LockKicks()
    {
        AITactics tactics = plr.aiTactics;
        // If this gives 2 seconds, passes and shots are locked for 2, long passes for 3 and
        // clearances for 1.5.
        float duration = tactics.EvalMinKeepBallTime();
        tactics.Disable(AITactics.AC.Pass, duration);
        tactics.Disable(AITactics.AC.Shoot, duration);
        tactics.Disable(AITactics.AC.LongPass, duration * LongPassLockScale);
        tactics.Disable(AITactics.AC.Clear, duration * ClearLockScale);
    }

    private void OnActionChanging(PlayerAction? from, PlayerAction? to)
    {
        // The radius is worked out from the base value each time, so one dive following another
        // does not scale it twice. Leaving a dive for anything else, null included, restores it.
        if (to is DiveToPA)
        {
            plr.capsuleColl.Radius = Globals.plrColRadius * GameManager.Instance.goalieDiveColRadiusScale;
        }
        else if (from is DiveToPA)
        {
            plr.capsuleColl.Radius = Globals.plrColRadius;
        }

        if (to is TacklePA)
        {
            // Holds him in the tackle until canExit is set again, which DisableReset does when
            // play is cut short.
            to.canExit = false;
            plr.tackleIndicator?.CheckShow(TackleIndicator.TacklyStateCheck.CheckShow_Slide);
        }

        // The team keeps a single interceptor, and the latest claim wins. On a change to any other
        // action he gives up the role just if it is still his, so that a team mate's claim is not
        // wiped.
        if (to is InterceptPassPA)
        {
            plr.teamThis.InterceptPassPlr = plr;
        }
        else if (plr.teamThis.InterceptPassPlr == plr)
        {
            plr.teamThis.InterceptPassPlr = null;
        }
    }
}
