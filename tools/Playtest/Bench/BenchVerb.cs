using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>
/// Measures start-up, a seeded match played by the bot, and memory over many matches. Frames run uncapped, so the
/// authored waits of the logo, the intro and the wipes cost only the work done in them.
/// </summary>
internal sealed class BenchVerb : IVerb
{
    private const int MatchesForGrowth = 20;

    public string Usage => "bench [--window] [--seed S] [--quick]";

    private static double HeapMegabytes => GC.GetTotalMemory(forceFullCollection: true) / (1024.0 * 1024.0);

    public bool Run(Arguments arguments)
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("fieldora-");
        var options = new SessionOptions
        {
            Window = arguments.Flag("window"),
            Seed = arguments.Number("seed", 1),
            DataFolder = folder.FullName
        };
        using (var game = new Driver(options))
        {
            Measure(game, withGrowth: !options.Window && !arguments.Flag("quick"));
            game.Quit();
        }

        folder.Delete(recursive: true);
        return true;
    }

    private static void Measure(Driver game, bool withGrowth)
    {
        game.WaitUntil(() => FEManager.CurrentSceneName == FEManager.MainMenuName, 60);
        Figures.Print("boot_s", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
        game.ReachMainMenu();

        Figures.Print("first_match_load_s", Launch(game));
        PlayHalf(game, game.RunDrawnFrame);
        game.FinishMatch();

        Figures.Print("match_load_s", Launch(game));
        Figures.Print("heap_mb", HeapMegabytes);
        var meter = new FrameMeter(game);
        Figures.Print("gen2_collections", PlayHalf(game, meter.RunFrame));
        meter.Print();
        game.FinishMatch();

        if (withGrowth)
        {
            double afterSecond = HeapMegabytes;
            new Friendlies(game, UserKind.Cpu).Play(MatchesForGrowth - 2);
            Figures.Print("heap_growth_mb", HeapMegabytes - afterSecond);
        }
    }

    private static double Launch(Driver game)
    {
        var watch = Stopwatch.StartNew();
        game.LaunchFriendly();
        return watch.Elapsed.TotalSeconds;
    }

    /// <summary>Gives the number of full collections during the half.</summary>
    private static int PlayHalf(Driver game, Action runFrame)
    {
        var bot = new Bot(game, seed: 1);
        Action usual = game.RunFrame;
        game.RunFrame = runFrame;
        game.WaitForPlay();
        int collections = GC.CollectionCount(2);
        while (GameManager.Instance.gameHalf == (int)MatchHalf.FirstHalf)
        {
            bot.Act();
        }

        game.RunFrame = usual;
        return GC.CollectionCount(2) - collections;
    }
}
