/*
 * Turns a held finger into a selection, a run target, a moving set-piece cursor or a through ball.
 * PollLongPress reads the recognizer and records the finger's point in the frame, selects the
 * player under a new press, or sets a run target once following stops. HandleLongPress then acts
 * on the frame's stick, steering the cursor when aiming and otherwise letting a ball carrier kick
 * through PlayThroughBall. That kick sets debouncingLongPress, which makes the rest of the same
 * hold count for nothing until the finger lifts.
 */
namespace Fieldora;

// A held finger: it selects, aims a set piece or plays a through ball.
public partial class InputManager
{
    private const float MinLongPressStick = 0.075f;
    private const float CursorEaseRate = 2f;
    private const int FlightTimeSamples = 8;
    private const float LessonSlowFactor = 2.5f;

    private bool IsLongPressHeld => tkLongPressRecog.State == GestureState.RecognizedAndStillRecognizing;

    private Vector3 LastPressPoint => TouchPosToWorld(tkLongPressRecog.LastTouchLocation);

    private void PollLongPress(ref TouchFrame frame, bool pinching)
    {
        // Survives only as long as the hold itself, so the next press can kick again.
        debouncingLongPress &= IsLongPressHeld;
        longPressRunToPos = null;
        if (pinching)
        {
            return;
        }

        // Without a pinch the starting size is forgotten, so ZoomCamera measures the next pinch
        // from the camera's size at that time.
        pinchStartCamOrthoSize = Off;
        // A waiting tap goes before a press.
        if (tkTapPos != null)
        {
            return;
        }

        // A finger that has also begun a swipe isn't taken as picking a player.
        bool justPressed = tkLongPressRecog.State == GestureState.Began && tkSwipeRecog.State != GestureState.Began;
        if (IsLongPressHeld && !debouncingLongPress)
        {
            FollowHeldFinger(ref frame);
        }
        else if (!frame.Aiming && justPressed)
        {
            SelectUnderFinger(ref frame);
        }
        else if (!frame.Aiming && frame.WasLongPress
            && frame.Controlled is { } controlled && controlled.CanStateSwitchToBeControlled())
        {
            // Following has just stopped, usually because the finger lifted, so the player heads
            // for the last point it touched.
            longPressRunToPos = LastPressPoint;
            // Compared with one frame's travel: at speed 6 and 0.02 seconds that is 0.12, so a
            // nearer point leaves the current chase in place.
            if (Vector3.Distance(longPressRunToPos.Value, controlled.Position) > controlled.plrCurSpeed * Match.DeltaTime)
            {
                touchInterceptGo = null;
            }
        }
    }

    private void FollowHeldFinger(ref TouchFrame frame)
    {
        Vector3 point = TouchPosToWorld(tkLongPressRecog.TouchLocation);
        frame.TapPoint = point;
        touchInterceptGo = null;
        // Becomes WasLongPress in the next frame, which is how PollLongPress notices that
        // following has stopped.
        lastTouchLongPress = true;

        // Letting go of a hold is neither a click nor a flick, however soon it comes.
        tkTapRecog.Reset();
        tkSwipeRecog.Reset();
        if (Match.matchState == MatchState.InPlay)
        {
            SetPendingMarker(MarkerMode.Tap, point, "LongPress:RecognizedAndStillRecognizing");
        }
    }

    private void SelectUnderFinger(ref TouchFrame frame)
    {
        // The choice is locked while the controlled player has the ball or a pass is on its way to
        // this side. Without a pass target the comparison fails and selection goes on.
        if (frame.Controlled is { iHaveBall: true } || Globals.ball.passTargetPlayer?.teamThis == frame.Team
            || Match.IsDisabledForTutorial_TapSelect())
        {
            return;
        }

        Player? mate = TeamMateUnder(LastPressPoint, null, null, out _);
        if (mate != null && mate != frame.Controlled && mate.CanStateSwitchToBeControlled())
        {
            frame.Team.humanPlrId = mate.id;
            // The frame must change along with the team, or the rest of it would act for the
            // previous player. The notes cleared next were meant for him as well.
            frame.Controlled = mate;
            ClearGestures();
            ClearPreemptive();
            tkTapRecog.Reset();
        }
    }

    private void HandleLongPress(ref TouchFrame frame, Player controlled)
    {
        // A pass target survives a hold only if a second finger chose it this frame.
        pendingTapPassPlr = frame.SecondaryPass ? pendingTapPassPlr : null;
        ClearPreemptive();
        if (frame.Aiming && frame.TapPoint is { } point)
        {
            frame.Stick = SteerCursor(point, frame.TopDown);
        }

        // A shorter stick counts as not pointing, so a finger resting almost on the cursor doesn't
        // move it. The penalty view ends here too, since SteerCursor returns zero for it.
        bool pointing = frame.Stick.Length() >= MinLongPressStick;
        if (pointing)
        {
            if (frame.Aiming)
            {
                frame.Record.stickVec = frame.Stick;
            }
            else if (controlled.iHaveBall && !Match.inCoroutineExt)
            {
                PlayThroughBall(controlled);
            }

            tkSwipe = frame.SecondarySwipe ? tkSwipe : null;
        }

        // Only a press that points outside set-piece aiming keeps the waiting tap.
        if (!pointing || frame.Aiming)
        {
            ClearTap();
        }
    }

    /// <summary>From above the cursor follows the stick that this returns; in the penalty view it eases to the finger.</summary>
    private static Vector2 SteerCursor(Vector3 finger, bool topDown)
    {
        if (topDown)
        {
            return ClampToUnit((finger - Match.setPieceCursor).Vector2XZ());
        }

        // Covers a share of the remaining gap: at 0.02 seconds a frame that is 4 percent, so the
        // cursor slows as it nears the finger.
        Match.setPieceCursor = Maths.Lerp(Match.setPieceCursor, finger, CursorEaseRate * Match.UpdateDeltaTime);
        Match.SetSetPieceCursorGoPos(true);
        return Vector2.Zero;
    }

    private void PlayThroughBall(Player kicker)
    {
        Vector3 target = LastPressPoint;
        if (Match.IsTutorial && !TutorialManager.CheckTapPosValid(target))
        {
            return;
        }

        Vector3 kick = (target - kicker.Position).Y0();
        // May be null; the ball then goes to the point at top speed, and the receiver's orders and
        // the pass chain are skipped.
        Player? receiver = EarlyGameScript.NearestCachedPlayerTo(target, out _, kicker, kicker.teamThis.GetPlayer(0));
        float flightTime = receiver != null
            ? ThroughBallFlightTime(receiver, target, kick.Length())
            : kick.Length() / throughBallKickSpeedMax;

        // A negative power asks for that flight time.
        ActiveKickCurve = null;
        kicker.KickBall(kick, -flightTime, KickTypes.LongPass, receiver, false, receiver != null);
        tkSwipeRecog.Reset();
        if (receiver == null)
        {
            return;
        }

        ExtendPassChain();
        SendAfterThroughBall(receiver, kicker, target);
        Ball.DeferClearInKickTo.LastKickWasThroughBall = true;
        throughBallDestPos = target;
        // The finger is still down, so without this the same hold could kick again.
        debouncingLongPress = true;
        initPostTouchProtect(false, PostTouchProtectLongPressRadiusScale);

        if (Match.IsChallenge)
        {
            ChallengeManager.IncrObjectiveTracker(Challenge.eObjectiveType.UseXThroughBallsOrLess, 1, -1);
            ChallengeManager.SetObjectiveCompleted_IfTrackerGThanX(Challenge.eObjectiveType.UseXThroughBallsOrLess, -1, false);
        }
    }

    /// <summary>The flight time, within the allowed ball speeds, that best matches the receiver's run.</summary>
    private float ThroughBallFlightTime(Player receiver, Vector3 target, float distance)
    {
        // The "or" joins the two steps inside the pattern, so both of them need the tutorial.
        bool slowLesson = Match.IsTutorial
            && Match.tutorialManager.CurrStep?.stepID is TutorialManager.StepID.Passing or TutorialManager.StepID.Challenge1_2;
        float quickest = distance / throughBallKickSpeedMax;
        float slowest = distance / throughBallKickSpeedMin;

        float best = quickest;
        float bestError = float.MaxValue;
        for (int i = 0; i < FlightTimeSamples; i++)
        {
            // With a distance of 20 and speeds from 10 to 20, the times tried are 1, 1.125 and so
            // on up to 1.875 seconds, before any lesson factor.
            float time = Maths.Lerp(quickest, slowest, (float)i / FlightTimeSamples) * (slowLesson ? LessonSlowFactor : 1f);
            receiver.DistCanMoveTowardsInTime(target, true, time, out float runTime);
            float error = MathF.Abs(runTime - time);
            // A sample counts only if the run takes at most twice the flight: for 1 second a run
            // of 2.5 is off by 1.5 and rejected. On a tie the earlier, quicker sample stays.
            if (error < bestError && error <= time)
            {
                (best, bestError) = (time, error);
            }
        }

        // Still the quickest flight, without the lesson factor, if no sample was accepted.
        return best;
    }

    private static void SendAfterThroughBall(Player receiver, Player kicker, Vector3 target)
    {
        const float ArrivalRadius = 0.01f;

        receiver.targetName = Player.ThroughBallTarget;
        AIPlayerController ai = receiver.aiCtrl;
        if (ai.enabled)
        {
            ai.SetDeferredAIA(ai.nullAIA.Calc());
            // One action serves as both current and deferred, so the run to the ball starts now
            // and isn't replaced by an older deferred action.
            ai.deferredPA = ai.currPA = new InterceptPassPA(receiver, target, ArrivalRadius, kicker);
        }
    }
}
