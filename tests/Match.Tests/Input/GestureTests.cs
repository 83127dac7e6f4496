/*
 * Drives taps, flicks, holds, the wheel, a pad and the floating stick through the game's own input
 * and checks what the match makes of them. Most tests stage a situation with Give and Put, send a
 * gesture through the Driver, let some frames pass and then read the ball, the players or
 * InputManager. Places on the pitch are turned into screen points by Driver.PointOnPitch, while
 * flicks that need no such place start from Centre.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

/// <summary>What each gesture does in a real match.</summary>
public class GestureTests
{
    private static readonly Vector2 Centre = new(320, 400);

    [Fact]
    public void AClickRunsPassesSelectsAndChases() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Player carrier = stage.Give(User.players[5], 0, 0);
        var grass = new Vector3(4, 0, 7);
        stage.TapOn(grass);
        Assert.Contains(MatchInput.tapMarkerGos, ring => ring.ActiveSelf && Vector3.Distance(ring.Transform.Position, grass) < 0.5f);
        game.Wait(2.5f);
        Assert.InRange(Vector3.Distance(carrier.Position, grass), 0f, 1.5f);
        Assert.DoesNotContain(MatchInput.tapMarkerGos, ring => ring.ActiveSelf);

        Player behind = Put(User.players[6], -2, -4);
        // The step lets the match take in the player's new place before he is tapped.
        game.Step();
        stage.TapOn(behind.Position);
        game.WaitUntil(() => behind.iHaveBall, 2);
        Assert.Same(behind, User.HumanPlayer());

        Player opponent = stage.Give(Cpu.players[5], 0, 8);
        Player near = Put(User.players[3], -4, 0);
        Player other = Put(User.players[4], 5, 0);
        // Control is given to the nearer man first, so that the tap on the other has a selection
        // to change.
        User.humanPlrId = near.id;
        game.Step();
        stage.TapOn(other.Position);
        Assert.Same(other, User.HumanPlayer());

        stage.TapOn(opponent.Position);
        // The tap on the opponent sends the man selected just before, so this also depends on the
        // previous tap.
        Assert.Same(opponent.SceneObject, other.ActiveTapBoost?.Target);
        Assert.True(MatchInput.targetTrail.ActiveSelf && MatchInput.underFingerPulseGo!.ActiveSelf);
        game.WaitUntil(() => other.iHaveBall, 2);
        game.Step();
        Assert.Null(other.ActiveTapBoost);
    });

    [Fact]
    public void AFlickShootsWhereItPointsHarderWhenFasterAndCurlsWhenBent() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        var speeds = new List<float>();
        // The first flick is 150 pixels long in 12 frames, 12.5 a frame; the second is 200 in 4,
        // or 50 a frame. It also points down the screen, so a shot backwards is covered.
        foreach ((Vector2 flick, int frames) in new[] { (new Vector2(-90, 120), 12), (new Vector2(160, -120), 4) })
        {
            stage.Give(User.players[5], 0, 0);
            game.Swipe(Centre, Centre + flick, frames);
            game.WaitUntil(() => Globals.ball.AttachedPlayer == null, 0.1f);
            game.Step(10);
            // Height is dropped from the velocity and the flick is laid on the pitch plane, so
            // only the directions are compared.
            Assert.InRange(Vector3.Angle(Globals.ball.Velocity.Y0(), flick.Vector3XZ()), 0f, 13f);
            speeds.Add(Globals.ball.Velocity.Length());
        }

        Assert.True(speeds[1] > speeds[0] * 1.3f, $"{speeds[0]} and {speeds[1]} m/s");

        stage.Give(User.players[5], -10, -20);
        game.Press(Centre);
        for (int step = 1; step <= 10; step++)
        {
            // Sideways travel grows with the square of the step and upward travel evenly, which
            // bends the path to the right: after ten steps it is 160 across and 240 up.
            game.GlideTo(Centre + new Vector2(1.6f * step * step, 24 * step), 1);
        }

        game.Release();
        game.Step(4);
        float opening = AIHelp.Bearing(Globals.ball.Velocity);
        game.Wait(0.5f);
        // A positive difference is a turn to the right, the side to which the flick was bent.
        Assert.InRange(AIHelp.Bearing(Globals.ball.Velocity) - opening, 5f, 90f);
    });

    [Fact]
    public void AFlickWithoutTheBallSlidesOnlyTowardsIt() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        stage.Give(Cpu.players[5], 0, 4);
        Player slider = Put(User.players[3], 0, -3);
        game.Wait(0.6f);
        Vector2 start = Driver.PointOnPitch(slider.Position);

        // The flick away from the ball goes first, while the player is still on his feet; after a
        // slide the check would prove nothing.
        game.Swipe(start, start - new Vector2(0, 120));
        Assert.False(slider.IsSliding);

        game.Swipe(start, start + new Vector2(0, 120));
        Assert.True(slider.IsSliding);
    });

    [Fact]
    public void AHoldPlaysOneThroughBallAndTheWheelZooms() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        stage.Give(User.players[5], 0, 0);
        Player runner = Put(User.players[9], 7, 6);
        var space = new Vector3(3, 0, 13);
        game.Hold(Driver.PointOnPitch(space), 0.65f);
        Assert.Same(runner, Globals.ball.passTargetPlayer);
        // The ball is aimed at the held place, not at the runner, who stands at (7, 6) and has to
        // run on to it.
        Assert.InRange(AIHelp.FlatDistance(Globals.ball.lastKickTarg, space), 0f, 1.5f);
        game.WaitUntil(() => runner.iHaveBall, 3);

        float size = Referee.gameCameraOrthoSize;
        game.Wheel(-2);
        game.Wait(0.5f);
        // Two notches back widen the view by 3, which is 1.5 a notch.
        Assert.Equal(size + 3f, Referee.gameCameraOrthoSize, 0.01f);
    });

    [Theory]
    [InlineData(MatchState.OutCornerkick)]
    [InlineData(MatchState.OutThrowin)]
    [InlineData(MatchState.OutGoalkick)]
    [InlineData(MatchState.OutPenaltykick)]
    public void AHeldDragAimsASetPieceAndAFlickTakesIt(MatchState restart) => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Stage.Provoke(restart, User, wing: 1);
        game.WaitForAim(restart);
        game.Wait(1);
        Vector3 before = Referee.setPieceCursor;
        game.Press(Centre);
        // Resting before the drag makes it a hold, and resting again before the release leaves no
        // speed that could pass for a flick.
        game.Wait(0.6f);
        game.GlideTo(Centre + new Vector2(-120, 60), 20);
        game.Wait(0.5f);
        game.Release();
        Assert.Equal(restart, Referee.matchState);
        Assert.True(Vector3.Distance(before, Referee.setPieceCursor) > 1f);

        game.Swipe(Centre, Centre + new Vector2(0, 160));
        game.WaitUntil(() => Referee.matchState != restart, 3);
    });

    [Fact]
    public void NoPressOnThePauseButtonIsAlsoAnOrderInTheMatch() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Vector2 button = Driver.PointOf(game.Find("Button:Pause"));
        (Action Press, bool Pauses)[] presses =
        [
            (() => game.TapAt(button), true),
            (() => game.Hold(button, 0.6f), true),
            (() => game.Swipe(button, button - new Vector2(100, 160)), false),
        ];
        // These presses begin on the button. Only those that also end there pause the game, but
        // none may count as a tap in the match or cost the carrier the ball.
        foreach ((Action press, bool pauses) in presses)
        {
            Player carrier = stage.Give(User.players[5], 0, 0);
            press();
            game.Wait(0.5f);
            Assert.Equal((0, true, pauses), (MatchInput.tapCounter, carrier.iHaveBall, Referee.isPaused));
            if (pauses)
            {
                // The game has to be running again before the next round, since Give waits for
                // play.
                game.PressKey(Key.Escape);
                game.WaitUntil(() => !Referee.isPaused, 2);
            }
        }
    });

    [Fact]
    public void AManWhoWasSentSomewhereRunsOnAfterAPause() => Sandbox.Play(game =>
    {
        Player carrier = new StagedMatch(game).Give(User.players[5], 0, 0);
        float start = carrier.Position.Z;
        // The run is ordered before the pause. The taps on the two buttons must not replace it, so
        // he still ends up about 8 further on.
        game.TapAt(Driver.PointOnPitch(carrier.Position + new Vector3(0, 0, 8)));
        game.Tap("Button:Pause");
        game.WaitUntil(() => Referee.isPaused);
        game.Tap("Button:Back");
        game.Wait(2);
        Assert.InRange(carrier.Position.Z - start, 7, 9);
    });

    [Fact]
    public void APressThatIsCancelledDoesNothingAndLeavesNothingHeld() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Player carrier = stage.Give(User.players[5], 0, 0);
        game.Press(Centre);
        game.GlideTo(Centre + new Vector2(0, 150), 6);
        // Let go here, this drag would be a flick and a shot. Cancelling ends the touch without a
        // release.
        InputFeed.CancelAll();
        game.Wait(1);

        Assert.True(carrier.iHaveBall);
        // A recognizer that stayed out of Idle would carry this press over into the next gesture.
        GestureRecognizer[] recognizers = [MatchInput.tkTapRecog, MatchInput.tkSwipeRecog, MatchInput.tkLongPressRecog];
        Assert.All(recognizers, recognizer => Assert.Equal(GestureState.Idle, recognizer.State));
    });

    [Fact]
    public void TheComputersCallForInputLeavesTheUsersGesturesAlone() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(User.players[5], 0, 0);
        InputManager input = MatchInput;
        // These two stand for a gesture of the user that has not been read yet. The computer's
        // call comes first, because the user's own call consumes them.
        input.lastTouchLongPress = true;
        input.SetPendingMarker(InputManager.MarkerMode.Tap, Vector3.Zero, "test");
        input.GetInput(Cpu.inputSource, Cpu.playIndex, Cpu.inputData);
        Assert.True(input.lastTouchLongPress);
        Assert.Equal(InputManager.MarkerMode.Tap, input.pendingMarkerMode);

        // The marker rings are built anew before the user's call, which takes up the pending
        // marker.
        input.tapMarkerGos = [];
        input.InitMarkers();
        input.GetInput(User.inputSource, User.playIndex, User.inputData);
        Assert.False(input.lastTouchLongPress);
        Assert.Equal(InputManager.MarkerMode.None, input.pendingMarkerMode);
    });

    [Fact]
    public void APadAndTheFloatingStickSteerAHumanSide() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        var pad = new Pad();
        InputFeed.Pads.Add(pad);
        Player carrier = stage.Give(User.players[5], 0, 0);
        (User.controller, User.inputSource, pad.Stick) = (ControllerTypes.Human, InputSources.Controller, Vector2.UnitX);
        game.Wait(1);
        Assert.True(carrier.Position.X > 4f);

        User.inputSource = InputSources.FloatingVirtualStick;
        game.Press(new Vector2(150, 200));
        // The press sets the middle of the stick, and the pointer then moves 100 straight up. That
        // is 90 in stickAng, while a bearing up the screen is 0.
        game.GlideTo(new Vector2(150, 300), 5);
        game.Wait(1);
        Assert.Equal(90f, User.inputData.stickAng, 1f);
        Assert.True(carrier.Position.Z > 4f);
        game.Release();
        // Letting go centres the stick, with no further wait.
        Assert.Equal(Vector2.Zero, User.inputData.stickVec);
    });
}
