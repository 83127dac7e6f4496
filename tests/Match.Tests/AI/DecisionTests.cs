/*
 * Stages single moments of a match and checks what the computer's players decide, then plays whole
 * matches and checks their statistics. Tests run inside Sandbox.Play, most of them with a
 * StagedMatch that hands the ball to a player and Put to place the others. They evaluate an action
 * or state directly and look at the resulting player action, or let the game step until the effect
 * shows. The computer's side attacks towards negative Z, so an angle of -90 faces its goal.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.StagedMatch;
using AC = Fieldora.AITactics.AC;

namespace Fieldora.Tests;

/// <summary>What the computer's footballers choose to do.</summary>
public class DecisionTests
{
    [Fact]
    public void PickCapsScoresAtOneAndTacticsWeighThem() => Sandbox.Play(game =>
    {
        Player player = new StagedMatch(game).Give(Cpu.players[5], 0, 0);
        AIPlayerController ai = player.aiCtrl;
        (ai.blockAIA.score, ai.guardAIA.score, ai.tackleAIA.score) = (0.4f, 1.3f, 2f);
        // Capped at 1, guard and tackle tie and the earlier one wins, although tackle had the
        // higher raw score. The rest are kept with the better one first, and an empty list gives
        // an idle action.
        Assert.Same(ai.guardAIA, AIAction.Pick([ai.blockAIA, ai.guardAIA, ai.tackleAIA], player));
        Assert.Equal([ai.tackleAIA, ai.blockAIA], ai.lastAIAChoices!);
        Assert.IsType<IdlePA>(AIAction.Pick([], player).plrAction);

        AITactics tactics = player.aiTactics;
        float plain = tactics.EvalActionCoeff(AC.Pass, 0.5f);
        tactics.OverrideAbs(AC.Pass, 0.8f, 1f);
        Assert.Equal(0.8f, tactics.EvalActionCoeff(AC.Pass, 0.5f));
        tactics.OverrideMult(AC.Pass, -0.5f, 1f);
        // The later override replaces the absolute one. A multiplier of -0.5 halves the plain
        // value and does not turn it negative.
        Assert.Equal(plain / 2f, tactics.EvalActionCoeff(AC.Pass, 0.5f));
        tactics.Disable(AC.Pass, 1f);
        Assert.Equal(0f, tactics.EvalActionCoeff(AC.Pass, 0.5f));
        // The overrides last one second, so this lets them all run out before the team-wide one is
        // tried.
        game.Wait(1.1f);
        AITactics.TeamOverrideMult(Cpu, AC.Pass, -1f, 1f);
        Assert.Equal(-plain, tactics.EvalActionCoeff(AC.Pass, -0.5f));
    });

    [Fact]
    public void APassGoesForwardAlongAClearLaneAndAShotNeedsRange() => Sandbox.Play(game =>
    {
        Player passer = new StagedMatch(game).Give(Cpu.players[5], 0, 0);
        passer.plrCurAng = -90f;
        Player ahead = Put(Cpu.players[9], 0, -20);
        Player diagonal = Put(Cpu.players[8], 14, -18);
        Put(Cpu.players[7], 0, -35.1f);
        // Builds a new evaluation on each call, because players are moved between the assertions.
        PassAIA Evaluate() => new(passer, 2f, 35f, 999f, 0f, 0f, storeTargs: true);

        // The player at 35.1 is beyond the limit of 35. The list does not start with the choice:
        // the pass goes to the one straight ahead until an opponent at -14 blocks that lane.
        Assert.Equal([diagonal, ahead], Evaluate().aiTargs!.ToPlayerList());
        Assert.Same(ahead, Assert.IsType<KickBallPA>(Evaluate().plrAction).PassTarget());
        Put(User.players[3], 0, -14);
        Assert.Same(diagonal, Assert.IsType<KickBallPA>(Evaluate().plrAction).PassTarget());
        Assert.IsType<KickBallPA>(new LongPassAIA(passer).Calc().plrAction);
        passer.plrCurAng = 90f;
        // Facing away from both targets, the passer runs instead of kicking.
        Assert.IsType<RunToPA>(Evaluate().plrAction);

        passer.plrCurAng = -90f;
        float spot = Cpu.OtherPenaltySpotPos().Z;
        // The goal lies towards negative Z, so adding to the spot moves the shooter away from it.
        // At 16.1 there is no shot, while 12 already earns the full score.
        Assert.Null(new ShootAIA(Put(passer, 0, spot + 16.1f)).Calc().plrAction);
        Assert.Equal(1f, new ShootAIA(Put(passer, 0, spot + 12f)).Calc().preCoeffScore, 0.001f);
    });

    [Fact]
    public void ADribblerKeepsADirectionThatIsNearlyAsGoodAsTheBest() => Sandbox.Play(game =>
    {
        const int StraightAhead = 4;
        Player player = new StagedMatch(game).Give(Cpu.players[5], 0, 0);
        DribbleAIA dribble = player.aiCtrl.dribbleAIA;
        // Direction 3 is next to the best and is kept, while 0 is too much worse and gives way to
        // 4. No frame passes between the rounds, so calcFrame is set to -1 to have the choice
        // worked out again.
        foreach ((int previous, int expected) in new[] { (3, 3), (0, StraightAhead) })
        {
            (player.aiCtrl.prevAIA, dribble.chosenVecIndex, dribble.calcFrame) = (dribble, previous, -1);
            dribble.Calc();
            Assert.Equal(expected, dribble.chosenVecIndex);
        }
    });

    [Fact]
    public void AStrandedForwardComesBackToJustOnside() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(Cpu.players[5], 0, -50);
        User.players[1..].ForEach(defender => Put(defender, -28, -2));
        Player forward = Put(Cpu.FirstPlayerOfType(PlayerSetup.PlayerTypes.Forward)!, 0, -45);
        game.Step(2);
        Referee.disallowOffensiveState_opp = false;
        foreach (SupportPosition cell in Cpu.supportPositions)
        {
            cell.Reset();
        }

        var run = Assert.IsType<RunToPA>(new AIOffensiveState(forward, forward.aiCtrl).ActOffBall());
        Assert.Equal("NotOffsidePos", run.targetName);
        // The run's target is relative to the player, so his position is added. The result is 1.2
        // short of the defenders placed at -2.
        Assert.Equal(-0.8f, forward.Position.Z + run.target.Z, 0.1f);
    });

    [Fact]
    public void AKeeperDivesOnlyAtShotsHeCanReachAndForgetsADiveAtARestart() => Sandbox.Play(game =>
    {
        _ = new StagedMatch(game);
        Player keeper = User.players[0];
        var state = new AIGoalKeeperState(keeper, keeper.aiCtrl);
        Globals.ball.Detach();
        (User.attackDepth, keeper.def_diveChance) = (0.1f, 0.55f);
        (int Shot, int Step, float X, bool Dives)[] shots =
            [(5, 6, 3, true), (6, 6, 3, false), (0, 5, 3, false), (0, 17, 3, true), (0, 18, 3, false), (0, 10, 7, false)];
        foreach ((int shot, int step, float x, bool dives) in shots)
        {
            (Ball.ShotCount, state.minI, state.minPos) = (shot, step, state.goaliePosMin with { X = x, Y = 1f });
            Assert.Equal(dives, state.DiveToBall() is DiveToPA);
        }

        keeper.aiCtrl.currPA = new DiveToPA(keeper, 0.7f, 0.2f, state.minPos) { canExit = false };
        // The dive cannot be left by itself, so switching the controller off and on has to drop
        // it, or the keeper would stay in it.
        keeper.aiCtrl.enabled = false;
        keeper.aiCtrl.enabled = true;
        Assert.IsNotType<DiveToPA>(keeper.aiCtrl.Act());

        // With no time elapsed and no distance to go, a speed worked out from them would be
        // undefined; the keeper must simply stay put.
        Referee.deltaTime = 0f;
        keeper.Position = state.minPos = state.goaliePosMin with { X = 0f };
        state.GuardGoalLine();
        Assert.Equal(state.minPos, keeper.Position);
    });

    [Fact]
    public void AKeeperWhoIsSlidingAtTheWhistleStillWalksOff() => Sandbox.Play(game =>
    {
        new StagedMatch(game).Give(Cpu.players[5], 0, -48);
        Player keeper = User.players[0];
        keeper.StartSlidingTackle(null, Globals.ballGo, true);
        game.Step(3);
        Assert.True(keeper.IsSliding);

        (Referee.gameTimeEnabled, Referee.gameTime) = (true, Referee.gameTimeEnd);
        game.WaitUntil(() => Referee.matchState == MatchState.OffPlay, 1);
        game.Step(3);
        Assert.False(keeper.IsSliding);
        // Reaching the second half shows that the slide did not hold up the break.
        game.WaitUntil(() => Referee.gameHalf == (int)MatchHalf.SecondHalf);
    });

    [Theory]
    [InlineData(UserKind.Cpu)]
    [InlineData(UserKind.Bot)]
    public void WholeMatchesLookLikeFootball(UserKind user) => Sandbox.Play(game =>
    {
        const int Matches = 3;
        MatchFigures figures = new Friendlies(game, user).Play(Matches);
        Assert.Equal((Matches, 0), (figures["finished"], figures["errors"]));
        // These are totals, since a single match may lack either. Shots and passes are averaged
        // per match, while the longest stoppages are maxima and are not divided.
        Assert.True(figures["goals"] > 0 && figures["saves"] > 0);
        Assert.InRange(figures["shots"] / Matches, 4, 30);
        Assert.InRange(figures["passes"] / Matches, 6, 80);
        Assert.InRange(figures["longest_stoppage_s"], 0, 30);
        Assert.InRange(figures["longest_dead_ball_s"], 0, 5);
    });
}
