using System.Text.Json;

namespace Fieldora.Playtest;

/// <summary>One seed's random play: half of it from a new profile and half from a veteran's, each broken up by restarts.</summary>
public sealed class MonkeyRun(int seed, int minutes, int restarts)
{
    private const int MinutesPerRestart = 10;
    private const int MostRestarts = 3;
    private const int MostHoursAway = 30;
    private const int SeedsPerRun = 100;

    public bool Verbose { get; init; }

    /// <summary>The arguments that repeat this run exactly.</summary>
    public string Command => $"monkey --minutes {minutes} --seed {seed} --restarts {restarts}";

    /// <summary>
    /// How often each profile is quit or killed and started again; seldom, since a start costs as much as minutes of
    /// play.
    /// </summary>
    public static int UsualRestarts(int minutes) => Math.Clamp(minutes / 2 / MinutesPerRestart, 1, MostRestarts);

    public MonkeyReport Play() => PlayProfile(veteran: false) + PlayProfile(veteran: true);

    /// <summary>Plays one start of the game to its end or its first failure.</summary>
    private static MonkeyReport PlayOnce(Driver game, long seed, float seconds, bool becomeVeteran, bool kill)
    {
        var monkey = new Monkey(game, seed);
        string[] failures = [];
        try
        {
            if (becomeVeteran)
            {
                game.BecomeVeteran(Whims.From(-seed));
            }

            monkey.Play(seconds);
            if (!kill)
            {
                game.Quit();
            }
        }
        catch (PlaytestFailure failure)
        {
            failures = [$"{failure.Message}\nThe last random moves:\n{monkey.Trail}"];
        }

        game.Kill();
        int stuck = monkey.IsStuck ? 1 : 0;
        return new MonkeyReport(
            Clock.RealTime / 60, [.. monkey.ScreensVisited], monkey.MatchesFinished, failures.Length - stuck, stuck, failures);
    }

    private MonkeyReport PlayProfile(bool veteran)
    {
        long firstSeed = (long)seed * SeedsPerRun + (veteran ? SeedsPerRun / 2 : 0);
        Rand.RandomFastClass whim = Whims.From(~firstSeed);
        float[] shares = [.. Enumerable.Range(0, restarts + 1).Select(_ => whim.RandomFloat(1f, 3f))];
        using var sandbox = new Sandbox(new SessionOptions { Verbose = Verbose });
        MonkeyReport total = MonkeyReport.Empty;
        for (int start = 0; start < shares.Length && total.Failures is []; start++)
        {
            TimeSpan away = TimeSpan.FromHours(whim.RandomInt(MostHoursAway));
            sandbox.Options = sandbox.Options with { Seed = firstSeed + start, ClockOffset = sandbox.Options.ClockOffset + away };
            float seconds = minutes * 60 / 2f * shares[start] / shares.Sum();
            total += PlayIn(sandbox, seconds, veteran && start == 0, kill: whim.Chance(0.5f));
        }

        string profile = veteran ? "veteran's" : "new";
        return total with { Failures = [.. total.Failures.Select(failure => $"On the {profile} profile of '{Command}':\n{failure}")] };
    }

    /// <summary>The sandbox's clock is moved on to where the game's has got.</summary>
    private static MonkeyReport PlayIn(Sandbox sandbox, float seconds, bool becomeVeteran, bool kill)
    {
        (long seed, string report, TimeSpan elapsed) = (sandbox.Options.Seed, "", TimeSpan.Zero);
        sandbox.Run(game =>
        {
            DateTime began = Clock.UtcNow;
            report = JsonSerializer.Serialize(PlayOnce(game, seed, seconds, becomeVeteran, kill));
            elapsed = Clock.UtcNow - began;
        });
        sandbox.Options = sandbox.Options with { ClockOffset = sandbox.Options.ClockOffset + elapsed };
        return JsonSerializer.Deserialize<MonkeyReport>(report)!;
    }
}
