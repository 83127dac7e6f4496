using System.Collections.Concurrent;

namespace Fieldora.Playtest;

/// <summary>Shares long pieces of work out among the cores.</summary>
internal static class Jobs
{
    /// <summary>Works on as many items at once as "--jobs" says, or as there are cores.</summary>
    public static IEnumerable<TResult> SideBySide<T, TResult>(this IEnumerable<T> items, Arguments arguments, Func<T, TResult> work) =>
        Partitioner.Create(items, EnumerablePartitionerOptions.NoBuffering)
            .AsParallel().AsOrdered()
            .WithDegreeOfParallelism(arguments.Count("jobs", Environment.ProcessorCount))
            .Select(work);
}
