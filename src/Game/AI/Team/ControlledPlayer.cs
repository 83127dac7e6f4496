/*
 * Decides which player of a side the user steers and reads that side's input. OnFrame branches on
 * the match state: play and tutorials run UpdateHumanController, restarts go through
 * UpdateControlAtRestart, and other states drop the choice. While an outfield player of this side
 * holds the ball he is the one steered; otherwise closestTimer counts down to a new pick. The
 * choice is kept as an id, and assigning humanPlrId also swaps AI control between the old and the
 * new player.
 */
namespace Fieldora;

// Which of the side's players the user steers.
public partial class Team
{
    public const int NoPlayer = -1;

    private const float LongPassChargeTime = 1f / 6f;

    /// <summary>How far ahead of the ball, in seconds, the nearest player is looked for.</summary>
    public static float pickAheadTime = 0.3f;

    public float closestTimer;
    public float closestTimerInit = 0.5f;
    public Player? passTarget;

    /// <summary>
    /// Assign through humanPlrId. Its setter stores the value only after OnHumanPlrIdChanged has
    /// run, because that method still needs the old id here to find the previous player.
    /// </summary>
    private int controlledId;
    private Player? interceptPassPlr;

    public int humanPlrId
    {
        get => controlledId;
        set => controlledId = OnHumanPlrIdChanged(value);
    }

    /// <summary>The player on his way to meet a pass.</summary>
    public Player? InterceptPassPlr
    {
        get => interceptPassPlr;
        set
        {
            if (value != interceptPassPlr)
            {
                interceptPassPlr = value;
                // The stored run belonged to the previous receiver, so a change of player drops
                // it; assigning the same player again keeps it.
                InterceptDeferRunTo = null;
            }
        }
    }

    /// <summary>Where that player runs once he has the ball.</summary>
    public Vector3? InterceptDeferRunTo { get; set; }

    public Player? HumanPlayer(bool allowNull = true) => PlayingPlayer(humanPlrId);

    public Player? HumanControllablePlayer(bool kickIsTrue = false, bool logFalse = false) =>
        HumanPlayer() is { } player && player.IsControllable(kickIsTrue) ? player : null;

    public Player? GetHumanPlayer() => players.Find(static player => player.IsControllable(false, false));

    /// <summary>Holds the current choice for <paramref name="dur"/> seconds, or for the usual interval when negative.</summary>
    public void ResetPickTimer(float dur = -1f) => closestTimer = dur < 0f ? closestTimerInit : dur;

    public void ResetSlideTackleCooldown(bool ignoreStats)
    {
        // Only the CPU side with stats in force can get a shorter wait. The bounds are exclusive:
        // a total of 400 gives 0.7, 401 gives 0.5, and 200 or less leaves the full cooldown.
        float scale = ignoreStats || this != Globals.cpuTeam ? 1f : statAttrTotal switch
        {
            > 400 => 0.5f,
            > 300 => 0.7f,
            > 200 => 0.9f,
            _ => 1f,
        };
        slideTackleCooldown = setup.slideTackleCooldown * scale;
    }

    /// <summary>Hands the old player back to the AI and takes over the new one; returns the id to store.</summary>
    public int OnHumanPlrIdChanged(int newVal)
    {
        // The frame code assigns the same id again and again, so that must have no effects; going
        // on would clear passTarget and make the pointer jump.
        if (newVal == controlledId)
        {
            return newVal;
        }

        passTarget = null;
        Player? previous = HumanPlayer();
        Player? next = PlayingPlayer(newVal);
        GameManager match = GameManager.Instance;
        bool inPlay = match.matchState == MatchState.InPlay;
        // The outgoing player gets his AI back before the early return below, so he is not left
        // without it when the new id finds nobody.
        if (inPlay && previous != null)
        {
            previous.EnableAIControl(true);
        }

        if (next == null)
        {
            return NoPlayer;
        }

        noTargetPointerLerp = true;
        if (match.IsTutorial)
        {
            TutorialManager.activePlayerPointerTargetGo = null;
        }

        // Human and Touch count as direct steering, so InputManager is told and the AI is switched
        // off. With another type, such as Tap, the AI is switched on here instead.
        if (next.GetController(this) is ControllerTypes.Human or ControllerTypes.Touch)
        {
            InputManager.Instance.OnHumanPlrIndChanged(previous, next);
            if (inPlay)
            {
                next.EnableAIControl(false);
                next.useOldMoveToTarget = false;
            }
        }
        else if (inPlay)
        {
            next.EnableAIControl(true);
        }

        return newVal;
    }

    public void UpdateHumanController()
    {
        if (IsUserControlled(tapIsYes: true))
        {
            ReadInput();
            if (Globals.ball.AttachedPlayer is { isGoalie: false } holder && holder.teamIndex == playIndex)
            {
                ControlBallHolder(holder);
            }
            else
            {
                RepickWhenDue();
            }
        }
        else
        {
            humanPlrId = NoPlayer;
        }

        Player? controlled = HumanPlayer();
        if (controlled != null && !GameManager.Instance.inCoroutineExt)
        {
            if (controlled.aiCtrl.enabled && this == Globals.userTeam)
            {
                controlled.EnableAIControl(false);
            }

            if (controlled.playerState == Player.PlayerStates.Warmup)
            {
                controlled.PlayerStateSet(Player.PlayerStates.Play);
            }
        }

        UpdatePlayerMarker(controlled);
    }

    /// <summary>The id of the on-screen outfield player nearest to an opponent, or to where the ball is going.</summary>
    public int PickNewHumanPlayerAgainstOpponent(
        SceneObject? oppGo, int excludeId = NoPlayer, float maxDist = float.MaxValue, bool evenInCorout = false)
    {
        GameManager match = GameManager.Instance;
        bool againstBall = oppGo == null || oppGo == Globals.ballGo;
        if ((match.inCoroutineExt && !evenInCorout)
            || match.IsDisabledForTutorial_PickNewHumanPlayerAgainstOpponent(true)
            || (HumanPlayer() is { } current && current == InputManager.LastTapBoostUserPlr)
            || (!againstBall && oppGo!.GetComponent<Player>() == null))
        {
            return humanPlrId;
        }

        // The ball is looked for where its present velocity takes it: at 10 units a second and a
        // pickAheadTime of 0.3, that is 3 units ahead. An opponent is taken where he stands.
        Vector3 target = againstBall ? Globals.ball.Position + Globals.ball.Velocity * pickAheadTime : oppGo!.Transform.Position;
        Player? best = null;
        bool someoneOffScreen = false;
        foreach (Player player in players)
        {
            float distance = AIHelp.FlatDistance(player.Position, target);
            // maxDist shrinks to the distance of the best player so far, so one test serves as
            // range limit and nearest search. With visible players at 12, 8 and 9, it drops to 12,
            // then 8, and the last is skipped.
            if (player.id == excludeId || player.isGoalie || distance >= maxDist)
            {
                continue;
            }

            if (IsOnScreen(player))
            {
                best = player;
                maxDist = distance;
            }
            else
            {
                someoneOffScreen = true;
            }
        }

        // With no visible candidate, an eligible player off screen keeps the current id. If nobody
        // was eligible, for instance with all of them beyond maxDist, the result is NoPlayer and
        // control is dropped.
        return best != null ? best.id : someoneOffScreen ? humanPlrId : NoPlayer;
    }

    /// <summary>The team-mate a one-button side passes to: near, and close to the way the carrier faces.</summary>
    public Player? PickHumanPassTarget(Player humanPlr)
    {
        GameManager match = GameManager.Instance;
        bool longPass = Globals.ball.actionState == Ball.ActionStates.GetKickType && Globals.ball.actionTimer >= LongPassChargeTime;
        float nearest = longPass ? match.minLongPassDist : match.minPassDist;
        float farthest = longPass ? match.maxLongPassDist : match.maxPassDist;
        float facing = AIHelp.Bearing(humanPlr.FacingVec());

        Player? best = null;
        float bestScore = float.MinValue;
        foreach (Player mate in players)
        {
            if (mate == humanPlr || !mate.canPlay || !AIHelp.IsOnPitch(mate.Position))
            {
                continue;
            }

            float distance = AIHelp.FlatDistance(mate.Position, humanPlr.Position);
            float angle = MathF.Abs(Maths.DeltaAngle(facing, AIHelp.Bearing(mate.Position - humanPlr.Position)));
            // Angle and distance each cost up to one point. With maxPassAng 60 and farthest 30, a
            // mate at 15 units and 15 degrees scores 1 - 0.25 - 0.5 = 0.25 and beats one at 6
            // units and 45 degrees, 1 - 0.75 - 0.2 = 0.05. Scores can be negative, hence the start
            // at float.MinValue.
            float mateScore = 1f - angle / match.maxPassAng - distance / farthest;
            if (distance >= nearest && distance < farthest && angle < match.maxPassAng && mateScore > bestScore)
            {
                best = mate;
                bestScore = mateScore;
            }
        }

        return best;
    }

    protected override void OnFrame()
    {
        // The steered player may have left the players list since the last frame, for instance
        // through a substitution, and his id would then find nobody.
        if (humanPlrId >= 0 && HumanPlayer() == null)
        {
            humanPlrId = NoPlayer;
        }

        switch (GameManager.Instance.matchState)
        {
            case MatchState.InPlay or MatchState.Tutorial:
                UpdateHumanController();
                break;
            // The range relies on the order in which MatchState declares its members; a state
            // placed between these two is treated as a restart.
            case (>= MatchState.OutKickoff and <= MatchState.OutPenaltykick) or MatchState.OutGoalieHold:
                UpdateControlAtRestart();
                break;
            default:
                humanPlrId = NoPlayer;
                ReadInput();
                break;
        }
    }

    private static bool IsOnScreen(Player player) =>
        player.capsuleColl != null && GameCameraManager.Instance.cam.Sees(player.capsuleColl.Bounds);

    private void ReadInput() => InputManager.Instance.GetInput(inputSource, playIndex, inputData);

    private void UpdateControlAtRestart()
    {
        Player? taker = GameManager.Instance.spPlr;
        if (taker != null && taker.teamThis == this && !taker.isGoalie)
        {
            humanPlrId = taker.id;
        }

        // The full update runs if the steered player is the taker or, without a taker, the ball's
        // pass target. With neither set and nobody steered, null equals null and it runs too. A
        // taker from the other side leaves only the input reading.
        if (HumanPlayer() == (taker ?? Globals.ball.passTargetPlayer))
        {
            UpdateHumanController();
        }
        else
        {
            ReadInput();
        }
    }

    private void ControlBallHolder(Player holder)
    {
        // A new id clears passTarget through the setter, so passTarget has to be filled in after
        // this.
        humanPlrId = holder.id;
        // Restarted for as long as he holds the ball, so a full interval passes after he loses it
        // before the next pick.
        ResetPickTimer();
        if (GameManager.Instance.inCoroutineExt)
        {
            return;
        }

        if (holder.GetController(this) == ControllerTypes.Tap)
        {
            if (holder.playerState == Player.PlayerStates.None)
            {
                holder.PlayerStateSet(Player.PlayerStates.Play);
            }

            passTarget = PickHumanPassTarget(holder);
        }
        else
        {
            holder.EnableAIControl(false);
            passTarget = null;
        }
    }

    private void RepickWhenDue()
    {
        closestTimer -= GameManager.Instance.UpdateDeltaTime;
        if (closestTimer > 0f)
        {
            return;
        }

        ResetPickTimer();
        Player? current = HumanPlayer();
        if (controller != ControllerTypes.Touch || current == null)
        {
            humanPlrId = PickNewHumanPlayerAgainstOpponent(null);
            return;
        }

        // A touch player keeps his man unless he has left the screen or the user has pointed at somebody.
        SceneObject? pointedAt = InputManager.Instance.touchInterceptGo;
        if (pointedAt != null || !IsOnScreen(current))
        {
            humanPlrId = PickNewHumanPlayerAgainstOpponent(pointedAt);
        }
    }
}
