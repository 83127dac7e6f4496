using Fieldora.Playtest;

namespace Fieldora.Desktop.Tests;

/// <summary>What a frame of a real match costs, in the measures that do not depend on the machine's speed.</summary>
public class FrameBudgetTests
{
    private const int WarmUpFrames = 120;
    private const int MeasuredFrames = 600;

    [WindowFact]
    public void AMatchKeepsToItsGarbageAndDrawCallsAndCompilesNoShader() => Sandbox.Play(game =>
    {
        game.SettleOn(FEManager.MainMenuName);
        string[] readyAtTheMenu = [.. game.Window!.ShaderVariants];

        // Drawing only some of the frames on the way keeps the test short.
        game.RunFrame = () => game.Window.Step(drawn: Clock.FrameCount % 20 == 0);
        game.ReachMainMenu();
        game.StartFriendly();
        game.ScoreFromRange(Stage.User);
        game.WaitForPlay();
        Stage.Referee.gameTimeEnd = float.MaxValue;
        Play(game, WarmUpFrames);

        var report = new BenchReport();
        Play(game, MeasuredFrames).AddCounts(report);
        Assert.Empty(report.Misses);
        Assert.Empty(game.Window.ShaderVariants.Except(readyAtTheMenu));
    }, new SessionOptions { Live = true });

    private static FrameMeter Play(Driver game, int frames)
    {
        var meter = new FrameMeter(game);
        var bot = new Bot(game, seed: 1);
        game.RunFrame = meter.RunFrame;
        for (float giveUp = Clock.RealTime + 120; meter.Frames < frames; bot.Act())
        {
            Assert.True(Clock.RealTime < giveUp, "The ball is hardly ever in play.");
        }

        return meter;
    }
}
