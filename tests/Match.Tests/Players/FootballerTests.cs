/*
 * Puts single footballers into set situations and checks that each action runs to its proper end.
 * Most tests empty the pitch, place one or two players, start an action directly or hand the
 * player back to the AI, and then step the game until a state, height or position is reached.
 * Place switches AI control off, so tests that need a player to decide for himself enable it again
 * afterwards. Timing carries much of the meaning: several tests cut an action short on a chosen
 * frame to see that nothing of it lingers.
 */
using Fieldora.Playtest;
using static Fieldora.Player;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>Footballers meeting the ball: passes, slides, headers and saves.</summary>
public sealed class FootballerTests
{
    [Fact]
    public void APassIsCompletedOnceAndOnlyWhenTheReceiverMayTakeIt() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        int cheers = 0;
        // The counter runs on through both passes. It must still be 0 after the refused pass and
        // exactly 1 after the completed one, so a cheer at the wrong time or a second one fails.
        AudioEvents.Posted += (name, _) => cheers += name == "Crowd/Pass" ? 1 : 0;
        foreach (bool mayTake in new[] { false, true })
        {
            Player passer = Place(User.players[5], Vector3.Zero);
            Player receiver = Place(User.players[6], new Vector3(0, 0, 8));
            PutBall(passer.GetBallAttachPos());
            Football.canAttach = mayTake;
            passer.DoPassBall(Vector3.Zero, 1, receiver, KickTypes.Pass, true, true, MatchState.None, false);
            game.Wait(0.6f);
            Assert.Equal((mayTake, mayTake ? 1 : 0), (receiver.iHaveBall, cheers));
        }
    });

    [Fact]
    public void ATwoFootedSlideKeepsOneLegAndItsReachToTheEnd() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player slider = Place(Cpu.players[4], new Vector3(-10, 0, 0));
        slider.setup.footed = PlayerSetup.Footed.Both;
        slider.StartSlidingTackle(Vector3.Forward * 4, noFoul: true);
        game.Step(2);
        // With both feet allowed either leg may be picked, so the choice is read once the slide
        // has begun and then has to hold for 20 frames.
        AnimStates leg = slider.animState;
        for (int frame = 0; frame < 20; frame++)
        {
            game.Step();
            Assert.Equal((leg, Referee.slideTackleCollRadius), (slider.animState, slider.capsuleColl.Radius));
        }

        // The wider tackling radius must be given up along with the slide, or the player would go
        // on colliding at that size.
        game.WaitUntil(() => slider.playerState == PlayerStates.Play && slider.capsuleColl.Radius == Globals.plrColRadius, 1.5f);
        Assert.InRange(slider.Position.Z, 3, 7);
    });

    [Fact]
    public void AHeaderWorksEvenAfterTheLastOneWasInterrupted() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player header = Cpu.players[4];
        // The interrupted header comes first: two steps in, well before the ball arrives, Place
        // cuts it off. The second must then work on the same player.
        foreach (bool interrupted in new[] { true, false })
        {
            Place(header, Vector3.Zero);
            game.Wait(1);
            header.plrCurAng = 90;
            header.SnapToTarget();
            PutBall(new Vector3(0, 2, 5));
            // The ball goes from z = 5 to 0.5 in 16 steps, so the 20 steps of the full run include
            // the contact.
            Football.KickTo(new Vector3(0, 0, -4.5f), 16 * Step);
            header.StartHeaderGeneric();
            game.WaitUntil(() => header.animState == AnimStates.HeaderGeneric, 0.1f);
            game.Step(interrupted ? 2 : 20);
        }

        Assert.Same(header, Football.LastPlayerToKick);
        // The ball came in towards negative z, so a positive speed shows that it was headed back.
        Assert.True(Football.Velocity.Z > 0);
        game.WaitUntil(() => header.playerState == PlayerStates.Play && header.Height == 0, 1);
    });

    [Fact]
    public void AHeaderCutShortByAClickOnATeamMateEndsOnTheGrass() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        Action<Player>[] headers = [player => player.StartHeaderGeneric(), player => player.StartDivingHeader()];
        // Each kind of header is cut at 1, 8 and 16 frames, that is just after the start, halfway
        // through the ball's flight and as it arrives.
        Assert.All(headers, start => Assert.All((int[])[1, 8, 16], frames =>
        {
            Player header = stage.Give(User.players[5], 0, 0);
            Player mate = StagedMatch.Put(User.players[6], 6, -3);
            game.Step();
            // The press comes before the header and the release during it, so control passes to
            // the team mate while the first player is still in the action.
            game.Press(Driver.PointOnPitch(mate.Position));
            PutBall(new Vector3(0, 3, 5));
            Football.canAttach = false;
            Football.KickTo(new Vector3(0, 0, -4.5f), 16 * Step);
            start(header);
            game.Step(frames);
            game.Release();
            Assert.Same(mate, User.HumanPlayer());
            game.Wait(0.3f);
            Assert.Equal(0, header.Height);
        }));
    });

    [Fact]
    public void AKeeperDivesToEitherSideCatchesAndGetsUpAgain() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player keeper = Cpu.players[0];
        (keeper.def_diveChance, keeper.def_catchChance) = (1, 1);
        Vector3 goal = Cpu.OwnGoalPos();
        foreach (Vector3 corner in new Vector3[] { new(3.5f, 0.3f, 0), new(-3.5f, 0.4f, 0), new(2.5f, 2.2f, 0), new(0.2f, 1, 0) })
        {
            // An angle of 90 faces positive z, so the minus sign turns the keeper away from his
            // own goal and towards the ball.
            Place(keeper, goal * 0.99f, facing: -90 * OwnEnd(Cpu)).EnableAIControl(true);
            PutBall(goal * 0.7f);
            game.Wait(0.6f);
            // KickTo takes a displacement, so the ball's position is subtracted to make it arrive
            // at the corner. It needs 0.45 seconds, and the dive must have begun within 0.4.
            Football.KickTo(goal + corner - Football.Position, 0.45f, User.players[9], kickType: KickTypes.Shoot);
            game.WaitUntil(() => keeper.aiCtrl.currPA is DiveToPA, 0.4f);
            game.WaitUntil(() => keeper.iHaveBall && Football.attachedToHands, 0.5f, $"the save at {corner}");
            game.WaitUntil(() => keeper.aiCtrl.currPA is not DiveToPA && keeper.Height == 0, 1.5f);
        }
    });

    [Fact]
    public void AKeeperPicksUpTheBallHeParriedButNoBackPass() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player keeper = Cpu.players[0];
        // Only the last player to touch the ball differs. After the keeper's own touch he may use
        // his hands, and after a team mate's he may not.
        foreach ((Player last, bool mayHandle) in new[] { (keeper, true), (Cpu.players[3], false) })
        {
            Place(keeper, Cpu.OwnGoalPos() * 0.95f).EnableAIControl(true);
            PutBall(keeper.Position * 0.98f, last);
            Football.canAttach = true;
            // Two outcomes end the wait: the keeper has the ball, or it is moving faster than 5
            // because it has been kicked away.
            game.WaitUntil(() => keeper.iHaveBall || Football.Velocity.Length() > 5, 3);
            Assert.Equal(mayHandle, Football.attachedToHands);
        }
    });

    [Fact]
    public void ADiveWhoseClipIsInterruptedStillLetsTheKeeperGo() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player keeper = Place(Cpu.players[0], Vector3.Left * 10);
        var dive = new DiveToPA(keeper, 0.7f, 0.2f, keeper.Position + new Vector3(2, 1, 0));
        // Replaces the dive's clip at once, so the dive cannot depend on that clip to tell it that
        // it is over.
        keeper.PlayAnimState(AnimStates.MoveBack);
        // Place left the keeper without AI control, so the test itself has to apply the dive on
        // each step.
        game.Stepped += dive.Apply;
        game.Wait(2.9f);
        Assert.False(dive.canExit);
        // The exit must open between 2.9 and about 3.1 seconds, late enough not to cut off an
        // ordinary dive.
        game.WaitUntil(() => dive.canExit, 0.2f);
    });

    [Fact]
    public void AReceiverRunsToThePassInSuddenDeathToo() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Referee.gameHalf = (int)MatchHalf.SuddenDeath;
        typeof(GameManager).GetProperty(nameof(GameManager.SuddenDeathActive))!.SetValue(Referee, true);
        Player receiver = Place(Cpu.players[6], new Vector3(-15, 0, 10));
        Football.KickTo(new Vector3(-10, 0, 10), 1.5f, Cpu.players[5], receiver);
        receiver.EnableAIControl(true);
        game.Wait(0.8f);
        // He starts at -15 and the ball needs 1.5 seconds to reach -10, so he must have covered
        // over 2 units about halfway through its flight.
        Assert.True(receiver.Position.X > -13);
    });

    [Fact]
    public void AFouledFootballerStaysDownAndThenRejoinsPlay() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player victim = Place(User.players[7], Vector3.Left * 10);
        victim.StartTackled(Cpu.players[3]);
        game.Wait(3.9f);
        Assert.Equal(PlayerStates.Tackled, victim.playerState);
        // The height of the head shows that he is really lying down, which the state alone would
        // not prove.
        Assert.True(victim.headTransform!.Position.Y < 0.8f);
        game.WaitUntil(() => victim.playerState == PlayerStates.Play && victim.animState == AnimStates.Move, 4);
    });

    [Fact]
    public void TheHeadTurnsFirstAndTheBodyJoinsInForALookBehind() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Player player = Place(User.players[3], Vector3.Zero);
        // Head and body add up to the bearing: 100 is split into 72.5 and 27.5, and 170 into 90
        // and 80. A glance of 20 degrees is left to the head alone.
        foreach ((float bearing, float head, float body) in new[] { (-20f, -20f, 0f), (100f, 72.5f, 27.5f), (170f, 90f, 80f) })
        {
            player.SetLookAt(LookAtModes.Position, Quaternion.AngleAxis(bearing, Vector3.Up) * Vector3.Forward * 1000);
            // Snapping skips the gradual turn, so the final angles can be read at once.
            player.updateHeadTracking(snap: true);
            Assert.Equal(head, player.headAng, 0.1f);
            Assert.Equal(body, player.bodyAng, 0.1f);
        }
    });

    [Fact]
    public void ASideIsDrawnAsOneMeshThatLeavesOutAFootballerWhoIsSentOff() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Player offender = Cpu.players[4];
        // Single also proves that just one renderer uses this head, so the player is not drawn a
        // second time on his own.
        SkinnedRenderer side =
            SceneObject.FindComponents<SkinnedRenderer>().Single(renderer => renderer.Bones.Contains(offender.headTransform));
        Assert.All(Cpu.players, player => Assert.Contains(player.headTransform, side.Bones));
        Assert.Single(side.SharedMaterials, material => material!.Shader.Name.Contains("Skin"));

        offender.Disqualify();
        var skin = new Matrix4x4[side.Bones.Length];
        side.WriteSkinMatrices(skin);
        // A bone's matrix must be all zeros exactly when it belongs to the offender. Zeros
        // collapse his vertices to a point, which hides him without rebuilding the shared mesh,
        // while his team mates' bones stay in use.
        Assert.All(side.Bones.Zip(skin), bone => Assert.Equal(bone.First.IsChildOf(offender.Transform), bone.Second == default));
    });
}
