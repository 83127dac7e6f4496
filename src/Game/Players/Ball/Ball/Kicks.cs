/*
 * Launches the ball and keeps the facts of the kick until the flight ends. KickTo first tells the
 * input side, while the old holder and last kicker are still known, then clears contact records,
 * notes the new kick, launches the body and informs the teams. CountDownPassTarget and
 * CountDownKickTarget later let the receiver and the aim expire, unless an attach ends them
 * sooner. The user's shot on goal is settled separately, by whoever or whatever stops the ball.
 */
namespace Fieldora;

public partial class Ball
{
    private const float ArrivalGrace = 0.1f;
    private const float SwipeLockAfterRestart = 0.5f;
    private const float FetchBanAfterKick = 2;
    private const float ReceiverMeetsBallTime = 0.4f;
    private const float PenaltyAreaDepth = 16.4592f;

    public Vector3 lastKickVec;
    public Vector3 lastKickTarg;
    public float lastKickDuration;
    public float lastKickTime;
    public Vector3 passTargetStartPos;
    /// <summary>
    /// Zero or less means that no countdown is running.
    /// </summary>
    public float passTargetTimeout = -1;

    /// <summary>Where the kick in flight is aimed.</summary>
    public Vector3? currKickTarg;
    public float currKickTargTimeoutScale = 1;
    public float currKickTargTimeoutMin = 0.5f;

    /// <summary>Shots since the game started; keepers' dives cycle on it, so it is never reset.</summary>
    public static int ShotCount { get; set; }

    public Player? LastPlayerToKick
    {
        get;
        set
        {
            field = value;
            // A keeper or null leaves the last outfield kicker in place, which is why ForgetKicks
            // clears him separately.
            if (value is { isGoalie: false })
            {
                LastNonGKPlayerToKick = value;
            }
        }
    }

    public Player? LastNonGKPlayerToKick { get; set; }

    public KickTypes LastKickType { get; set; } = KickTypes.None;

    /// <summary>The receiver of the pass in flight, who may take it at once.</summary>
    public Player? passTargetPlayer
    {
        get;
        set
        {
            field = value;
            value?.noAttachTimer = -1;
        }
    }

    public float CurrKickTargTimeout { get; set; } = -1;

    public Vector3 CurrentKickTargetOrPosition => currKickTarg ?? Position;

    /// <summary>
    /// Launches the ball so that it has moved by <paramref name="dstVec"/> after <paramref name="kickDur"/> seconds.
    /// </summary>
    public void KickTo(
        Vector3 dstVec, float kickDur, Player? kicker = null, Player? passTarget = null,
        MatchState fromMatchState = MatchState.None, KickTypes kickType = KickTypes.None)
    {
        // This reads the holder and the last shooter, so it must run before NoteToucher and Launch
        // replace them.
        if (kicker != null)
        {
            TellInputOfKick(kicker);
        }

        collidingPlayers.Clear();
        Match.offsidePlayersAtKick.Clear();
        CancelSlideTackleSteering();
        // Flags set in the wind-up go from -1 to 1 and hold for this flight, while those at 1 go
        // to 0. A second call for the same kick would clear them too early.
        DeferClearInKickTo.OnKickTo();
        NoteKick(dstVec, kickDur, passTarget);
        // A null kicker leaves the ball with no last kicker, so neither side counts as having
        // played it.
        NoteToucher(kicker, kickType);
        ReplayManager.RecordEvent(ReplayManager.EventType.BallKick);
        Launch(dstVec, kickDur);
        AudioEvents.Post(fromMatchState == MatchState.OutGoalkick && kicker is { isGoalie: true } ? "Ball/GoalKick" : "Ball/Kick");
        PredictGoal();
        if (kicker != null)
        {
            TellSidesOfKick(kicker, passTarget, kickDur);
            ShotCount += kickType == KickTypes.Shoot ? 1 : 0;
        }

        unattachedInPlayTimer = -kickDur;
    }

    public void ResetCurKickTarg()
    {
        currKickTarg = null;
        CurrKickTargTimeout = -1;
    }

    /// <summary>
    /// Settles whether the user's last shot was on target, now that a footballer or (null) the goal has stopped it.
    /// </summary>
    public void handleLastKickWasUserShotOnGoal(Player? collPlr)
    {
        if (DeferClearInKickTo.LastKickWasUserShotOnGoal && LastPlayerToKick is { IsOnUserSide: true }
            && (collPlr == null || Saves(collPlr)))
        {
            CountObjective(Challenge.eObjectiveType.GetXShotsOnTarget);
        }

        // The flag goes whatever the outcome, so a shot counts at most once, and a touch that is
        // not a save ends its chance.
        DeferClearInKickTo.LastKickWasUserShotOnGoal = false;
    }

    private static void CallOffInterception(Team team)
    {
        team.InterceptPassPlr = null;
        team.InterceptDeferRunTo = null;
    }

    private static void TellSidesOfKick(Player kicker, Player? receiver, float flightTime)
    {
        kicker.noAttachTimer = ReleaseNoAttachTime;
        kicker.teamThis.closestTimer = flightTime + ArrivalGrace;
        if (!kicker.IsOnUserSide && Globals.userTeam != null)
        {
            CallOffInterception(Globals.userTeam);
        }

        foreach (Player mate in kicker.teamThis.players)
        {
            // Without a receiver only the kicker is kept from fetching the ball. With one, the
            // whole side is, apart from the receiver and the goalkeeper.
            bool leavesIt = receiver == null
                ? mate == kicker
                : mate != receiver && mate.formationPlrSubtype != PlayerSetup.PlayerSubtypes.goalkeeper;
            if (leavesIt)
            {
                mate.aiTactics.Disable(AITactics.AC.FetchBall, FetchBanAfterKick);
            }
        }
    }

    /// <summary>
    /// The user's own side cannot make a save. For an outfield defender it is the ball's depth from
    /// his goal line along Z that counts, not his own: 10 is a save, 20 is not.
    /// </summary>
    private bool Saves(Player defender) =>
        !defender.IsOnUserSide
        && (defender.isGoalie || MathF.Abs(Position.Z - defender.teamThis.OwnGoalPos().Z) < PenaltyAreaDepth);

    private void TellInputOfKick(Player kicker)
    {
        if (!kicker.IsOnUserSide)
        {
            // A computer player may clear the ball without ever attaching it, so his kick must
            // settle the user's shot too.
            handleLastKickWasUserShotOnGoal(kicker);
            if (Match.inCoroutineExt)
            {
                InputManager.SwipeDisabledTimer = SwipeLockAfterRestart;
            }
        }

        if (kicker.teamThis == Globals.cpuTeam && AttachedPlayer is { IsOnUserSide: true })
        {
            AudioEvents.Post("UI/Warning_LostBall");
        }

        DropTouchTarget(kicker, includeBall: kicker.iHaveBall, spareBoostTarget: !kicker.IsOnUserSide);
    }

    private void NoteKick(Vector3 kick, float flightTime, Player? receiver)
    {
        curveKickTimer = 0;
        lastKickVec = kick;
        // The target is worked out from where the ball lies now, so this must run before the
        // launch moves it.
        lastKickTarg = Position + kick;
        lastKickDuration = flightTime;
        lastKickTime = Clock.Time;
        currKickTarg = lastKickTarg;
        // At the default scale and minimum, a flight of 0.3 seconds keeps its target for 0.5 and
        // one of 2 seconds for 2.
        CurrKickTargTimeout = MathF.Max(currKickTargTimeoutScale * flightTime, currKickTargTimeoutMin);
        passTargetPlayer = receiver;
        passTargetTimeout = flightTime + ArrivalGrace;
    }

    private void NoteToucher(Player? toucher, KickTypes kickType)
    {
        // A touch counts as both an attach and a kick, whereas taking hold of the ball leaves
        // LastPlayerToKick alone.
        LastPlayerToAttach = toucher;
        LastPlayerToKick = toucher;
        LastKickType = kickType;
        if (toucher != null)
        {
            lastTeamPlayerToKick[toucher.teamIndex] = toucher;
        }
    }

    private void Launch(Vector3 kick, float flightTime)
    {
        rb.Sleep();
        // The ball must be released before the forces are added, because a held ball is kinematic
        // and would not respond to them.
        Detach();
        Vector3 launch = rb.GetLaunchVel(kick, flightTime) * (InputManager.KickToFromSwipe ? curveKickLaunchVelScale : 1);
        // Cleared once read, so the curve scale applies to a single kick.
        InputManager.KickToFromSwipe = false;
        AddForce(launch);
        AddTorque(launch);
        groundCollisionOffTimer = groundCollisionOffTimerInit;
    }

    private void ForgetKicks()
    {
        NoteToucher(null, KickTypes.None);
        LastNonGKPlayerToKick = null;
        Array.Clear(lastTeamPlayerToKick);
        DeferClearInKickTo.Reset();
        passTargetTimeout = -1;
        passTargetPlayer = null;
        ResetCurKickTarg();
    }

    private void CountDownPassTarget()
    {
        if (passTargetTimeout <= 0)
        {
            return;
        }

        passTargetTimeout -= Match.UpdateDeltaTime;
        if (passTargetTimeout <= 0)
        {
            passTargetPlayer = null;
        }
        else if (passTargetTimeout <= ReceiverMeetsBallTime
            && passTargetPlayer is { IsOnUserSide: true, teamThis.controller: ControllerTypes.Touch }
            && AttachedPlayer is not { IsOnUserSide: true })
        {
            // The countdown includes the arrival grace of 0.1, so the user's receiver is sent to
            // the ball about 0.3 seconds before it is due. For a flight of 1 second that is 0.7
            // after the kick.
            Input.touchInterceptGo = SceneObject;
        }
    }

    private void CountDownKickTarget()
    {
        if (CurrKickTargTimeout <= 0)
        {
            return;
        }

        if (Globals.userTeam is { InterceptPassPlr: not null } team)
        {
            team.ResetPickTimer(-1);
        }

        CurrKickTargTimeout -= Match.UpdateDeltaTime;
        if (CurrKickTargTimeout <= 0)
        {
            // From here CurrentKickTargetOrPosition falls back to the ball's own position.
            currKickTarg = null;
        }
    }
}
