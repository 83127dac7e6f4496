/*
 * Runs goal celebrations on an emptied pitch and checks where they end and how their scripted
 * events behave. The first test repeats whole celebrations from random spots at both ends,
 * stopping each before the next begins. The second replaces a running celebration's script and
 * fires its animation event by hand.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.Drill;

namespace Fieldora.Tests;

/// <summary>Goal celebrations and their scripts.</summary>
public sealed class CelebrationTests
{
    [Fact]
    public void EveryCelebrationPlaysItsMoveInsideTheHoardingsAndCompletes() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        Referee.SetBallInPlay(false);
        var moves = new HashSet<AnimStates>();
        for (int goal = 0; goal < 30; goal++)
        {
            var spot = new Vector3(Rng.Range(-22f, 22f), 0, Rng.Range(30f, 52f) * (goal % 2 == 0 ? 1 : -1));
            Player scorer = Place(User.players[9], spot, 90 * MathF.Sign(spot.Z));
            Player mate = Place(User.players[8], spot * 0.85f);
            CelebrationManager.StartCelebrations(scorer);
            Assert.True(mate.IsCelebrating());

            AnimStates move = CelebrationManager.PrimaryPlrCelebr!.animStates[1];
            game.WaitUntil(() => scorer.animState == move, 3);
            game.WaitUntil(() => CelebrationManager.IsCelebrationComplete, 8);
            Assert.True(scorer.CheckExtents(fix: false), $"{move} from {spot} ended at {scorer.Position}");
            Assert.Equal(0, scorer.plrCurSpeed);
            moves.Add(move);
            CelebrationManager.StopAllCelebrations();
        }

        // Thirty goals have to bring up ten different moves between them.
        Assert.Equal(10, moves.Count);
    });

    [Fact]
    public void ScriptsThatCallEachOtherStopAndADelayedChangeOfPaceKeepsItsTarget() => Sandbox.Play(game =>
    {
        EmptyPitch(game);
        PlayerCelebration running =
            CelebrationManager.StartCelebration(Place(User.players[9], Vector3.Left * 9), "Cheer", "Corner");
        // Entry 0 jumps to entry 1, which jumps back, so following the jumps without a limit would
        // never return. The accel after the jump must still take effect: the pace is unchanged at
        // 0.25 seconds and has reached 0.5 by 0.75.
        running.events = ["gotoevent(1);accel(0.5,0.2,0.3)", "gotoevent(0)"];
        running.OnCelebrationAnimEvent(new AnimationEvent());

        game.Wait(0.25f);
        Assert.Equal(1, running.SpeedScale);
        game.Wait(0.5f);
        Assert.Equal(0.5f, running.SpeedScale, 0.001f);
    });
}
