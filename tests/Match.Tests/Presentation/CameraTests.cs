/*
 * Judges the picture that the match camera gives, through IsPointVisible, the viewport or the
 * camera's size and position. Tests of gradual behaviour collect a sample on each game.Stepped and
 * judge the lot afterwards; tests of framing place a ball, a runner or a target and look once.
 * CutTo moves the rig to a target without its glide. The shake and projection tests run without
 * booting the match, build their own components and set Clock.TimeScale to 0, which shows whether
 * a component follows real time or the game's clock.
 */
using Fieldora.Playtest;
using static Fieldora.GameCameraManager;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>The match camera and its shakes.</summary>
public sealed class CameraTests
{
    /// <summary>
    /// Read anew on each use, so a test gets the rig of its own session and not one kept from an
    /// earlier one.
    /// </summary>
    private static GameCameraManager Rig => GameCameraManager.Instance;

    [Fact]
    public void TheBallStaysInViewThroughOpenPlay() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        int frames = 0;
        int lost = 0;
        // Both counters skip frames out of play, so stoppages neither use up the sample nor count
        // as losses.
        game.Stepped += () =>
        {
            frames += Driver.InPlay ? 1 : 0;
            lost += Driver.InPlay && !IsPointVisible(Globals.ball.Position, ignoreZ: true) ? 1 : 0;
        };

        game.WaitUntil(() => frames >= 1800, 200);

        // One frame in fifty may miss the ball, which is 36 of 1800.
        Assert.InRange(lost, 0, frames / 50);
    });

    [Fact]
    public void TheZoomGlidesBetweenWingGoalAndMidfield() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // With the players off, nobody carries the ball away from where it is put.
        GameManager.ForEachTeam(team => team.players.ForEach(player => player.Enabled = false));
        List<float> sizes = [];
        game.Stepped += () => sizes.Add(Rig.cam.OrthographicSize);
        // The ball jumps from the wing to the goal, back to the wing and then to midfield, so the
        // zoom has to change its aim at each stop.
        foreach (Vector3 place in (Vector3[])[new(27, 0, 45), new(5, 0, 50), new(27, 0, 45), new(20, 0, 0)])
        {
            PutBall(place);
            game.Wait(1.5f);
        }

        Assert.True(sizes.Max() - sizes.Min() > 5);
        // Neighbouring samples may differ by 0.8 at most, while the whole run must span more than
        // 5: a zoom that jumped, or one that hardly moved, would fail.
        Assert.InRange(sizes.Zip(sizes.Skip(1), (from, to) => MathF.Abs(to - from)).Max(), 0, 0.8f);
    });

    [Fact]
    public void AManWhoRunsAtTheGoalSeesItBeforeHeIsInRange() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Vector3 goal = User.OtherGoalPos().WithY(0);
        Assert.All((float[])[0, 11, -11], x =>
        {
            Player runner = stage.Give(User.players[9], x, 22);
            // A function rather than a value, because the runner's distance must be measured again
            // on every turn of the loop.
            float Range() => Vector3.Distance(runner.Position, goal);
            while (Range() > 20)
            {
                // The tap lands 6 ahead of where he is now and is renewed every six steps, which
                // keeps him running straight up his own lane.
                stage.TapOn(runner.Position + new Vector3(0, 0, 6));
                game.Step(6);
            }

            Assert.True(IsPointVisible(goal, ignoreZ: true), $"The goal is out of the picture from {runner.Position}");
        });
    });

    [Fact]
    public void AHighBallHasOneShadowStraightBelowIt() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        PutBall(new Vector3(4, 9, 6));
        game.Wait(0.1f);

        MeshRenderer shadow = SceneObject.Find("Shadow:Ball")!.GetComponentInChildren<MeshRenderer>()!;
        Assert.NotNull(shadow.GetComponent<MeshHolder>()!.Mesh);
        Assert.True(Vector3.Distance(shadow.Transform.Position, Globals.ball.Position.Y0()) < 0.1f);
        // The shadow is an object of its own, so a ball part whose shader also cast one would give
        // the ball a second shadow.
        Assert.All(Globals.ballGo.GetComponentsInChildren<MeshRenderer>(),
            part => Assert.False(part.SharedMaterial!.Shader.Definition.CastsShadows));
    });

    [Fact]
    public void ACutCentresItsTargetAsFarAsTheLimitsAllow() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        var target = new Vector3(8, 0, -20);
        CutTo(target);
        // The target has to land within a pixel of the middle of the screen.
        Assert.True(Vector2.Distance(Driver.PointOnPitch(target), Screen.Size / 2) < 1);

        CutTo(new Vector3(500, 0, 0));
        // Viewport x runs from 0 to 1, so this is the right edge of the view. The target at 500
        // lies far outside, and the edge has to stop exactly at the limit.
        Assert.Equal((Globals.playingW + Rig.clampXIncr) / 2, Rig.cam.ViewportToWorldPoint(Vector3.UnitX).X, 0.01f);

        // A view larger than the limits rests between them, wherever the target is.
        Rig.orthographicSizeMax = 100;
        Rig.SetOrthoSizeImmed(100);
        Vector3 left = CutTo(new Vector3(-20, 0, -40));
        Assert.Equal(0, left.X);
        // Targets on opposite sides of the pitch must give the very same resting place.
        Assert.Equal(left, CutTo(new Vector3(20, 0, 40)));
    });

    [Fact]
    public void UnsmoothedFollowingSurvivesAHeldMatch() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Rig.smoothTime = Rig.ballSmoothTime = 0;
        Referee.Sleep(0.2f);
        // Once the referee sleeps, the match's time step falls to 0. With the smoothing times at 0
        // too, a velocity found by dividing by time would be 0 / 0, which is not a number and
        // would fail the comparison with zero below.
        game.WaitUntil(() => Referee.UpdateDeltaTime == 0, 1);
        game.Step(2);

        Assert.Equal(Vector3.Zero, Rig.velocity);
    });

    [Fact]
    public void AGoalIsShownCloseUpAndSoIsItsCelebration() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // Taken before the goal, as the yardstick both for the close-up and for the return to
        // normal at the kickoff.
        float normal = Referee.gameCameraOrthoSize;
        game.ScoreFromRange(User);
        Assert.InRange(Rig.cam.OrthographicSize, Rig.orthoSizeGoal - 0.1f, normal - 1);

        game.WaitUntil(() => Rig.cam.OrthographicSize < 8 && CelebrationManager.IsCelebrationsActive, 15);
        Assert.True(IsPointVisible(CelebrationManager.PrimaryPlr!.Position, ignoreZ: true));

        game.WaitForAim(MatchState.OutKickoff);
        game.Wait(2);
        Assert.Equal(normal, Rig.cam.OrthographicSize, 0.5f);
    });

    [Fact]
    public void GoalViewsCutInAndOutWithTheirTimeScaleAndTouchPlane() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Vector3 home = Rig.goalPenaltyTopCam.Transform.LocalPosition;
        Rig.BlendToGoalCam(3, 0, Vector3.One);
        // The second call leaves out the offset given in the first, and the camera has to be back
        // at its home position, so offsets do not pile up.
        Rig.BlendToGoalCam(3, 0);
        game.Step();
        Assert.Equal((GoalCamMode.Active, home), (Rig.goalCamMode, Rig.activeCam.Transform.LocalPosition));
        // DotCoordinate is 0 for a point on the plane, so the touch plane has to pass through the
        // goal line at playingHalfH.
        Assert.Equal(0, Plane.DotCoordinate(Rig.TouchPlane(), new Vector3(2, 1, Globals.playingHalfH)), 0.01f);

        Rig.CancelPenaltyCam();
        Rig.goalCamMode = GoalCamMode.BlendOut;
        Assert.Equal((GoalCamMode.Inactive, Rig.cam), (Rig.goalCamMode, Rig.activeCam));

        // Assigning goalCamMode is a request, not a plain store: Active reads back as BlendIn and
        // brings in the goal's time scale, while BlendOut after a cancel read back as Inactive.
        Rig.goalCamMode = GoalCamMode.Active;
        Assert.Equal((GoalCamMode.BlendIn, Rig.goalCamTimeScale), (Rig.goalCamMode, Referee.TimeScale));
        Rig.BlendFromGoalCam(0);
        game.Step();
        Assert.Equal((GoalCamMode.Inactive, 1f), (Rig.goalCamMode, Referee.TimeScale));
        Assert.False(Rig.goalTopCam.IsActiveAndEnabled || Rig.goalBotCam.IsActiveAndEnabled);
    });

    [Fact]
    public void AShakeRunsOnRealTimeAndItsPresetsOutliveOtherShakes() => Sandbox.Play(
        game =>
        {
            (Shake lasting, Shake passing) = (NewShake("Lasting"), NewShake("Passing"));
            game.Step();
            // The preset sits on the same object as its Shake and goes with it; the other preset
            // must still be there to play.
            passing.SceneObject.DestroyNow();
            Assert.Null(Shake.GetDefine("Passing"));

            Clock.TimeScale = 0;
            ShakeDefine.Play("Lasting");
            game.Step(5);
            // The shake moves in x and z by at most 3 each, so the longest offset is 3 times the
            // root of 2, about 4.24. The lower bound shows that it moves at all while the game's
            // clock stands still.
            Assert.InRange(lasting.Transform.LocalPosition.Length(), 0.001f, 3 * MathF.Sqrt(2));
            Assert.Equal(0, lasting.Transform.LocalPosition.Y);
            game.Wait(0.4f);
            Assert.Equal(Vector3.Zero, lasting.Transform.LocalPosition);
        },
        new SessionOptions { Boot = false });

    [Fact]
    public void AProjectionBlendWaitsWhileTimeStandsStill() => Sandbox.Play(
        game =>
        {
            Camera camera = new SceneObject("Camera").AddComponent<Camera>();
            CameraMatrixBlender blender = camera.SceneObject.AddComponent<CameraMatrixBlender>(made => made.cam = camera);
            Matrix4x4 before = camera.ProjectionMatrix;
            Clock.TimeScale = 0;
            blender.BlendToMatrix(Matrix4x4.Identity, 0.5f);
            game.Wait(1);
            // A full second has passed, twice the length of the blend, yet it is still pending and
            // the matrix untouched. Only the 0.6 seconds after the clock restarts count, and they
            // finish it.
            Assert.Equal((true, before), (blender.blending, camera.ProjectionMatrix));

            Clock.TimeScale = 1;
            game.Wait(0.6f);
            Assert.Equal((false, Matrix4x4.Identity), (blender.blending, camera.ProjectionMatrix));
        },
        new SessionOptions { Boot = false });

    private static Vector3 CutTo(Vector3 target)
    {
        // SetTrackPos only names the target; SetNow then takes the camera there, so the position
        // has to be read after both.
        Rig.SetTrackPos(target);
        Rig.SetNow();
        return Rig.cam.Transform.LocalPosition;
    }

    private static Shake NewShake(string presetId) =>
        new SceneObject(presetId).AddComponent<ShakeDefine>(preset => preset.id = presetId).SceneObject.AddComponent<Shake>();
}
