/*
 * Drives a sandboxed match into each kind of dead ball and checks who takes it, from where, and
 * what is shown on screen meanwhile. PlayRestart holds the common path: wait for play, provoke the
 * incident, wait for the taker to aim, check, then wait for the kick and check that the aids are
 * gone. The first test runs it over the Restarts table for both sides, and the others look closer
 * at free kicks and at the corner cursor. The referee, the ball and the teams are shared static
 * state, so each restart has to be finished before the next is provoked.
 */
using Fieldora.Playtest;
using Fieldora.Scenes;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Every restart, for both sides at both ends, from the incident to the ball being played.</summary>
public sealed class RestartTests
{
    private static readonly MatchState[] Restarts =
    [
        MatchState.OutThrowin, MatchState.OutGoalkick, MatchState.OutCornerkick, MatchState.OutDirectFreekick,
        MatchState.OutIndirectFreekick, MatchState.OutPenaltykick, MatchState.OutGoalieHold, MatchState.OutKickoff,
    ];

    /// <summary>
    /// False when there is no AimHand beside the marker or its hand is hidden, so one property
    /// serves for both the shown and the gone case. The positions are compared exactly, because the
    /// hand has to sit on the marker and not just near it.
    /// </summary>
    private static bool HandPointsAtRing =>
        Globals.setPieceMarkerGo.Transform.Parent!.GetComponentInChildren<AimHand>() is { hand.ActiveSelf: true } shown
        && shown.Transform.Position == Globals.setPieceMarkerGo.Transform.Position;

    [Fact]
    public void EachRestartGoesToTheRightSideAndSpotAndIsTaken() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Referee.noFoulCard = true;
        foreach (float wing in (float[])[1, -1])
        {
            foreach (MatchState restart in Restarts)
            {
                PlayRestart(game, restart, User, wing);
                // The computer gets the opposite wing, so two passes over eight restarts for two
                // sides make 32 restarts.
                PlayRestart(game, restart, Cpu, -wing);
            }

            SwapEnds();
        }
    });

    [Fact]
    public void AFreeKickNearGoalIsShotOverAWallAtAKeeperWhoHasForgottenTheLastPenalty() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Referee.noFoulCard = true;
        // Set beforehand so that the check below can see the free kick clear it.
        Player.GK_PenaltyWrongWay = true;
        Foul(Cpu.players[5], new Vector3(3, 0, OwnEnd(Cpu) * (Globals.playingHalfH - 25)));
        game.WaitForAim(MatchState.OutDirectFreekick);

        Assert.False(Player.GK_PenaltyWrongWay);
        List<Player> wall = Cpu.players.FindAll(player => player.playerState == Player.PlayerStates.FreeKickWall);
        Assert.Equal(FreeKick.WallSize, wall.Count);
        Assert.All(wall, player => Assert.InRange(Vector3.Distance(player.Position, Referee.foulPos), 9f, 9.6f));

        game.WaitForRestartToBeTaken();
        // The wall stands 9 to 9.6 from the spot, so the height is read at a flat distance of 8,
        // just before the ball reaches it.
        game.WaitUntil(() => (Globals.ball.Position - Referee.foulPos).WithY(0).Length() > 8, 2);
        Assert.InRange(Globals.ball.Position.Y, 1.1f, 3.2f);
    });

    [Fact]
    public void AWellAimedFreeKickScoresAboutOneTimeInThree() => Sandbox.Play(game =>
    {
        const int Kicks = 24;
        game.ReachOpenPlay();
        Referee.noFoulCard = true;
        for (int kick = 0; kick < Kicks; kick++)
        {
            game.WaitForPlay();
            float side = kick % 2 == 0 ? 1 : -1;
            Globals.ball.Attach(User.players[^1]);
            // The spots drift outwards on alternate sides: kick 0 is central, kick 3 is at x = -1
            // and kick 23 at about -7.7.
            Foul(Cpu.players[5], new Vector3(side * kick / 3, 0, OwnEnd(Cpu) * (Globals.playingHalfH - 24)));
            game.WaitForAim(MatchState.OutDirectFreekick);
            game.Wait(0.5f);

            // Each is the first shot since the game was started.
            Ball.ShotCount = 0;
            Vector3 insidePost = Cpu.OwnGoalPos() + new Vector3(side * 0.75f * Globals.pitchDatumPost0_x, 0, 0);
            // The factor 1.08 carries the tap 8 percent past the point inside the post, along the
            // same line from the ball.
            game.TapAt(Driver.PointOnPitch(Referee.foulPos + (insidePost - Referee.foulPos) * 1.08f));
            game.WaitForRestartToBeTaken();
            game.Wait(4);
        }

        // All but one run in five hundred of this length lie in this range.
        Assert.InRange(User.score, 2, 14);
    });

    [Fact]
    public void TheCursorStaysInItsSectorAndAClickTakesTheKick() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutCornerkick, User, wing: 1);
        game.WaitForAim(MatchState.OutCornerkick);
        foreach (Vector3 stick in (Vector3[])[Vector3.Right, Vector3.Forward, Vector3.Left, Vector3.Back])
        {
            // A push of 1000 is far more than the cursor's range, so each direction drives it
            // against a limit. The limits are 10 to 70 from the base and 42 degrees either way,
            // with 0.01 for rounding.
            Vector3 cursor = Referee.SetPieceUpdateCursor(stick * 1000, false, true, 1, 1);
            Assert.InRange((cursor - Referee.spBasePos).WithY(0).Length(), 9.99f, 70.01f);
            Assert.InRange(Referee.GetSetPieceCursorRelAng(), -42.01f, 42.01f);
        }

        game.Wait(0.5f);
        game.TapAt(Screen.Size / 2);
        game.WaitUntil(() => Driver.InPlay, 3);
    });

    private static void PlayRestart(Driver game, MatchState restart, Team takers, float wing)
    {
        game.WaitForPlay();
        (Vector3 spot, float tolerance) = Provoke(restart, takers, wing);
        Player taker = game.WaitForAim(restart);
        // The restart is put on both sides of the comparison only so that a failure names it.
        Assert.Equal((restart, takers.playIndex), (restart, taker.teamIndex));
        Assert.True(
            (Globals.ball.Position - spot).WithY(0).Length() <= tolerance, $"{restart} at {Globals.ball.Position}, not {spot}");
        Assert.Equal((restart, takers == User), (restart, Referee.IsSpBallTrailEnabled()));
        game.Wait(0.05f);
        Assert.Equal((restart, takers == User), (restart, HandPointsAtRing));

        game.WaitForRestartToBeTaken();
        Assert.False(HandPointsAtRing);
        Assert.Equal((restart, false, false), (restart, Referee.IsSpBallTrailEnabled(), ScreenWiper.IsPaused));
        Assert.Null(Referee.spPlr);
    }
}
