/*
 * Lets the taker of a restart aim and order the kick. The state methods run once a frame and
 * branch on the team's controller: a stick moves the cursor, the computer draws a receiver or
 * sweeps across the goal, and a tap user is shown the receivers in turn. The cursor, its velocity
 * and the receiver index live in Match, so these methods write a wanted velocity and read the
 * cursor back on later frames. An order is given by advancing the sub-state, after OrderPass has
 * stored a chosen receiver in the ball.
 */
namespace Fieldora;

// A restart advances its taker's sub-state to start the aiming; the taker advances it again to order the kick.
public partial class Player
{
    private const float CursorOnReceiverDistance = 0.05f;
    private const float TapReceiverDwell = 1;
    private const float TapWaitWithoutReceivers = 3;
    /// <summary>
    /// Written to the timer to make TimeInState read 99, beyond the waits of up to 6 seconds used
    /// here.
    /// </summary>
    private const float LongAgo = -99;
    private const float ComputerKickDelay = 1.5f;
    private const float SweepAngle = 60;
    private const float SweepEdgeMargin = 0.001f;
    private const float EarliestComputerShot = 3;
    private const float LatestComputerShot = 6;
    private const float SafeGoalMouthShare = 0.95f;
    private const float GoalMouthSlack = 1.1f;

    private static readonly AimPace ThrowPace = new(MaxCursorStillTime: 5, MinWait: ComputerKickDelay);
    private static readonly AimPace CornerPace = new(MaxCursorStillTime: 0.2f, MinWait: 0.5f);

    /// <summary>The sweeping aim is on its way towards negative angles.</summary>
    public bool penaltyAimLeft;

    private static int ReceiverCount => Match.spTargets?.NumTargets() ?? 0;

    /// <summary>
    /// An index below zero or past the end of the list counts as no choice, and so does an absent
    /// list, whose count is zero.
    /// </summary>
    private static bool HasChosenReceiver => Match.spCurTargIndex >= 0 && Match.spCurTargIndex < ReceiverCount;

    /// <summary>
    /// Holds for a state entered with a timer of 0: after 1.6 seconds the timer is -1.6 and this
    /// gives 1.6. A positive start value would delay the waits below by that many seconds.
    /// </summary>
    private float TimeInState => -playerStateTimer;

    public void PlayerStateThrowIn(Team team)
    {
        MoveToTarget();
        // From sub-state 2 on the throw is under way and the aiming is no longer called, so it
        // can't give a second order.
        if (playerSubState == 1)
        {
            AimAtReceivers(team, ThrowPace);
        }
        else if (playerSubState > 1)
        {
            CrossFadeAnimState(isGoalie ? AnimStates.GoalieThrow : AnimStates.ThrowLong);
        }
        else if (!isGoalie)
        {
            CrossFadeAnimState(AnimStates.ThrowIdle);
        }
    }

    public void PlayerStateGoalieHold(Team team) => PlayerStateThrowIn(team);

    public void PlayerStateCorner(Team team)
    {
        MoveToTarget();
        AimAtReceivers(team, CornerPace);
    }

    public void PlayerStateGoalKick(Team team) => PlayerStateCorner(team);

    public void PlayerStateFreeKick(Team team)
    {
        // With a wall the kick is aimed like a penalty, unless the computer would rather cross.
        // OrderPass then sets the ball's pass target, which makes PrefersCrossToShot false on the
        // next frame, so the receiver is drawn once.
        if (!Match.freeKickWall)
        {
            PlayerStateCorner(team);
        }
        else if (team.controller == ControllerTypes.CPU && PrefersCrossToShot())
        {
            Match.spCurTargIndex = Rng.Range(0, ReceiverCount);
            OrderPass();
        }
        else
        {
            PlayerStatePenalty(team);
        }
    }

    public void PlayerStatePenalty(Team team)
    {
        MoveToTarget();
        if (team.controller is ControllerTypes.Human or ControllerTypes.Touch)
        {
            AimWithStick(team);
        }
        else if (team.controller is ControllerTypes.CPU or ControllerTypes.Tap)
        {
            SweepAim();
            // The tap user gets the same moving aim as the computer and merely picks the moment.
            if (team.controller == ControllerTypes.Tap ? UserOrdersKick(team) : ComputerFanciesShot())
            {
                PlayerSubStateNext();
            }
        }
    }

    public void PlayerStateKickOff()
    {
        // The kick advances the sub-state, so later frames in this state stop here and the ball
        // isn't struck twice.
        if (playerSubState != 0)
        {
            return;
        }

        if (GameMenu.IsAnyPauseMenuVisible())
        {
            // Gives back the time UpdatePlayerState took off this frame, so the computer's 1.5
            // seconds don't run while a pause menu is up.
            playerStateTimer += DeltaTime;
        }
        else if (IsUserSteeredSide ? UserOrdersKick(teamThis) : TimeInState > ComputerKickDelay)
        {
            Player receiver = teamThis.kickOffRcvPlr!;
            KickBall(receiver.Position - Position, -Match.spBallTime, KickTypes.Pass, receiver);
            PlayerSubStateNext();
        }
    }

    /// <summary>
    /// The timer running out counts as an order, so a user who presses nothing can't hold up the
    /// restart.
    /// </summary>
    private static bool UserOrdersKick(Team team) => team.inputData.button0Debounced || Match.spTimer <= 0;

    /// <summary>Steers the cursor at the chosen receiver and returns how far it still has to go, up to 1.</summary>
    private static float SteerCursorToReceiver()
    {
        // Needs a chosen receiver. The clamp gives full speed from afar and a slowdown on arrival:
        // at a distance of 8 the result is 1, at 0.03 it is 0.03.
        Vector3 toReceiver = (Match.spTargets!.Target(Match.spCurTargIndex)!.pos - Match.setPieceCursor).WithY(0);
        Match.setpieceCursorVec = Vector3.ClampLength(toReceiver, 1);
        return Match.setpieceCursorVec.Length();
    }

    private void AimAtReceivers(Team team, AimPace pace)
    {
        switch (team.controller)
        {
            case ControllerTypes.Human or ControllerTypes.Touch:
                AimWithStick(team);
                break;
            case ControllerTypes.CPU:
                AimAsComputer(pace);
                break;
            case ControllerTypes.Tap:
                CycleReceivers(team);
                break;
        }
    }

    private void AimWithStick(Team team)
    {
        Vector2 stick = team.inputData.stickVec;
        Match.setpieceCursorVec = new Vector3(stick.X, 0, stick.Y);
        if (UserOrdersKick(team))
        {
            PlayerSubStateNext();
        }
    }

    private void AimAsComputer(AimPace pace)
    {
        if (ReceiverCount > 0)
        {
            if (!HasChosenReceiver)
            {
                Match.spCurTargIndex = Rng.Range(0, ReceiverCount);
            }

            // Waits while the cursor is more than 0.05 away, but not once it has stood still for
            // the pace's limit, since a blocked cursor would never arrive.
            if (SteerCursorToReceiver() > CursorOnReceiverDistance && Match.spCursorStillTime < pace.MaxCursorStillTime)
            {
                return;
            }
        }

        // Also reached with no receivers at all, when time alone decides.
        if (TimeInState > pace.MinWait)
        {
            OrderPass();
        }
    }

    private void CycleReceivers(Team team)
    {
        if (UserOrdersKick(team))
        {
            playerStateTimer = LongAgo;
            OrderPass();
        }
        else if (ReceiverCount > 0)
        {
            // A chosen receiver is kept until the cursor has rested for a second. The remainder
            // wraps round the list: with 4 receivers, index 3 is followed by 0, and -1 also leads
            // to 0.
            if (!HasChosenReceiver || Match.spCursorStillTime > TapReceiverDwell)
            {
                Match.spCurTargIndex = (Match.spCurTargIndex + 1) % ReceiverCount;
            }

            SteerCursorToReceiver();
        }
        else if (TimeInState > TapWaitWithoutReceivers)
        {
            OrderPass();
        }
    }

    private void OrderPass()
    {
        // Without a valid choice the ball keeps the pass target it had, and the kick is ordered
        // all the same.
        if (HasChosenReceiver)
        {
            Ball.passTargetPlayer = Match.spTargets!.Target(Match.spCurTargIndex)!.plr;
        }

        PlayerSubStateNext();
    }

    /// <summary>From the goal-line half of the penalty area's depth the angle is too tight to shoot.</summary>
    private bool PrefersCrossToShot()
    {
        // Absolute values let one calculation serve both ends of the pitch. The result is 0 at the
        // first line's z and 1 at the second's, and exactly halfway already counts as a cross.
        float depth = Maths.InverseLerp(
            MathF.Abs(Globals.pitchDatum18Yard0.Z), MathF.Abs(Globals.pitchDatum18Yard1.Z), MathF.Abs(Position.Z));
        return Ball.passTargetPlayer == null && ReceiverCount > 0 && TimeInState > ComputerKickDelay && depth >= 0.5f;
    }

    /// <summary>Swings the cursor from one edge of the aiming sector to the other and back.</summary>
    private void SweepAim()
    {
        float fromCentre = Match.GetSetPieceCursorRelAng();
        float edge = Match.spMaxAng - SweepEdgeMargin;
        // The direction is kept up to the far edge and then flips. With spMaxAng at 30 the edge is
        // 29.999, so the sweep turns at 29.999 or more on one side and at -29.999 or less on the
        // other.
        penaltyAimLeft = penaltyAimLeft ? fromCentre > -edge : fromCentre >= edge;
        Match.setpieceCursorVec =
            DirectionOf(AngleOf(Match.setPieceCursor - Match.spBasePos) + (penaltyAimLeft ? SweepAngle : -SweepAngle));
    }

    /// <summary>
    /// Never shoots before 3 seconds, and no longer hesitates after 6. In between the cursor must
    /// point into the goal mouth, and the threshold is drawn afresh on each call: at 4.5 seconds
    /// half the draws let him shoot.
    /// </summary>
    private bool ComputerFanciesShot() =>
        TimeInState > LatestComputerShot
        || (AimsAcrossGoalLine(Match.setPieceCursor - Ball.Position, GoalWidth * SafeGoalMouthShare, GoalMouthSlack)
            && TimeInState > Rng.Range(EarliestComputerShot, LatestComputerShot));

    /// <summary>How long the computer lets a stuck cursor be, and the least time it takes over a restart.</summary>
    private readonly record struct AimPace(float MaxCursorStillTime, float MinWait);
}
