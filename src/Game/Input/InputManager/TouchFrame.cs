/*
 * Runs touch control for one frame, filling a TouchFrame step by step and writing the resulting
 * stick and button into its Record. RunTouchFrame reads the gestures, settles who is controlled
 * and hands over to Command, or to HandleTapWithNobodyControlled if there is nobody. Command
 * resets the record, then handles a long press, then a swipe or else a tap, and steers last.
 * runToPoint and touchInterceptGo outlive the frame, so a run or chase goes on without further
 * touches.
 */
namespace Fieldora;

// One frame of touch control: the pending gestures become commands.
public partial class InputManager
{
    /// <summary>
    /// A base whose X is not above this counts as absent, and the taker then has nothing to aim
    /// from.
    /// </summary>
    private const float NoSetPieceBase = -9999f;

    private void RunTouchFrame(ref TouchFrame frame)
    {
        AgePassChain();
        bool pinching = HandleTkPinch(frame.WasLongPress);
        frame.TapPoint = tkTapPos;
        // Must come before the long press is polled, because it sets both Aiming and the
        // recogniser's movement check for this frame.
        NoteSetPiece(ref frame);
        PollLongPress(ref frame, pinching);

        if (tkTapPos != null && Match.spPlr is { aiCtrl.tempInPlayerState: false } scorer && scorer.IsCelebrating())
        {
            frame.CelebrationTap = true;
            pendingTapPassPlr = null;
        }

        frame.Controlled ??= FindSomeoneToControl(frame.Team);
        // Must come before Command, where AimAtTapPoint throws away taps made during the other
        // side's set piece.
        SelectDuringComputerSetPiece(ref frame);
        if (frame.Controlled is { } controlled)
        {
            Command(ref frame, controlled);
        }
        else
        {
            HandleTapWithNobodyControlled(frame);
        }

        DrawTargetTrails(frame);
    }

    private void NoteSetPiece(ref TouchFrame frame)
    {
        frame.TakingSetPiece = Match.inCoroutineExt && Match.spInputReady && Match.spPlr?.teamThis == frame.Team;
        frame.Aiming = frame.TakingSetPiece && Match.spBasePos.X > NoSetPieceBase;

        // A finger that steers the cursor or the ball must be free to move.
        tkLongPressRecog.DisableAllowableMovementCheck = frame.Aiming || Globals.ball.actionState == Ball.ActionStates.DoAftertouch;
    }

    private Player? FindSomeoneToControl(Team team)
    {
        Ball ball = Globals.ball;
        // The receiver of a pass still under way keeps control, and this is the one path that also
        // keeps a waiting pendingTapPassPlr.
        if (ball.passTargetPlayer != null && ball.passTargetTimeout > 0f && ball.passTargetPlayer == team.HumanPlayer())
        {
            return ball.passTargetPlayer;
        }

        pendingTapPassPlr = null;
        if (Match.inCoroutineExt || Match.matchState != MatchState.InPlay || team != Globals.userTeam)
        {
            return null;
        }

        int picked = team.PickNewHumanPlayerAgainstOpponent(Globals.ballGo);
        // With nobody to pick, the previous humanPlrId stands and may still give a controllable
        // player.
        if (picked != Team.NoPlayer)
        {
            team.humanPlrId = picked;
        }

        return team.HumanControllablePlayer(true);
    }

    private void SelectDuringComputerSetPiece(ref TouchFrame frame)
    {
        Team team = frame.Team;
        if (Match.inCoroutineExt && Match.matchState != MatchState.InPlay && team == Globals.userTeam
            && Match.spPlr?.teamThis == team.teamOther && tkTapPos is { } tap
            && TappedTeamMate(tap, frame.Controlled, out _) is { } mate)
        {
            team.humanPlrId = mate.id;
            frame.Controlled = team.HumanControllablePlayer(true);
            humanPlrSelectedDuringCPUSetPiece = true;
        }
    }

    private void Command(ref TouchFrame frame, Player controlled)
    {
        AimAtTapPoint(ref frame, controlled);
        if (IsLongPressHeld)
        {
            HandleLongPress(ref frame, controlled);
        }
        else if (!frame.TopDown && frame.WasLongPress && frame.Aiming)
        {
            // Lifting the finger takes the penalty.
            frame.Record.button0 = true;
        }

        // Settled before the swipe and tap handlers because HandleTap chooses between passing and
        // chasing by Carrier. A chase also ends here, as the side now has the ball.
        if (Globals.ball.AttachedPlayer is { } holder && holder.teamThis == frame.Team)
        {
            frame.Carrier = holder;
            touchInterceptGo = null;
        }

        // A swipe goes first; a tap waiting in the same frame is not handled in this pass.
        if (tkSwipe is { } swipe)
        {
            HandleSwipe(ref frame, swipe);
        }
        else if (tkTapPos != null || pendingTapPassPlr != null || tapPreemptivePlr != null)
        {
            HandleTap(ref frame, controlled);
        }

        // Comes last so that a run or chase overrides the stick set by the handlers, including one
        // they have only just started.
        SteerToTarget(frame.Record, frame.Controlled ?? controlled);
    }

    private void AimAtTapPoint(ref TouchFrame frame, Player controlled)
    {
        frame.Record.stickVec = Vector2.Zero;
        frame.Record.button0 = frame.CelebrationTap;
        if (Match.matchState != MatchState.OffPlay && frame.TapPoint is { } point)
        {
            frame.TapOffset = (point - controlled.Position).Vector2XZ();
            // Offsets longer than 1 are cut to unit length and shorter ones kept: (3, 4) becomes
            // (0.6, 0.8), while (0.3, 0.4) stays a gentle push. The release of a long press gives
            // no stick unless a set piece is being aimed.
            frame.Stick = frame.WasLongPress && !frame.Aiming ? Vector2.Zero : ClampToUnit(frame.TapOffset);
        }

        // Covers stoppages in which this side's taker is not waiting for input; touches made then
        // are dropped, not saved for when play goes on.
        bool ignoringTouches = Match.inCoroutineExt && !frame.TakingSetPiece;
        if (frame.Aiming || ignoringTouches)
        {
            pendingTapPassPlr = null;
        }

        if (ignoringTouches)
        {
            ClearTapAndSwipe();
        }
    }

    private void SteerToTarget(InputData record, Player controlled)
    {
        if (runToPoint is { } point)
        {
            Vector2 offset = (point - controlled.Position).Vector2XZ();
            if (ArrivesThisFrame(controlled, offset))
            {
                runToPoint = null;
            }
            else
            {
                record.stickVec = offset.Normalised;
            }
        }

        // Placed after the run so that a chase wins when both are set. If the move action is not a
        // run, the stick keeps its earlier value.
        if (touchInterceptGo != null)
        {
            PlayerAction chase = touchInterceptGo.GetComponent<Player>() is { } quarry
                ? AIHelp.CreateMoveActionToPlayer(controlled, quarry, 0f)
                : AIHelp.CreateMoveActionToBall(controlled, true, 0f);
            if (chase is RunToPA run)
            {
                record.stickVec = ClampToUnit(run.target.Vector2XZ());
            }
        }
    }

    /// <summary>
    /// Compares this frame's step with the distance left: at speed 8 and 0.02 seconds the step is
    /// 0.16, so 0.15 counts as reached. Without it a fast player would overshoot the point and turn
    /// back.
    /// </summary>
    private static bool ArrivesThisFrame(Player player, Vector2 offset) =>
        player.velocity.Vector2XZ().Length() * Match.DeltaTime >= offset.Length();

    private void HandleTapWithNobodyControlled(in TouchFrame frame)
    {
        Vector2 stick = Vector2.Zero;
        if (!Match.inCoroutineExt && tkTapPos is { } tap && TappedTeamMate(tap, null, out _) is { } mate)
        {
            frame.Team.humanPlrId = mate.id;
        }
        else
        {
            frame.Record.button0 = frame.CelebrationTap;
            // With no player to measure from, the direction is taken from the ball to the touched
            // point.
            stick = frame.TapPoint is { } point ? ClampToUnit((point - Globals.ball.Position).Vector2XZ()) : stick;
        }

        frame.Record.stickVec = stick;
        // Everything pending is dropped, so that a touch made now cannot act on a player who gains
        // control later.
        pendingTapPassPlr = null;
        ClearPreemptive();
        ClearTapAndSwipe();
    }

    /// <summary>What one frame of touch control has worked out so far.</summary>
    private struct TouchFrame(Team team, InputData record)
    {
        public readonly Team Team = team;
        /// <summary>
        /// Shared with the caller by reference, so methods that take the frame as "in" can still
        /// issue commands through it. The other fields are part of the struct itself, and methods
        /// that change them need "ref".
        /// </summary>
        public readonly InputData Record = record;
        /// <summary>
        /// Read once, so the whole frame goes by the same camera mode.
        /// </summary>
        public readonly bool TopDown = GameCameraManager.Instance.IsTopDownForTouch();

        public Player? Controlled;
        public Player? Carrier;

        public bool WasLongPress;
        public bool SecondaryPass;
        public bool SecondarySwipe;

        /// <summary>The side's taker is waiting for the user; he is aiming when he also has a sector to aim in.</summary>
        public bool TakingSetPiece;
        public bool Aiming;

        /// <summary>The pitch point under a tap or a held finger, and the way to it from the controlled player.</summary>
        public Vector3? TapPoint;
        public Vector2 TapOffset;
        public Vector2 Stick;

        /// <summary>
        /// Makes RunToTap carry on beyond the tapped point; Pass turns it off.
        /// </summary>
        public bool RunThrough;
        public bool CelebrationTap;
    }
}
