/*
 * Prints each figure as it is measured and judges it by name against the lowest or highest value
 * allowed. A name in neither table, such as first_match_load_s, is printed but cannot miss.
 * Complaints go to standard error and into a list, and the run meets its targets as long as that
 * list is empty.
 */
using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>Prints the bench's figures, and holds each against its target.</summary>
public sealed class BenchReport
{
    private static readonly Dictionary<string, double> floors = new() { ["realtime_factor"] = 60 };

    private static readonly Dictionary<string, double> ceilings = new()
    {
        ["errors"] = 0,
        ["boot_s"] = 2,
        ["match_load_s"] = 0.5,
        ["heap_mb"] = 150,
        ["heap_growth_mb"] = 5,
        ["gen2_collections"] = 0,
        ["alloc_bytes_per_frame"] = 1024,
        ["draw_calls"] = 100,
        ["frame_ms_median"] = 14,
        ["frame_ms_p99"] = 20,
        ["coin_shop_ms_median"] = 14,
        ["first_frame_ms_worst"] = 50,
    };

    public static double ProcessSeconds => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public List<string> Misses { get; } = [];

    public bool MetTargets => Misses is [];

    public void Add(string name, double value)
    {
        Figures.Print(name, value);
        // Negated rather than turned round, so that NaN counts as a miss; a value equal to the
        // target passes.
        if (floors.TryGetValue(name, out double least) && !(value >= least))
        {
            Miss(FormattableString.Invariant($"{name} is {value:0.##}, and should be {least} or more."));
        }

        if (ceilings.TryGetValue(name, out double most) && !(value <= most))
        {
            Miss(FormattableString.Invariant($"{name} is {value:0.##}, and should be {most} or less."));
        }
    }

    private void Miss(string complaint)
    {
        Misses.Add(complaint);
        Console.Error.WriteLine(complaint);
    }
}
