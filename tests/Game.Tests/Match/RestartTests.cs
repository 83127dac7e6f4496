/*
 * Stages the incident behind each kind of restart and follows it until the ball is played again.
 * Provoke places ball and players so that the match itself awards the restart to the chosen side,
 * and returns the spot and tolerance to check against. The helpers of Stage then wait first for
 * the aiming and next for the kick, in that order, since the taker and the trail can only be
 * checked while the restart is being aimed. Two more tests look at the wall and keeper at a free
 * kick and at the aiming cursor.
 */
using Fieldora.Playtest;
using static Fieldora.Tests.Match.Stage;

namespace Fieldora.Tests.Match;

/// <summary>Every restart, for both sides at both ends, from the incident to the ball being played.</summary>
public sealed class RestartTests
{
    [Theory]
    [InlineData(MatchState.OutThrowin)]
    [InlineData(MatchState.OutGoalkick)]
    [InlineData(MatchState.OutCornerkick)]
    [InlineData(MatchState.OutDirectFreekick)]
    [InlineData(MatchState.OutIndirectFreekick)]
    [InlineData(MatchState.OutPenaltykick)]
    [InlineData(MatchState.OutGoalieHold)]
    [InlineData(MatchState.OutKickoff)]
    public void A_restart_goes_to_the_right_side_and_spot_and_is_taken(MatchState restart) => Sandbox.Play(game =>
    {
        game.KickOff();
        Referee.noFoulCard = true;
        // Sides alternate each round and the ends are swapped before the third, so each side
        // restarts at both ends. The wings run 1, -1, -1, 1, which also gives each side both
        // wings.
        for (int round = 0; round < 4; round++)
        {
            game.WaitForPlay();
            if (round == 2)
            {
                SwapEnds();
            }

            Team takers = round % 2 == 0 ? User : Cpu;
            (Vector3 spot, float tolerance) = Provoke(restart, takers, wing: round is 0 or 3 ? 1 : -1);
            Player taker = game.WaitForAim(restart);

            Assert.Same(takers, taker.teamThis);
            // Height is dropped, so only the distance along the ground counts.
            Assert.InRange((Globals.ball.Position - spot).WithY(0).Length(), 0, tolerance);
            Assert.Equal(takers == User, Referee.IsSpBallTrailEnabled());
            game.WaitForRestartToBeTaken();
            Assert.False(Referee.IsSpBallTrailEnabled());
            Assert.Null(Referee.spPlr);
        }
    });

    [Fact]
    public void A_free_kick_near_goal_is_shot_over_a_wall_at_a_keeper_who_has_forgotten_the_last_penalty() => Sandbox.Play(game =>
    {
        game.KickOff();
        Referee.noFoulCard = true;
        // Set beforehand so that finding it false once the kick is being aimed proves that it was
        // reset.
        Player.GK_PenaltyWrongWay = true;
        // The offender is the computer's, so the user kicks, 25 from the goal line and 3 off the
        // middle.
        Foul(Cpu.players[5], new Vector3(3, 0, OwnEnd(Cpu) * (Globals.playingHalfH - 25)));
        game.WaitForAim(MatchState.OutDirectFreekick);

        Assert.False(Player.GK_PenaltyWrongWay);
        List<Player> wall = Cpu.players.FindAll(player => player.playerState == Player.PlayerStates.FreeKickWall);
        Assert.Equal(FreeKick.WallSize, wall.Count);
        Assert.All(wall, player => Assert.InRange(Vector3.Distance(player.Position, Referee.foulPos), 9f, 9.6f));

        game.WaitForRestartToBeTaken();
        // The wall stands 9 to 9.6 from the spot, so the height is read about where the ball
        // passes it: high enough to clear it, yet not far too high.
        game.WaitUntil(() => (Globals.ball.Position - Referee.foulPos).WithY(0).Length() > 9.2f, 2);
        Assert.InRange(Globals.ball.Position.Y, 1.1f, 3.2f);
    });

    [Fact]
    public void The_cursor_stays_in_its_sector_and_a_click_takes_the_kick() => Sandbox.Play(game =>
    {
        game.KickOff();
        Provoke(MatchState.OutCornerkick, User, wing: 1);
        game.WaitForAim(MatchState.OutCornerkick);
        foreach (Vector3 stick in (Vector3[])[Vector3.Right, Vector3.Forward, Vector3.Left, Vector3.Back])
        {
            // A push of 1000 in each direction drives the cursor against its limits: 10 to 70 from
            // the base position and 42 degrees to either side, with 0.01 allowed for rounding.
            Vector3 cursor = Referee.SetPieceUpdateCursor(stick * 1000, false, true, 1, 1);
            Assert.InRange((cursor - Referee.spBasePos).WithY(0).Length(), 9.99f, 70.01f);
            Assert.InRange(Referee.GetSetPieceCursorRelAng(), -42.01f, 42.01f);
        }

        game.Wait(0.5f);
        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => Driver.InPlay, 3);
    });

    /// <summary>Gives a side the restart; returns where the ball then belongs.</summary>
    private static (Vector3 Spot, float Tolerance) Provoke(MatchState restart, Team takers, float wing)
    {
        // Named as the last to play the ball, or as the offender, so that the decision goes to the
        // takers.
        Player opponent = takers.teamOther.players[5];
        float ownEnd = OwnEnd(takers);
        (float halfWidth, float halfLength) = (Globals.playingHalfW, Globals.playingHalfH);
        switch (restart)
        {
            case MatchState.OutThrowin:
                // Half a unit beyond the line puts the ball out, while the throw belongs on the
                // line itself.
                PutBall(new Vector3(wing * (halfWidth + 0.5f), 0, ownEnd * 20), opponent);
                return (new Vector3(wing * halfWidth, 0, ownEnd * 20), 1.5f);
            case MatchState.OutGoalkick:
                PutBall(new Vector3(wing * 12, 0, ownEnd * (halfLength + 0.5f)), opponent);
                // The ball goes out at 12, but the kick is taken from a fixed spot at 9 on the
                // same wing.
                return (new Vector3(wing * 9, 0, ownEnd * 48.809f), 0.1f);
            case MatchState.OutCornerkick:
                PutBall(new Vector3(wing * 12, 0, -ownEnd * (halfLength + 0.5f)), opponent);
                return (new Vector3(wing * (halfWidth - 0.735f), 0, -ownEnd * (halfLength - 0.735f)), 0.1f);
            case MatchState.OutDirectFreekick:
                Foul(opponent, new Vector3(wing * 10, 0, -ownEnd * 30));
                return (new Vector3(wing * 10, 0, -ownEnd * 30), 0.1f);
            case MatchState.OutPenaltykick:
                // Same distance from the middle as the free kick above but 45 deep instead of 30,
                // which makes it a penalty. The expected spot is central, whatever the wing.
                Foul(opponent, new Vector3(wing * 10, 0, -ownEnd * 45));
                return (new Vector3(0, 0, -ownEnd * 43.322f), 0.1f);
            case MatchState.OutIndirectFreekick:
                // On one wing the offence is inside the penalty area, where the keeper takes the kick.
                opponent.positionAtKick = new Vector3(wing * 10, 0, ownEnd * (wing > 0 ? 45 : 25));
                // PutBall empties the list of offside players, so the opponent must be added after
                // it.
                PutBall(Vector3.Zero);
                Referee.offsidePlayersAtKick.Add(opponent);
                Assert.True(Referee.CheckOffsideResult(opponent, true, true, -1));
                return (opponent.positionAtKick, 0.1f);
            case MatchState.OutGoalieHold:
                Player keeper = takers.players[0];
                keeper.SetPos(new Vector3(wing * 3, 0, ownEnd * 51));
                // The keeper is moved first because the ball is put where he stands, and he takes
                // hold of it last because PutBall resets the ball.
                PutBall(keeper.Position, opponent);
                Globals.ball.Attach(keeper);
                Globals.ball.attachedToHands = true;
                return (keeper.Position, 3.5f);
            default:
                // The kick-off case: the side that concedes the goal restarts from the centre. A
                // state without a case of its own would also end up here.
                PutBallInNet(takers, opponent);
                return (Vector3.Zero, 1f);
        }
    }
}
