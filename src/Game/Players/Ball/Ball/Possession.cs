/*
 * Keeps track of who holds the ball and changes everything that depends on it. Attach releases any
 * old holder, stops physics from moving the ball, ends the flight, hands over control and
 * retargets boosts, while Detach gives the ball back to physics. DoCollisionAttach adds the sounds
 * of winning it by touch before it calls Attach. Facts about the old holder and the last kick must
 * be read early, since both calls clear them. During a restart with a named taker, MayHold refuses
 * everyone else.
 */
namespace Fieldora;

public partial class Ball
{
    private const float ReleaseNoAttachTime = 0.5f;
    private const float WakeAIAlmostAtOnce = 0.01f;

    public bool canAttach;

    /// <summary>Set at each release; the next holder glides the ball into place until he clears it.</summary>
    public bool attachStart;
    public float postStealFromCPUDelay = 1;

    /// <summary>By team index, the side's last footballer to kick or take the ball.</summary>
    public readonly Player?[] lastTeamPlayerToKick = new Player?[2];

    public bool attachedToHands { get; set; }

    /// <summary>The holder. During a restart only its taker can become one.</summary>
    public Player? AttachedPlayer
    {
        get;
        set
        {
            // A footballer who may not hold the ball is ignored silently and the old holder stays,
            // so Attach asks MayHold itself before it goes on.
            if (value is null)
            {
                field = null;
            }
            else if (MayHold(value))
            {
                field = value;
                LastPlayerToAttach = value;
                lastTeamPlayerToKick[value.teamIndex] = value;
                attachedToHands = false;
            }
        }
    }

    public Player? LastPlayerToAttach { get; set; }

    /// <summary>What is left of the protection after the user took the ball from the computer.</summary>
    public float PostStealFromCPUCountdown { get; set; } = -1;

    public bool IsGrabbed() => attachedToHands;

    public void Attach(Player plr)
    {
        // Kept because TakeFrom clears AttachedPlayer, and RebalanceBoosts needs the old holder to
        // recognise a tackle.
        Player? previous = AttachedPlayer;
        ClearCollisionFilter();
        Match.deferPostSetPieceAITimer = WakeAIAlmostAtOnce;
        Input.pendingTapPassPlr = null;
        ReplayManager.RecordEvent(ReplayManager.EventType.BallAttach);
        if (previous != null)
        {
            TakeFrom(previous, plr);
        }
        else if (plr.isGoalie && Match.matchState == MatchState.InPlay)
        {
            AudioEvents.Post("Ball/Keeper");
        }

        if (!MayHold(plr))
        {
            return;
        }

        AttachedPlayer = plr;
        Match.offsidePlayersAtKick.Clear();
        // While kinematic, the ball is no longer moved by forces or collisions. Detach takes this
        // flag as the sign that there is a hold to undo.
        rb.isKinematic = true;
        plr.OnPostAttach();
        EndFlight(plr);
        // Goalkeepers and restart takers do not receive control this way.
        if (!plr.isGoalie && !Match.inCoroutineExt)
        {
            HandControlTo(plr);
        }

        DeferClearInKickTo.LastKickWasThroughBall = false;
        handleLastKickWasUserShotOnGoal(plr);
        RebalanceBoosts(plr, previous);
    }

    public void Detach()
    {
        ClearCollisionFilter();
        if (AttachedPlayer is { } holder)
        {
            // The old holder cannot take the ball straight back. ResolveSlide shortens this ban
            // for a poke.
            holder.noAttachTimer = ReleaseNoAttachTime;
            DropTouchTarget(holder, includeBall: true, spareBoostTarget: true);
        }

        AttachedPlayer = null;
        attachedToHands = false;
        // A ball that was already free skips this and keeps its velocity.
        if (rb.isKinematic)
        {
            // The displacement of one step is used as a velocity, so a released ball all but drops dead.
            rb.isKinematic = false;
            Velocity = Position - lastPosition;
            AngVelocity = lastPositionDelta;
        }

        attachStart = true;
        Input.pendingTapPassPlr = null;
        // Releasing the ball lets tackles end, both the current action and the previous one. Other
        // kinds of action become null in the cast and are left alone.
        GameManager.ForEachPlayer(static player =>
        {
            (player.aiCtrl?.currPA as TacklePA)?.canExit = true;
            (player.aiCtrl?.prevPA as TacklePA)?.canExit = true;
        });
    }

    /// <summary>Possession won by touching the ball.</summary>
    public void DoCollisionAttach(Player attachTo, bool fromBoost = false)
    {
        DoBounceSfx(SoftestBounce);
        PlayInterceptSound(attachTo);
        // The sounds depend on who held the ball until now, so they are chosen before Attach
        // changes it.
        if (attachTo.teamThis == Globals.cpuTeam && AttachedPlayer is { IsOnUserSide: true })
        {
            AudioEvents.Post("UI/Warning_LostBall");
        }
        else if (fromBoost || attachTo.IsSliding)
        {
            CheerIfWonFromComputer(attachTo);
        }

        Attach(attachTo);
        CancelSlideTackleSteering();
    }

    /// <summary>
    /// Sliders lose the object they were steering at, but their slide itself goes on.
    /// </summary>
    public void CancelSlideTackleSteering() => GameManager.ForEachPlayer(static player =>
    {
        if (player.IsSliding)
        {
            player.tackleTargetGo = null;
        }
    });

    /// <summary>
    /// Outside a restart, or when no taker is named, anyone may hold the ball.
    /// </summary>
    private static bool MayHold(Player player) => !Match.inCoroutineExt || Match.spPlr == null || Match.spPlr == player;

    private static void PlayInterceptSound(Player taker)
    {
        // A taker collecting the ball for his own restart has intercepted nothing.
        if (!(Match.inCoroutineExt && Match.spPlr == taker))
        {
            AudioEvents.Post("Ball/Intercept");
        }
    }

    private static void HandControlTo(Player holder)
    {
        Team team = holder.teamThis;
        if (team.controller is ControllerTypes.Human or ControllerTypes.Touch)
        {
            holder.EnableAIControl(false);
        }
        else if (team.controller == ControllerTypes.Tap && holder.playerState == Player.PlayerStates.None)
        {
            holder.PlayerStateSet(Player.PlayerStates.Play);
        }

        if (team == Match.UserTeam())
        {
            // PlacePlayerMarker looks up the steered footballer by this id, so the marker moves to
            // the new holder as well.
            team.humanPlrId = holder.id;
        }
    }

    private static void RebalanceBoosts(Player holder, Player? previous)
    {
        InputManager.ResetNoCPUFetchDTimer(true);
        if (holder.teamThis == Globals.cpuTeam)
        {
            InputManager.TapBoostStopTeam(holder.teamThis, true);
            InputManager.ClearCpuBoostCooldownDTimer();
            return;
        }

        // Only a ball taken straight from an opponent is a tackle. With no previous holder the
        // comparison fails and nothing is counted.
        if (previous?.teamThis == holder.teamOther)
        {
            CountObjective(Challenge.eObjectiveType.CompleteXTackles);
        }

        InputManager.TapBoostRetargetTeam(holder.teamOther, holder.SceneObject, true);
    }

    private static void CountObjective(Challenge.eObjectiveType objective)
    {
        // The tracker goes up before the completion check, so that the check sees the new total.
        ChallengeManager.IncrObjectiveTracker(objective, 1, -1);
        ChallengeManager.SetObjectiveCompleted_IfTrackerGEThanX(objective, -1, true);
    }

    private void TakeFrom(Player holder, Player taker)
    {
        if (taker.IsOnUserSide && !holder.IsOnUserSide)
        {
            // While this runs, NoteContact gives computer outfielders who are not sliding a
            // contact time of -999, so they cannot win the ball back just by standing close.
            PostStealFromCPUCountdown = postStealFromCPUDelay;
            RemoveCPUCollidingPlayers(exclGoalie: true);
        }

        Detach();
    }

    private void EndFlight(Player holder)
    {
        actionState = ActionStates.Wait;
        passTargetPlayer = null;
        passTargetTimeout = -1;
        lastKickDuration = 0;
        ResetCurKickTarg();
        predictedGoalIn = -1;
        // Contact times start afresh against the new holder, from 0 for outfielders and 100 for
        // keepers.
        collidingPlayers.Clear();
        Input.OnBallAttach();
        if (holder.teamThis.InterceptPassPlr == holder)
        {
            CallOffInterception(holder.teamThis);
        }
    }

    private void CheerIfWonFromComputer(Player taker)
    {
        // A free ball is judged by its last kicker, so cutting out a computer pass is cheered like
        // a tackle.
        if (taker.IsOnUserSide && (AttachedPlayer ?? LastPlayerToKick)?.teamThis == Globals.cpuTeam)
        {
            AudioEvents.Post("Jostle_WinPossession");
        }
    }

    /// <summary>
    /// The user's player stops chasing a footballer who has let the ball go, unless a boost is carrying him there.
    /// </summary>
    private void DropTouchTarget(Player player, bool includeBall, bool spareBoostTarget)
    {
        SceneObject? chased = Input.touchInterceptGo;
        bool boosting = spareBoostTarget && chased == InputManager.TapBoostGetForHumanPlr()?.Target;
        // A chase after anything else is left alone.
        if (!boosting && (chased == player.SceneObject || (includeBall && chased == SceneObject)))
        {
            Input.touchInterceptGo = null;
        }
    }
}
