/*
 * Holds the figures of one stretch of play, and adds up with others over starts, profiles and
 * seeds. It also travels as JSON out of the sandbox and between processes, so its properties must
 * survive that round trip.
 */
namespace Fieldora.Playtest;

/// <summary>What came of some random play.</summary>
public sealed record MonkeyReport(double Minutes, string[] Screens, int Matches, int Errors, int Stuck, string[] Failures)
{
    public static MonkeyReport Empty { get; } = new(0, [], 0, 0, 0, []);

    /// <summary>
    /// A screen seen in both reports counts once, so counts of 5 and 4 that share 3 give 6.
    /// </summary>
    public static MonkeyReport operator +(MonkeyReport first, MonkeyReport second) => new(
        first.Minutes + second.Minutes,
        [.. first.Screens.Union(second.Screens).Order(StringComparer.Ordinal)],
        first.Matches + second.Matches,
        first.Errors + second.Errors,
        first.Stuck + second.Stuck,
        [.. first.Failures, .. second.Failures]);

    public void Print()
    {
        Figures.Print("minutes", Minutes);
        Figures.Print("screens_visited", Screens.Length);
        Console.WriteLine($"screens: {string.Join(' ', Screens)}");
        Figures.Print("matches_finished", Matches);
        Figures.Print("errors", Errors);
        Figures.Print("stuck", Stuck);
    }
}
