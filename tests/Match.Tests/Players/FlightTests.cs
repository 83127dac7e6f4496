/*
 * Kicks the ball about an emptied pitch and follows it step by step to check its physics. The
 * tests share one pattern: PutBall sets the start, KickTo takes a displacement and a flight time,
 * and the game is then stepped while position and velocity are read. They cover agreement with the
 * predicted path, collisions with goal frame, net and hoarding, and the forecast of a goal.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>The free ball: its flight, its prediction and what stops it.</summary>
public sealed class FlightTests
{
    [Fact]
    public void AKickArrivesOnTimeAlongThePredictedPathAndComesToRest() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        foreach ((Vector3 kick, int steps) in new[] { (new Vector3(12, 0, 25), 90), (new Vector3(-8, 2, 0), 30),
            (new Vector3(0, 5, -3), 60) })
        {
            PutBall(Vector3.Zero);
            Vector3 start = Football.Position;
            Football.KickTo(kick, steps * Step);
            // Copied at the moment of the kick, so that stepping the game cannot alter what the
            // flight is compared with. Entry i is the position after i steps, which is why the
            // loop starts at 1.
            Vector3[] predicted = [.. Football.rb.FuturePositions!];
            for (int i = 1; i < predicted.Length; i++)
            {
                game.Step();
                AssertNear(predicted[i], Football.Position, 0.3f);
                if (i == steps)
                {
                    AssertNear(start + kick, Football.Position, 0.01f);
                }
            }

            game.WaitUntil(() => Football.rb.sleeping, 15);
            Assert.Equal(MyRigidBody.radius, Football.Position.Y);
        }
    });

    [Fact]
    public void AKickWithNoFlightTimeLeavesTheBallSomewhereReal() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        PutBall(Vector3.Zero);
        // Dividing by a flight time of zero could give NaN. AssertNear would catch that, since no
        // comparison with NaN is true.
        Football.KickTo(Vector3.Zero, 0);
        game.Step(5);
        AssertNear(new Vector3(0, MyRigidBody.radius, 0), Football.Position, 0.1f);
    });

    [Fact]
    public void TheFastestShotNeverPassesThroughPostBarOrNet() => Sandbox.Play(game =>
    {
        const float speed = 75;
        EmptyPitch(game);
        (float halfWidth, float bar) = (MathF.Abs(Globals.pitchDatumPost0.X), Globals.pitchDatumPost0.Y);
        for (int shot = 0; shot < 300; shot++)
        {
            // Ends alternate by twos and targets by threes, so the 300 shots give each of the six
            // pairings 50 times.
            float end = shot % 2 == 0 ? 1 : -1;
            bool atFrame = shot % 3 != 0;
            Vector2 aim = (shot % 3) switch
            {
                0 => new(Rng.Range(-4f, 4f), Rng.Range(0.25f, 2.2f)),
                1 => new(halfWidth * Maths.Sign(Rng.Range(-1f, 1f)), Rng.Range(0.3f, 2.4f)),
                _ => new(Rng.Range(-4f, 4f), bar),
            };
            PutBall(new Vector3(aim.X + Rng.Range(-6f, 6f), 0, end * (Globals.playingHalfH - Rng.Range(10f, 20f))));
            // The flight time is chosen to give the wanted speed: a target 15 away is reached in
            // 0.2 seconds. At 75 the ball moves 1.25 in a single step of a sixtieth, far enough to
            // skip a thin post if only end positions were tested.
            Vector3 kick = new Vector3(aim, end * Globals.playingHalfH) - Football.Position;
            Football.KickTo(kick, kick.Length() / speed);

            game.WaitUntil(() => Football.Velocity.Length() < speed * 0.7f, 0.6f, $"shot {shot} at {aim} to be stopped");
            // Multiplying by the end makes depth positive behind either goal line. A shot at the
            // frame may be at most 0.1 past it, one into the net up to 2.5.
            Assert.InRange(Football.Position.Z * end - Globals.playingHalfH, -1.5f, atFrame ? 0.1f : 2.5f);
            // Shots into the net run on for half a second to show that they stay inside it.
            game.Step(atFrame ? 0 : 30);
            Assert.True(atFrame || (Football.Position.Z * end < Globals.playingHalfH + 2.5f
                && MathF.Abs(Football.Position.X) < halfWidth),
                $"shot {shot}");
        }
    });

    [Fact]
    public void AHoardingSendsTheBallBackWithPartOfItsSpeed() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        PutBall(new Vector3(-25, 0, 10));
        Football.KickTo(new Vector3(-10, 0.2f, 0), 0.2f);
        game.WaitUntil(() => Football.Velocity.X > 0, 1);
        // The kick covers 10 in 0.2 seconds, a speed of 50, so between half and two thirds of it
        // must come back.
        Assert.InRange(Football.Velocity.X, 25, 33);
    });

    [Fact]
    public void AGoalIsPredictedUnlessAnOutfieldPlayerIsInTheWay() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        PutBall(new Vector3(0, 0, 40));
        // The goalkeeper stands right in the ball's path, yet a goal must still be predicted.
        Cpu.players[0].SetPos(new Vector3(0, 0, 52));
        Football.KickTo(new Vector3(0, 1, Globals.playingHalfH - 40), 0.5f);
        Assert.InRange(Football.predictedGoalIn, 0.49f, 0.52f);

        Cpu.players[3].SetPos(new Vector3(1, 0, 47));
        // An outfield player one unit off the line is enough to give -1, but the time of crossing
        // is still reported.
        Assert.Equal(-1, Football.CheckForPossibleFutureGoal(out float crossing));
        Assert.InRange(crossing, 0.49f, 0.52f);
    });
}
