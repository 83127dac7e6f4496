using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

/// <summary>Gestures as a person makes them with a mouse, each tried many times over.</summary>
public sealed class HandTests
{
    private const int Tries = 40;
    private const float AimTolerance = 15f;

    private static readonly Vector2 Centre = new(320, 400);

    [Theory]
    [InlineData(480, 0.9f)]
    [InlineData(640, 0.95f)]
    [InlineData(864, 0.9f)]
    public void AGestureIsTakenAsMeantInAWindowOfAnySize(int windowWidth, float leastShare) => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        var hand = new Hand(game, windowWidth);
        Referee.debug_noOutOfPlay = Referee.debugDisableFoul = true;
        Func<StagedMatch, Hand, bool>[] gestures =
        [
            Shot, BentShot, ShotAfterASlowStart, Zigzag, ShotBeforeThePassArrives, DriftingClick, ClickBeforeThePassArrives,
            SlideFromAPlayer, SlideEndingOnAPlayer,
        ];

        Assert.All(gestures, gesture =>
        {
            int taken = Enumerable.Range(0, Tries).Count(_ => gesture(stage, hand));
            Assert.True(taken >= leastShare * Tries, $"{gesture.Method.Name}: {taken} of {Tries}");
        });
    });

    [Fact]
    public void APressOfAboutHalfASecondIsEitherAClickOrAThroughBall() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Assert.All(Enumerable.Range(22, 12), frames =>
        {
            Player carrier = stage.Give(User.players[5], 0, 0);
            game.Press(Driver.PointOnPitch(new Vector3(3, 0, 10)));
            game.Step(frames);
            game.Release();
            game.Wait(0.3f);
            (bool clicked, bool kicked) = (MatchInput.tapCounter == 1, !carrier.iHaveBall);
            Assert.NotEqual(clicked, kicked);
        });
    });

    [Fact]
    public void LettingGoOfADraggedAimingRingDoesNotTakeTheKick() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutCornerkick, User, wing: 1);
        game.WaitForAim(MatchState.OutCornerkick);
        (int Frames, float Pixels)[] drags = [(33, -150), (39, 150), (60, -150)];
        Assert.All(drags, drag =>
        {
            Vector3 ring = Referee.setPieceCursor;
            game.Swipe(Centre, Centre + new Vector2(drag.Pixels, 0), drag.Frames);
            game.Wait(0.3f);
            Assert.True(Referee.spInputReady);
            Assert.NotEqual(ring, Referee.setPieceCursor);
        });
    });

    private static bool Shot(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float aim = hand.Between(-180, 180);
        hand.Flick(Centre, aim);
        return FliesAlong(stage, aim);
    }

    private static bool BentShot(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float side = MathF.Sign(hand.Between(-1, 1));
        hand.Flick(Centre, 0, bend: side * 0.4f);
        return Flight(stage) is [var opening, .., var closing] && (closing - opening) * side > 5f && MathF.Abs(closing) < 60f;
    }

    private static bool ShotAfterASlowStart(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float aim = hand.Between(-60, 60);
        hand.Press(Centre);
        hand.Stroke(aim + 90, pixels: 15, seconds: 0.12f);
        hand.Stroke(aim, hand.Between(80, 300), hand.Between(0.06f, 0.25f));
        hand.LetGo(aim);
        return FliesAlong(stage, aim);
    }

    /// <summary>The shot sets out along the first stroke, and the path is cut at the third turn.</summary>
    private static bool Zigzag(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float pixels = hand.Between(60, 90);
        hand.Press(Centre);
        foreach (float bearing in (float[])[40, -40, 40, -40, 40])
        {
            hand.Stroke(bearing, pixels, seconds: 0.07f);
        }

        hand.LetGo(40);
        List<float> flight = Flight(stage);
        return flight is [> 40 - AimTolerance, ..] && flight.Zip(flight.Skip(1)).Count(turn => turn.First * turn.Second < 0) == 2;
    }

    private static bool ShotBeforeThePassArrives(StagedMatch stage, Hand hand)
    {
        Player receiver = StartPass(stage);
        float aim = hand.Between(-60, 60);
        hand.Flick(Centre, aim);
        return MatchInput.swipePreemptive && stage.Game.TryWaitUntil(() => Football.LastPlayerToKick == receiver, 1)
            && FliesAlong(stage, aim);
    }

    /// <summary>The mouse is still following a team-mate while its button is down.</summary>
    private static bool DriftingClick(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        Player mate = Put(User.players[6], 5, 8);
        stage.Game.Step();
        hand.Click(Driver.PointOnPitch(mate.Position), hand.Between(0.05f, 0.15f), drift: hand.Between(15, 35));
        return stage.Game.TryWaitUntil(() => Football.passTargetPlayer == mate, 0.3f);
    }

    private static bool ClickBeforeThePassArrives(StagedMatch stage, Hand hand)
    {
        Player receiver = StartPass(stage);
        Player third = Put(User.players[7], hand.Between(-7, -4), 10);
        stage.Game.Step();
        hand.Click(Driver.PointOnPitch(third.Position), hand.Between(0.05f, 0.15f), drift: hand.Between(0, 35));
        return !receiver.iHaveBall && stage.Game.TryWaitUntil(() => third.iHaveBall, 2) && Football.LastPlayerToKick == receiver;
    }

    private static bool SlideFromAPlayer(StagedMatch stage, Hand hand)
    {
        (Player slider, float toBall) = FaceCarrier(stage, hand);
        hand.Flick(Driver.PointOnPitch(slider.Position), toBall);
        return slider.IsSliding;
    }

    private static bool SlideEndingOnAPlayer(StagedMatch stage, Hand hand)
    {
        (Player slider, float toBall) = FaceCarrier(stage, hand);
        float pixels = hand.Between(220, 300);
        hand.Press(hand.ShortOf(Driver.PointOnPitch(slider.Position), toBall, pixels));
        hand.Stroke(toBall, pixels, hand.Between(0.06f, 0.25f));
        hand.LetGo(toBall);
        return slider.IsSliding && MatchInput.nearSwipeStartPlr == null;
    }

    private static Player StartPass(StagedMatch stage)
    {
        stage.Give(User.players[5], 0, 0);
        Player receiver = Put(User.players[6], 2, 18);
        stage.Game.Step();
        stage.TapOn(receiver.Position);
        return receiver;
    }

    /// <summary>Puts a defender near the opponent who has the ball, and gives his bearing to it.</summary>
    private static (Player Slider, float ToBall) FaceCarrier(StagedMatch stage, Hand hand)
    {
        stage.Give(Cpu.players[5], 0, 4);
        Player slider = Put(User.players[3], hand.Between(-2, 2), 0);
        stage.Game.Step();
        return (slider, ScreenBearing(Football.Position - slider.Position));
    }

    private static bool FliesAlong(StagedMatch stage, float aim)
    {
        float[] errors = [.. Flight(stage).Select(bearing => MathF.Abs(Maths.DeltaAngle(aim, bearing)))];
        return errors is [.., < AimTolerance] && errors.Average() < AimTolerance;
    }

    /// <summary>The ball's bearings while the flick steers it, from just after the kick; none if there was no shot.</summary>
    private static List<float> Flight(StagedMatch stage)
    {
        List<float> bearings = [];
        stage.Game.Wait(0.1f);
        while (Football.AttachedPlayer == null && Football.curveKickTimer < Football.curveDuration + 0.1f
            && Football.Position.Length() < Globals.playingHalfW)
        {
            bearings.Add(ScreenBearing(Football.Velocity));
            stage.Game.Step();
        }

        return bearings;
    }

    /// <summary>Degrees from up the screen towards the right, of a direction on the pitch.</summary>
    private static float ScreenBearing(Vector3 direction) =>
        AIHelp.Bearing((Driver.PointOnPitch(direction.Y0()) - Driver.PointOnPitch(Vector3.Zero)).Vector3XZ());
}
