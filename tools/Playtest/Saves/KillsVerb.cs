/*
 * Splits the wanted number of kills into chunks, gives each chunk to a KillTrial of its own
 * through SideBySide, and adds up their counts. It passes only if no trial has a failure.
 */
namespace Fieldora.Playtest;

/// <summary>Kills real processes while they save. The game must start again, with every record wholly old or wholly new.</summary>
internal sealed class KillsVerb : IVerb
{
    private const int DefaultKills = 100;
    private const int KillsPerProfile = 25;
    private const int SeedsPerRun = 1000;

    public string Usage => "kills [--count N] [--seed S] [--jobs J]";

    public bool Run(Arguments arguments)
    {
        // With seed 1 and 100 kills the range is 1000 to 1099, cut into four trials seeded 1000,
        // 1025, 1050 and 1075.
        KillTrial[] trials =
        [
            .. Enumerable.Range(arguments.Number("seed", 1) * SeedsPerRun, arguments.Count("count", DefaultKills))
                .Chunk(KillsPerProfile)
                .SideBySide(arguments, seeds => new KillTrial(seeds[0]).Run(seeds.Length)),
        ];

        List<string> failures = [.. trials.SelectMany(trial => trial.Failures)];
        failures.ForEach(Console.Error.WriteLine);
        Figures.Print("kills", trials.Sum(trial => trial.Kills));
        Figures.Print("kills_in_mid_write", trials.Sum(trial => trial.KillsInMidWrite));
        Figures.Print("failures", failures.Count);
        return failures is [];
    }
}
