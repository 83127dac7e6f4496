/*
 * Measures what a swipe, the stick or a held pointer does to the ball's velocity or position. The
 * first two tests call Football's update methods by hand with a fixed Step, so a result depends on
 * a known number of steps; the pointer test lets the Driver run the match, because it needs a real
 * touch on the screen. Football.curveEnabled chooses between the two ways of bending: while it is
 * set, the stick leaves the shot alone.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>Bending a ball in flight: along a swipe's curve, or by aftertouch.</summary>
public sealed class SteeringTests
{
    [Fact]
    public void ACurveTurnsTheUsersShotByAStepThatGrowsWithItsSpeed() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Football.curveEnabled = true;
        // The turn is the swipe's bearing cut to a limit that grows with speed: 30 degrees gives
        // 12 at speed 45 and 4 at speed 8, and -30 gives -8 at speed 25. A swipe of 6 at speed 25
        // is under the limit and is taken whole. One of 3 is ignored at speed 20 but followed at
        // 5, and the computer's ball does not turn.
        foreach ((Team side, float speed, float swipe, float turn) in new[]
        {
            (User, 45f, 30f, 12f), (User, 25f, -30f, -8f), (User, 8f, 30f, 4f),
            (User, 20f, 3f, 0f), (User, 5f, 3f, 3f), (User, 25f, 6f, 6f), (Cpu, 25f, 30f, 0f),
        })
        {
            PutBall(Vector3.Zero, side.players[5]);
            Football.Velocity = Vector3.Forward * speed;
            InputManager.Instance.ActiveKickCurve = StraightSwipe(swipe);
            Football.UpdateCurveKick(Step);
            Assert.Equal(turn, AIHelp.Bearing(Football.Velocity), 0.01f);
            // The ball is only turned, so its speed has to stay as it was.
            Assert.Equal(speed, Football.Velocity.Length(), 0.01f);
        }
    });

    [Fact]
    public void AHeldButtonKicksAndTheStickThenBendsTheShotForASecond() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Football.curveEnabled = false;
        InputManager.InputData input = User.inputData;
        foreach (int heldSteps in new[] { 8, 12 })
        {
            Player holder = Place(User.players[5], Vector3.Zero);
            Football.Attach(holder);
            // The loop runs one step more than the button is held: step 0 is the press and the
            // last step the release. After it, 8 held steps must have left no kick pending and 12
            // must have.
            for (int step = 0; step <= heldSteps; step++)
            {
                (input.button0Last, input.button0) = (step > 0, step < heldSteps);
                Football.UpdateAftertouch(Step);
            }

            Assert.Equal(heldSteps > 10, holder.pendingKickTimer > 0);
        }

        User.controller = ControllerTypes.Human;
        // The stick pushes right in each case. Shots up and down the pitch both drift by 12.6, so
        // the bend follows the stick and not the shooter's facing, and with curves enabled there
        // is none.
        foreach ((float facing, bool curves, float drift) in new[] { (1f, false, 12.6f), (-1f, false, 12.6f), (1f, true, 0f) })
        {
            Player shooter = User.players[6];
            PutBall(Vector3.Zero);
            Place(shooter, Vector3.Left * 3);
            (User.humanPlrId, Football.curveEnabled) = (shooter.id, curves);
            shooter.DoKickBall(Vector3.Forward * 20 * facing, 2, KickTypes.Shoot, false, MatchState.None);
            (input.button0, input.stickVec) = (true, Vector2.UnitX);
            for (int step = 0; step < 90; step++)
            {
                Football.UpdateAftertouch(Step);
            }

            // The kick runs along z, so its sideways speed comes from the stick alone.
            Assert.Equal(drift, Football.Velocity.X, 0.25f);
        }
    });

    [Fact]
    public void AHeldPointerPullsAShotToItsSide() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        (User.controller, Football.curveEnabled) = (ControllerTypes.Touch, false);
        foreach (float side in new[] { -1f, 1f })
        {
            Player shooter = Place(User.players[5], Vector3.Back * 2);
            PutBall(Vector3.Zero);
            User.humanPlrId = shooter.id;
            game.Wait(0.5f);
            shooter.DoKickBall(Vector3.Forward * 15, -1.5f, KickTypes.Shoot, false, MatchState.None);
            game.Hold(Driver.PointOnPitch(new Vector3(side * 7, 0, 6)), 0.9f);
            // Multiplying by the side lets one range serve both: pulled left, an x of -3 counts as
            // 3.
            Assert.InRange(Football.Position.X * side, 0.5f, 12);
        }
    });

    /// <summary>A swipe lies in the screen's plane, whose y is the pitch's z.</summary>
    private static Curve StraightSwipe(float bearing)
    {
        (float sin, float cos) = MathF.SinCos(bearing * Maths.Deg2Rad);
        // Four points at 0 to 3 times one direction make a straight line. The bearing is measured
        // from y towards x, so 30 degrees gives steps of about (0.5, 0.87).
        return new Curve([.. Enumerable.Range(0, 4).Select(point => new Vector3(sin, cos, 0) * point)]);
    }
}
