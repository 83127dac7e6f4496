/*
 * Checks the limited pool of tap boosts, the number of computer players who may chase the user's
 * carrier, and the short protection a touch gives him. Boosts and possession timing are shared
 * state of InputManager, so the steps within a test build on one another and their order matters.
 */
using Fieldora.Playtest;
using static Fieldora.Playtest.Stage;
using static Fieldora.Tests.StagedMatch;

namespace Fieldora.Tests;

/// <summary>The tap boost, and how hard the computer presses the user.</summary>
public class BoostAndBalanceTests
{
    [Fact]
    public void ABoostRampsUpRunsOutAndAlwaysLetsItsPlayerGo() => Sandbox.Play(game =>
    {
        SceneObject target = new StagedMatch(game).Give(User.players[5], -25, -45).SceneObject;
        Assert.Null(InputManager.TapBoostsStart(Cpu.players[0], target, false));

        InputManager.InitNoCPUFetchEtc(float.MaxValue);
        Player first = Cpu.players[1];
        InputManager.TapBoost boost = InputManager.TapBoostsStart(first, target, false)!;
        game.Wait(0.25f);
        // After a quarter of a second the multiplier is on its way to the full 2 checked further
        // down.
        Assert.Equal(1.5f, boost.SpeedMult, 0.1f);
        Assert.False(first.aiCtrl.enabled);

        // One more than there are slots, so the oldest is handed over.
        Player[] others = [.. Cpu.players.Skip(2).Take(InputManager.NumTapBoosts)];
        Assert.All(others, player => Assert.NotNull(InputManager.TapBoostsStart(player, target, false)));
        // The slot object is reused: the boost first held now belongs to the last starter, and its
        // former player has his AI control back.
        Assert.Same(others[^1], boost.Plr);
        Assert.True(first.ActiveTapBoost == null && first.aiCtrl.enabled);

        // Starting the slot again restarts its ramp, so the 0.6 seconds below count from here.
        boost.Start(others[^1], target, false);
        game.Wait(0.6f);
        Assert.Equal((1, 2f), (boost.Step, boost.SpeedMult));
        game.Wait(1.5f);
        Assert.All(others, player => Assert.True(player.ActiveTapBoost == null && player.aiCtrl.enabled));

        InputManager.TapBoostsStart(first, target, false);
        MatchInput.Reset();
        Assert.True(first.ActiveTapBoost == null && first.aiCtrl.enabled);

        Referee.matchState = MatchState.OffPlay;
        Assert.Null(InputManager.TapBoostsStart(first, target, false));
    });

    [Fact]
    public void TheComputerSendsMoreChasersTheLongerTheUserKeepsTheBall() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        // A larger argument means fewer chasers and boosters: 2.75 allows 8 and 5, 8.725 only 2
        // and 1.
        InputManager.InitNoCPUFetchEtc(2.75f);
        Assert.Equal((8, 5), (InputManager.maxCpuFetchers, InputManager.MaxCpuBoosters));
        InputManager.InitNoCPUFetchEtc(8.725f);
        Assert.Equal((2, 1), (InputManager.maxCpuFetchers, InputManager.MaxCpuBoosters));

        stage.Give(User.players[5], 0, 0);
        InputManager.UserPossessionishTimer = 0f;
        // The cap is read after about 4, 8, 12 and 16 seconds of possession; it rises by one a
        // time and then stays at 3.
        foreach (int cap in new[] { 1, 2, 3, 3 })
        {
            game.Wait(4f);
            Assert.Equal(cap, InputManager.CurrCpuMaxFetchers);
        }

        InputManager.UserPossessionishTimer = 0f;
        game.Step();
        Assert.Equal(1, InputManager.CurrCpuMaxFetchers);

        // A reset for a ball attachment must not stop the possession count, which is near 1 a
        // second later.
        InputManager.ResetNoCPUFetchDTimer(forBallAttach: true);
        game.Wait(1f);
        Assert.Equal(1f, InputManager.UserPossessionishTimer, 0.1f);
    });

    [Fact]
    public void ATouchProtectsACarrierOnceUnlessItIsOnATeamMate() => Sandbox.Play(game =>
    {
        var stage = new StagedMatch(game);
        stage.Give(User.players[5], 0, 0);
        Player mate = Put(User.players[6], -6, 8);
        // The order matters: the second touch repeats the first and no longer protects, whereas
        // one on the team-mate does so again.
        foreach ((Vector3 place, bool protects) in new[] { (Vector3.Zero, true), (Vector3.Zero, false), (mate.Position, true) })
        {
            stage.TapOn(place);
            Assert.Equal(protects, InputManager.IsPostTouchProtected);
            game.Wait(0.6f);
        }
    });
}
