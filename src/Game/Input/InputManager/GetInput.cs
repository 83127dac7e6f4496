/*
 * Turns one side's touches, pad or virtual stick into stick, button and pause values. GetInput
 * rolls the button history forward, then sends a touch side to ReadTouch and another side to
 * ReadStick, which is skipped during replays and skippable waits. ReadTouch moves the gesture
 * notes into a TouchFrame, clears them, and ends by ageing the waiting swipe and showing the
 * requested marker. A side needs one call a frame, since button and pause presses are found by
 * comparing with the previous call.
 */
namespace Fieldora;

// Filling a side's input record, once a frame.
public partial class InputManager
{
    private static readonly string[] HorizontalAxes = ["Horizontal0", "Horizontal1"];
    private static readonly string[] VerticalAxes = ["Vertical0", "Vertical1"];
    private static readonly string[] KickButtons = ["Kick0", "Kick1"];
    private static readonly string[] PauseButtons = ["Pause0", "Pause1"];

    /// <summary>
    /// Indexed by playIndex, like the name arrays above, so a side's index must be 0 or 1.
    /// </summary>
    private readonly bool[] pauseWasHeld = new bool[Sides];

    public void GetInput(InputSources source, int teamId, InputData inputData)
    {
        if (!inGame)
        {
            return;
        }

        CancelLockedGestures();
        // The old value has to move before the clear: a button held for two frames gives
        // button0Debounced true in the first and false in the second.
        inputData.button0Last = inputData.button0;
        inputData.button0 = false;

        Team team = Globals.teams[teamId];
        bool watching = ReplayManager.isPlaying || Match.waitForSecondsSkippableOrCheckSkip;
        if (watching)
        {
            EnableTargetTrail(false, false);
        }

        // The pending gestures belong to the touch side alone: the computer's side calls too, during restarts.
        if (team.controller == ControllerTypes.Touch)
        {
            ReadTouch(team, inputData, watching);
        }
        else if (!watching)
        {
            ReadStick(source, team, inputData);
        }

        // A centred stick gives 0, the same as one pushed right, so check stickVec before trusting
        // the angle. Straight up gives 90.
        inputData.stickAng = MathF.Atan2(inputData.stickVec.Y, inputData.stickVec.X) * Maths.Rad2Deg;
    }

    private void CancelLockedGestures()
    {
        bool tutorial = Match.IsTutorial;
        // A paused challenge cancels swipe, long press and tap together, while the tutorial
        // switches act on one gesture each.
        bool challengePaused = !tutorial && Match.IsChallenge && ChallengeManager.Paused;
        if (challengePaused || Match.IsDisabledForTutorial_Swipe())
        {
            tkSwipeRecog.Reset();
        }

        if (challengePaused || Match.IsDisabledForTutorial_LongPress())
        {
            tkLongPressRecog.Reset();
        }

        if (challengePaused || Match.IsDisabledForTutorial_Tap())
        {
            tkTapRecog.Reset();
        }
    }

    private void ReadTouch(Team team, InputData record, bool watching)
    {
        // The flags must be copied here before they are cleared below; a finger still held raises
        // lastTouchLongPress again for the next frame.
        var frame = new TouchFrame(team, record)
        {
            Controlled = team.HumanControllablePlayer(true),
            WasLongPress = lastTouchLongPress,
            SecondaryPass = secondaryPass,
            SecondarySwipe = secSwipe,
            RunThrough = tapRunThroughPoint,
        };
        lastTouchLongPress = secondaryPass = secSwipe = newTkTapPos = false;

        if (watching)
        {
            ReadSkip(frame);
        }
        else
        {
            RunTouchFrame(ref frame);
        }

        record.button0 &= !StrayClicks.AreExpected;
        disableTapSelectOnce = false;
        AgePreemptiveSwipe();
        // Shown last, so that requests made while handling the frame count. The request then falls
        // back to None, so a marker mode lasts only while it is asked for again.
        SetMarker(pendingMarkerPos, pendingMarkerMode);
        pendingMarkerMode = MarkerMode.None;
    }

    /// <summary>During a replay or a skippable wait a tap means only "move on".</summary>
    private void ReadSkip(in TouchFrame frame)
    {
        // Has to be read before ClearTap wipes the tap.
        frame.Record.button0 = tkTapPos != null;
        frame.Record.stickVec = Vector2.Zero;
        pendingTapPassPlr = null;
        debouncingLongPress = false;
        ClearTap();

        if (ReplayManager.isPlaying)
        {
            GameCameraManager.Instance.pinchZooming = false;
            GameCameraManager.Instance.adjustCameraZ = 0f;
        }
        else
        {
            HandleTkPinch(frame.WasLongPress);
        }

        ShowVirtualStick(frame.Team, frame.Record, hideStick: true, hideButton: true);
    }

    private void AgePreemptiveSwipe()
    {
        if (!swipePreemptive)
        {
            return;
        }

        preemptiveTimer -= Match.UpdateDeltaTime;
        // An expired swipe is dropped altogether; left in tkSwipe it would pass for an ordinary
        // one.
        if (preemptiveTimer <= 0f || tkSwipe == null)
        {
            ClearPreemptive();
            preemptiveTimer = Off;
            tkSwipe = null;
        }
    }

    private void ReadStick(InputSources source, Team team, InputData record)
    {
        int side = team.playIndex;
        bool readsPad = source == InputSources.Controller;
        // With one pad known, side 0 is connected and side 1 reads as centred and released. The
        // virtual stick needs no pad.
        bool connected = !readsPad || side < joysticksCount;
        if (readsPad)
        {
            var axes = new Vector2(RawInput.Axis(HorizontalAxes[side]), RawInput.Axis(VerticalAxes[side]));
            record.stickVec = connected ? axes : Vector2.Zero;
            record.button0 = connected && RawInput.Button(KickButtons[side]);
        }
        else
        {
            VStick(record, side);
        }

        bool pauseHeld = connected && RawInput.Button(PauseButtons[side]);
        // True only in the frame the button goes down, so holding it doesn't toggle pause
        // repeatedly.
        record.pause = pauseHeld && !pauseWasHeld[side];
        pauseWasHeld[side] = pauseHeld;
        if (Match.matchState == MatchState.OffPlay)
        {
            record.stickVec = Vector2.Zero;
        }

        bool inControl = team.HumanControllablePlayer(true) != null;
        // The "or" is part of the pattern, so inControl is required for Human and Team alike. The
        // last argument below also spares a controlled Tap side.
        bool steers = inControl && team.controller is ControllerTypes.Human or ControllerTypes.Team;
        ShowVirtualStick(team, record, !steers, !steers && !(inControl && team.controller == ControllerTypes.Tap));
    }
}
