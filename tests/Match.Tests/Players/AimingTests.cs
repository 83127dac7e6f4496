/*
 * Checks aiming that needs no stick or tap: a computer side choosing a receiver or sweeping a
 * penalty, and a one-button side stepping through receivers. Each test provokes a restart, waits
 * for the taker to aim, and then watches the referee's target index, cursor and timer while the
 * game runs. The ball's passTargetPlayer tells that a choice has been made.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;

namespace Fieldora.Tests;

/// <summary>Takers whose aim runs by itself: the computer's, and those of a one-button side.</summary>
public sealed class AimingTests
{
    [Fact]
    public void TheComputerAimsAtAReceiverAndSweepsAPenaltyUntilItIsOnGoal() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        foreach (MatchState restart in new[] { MatchState.OutThrowin, MatchState.OutCornerkick, MatchState.OutGoalkick })
        {
            Provoke(restart, Cpu, wing: 1);
            Player taker = game.WaitForAim(restart);
            game.WaitUntil(() => Globals.ball.passTargetPlayer != null, 12, $"a receiver of the {restart}");
            AITarget receiver = Referee.spTargets!.Target(Referee.spCurTargIndex)!;
            Assert.Same(receiver.plr, Globals.ball.passTargetPlayer);
            Assert.NotSame(taker, receiver.plr);
            Assert.InRange(AIHelp.FlatDistance(receiver.pos, Referee.setPieceCursor), 0, 0.1f);
            game.WaitForRestartToBeTaken();
        }

        Provoke(MatchState.OutPenaltykick, Cpu, wing: 1);
        Player shooter = game.WaitForAim(MatchState.OutPenaltykick);
        var angles = new List<float>();
        // The cap of 600 samples is 10 seconds of play, so a taker who never shoots ends the loop
        // and fails the upper limit of 6.1 seconds below.
        while (shooter.playerState == Player.PlayerStates.Penalty && angles.Count < 600)
        {
            angles.Add(Referee.GetSetPieceCursorRelAng());
            game.Step();
        }

        Assert.InRange(angles.Count * Drill.Step, 3, 6.1f);
        Assert.Equal(-Referee.spMaxAng, angles.Min(), 1f);
        Assert.Equal(Referee.spMaxAng, angles.Max(), 1f);

        // He allows himself a tenth of the mouth as slack beyond the +x post.
        Assert.InRange(Referee.setPieceCursor.X / MathF.Abs(Globals.pitchDatumPost0.X), -1.05f, 1.2f);
    });

    [Fact]
    public void AOneButtonAimHopsBetweenReceiversUntilTimeIsUp() => Sandbox.Play(game =>
    {
        game.ReachOpenPlay();
        Provoke(MatchState.OutCornerkick, User, wing: 1);
        game.WaitForAim(MatchState.OutCornerkick);
        (User.controller, Referee.spTimer) = (ControllerTypes.Tap, 100);
        foreach (int expected in new[] { 0, 1, 2 })
        {
            game.WaitUntil(() => Referee.spCurTargIndex == expected, 5, $"receiver {expected}");
        }

        Player receiver = Referee.spTargets!.Target(2)!.plr!;
        // Running the timer out while receiver 2 is current must send the ball to him, within 0.1
        // seconds.
        Referee.spTimer = 0;
        game.WaitUntil(() => Globals.ball.passTargetPlayer == receiver, 0.1f);
    });
}
