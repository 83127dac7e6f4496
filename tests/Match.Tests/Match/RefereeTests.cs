/*
 * Checks the referee's decisions by placing players and ball by hand in a running match and
 * waiting for the restart, score or card that follows. Positions depend on which end the computer
 * defends: OwnEnd gives the sign of that direction, and lengths along the pitch are multiplied by
 * it. Tests with several incidents let play resume between them, because the next one has to start
 * from open play. The last test works on the tackle meter directly, without any tackles.
 */
using Fieldora.Playtest;
using static Fieldora.HUD_TackleBar;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Goals, offside, cards and the forfeit.</summary>
public sealed class RefereeTests
{
    [Fact]
    public void GoalsAreCreditedToTheScorerAndOwnGoalsToTheOtherSide() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Player striker = User.players[9];
        Player defender = User.players[2];
        int goalsBefore = GameOptions.Totalgoalsscored;

        // The first argument is the side whose net it is and the second the player credited with
        // the last kick. The side that conceded then kicks off.
        PutBallInNet(Cpu, striker);
        Assert.Same(Cpu, game.WaitForAim(MatchState.OutKickoff).teamThis);
        game.WaitForPlay();
        PutBallInNet(User, defender);
        Assert.Same(User, game.WaitForAim(MatchState.OutKickoff).teamThis);
        game.WaitForPlay();
        PutBallInNet(Cpu, striker);
        // A touch by the computer's keeper after the striker's shot must not turn the goal into an
        // own goal.
        Globals.ball.LastPlayerToKick = Cpu.players[0];
        game.WaitForAim(MatchState.OutKickoff);

        Assert.Equal((2, 1), (User.score, Cpu.score));
        // An own goal is listed under the side that gains by it, with the scorer's id negated.
        Assert.Equal(
            [(User.playIndex, striker.id, false), (Cpu.playIndex, -defender.id, true), (User.playIndex, striker.id, false)],
            Referee.goals.Select(goal => (goal.teamIndex, goal.playerIndex, goal.ownGoal)));
        // Only the striker's two goals count towards the total; the own goal does not.
        Assert.Equal(goalsBefore + 2, GameOptions.Totalgoalsscored);
        Assert.Equal(13.7f, Referee.gameCameraOrthoSize);
    });

    [Fact]
    public void AGoalWithNothingToReplayStillBringsTheScoreboardBack() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // Leaves the replay nothing to show, so the match has to find its way from the goal to the
        // kick-off without one.
        ReplayManager.Reset();
        PutBallInNet(Cpu, User.players[9]);
        game.WaitForAim(MatchState.OutKickoff);
        game.Find("Button:Pause");
    });

    [Fact]
    public void TheBallIsOutOnlyWhenAllOfItIsAndAGoalOnlyUnderTheBar() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        // The centre of the ball is 0.2 past the side line, so part of it is still over the line
        // and play goes on.
        PutBall(new Vector3(Globals.playingHalfW + 0.2f, 0, 0), User.players[5]);
        game.Step(3);
        Assert.True(Driver.InPlay);

        // Between the posts and wholly over the line, but too high for a goal. As a user's player
        // touched it last, it is a goal kick and not a corner.
        PutBall(new Vector3(0, 3.5f, OwnEnd(Cpu) * (Globals.playingHalfH + 0.5f)), User.players[5]);
        game.Step(2);
        Assert.Equal(MatchState.OutGoalkick, Referee.matchState);
    });

    [Fact]
    public void APassToAPlayerBeyondTheLastDefenderIsOffside() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(1);
        game.WaitForPlay();
        float forward = OwnEnd(Cpu);
        (Player passer, Player poacher) = (User.players[5], User.players[9]);
        // All but the keeper go back to the halfway line, which leaves him alone between the
        // poacher, at 28, and the goal.
        Cpu.players.Skip(1).ToList().ForEach(defender => defender.SetPos(new Vector3(-25, 0, 0)));
        passer.SetPos(new Vector3(20, 0, forward * 20));
        poacher.SetPos(new Vector3(20, 0, forward * 28));
        PutBall(passer.Position);
        Globals.ball.Attach(passer);
        game.Step();

        // The poacher is ahead of the ball, 28 against 20, when it is played to him, which makes
        // him offside.
        passer.KickBall(poacher.Position - Globals.ball.Position, -0.4f, KickTypes.Pass, poacher, false, false);
        game.WaitUntil(() => Referee.matchState == MatchState.OutOffside, 3);
        Assert.Same(poacher, Referee.offsideOffender);
        Assert.Same(Cpu, game.WaitForAim(MatchState.OutIndirectFreekick).teamThis);
        game.WaitForRestartToBeTaken();
        // The flag has to be down once the free kick is taken, or it would carry over into the
        // following play.
        Assert.False(Referee.offside);
    });

    [Fact]
    public void NoOneIsOffsideBehindTheBallOrOnceTheOtherSideHasPlayedIt() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        game.Wait(1);
        float forward = OwnEnd(Cpu);
        (Player passer, Player poacher, Player defender) = (User.players[5], User.players[9], Cpu.players[4]);
        // The poacher stands at 28, beyond the defenders but behind the ball at 36, so the pass
        // back to him is allowed.
        Play(new Vector3(20, 0, 36), new Vector3(20, 0, 28), new Vector3(0, 0, -8));
        AssertPoacherMayTakeIt();

        // Kicked straight across the pitch and out. Once the computer has thrown in, the poacher's
        // position at the time of the kick no longer counts.
        Play(new Vector3(20, 0, 20), new Vector3(20, 0, 28), new Vector3(20, 0, 0));
        Assert.Same(Cpu, game.WaitForAim(MatchState.OutThrowin).teamThis);
        game.WaitForRestartToBeTaken();
        AssertPoacherMayTakeIt();

        // The ball is played forward from 10 while the poacher stands offside at 28. A defender
        // put 5 ahead of the ball wins it with a clean tackle, and this clears the offside.
        Play(new Vector3(0, 0, 10), new Vector3(10, 0, 28), new Vector3(0, 0, 6));
        defender.SetPos(Globals.ball.Position.WithY(0) + new Vector3(0, 0, forward * 5));
        defender.StartSlidingTackle(noFoul: true);
        game.WaitUntil(() => defender.iHaveBall, 1);
        AssertPoacherMayTakeIt();

        // Takes its lengths as if the user attacked towards positive Z and mirrors them otherwise:
        // with forward at -1, a start of 20 becomes -20 and a kick of -8 becomes 8.
        void Play(Vector3 start, Vector3 poaching, Vector3 kick)
        {
            game.WaitForPlay();
            Cpu.players.Skip(1).ToList().ForEach(player => player.SetPos(new Vector3(-25, 0, 0)));
            passer.SetPos(start with { Z = forward * start.Z });
            poacher.SetPos(poaching with { Z = forward * poaching.Z });
            PutBall(passer.Position);
            Globals.ball.Attach(passer);
            game.Step();
            passer.KickBall(kick with { Z = forward * kick.Z }, -0.6f, KickTypes.Clear);
            game.WaitUntil(() => Globals.ball.AttachedPlayer == null, 0.1f);
        }

        void AssertPoacherMayTakeIt()
        {
            for (int frame = 0; frame < 120 && !poacher.iHaveBall; frame++)
            {
                // Puts the poacher half a unit ahead of the ball, in its path, at every frame, so
                // that he takes it within 120 frames or the test fails. Offside is checked at each
                // of them.
                poacher.SetPos((Globals.ball.Position + Globals.ball.Velocity.Normalised * 0.5f).WithY(0));
                game.Step();
                Assert.False(Referee.offside);
            }

            Assert.True(poacher.iHaveBall);
        }
    });

    /// <summary>
    /// The edge of the penalty area lies between 32 and 40. The foul and the ball are put on
    /// opposite sides of it, so a referee going by the ball would give the wrong restart in both
    /// cases.
    /// </summary>
    [Theory]
    [InlineData(40, 32, MatchState.OutPenaltykick)]
    [InlineData(32, 40, MatchState.OutDirectFreekick)]
    public void AFoulIsPunishedWhereItWasWhereverTheBallHasRolled(float foul, float ball, MatchState restart) =>
        Sandbox.Play(game =>
        {
            game.ReachOpenPlay();
            Referee.noFoulCard = true;
            var place = new Vector3(8, 0, OwnEnd(Cpu));
            Foul(Cpu.players[5], place with { Z = place.Z * foul });
            // Moved after the foul, as if the ball had rolled on before the whistle.
            Globals.ball.Position = place with { Z = place.Z * ball };
            Assert.Same(User, game.WaitForAim(restart).teamThis);
        });

    [Fact]
    public void TwoYellowsOrARedSendAPlayerOffButNeverAKeeper() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        (Player keeper, Player repeater, Player brute) = (User.players[0], User.players[3], User.players[4]);
        (Player, Card)[] fouls =
        [
            (repeater, Card.Yellow), (repeater, Card.Yellow), (brute, Card.Red),
            (keeper, Card.Red), (keeper, Card.Yellow), (keeper, Card.Yellow),
        ];
        foreach ((Player offender, Card card) in fouls)
        {
            Foul(offender, Vector3.Zero, card);
            game.WaitForAim(MatchState.OutDirectFreekick);
            game.WaitForPlay();
        }

        // Holds only the two outfield players, in the order in which they were sent off.
        Assert.Equal([repeater, brute], User.disqualPlayers);
        // The keeper is shown a red and two yellows and still ends with a single yellow.
        Assert.Equal(
            [PlayerStats.Cards.Yellow, PlayerStats.Cards.Yellows_x_2, PlayerStats.Cards.StraightRed],
            [keeper.stats.cards, repeater.stats.cards, brute.stats.cards]);
        Assert.Equal(6, Referee.foulCounts[User.playIndex]);

        // Nine men must still be able to kick off.
        PutBallInNet(User, Cpu.players[9]);
        game.WaitForAim(MatchState.OutKickoff);
        game.WaitForRestartToBeTaken();
    });

    [Fact]
    public void ASideLeftWithTooFewPlayersForfeitsThreeNil() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        User.score = 2;
        // With the limit at 11 a single sending-off, which leaves ten, is enough for a forfeit.
        Referee.minPlayersBeforeForfeit = 11;
        Foul(User.players[3], Vector3.Zero, Card.Red);
        game.WaitUntil(() => Referee.matchState == MatchState.TeamForfeit);

        // The result replaces the score so far: the user's 2 goals are gone and the computer gets
        // 3, each listed as a goal by FORFEIT.
        Assert.Equal((0, 3), (User.score, Cpu.score));
        Assert.Equal(["FORFEIT", "FORFEIT", "FORFEIT"], Referee.goals.Select(goal => goal.playerName));
        game.WaitUntil(() => Hud.FinalScoreActive);
        game.WaitUntil(() => Dlg_CoinAward.IsActive);
        Assert.False(Hud.FinalScoreActive);
        game.FinishMatch();
        Assert.Equal(GameManager.ExitReason.MatchFinished, GameManager.lastExitReason);
    });

    [Fact]
    public void TheMeterJudgesATackleByItsLevelBeforeItAndDrainsInOpenPlay() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        List<Card> cards = [];
        for (int tackle = 0; tackle < 4; tackle++)
        {
            // The card is read before the meter rises, so each tackle is judged by what the
            // earlier ones have left. The first two are free, the third costs a yellow and the
            // fourth a red.
            cards.Add(CurrentCard(true));
            Increment(0);
            UpdatePowerToTarget(-1);
        }

        Assert.Equal([Card.None, Card.None, Card.Yellow, Card.Red], cards);
        Referee.debug_noOutOfPlay = Referee.debug_noOffside = true;
        // While locked, the full meter must not drain, even in open play, so it still reads 1
        // after 2 seconds.
        LockPower(true, false, LockPowerReason.None);
        game.Wait(2);
        Assert.Equal(1, Power());
        Assert.Equal(Colour.Red, Hud.GetInGameUI().Part<UIBorder>("Border:CardAtStake").Colour);
        game.Find("TextBlock:CardWarning");

        LockPower(false, true, LockPowerReason.None);
        game.Wait(5);
        // Draining from 1 to 0.4 in 5 seconds is 0.12 a second if it is even. The rest would then
        // take a little over 3 seconds, well within the 6 allowed for the meter to disappear.
        Assert.Equal(0.4f, Power(), 0.05f);
        game.WaitUntil(() => !IsVisible(), 6);
    });
}
