namespace Fieldora.Playtest;

/// <summary>Plays whole friendlies headless against one country after another, and prints how they went.</summary>
internal sealed class MatchesVerb : IVerb
{
    /// <summary>Each batch starts on a new profile, so batches can run side by side and still repeat exactly.</summary>
    private const int BatchSize = 10;

    public string Usage => "matches [--count N] [--seed S] [--user cpu|idle|bot] [--verbose]";

    public bool Run(Arguments arguments)
    {
        int count = arguments.Count("count", BatchSize);
        int seed = arguments.Number("seed", 1);
        UserKind user = arguments.OneOf("user", Enum.GetNames<UserKind>()) is { } kind ? Enum.Parse<UserKind>(kind) : UserKind.Cpu;

        var options = new SessionOptions { Verbose = arguments.Flag("verbose") };
        Dictionary<string, double>[] batches =
        [
            .. Enumerable.Range(0, count).Chunk(BatchSize).AsParallel().AsOrdered()
                .Select(batch => PlayBatch(batch, user, options with { Seed = seed * 1000L + batch[0] })),
        ];

        var totals = new MatchFigures();
        Array.ForEach(batches, totals.Merge);
        totals.Print(count);
        return totals["finished"] == count && totals["errors"] == 0;
    }

    private static Dictionary<string, double> PlayBatch(int[] matches, UserKind user, SessionOptions options)
    {
        Dictionary<string, double> values = [];
        Sandbox.Play(game => values = new Friendlies(game, user).Play(matches.Length, (int)options.Seed).Values, options);
        return values;
    }
}
