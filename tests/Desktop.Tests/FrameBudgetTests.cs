using Fieldora.Playtest;

namespace Fieldora.Desktop.Tests;

/// <summary>What a frame of a real match costs, in the measures that do not depend on the machine's speed.</summary>
public class FrameBudgetTests
{
    // Both are long, so that the odd first use of something counts for little.
    private const int WarmUpFrames = 8000;
    private const int MeasuredFrames = 5000;

    /// <summary>Drawing them all would take minutes.</summary>
    private const int FramesPerPicture = 20;

    [WindowFact]
    public void AMatchKeepsToItsGarbageAndDrawCallsAndCompilesNoShader() => Sandbox.Play(game =>
    {
        game.SettleOn(FEManager.MainMenuName);
        string[] readyAtTheMenu = [.. game.Window!.ShaderVariants];

        game.RunFrame = () => game.Window.Step(drawn: Clock.FrameCount % FramesPerPicture == 0);
        game.ReachMainMenu();
        game.StartFriendly();
        game.ScoreFromRange(Stage.User);
        Stage.Referee.gameTimeEnd = 10_000;
        int warmedUp = Clock.FrameCount + WarmUpFrames;
        PlayUntil(game, () => Clock.FrameCount > warmedUp);

        var meter = new FrameMeter(game, game.RunFrame);
        game.RunFrame = meter.RunFrame;
        PlayUntil(game, () => meter.Frames >= MeasuredFrames);

        var report = new BenchReport();
        meter.AddCounts(report);
        Assert.True(report.MetTargets, string.Join('\n', report.Misses));
        string[] late = [.. game.Window.ShaderVariants.Except(readyAtTheMenu)];
        Assert.True(late is [], $"The shader rehearsal lacks {string.Join(", ", late)}.");
    }, new SessionOptions { Live = true });

    private static void PlayUntil(Driver game, Func<bool> done)
    {
        var bot = new Bot(game, seed: 1);
        for (float giveUp = Clock.RealTime + 600; !done(); bot.Act())
        {
            Assert.True(Clock.RealTime < giveUp, "The ball is hardly ever in play.");
        }
    }
}
