using SDL;

namespace Fieldora.Playtest;

/// <summary>
/// Plays a new player's way from the main menu through a first match, in real time and as the executable would run it, and
/// finds the longest frame on show. It needs a process in which nothing has run yet.
/// </summary>
internal sealed class ColdStartVerb : IVerb
{
    public const string Name = "cold-start";

    private const float OpenPlaySeconds = 12f;

    public string Usage => $"{Name} [--seed S] [--deadline SECONDS]";

    public bool Run(Arguments arguments)
    {
        // A first run finds no shaders in the driver's cache.
        SDL3.SDL_setenv_unsafe("MESA_SHADER_CACHE_DISABLE", "true", 1);

        using IDisposable deadline = Deadline.Start(arguments);
        using var profile = new Sandbox();
        var options = new SessionOptions { Live = true, Seed = arguments.Number("seed", 1), DataFolder = profile.DataFolder };
        using var game = new Driver(options);
        var watch = new StallWatch(game);
        game.SettleOn(FEManager.MainMenuName);
        watch.Begin();
        PlayFirstMatch(game);
        game.Quit();

        var report = new BenchReport();
        watch.AddTo(report);
        return report.MetTargets;
    }

    private static void PlayFirstMatch(Driver game)
    {
        game.ReachMainMenu();
        game.StartFriendly();
        game.ScoreFromRange(Stage.User);
        game.WaitUntil(() => ReplayManager.isPlaying);
        game.WaitForPlay();

        var bot = new Bot(game, seed: 1);
        for (float end = Clock.RealTime + OpenPlaySeconds; Clock.RealTime < end;)
        {
            bot.Act();
        }

        game.RunOutClock();
        game.RunOutClock();
        game.FinishMatch();
    }
}
