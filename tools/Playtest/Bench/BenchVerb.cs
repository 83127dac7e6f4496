/*
 * Drives one game through two matches for start-up, loading, heap and frame figures, then through
 * the coin shop if it has a window, or through more matches if it has none and the run is not
 * quick. The figures gather in one report, which decides the result. A windowed run that is not
 * quick then starts a second process for the cold start, and that child's exit code counts as
 * well.
 */
using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>
/// Measures start-up, a seeded match played by the bot, and memory over many matches. Frames run uncapped, so the
/// authored waits of the logo, the intro and the wipes cost only the work done in them. It fails if a figure misses its
/// target.
/// </summary>
internal sealed class BenchVerb : IVerb
{
    private const int MatchesForGrowth = 20;
    private const int CoinShopFrames = 240;

    private readonly BenchReport report = new();

    public string Usage => "bench [--window] [--seed S] [--quick] [--deadline SECONDS]";

    private static double HeapMegabytes => GC.GetTotalMemory(forceFullCollection: true) / (1024.0 * 1024.0);

    public bool Run(Arguments arguments)
    {
        (bool window, bool quick) = (arguments.Flag("window"), arguments.Flag("quick"));
        // The block ends before the cold start, so the game is closed and this timer stopped by
        // then. The child counts the same number of seconds afresh: at the default of 900, the two
        // together may take up to twice that.
        using (Deadline.Start(arguments))
        {
            using var profile = new Sandbox();
            using var game = new Driver(
                new SessionOptions { Window = window, Seed = arguments.Number("seed", 1), DataFolder = profile.DataFolder });
            MeasureMatches(game);
            if (window)
            {
                MeasureCoinShop(game);
            }
            else if (!quick)
            {
                MeasureGrowth(game);
            }

            game.Quit();
        }

        bool startsSmoothly = !window || quick || MeasureColdStart(arguments);
        return startsSmoothly && report.MetTargets;
    }

    private static bool MeasureColdStart(Arguments arguments)
    {
        using Process child = ChildProcess.Start(
            ColdStartVerb.Name, "--seed", $"{arguments.Number("seed", 1)}", "--deadline", $"{Deadline.Seconds(arguments)}");
        // Reads to the end before waiting, because a child that has filled the pipe blocks on its
        // next write and would never exit.
        Console.Write(child.StandardOutput.ReadToEnd());
        child.WaitForExit();
        return child.ExitCode == 0;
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
        // Swapped in before the wait, so the frames that lead up to play go through it too, and
        // put back after the half, so that finishing the match does not.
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

    private void MeasureMatches(Driver game)
    {
        game.WaitUntil(() => FEManager.CurrentSceneName == FEManager.MainMenuName, 60);
        report.Add("boot_s", BenchReport.ProcessSeconds);
        game.ReachMainMenu();

        report.Add("first_match_load_s", Launch(game));
        PlayHalf(game, game.RunDrawnFrame);
        game.FinishMatch();

        report.Add("match_load_s", Launch(game));
        // Reading the heap forces a full collection. It has to come before PlayHalf takes its
        // starting count, or that collection would break the target of none.
        report.Add("heap_mb", HeapMegabytes);
        var meter = new FrameMeter(game, game.RunDrawnFrame);
        report.Add("gen2_collections", PlayHalf(game, meter.RunFrame));
        meter.AddCounts(report);
        meter.AddTimes(report);
        game.FinishMatch();
    }

    private void MeasureGrowth(Driver game)
    {
        double afterSecond = HeapMegabytes;
        // Two matches have been played by now, so 20 - 2 = 18 more make up the total. Growth is
        // measured from the heap after the second, when one-off loading has had two matches to
        // settle.
        MatchFigures played = new Friendlies(game, UserKind.Cpu).Play(MatchesForGrowth - 2);
        report.Add("errors", played["errors"]);
        report.Add("heap_growth_mb", HeapMegabytes - afterSecond);
    }

    /// <summary>With a 3D view on every card it is the dearest menu to draw.</summary>
    private void MeasureCoinShop(Driver game)
    {
        game.WaitForMenu(FEManager.CurrentSceneName);
        FEManager.GotoMenu(GameMenuGacha.SceneName, false, false);
        game.WaitForMenu(GameMenuGacha.SceneName);
        List<double> milliseconds = [];
        while (milliseconds.Count < CoinShopFrames)
        {
            var watch = Stopwatch.StartNew();
            game.StepDrawn();
            milliseconds.Add(watch.Elapsed.TotalMilliseconds);
        }

        // 240 sorted times have their middle between indexes 119 and 120; this takes the upper
        // one.
        report.Add("coin_shop_ms_median", milliseconds.Order().ElementAt(CoinShopFrames / 2));
    }
}
