/*
 * Plays mouse gestures as an unsteady hand makes them and counts how often the match does what was
 * meant. The large theory runs a list of gesture methods, 40 tries apiece, in one match with one
 * Hand; a method stages its own situation, makes the gesture and returns whether it was
 * understood. Shots are judged by Flight, which samples the ball's course, and FliesAlong, which
 * compares it with the aim. Two further tests cover the border between click and hold, and the
 * dragging of the aiming ring.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

/// <summary>Gestures as a person makes them with a mouse, each tried many times over.</summary>
public sealed class HandTests
{
    private const int Tries = 40;
    /// <summary>
    /// Degrees by which a shot may miss the bearing of its flick.
    /// </summary>
    private const float AimTolerance = 15f;

    private static readonly Vector2 Centre = new(320, 400);

    /// <summary>
    /// With 40 tries, the shares call for 36 successes in the windows 480 and 864 wide and 38 in
    /// the one 640 wide.
    /// </summary>
    [Theory]
    [InlineData(480, 0.9f)]
    [InlineData(640, 0.95f)]
    [InlineData(864, 0.9f)]
    public void AGestureIsTakenAsMeantInAWindowOfAnySize(int windowWidth, float leastShare) => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        var hand = new Hand(game, windowWidth);
        // The ball may run out and charges may go wrong without a restart that would interrupt the
        // following tries.
        Referee.debug_noOutOfPlay = Referee.debugDisableFoul = true;
        // The gestures draw from the one random sequence of the shared hand, so adding, removing
        // or moving an entry changes the strokes of those after it.
        Func<StagedMatch, Hand, bool>[] gestures =
        [
            Shot, BentShot, ShotAfterASlowStart, ShotByASlowHand, Zigzag, ShotBeforeThePassArrives,
            DriftingClick, ClickBeforeThePassArrives, SlideFromAPlayer, SlideEndingOnAPlayer, ClickOnAHighBall,
            ClickOnATeamMateDuringTheirPass, ClickAfterAStrayThroughBall,
            FlickBeforeAThroughBallArrives, ShotAfterWinningTheBallBack, QuickShotAfterACharge,
            SlideForABallThatIsWonMeanwhile, ShotJustBeforeTheBallIsWon,
        ];

        // Assert.All goes through the whole list before it fails, so one run names all the
        // gestures that fall short.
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
        // The second argument is a count, so presses of 22 to 33 frames are tried.
        Assert.All(Enumerable.Range(22, 12), frames =>
        {
            Player carrier = stage.Give(User.players[5], 0, 0);
            game.Press(Driver.PointOnPitch(new Vector3(3, 0, 10)));
            game.Step(frames);
            game.Release();
            game.Wait(0.3f);
            (bool clicked, bool kicked) = (MatchInput.tapCounter == 1, !carrier.iHaveBall);
            // Exactly one of the two must happen: neither would be a dead zone between click and
            // hold, and both would be one press obeyed twice.
            Assert.NotEqual(clicked, kicked);
        });
    });

    [Fact]
    public void LettingGoOfADraggedAimingRingDoesNotTakeTheKick() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutCornerkick, User, wing: 1);

        // An eager hand sets out before there is a ring.
        game.WaitUntil(() => Referee.spPlr is { playerState: Player.PlayerStates.Corner });
        Assert.False(Referee.spInputReady);
        // The long drag starts before aiming is open and ends after it, and its release must not
        // take the corner.
        game.Swipe(Centre, Centre + new Vector2(-150, 0), frames: 80);
        game.Wait(0.3f);
        Assert.True(Referee.spInputReady);
        (int Frames, float Pixels)[] drags = [(33, -150), (39, 150), (60, -150)];
        // These drags cover 150 pixels in 33 to 60 frames, at most about 4.5 a frame. Input that
        // is still ready shows that no kick was taken, and a changed cursor that the ring did
        // follow.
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
        // The aim may lie anywhere round the circle, so shots back down the screen are tried too.
        float aim = hand.Between(-180, 180);
        hand.Flick(Centre, aim);
        return FliesAlong(stage, aim);
    }

    private static bool BentShot(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float side = MathF.Sign(hand.Between(-1, 1));
        hand.Flick(Centre, 0, bend: side * 0.4f);
        // Multiplying by the side makes a turn the right way positive: with side -1, a course from
        // -5 to -20 gives 15. The list pattern also rejects a flight of fewer than two samples.
        return Flight(stage) is [var opening, .., var closing] && (closing - opening) * side > 5f && MathF.Abs(closing) < 60f;
    }

    private static bool ShotAfterASlowStart(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float aim = hand.Between(-60, 60);
        hand.Press(Centre);
        // The hand first creeps at right angles to its aim, and the shot must follow the quick
        // stroke and not this start.
        hand.Stroke(aim + 90, pixels: 15, seconds: 0.12f);
        hand.Stroke(aim, hand.Between(80, 300), hand.Between(0.06f, 0.25f));
        hand.LetGo(aim);
        return FliesAlong(stage, aim);
    }

    private static bool ShotByASlowHand(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        float aim = hand.Between(-60, 60);
        hand.Press(Centre);
        // The stroke lasts as long as a hold that plays a through ball, yet its movement must make
        // it a shot.
        hand.Stroke(aim, hand.Between(150, 300), hand.Between(0.6f, 0.9f));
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
        // The opening bearing has to exceed 40 - 15 = 25. A negative product marks a change of
        // side; the hand turns four times, but the ball may do so only twice.
        return flight is [> 40 - AimTolerance, ..] && flight.Zip(flight.Skip(1)).Count(turn => turn.First * turn.Second < 0) == 2;
    }

    private static bool ShotBeforeThePassArrives(StagedMatch stage, Hand hand)
    {
        Player receiver = StartPass(stage);
        float aim = hand.Between(-60, 60);
        hand.Flick(Centre, aim);
        // The flag is read right after the flick, while the ball is still on its way. The shot
        // itself comes from the receiver once the ball reaches him, so the flight is sampled only
        // after his kick.
        return MatchInput.swipePreemptive && stage.Game.TryWaitUntil(() => Football.LastPlayerToKick == receiver, 1)
            && FliesAlong(stage, aim);
    }

    /// <summary>The mouse is still following a team-mate while its button is down.</summary>
    private static bool DriftingClick(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, 0);
        Player mate = Put(User.players[6], 5, 8);
        stage.Game.Step();
        // The pointer slips 15 to 35 window pixels during the click, which must still count as a
        // click and not as a flick.
        hand.Click(Driver.PointOnPitch(mate.Position), hand.Between(0.05f, 0.15f), drift: hand.Between(15, 35));
        return stage.Game.TryWaitUntil(() => Football.passTargetPlayer == mate, 0.3f);
    }

    private static bool ClickBeforeThePassArrives(StagedMatch stage, Hand hand)
    {
        Player receiver = StartPass(stage);
        Player third = Put(User.players[7], hand.Between(-7, -4), 10);
        stage.Game.Step();
        hand.Click(Driver.PointOnPitch(third.Position), hand.Between(0.05f, 0.15f), drift: hand.Between(0, 35));
        // The first condition is checked before any waiting and proves that the click came ahead
        // of the ball. The last one makes sure that the receiver passed it on, rather than the
        // ball going straight to the third man.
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
        // The start is worked out backwards from the player, so the stroke needs the same bearing
        // and length to end on him. No player near the start may be noted, or the try would not
        // test a flick from open grass.
        hand.Press(hand.ShortOf(Driver.PointOnPitch(slider.Position), toBall, pixels));
        hand.Stroke(toBall, pixels, hand.Between(0.06f, 0.25f));
        hand.LetGo(toBall);
        return slider.IsSliding && MatchInput.nearSwipeStartPlr == null;
    }

    private static bool ClickOnAHighBall(StagedMatch stage, Hand hand)
    {
        stage.Give(Cpu.players[5], 0, 0).KickBall(new Vector3(hand.Between(-12, 12), 0, hand.Between(-8, 8)), -2, KickTypes.Clear);
        stage.Game.WaitUntil(() => Football.Position.Y > 2, 1);
        // The click goes to where the camera shows the ball in the air, not to the grass beneath
        // it.
        hand.Click(
            GameCameraManager.Instance.activeCam.WorldToScreenPoint(Football.Position).XY, hand.Between(0.05f, 0.15f), drift: 0);
        return MatchInput.touchInterceptGo == Globals.ballGo;
    }

    private static bool ClickOnATeamMateDuringTheirPass(StagedMatch stage, Hand hand)
    {
        Player passer = stage.Give(Cpu.players[5], -3, 10);
        Player receiver = Put(Cpu.players[6], 12, 10);
        Player mate = Put(User.players[3], hand.Between(-8, 0), hand.Between(-4, 2));
        // Another man is under control beforehand, so the click on the mate has to change the
        // selection.
        User.humanPlrId = Put(User.players[4], 6, 0).id;
        stage.Game.Step();
        passer.KickBall(receiver.Position - Football.Position, -1, KickTypes.Pass, receiver);
        stage.Game.Wait(0.1f);
        hand.Click(Driver.PointOnPitch(mate.Position), hand.Between(0.05f, 0.15f), drift: 0);
        // The pass still has its target, which shows that the selection was made during the pass
        // and not after it.
        return Football.passTargetPlayer == receiver && User.HumanPlayer() == mate;
    }

    /// <summary>The user takes control of the runner, whom the ball then eludes.</summary>
    private static bool ClickAfterAStrayThroughBall(StagedMatch stage, Hand hand)
    {
        Player runner = PlayThroughBall(stage, hand);
        hand.Click(Driver.PointOnPitch(runner.Position), 0.05f, drift: 0);
        // The ball is thrown off its course by hand, so the runner cannot reach it and the pass
        // loses its target.
        Football.Velocity = new Vector3(-12, 6, -4);
        stage.Game.WaitUntil(() => Football.passTargetPlayer == null, 3);
        Vector3 grass = runner.Position + new Vector3(hand.Between(-5, 5), 0, 6);
        hand.Click(Driver.PointOnPitch(grass), hand.Between(0.05f, 0.15f), drift: 0);
        // The pattern fails when there is no point to run to, so a click that was ignored counts
        // as a miss.
        return User.HumanPlayer() == runner && MatchInput.runToPoint is { } point && Vector3.Distance(point, grass) < 1;
    }

    private static bool FlickBeforeAThroughBallArrives(StagedMatch stage, Hand hand)
    {
        Player runner = PlayThroughBall(stage, hand);
        bool slid = false;
        // A slide could be over before a single check at the end, so any step that shows one is
        // remembered.
        void Watch() => slid |= User.players.Exists(player => player.IsSliding);
        stage.Game.Stepped += Watch;
        hand.Flick(Driver.PointOnPitch(runner.Position), ScreenBearing(Football.Position - runner.Position));
        stage.Game.Wait(1);
        // The driver is shared by all tries, and a handler left on it would go on running in the
        // later ones.
        stage.Game.Stepped -= Watch;
        return !slid;
    }

    private static bool ShotAfterWinningTheBallBack(StagedMatch stage, Hand hand)
    {
        Player loser = stage.Give(User.players[5], 0, 0);
        Player robber = Put(Cpu.players[5], hand.Between(-0.5f, 0.5f), 1.5f);
        robber.plrCurAng = 90;
        Football.Attach(robber);
        stage.TapOn(robber.Position);
        stage.Game.WaitUntil(() => loser.iHaveBall, 0.3f);
        // The flick follows in the very moment the ball is won back, and takes only four frames.
        stage.Game.Swipe(Centre, Centre + new Vector2(0, 120), frames: 4);
        return stage.Game.TryWaitUntil(() => Football.LastKickType == KickTypes.Shoot, 0.2f);
    }

    /// <summary>Time stands still for a moment when the charge hits home.</summary>
    private static bool QuickShotAfterACharge(StagedMatch stage, Hand hand)
    {
        Player charger = stage.Give(User.players[5], 0, 0);
        Player victim = Put(Cpu.players[5], hand.Between(-1, 1), 5);
        Football.Attach(victim);
        stage.Game.Step(2);
        stage.TapOn(victim.Position);
        stage.Game.WaitUntil(() => charger.iHaveBall, 2);
        // Three frames are so short that the whole flick can fall within that standstill, and it
        // must not be lost.
        stage.Game.Swipe(Centre, Centre + new Vector2(0, 120), frames: 3);
        return stage.Game.TryWaitUntil(() => Football.LastKickType == KickTypes.Shoot, 0.2f);
    }

    private static bool SlideForABallThatIsWonMeanwhile(StagedMatch stage, Hand hand)
    {
        (Player slider, float toBall) = FaceCarrier(stage, hand);
        hand.Press(Driver.PointOnPitch(slider.Position));
        // The ball changes hands between the press and the stroke. What began as a slide must then
        // be neither a slide nor a shot, so he still has the ball afterwards.
        Football.Attach(slider);
        hand.Stroke(toBall, 200, hand.Between(0.06f, 0.25f));
        hand.LetGo(toBall);
        stage.Game.Wait(0.3f);
        return slider.iHaveBall;
    }

    /// <summary>The flick goes up the pitch and the charge across it, so it can be no slide.</summary>
    private static bool ShotJustBeforeTheBallIsWon(StagedMatch stage, Hand hand)
    {
        Player charger = stage.Give(User.players[5], 0, 0);
        Player victim = Put(Cpu.players[5], MathF.Sign(hand.Between(-1, 1)) * 5, 0);
        Football.Attach(victim);
        stage.Game.Step(2);
        stage.TapOn(victim.Position);
        stage.Game.WaitUntil(() => Vector3.Distance(charger.Position, victim.Position) < 2, 2);
        // This has to be read before the flick, since the ball may be won during it. A try in
        // which it was won too soon counts as a miss.
        bool early = !charger.iHaveBall;
        hand.Flick(Centre, hand.Between(-20, 20));
        return early && stage.Game.TryWaitUntil(() => Football.LastKickType == KickTypes.Shoot, 0.2f);
    }

    /// <summary>Holds the pointer over the space ahead of a team-mate, who is the runner returned.</summary>
    private static Player PlayThroughBall(StagedMatch stage, Hand hand)
    {
        stage.Give(User.players[5], 0, -6);
        Player runner = Put(User.players[9], hand.Between(2, 6), 4);
        stage.Game.Step();
        // The place held lies 8 to 11 ahead of the runner and level with him, so he can run
        // straight on to the ball.
        stage.Game.Hold(Driver.PointOnPitch(new Vector3(runner.Position.X, 0, hand.Between(12, 15))), 0.65f);
        return runner;
    }

    private static Player StartPass(StagedMatch stage)
    {
        stage.Give(User.players[5], 0, 0);
        Player receiver = Put(User.players[6], 2, 18);
        stage.Game.Step();
        // Nothing waits after the tap, so callers get the receiver while the ball is still
        // travelling and can act before it arrives.
        stage.TapOn(receiver.Position);
        return receiver;
    }

    /// <summary>Puts a defender near the opponent who has the ball, and gives his bearing to it.</summary>
    private static (Player Slider, float ToBall) FaceCarrier(StagedMatch stage, Hand hand)
    {
        stage.Give(Cpu.players[5], 0, 4);
        Player slider = Put(User.players[3], hand.Between(-2, 2), 0);
        // The step lets the match take in the defender's new place before the bearing is measured
        // from it.
        stage.Game.Step();
        return (slider, ScreenBearing(Football.Position - slider.Position));
    }

    private static bool FliesAlong(StagedMatch stage, float aim)
    {
        // The difference is taken round the circle: an aim of 175 and a bearing of -175 are 10
        // apart, not 350.
        float[] errors = [.. Flight(stage).Select(bearing => MathF.Abs(Maths.DeltaAngle(aim, bearing)))];
        // Both the last error and the average must be within tolerance. The pattern comes first
        // because it rejects an empty flight, on which Average would throw.
        return errors is [.., < AimTolerance] && errors.Average() < AimTolerance;
    }

    /// <summary>The ball's bearings while the flick steers it, from just after the kick; none if there was no shot.</summary>
    private static List<float> Flight(StagedMatch stage)
    {
        List<float> bearings = [];
        stage.Game.Wait(0.1f);
        // Sampling stops when somebody has the ball, when its curve has been over for a tenth of a
        // second, or when it is half a pitch width from the centre. A ball that never left its
        // carrier gives an empty list.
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
