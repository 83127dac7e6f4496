/*
 * Plays the game with seeded random input, once to find that nothing breaks and once to find that
 * a dead end is noticed.
 */
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>A short run of random input, and its eye for dead ends.</summary>
public sealed class MonkeyTests
{
    [Fact]
    public void RandomInputBreaksNeitherANewNorAVeteransGame()
    {
        MonkeyReport report = new MonkeyRun(seed: 1, minutes: 6, restarts: 0).Play();
        Assert.True(report.Failures is [], string.Join("\n\n", report.Failures));
        Assert.Contains(report.Screens, screen => screen.StartsWith("Match_", StringComparison.Ordinal) || screen == "Lesson");
    }

    [Fact]
    public void AScreenThatTakesNoInputIsReportedAsStuck() => Sandbox.Play(game =>
    {
        game.StartQuietly();
        // Input goes off again after each step, so that nothing in the game can give it back
        // before the monkey gives up.
        game.Stepped += () => UIManager.Instance.Enabled = false;
        var monkey = new Monkey(game, seed: 1);
        Assert.Throws<PlaytestFailure>(() => monkey.Play(seconds: 70));
        Assert.True(monkey.IsStuck);
    });
}
