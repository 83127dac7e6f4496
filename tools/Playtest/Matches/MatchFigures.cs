/*
 * Gathers named figures from one or more matches and prints them. Add is the single way in, also
 * for Merge, so the name's prefix decides everywhere whether values are summed or the largest is
 * kept. Print divides only the PerMatch names by the number of matches.
 */
namespace Fieldora.Playtest;

/// <summary>Counts and records over some matches, by name. A name that starts with "longest_" keeps its largest value.</summary>
public sealed class MatchFigures
{
    private static readonly string[] Totals = ["finished", "errors", "user_wins", "draws", "user_goals", "cpu_goals"];
    private static readonly string[] PerMatch = ["goals", "shots", "user_shots", "saves", "passes", "turnovers", "cpu_slides"];
    private static readonly string[] Records = ["longest_stoppage_s", "longest_dead_ball_s"];

    /// <summary>The name under which each kind of restart is counted.</summary>
    public static IReadOnlyDictionary<MatchState, string> Restarts { get; } = new Dictionary<MatchState, string>
    {
        [MatchState.OutKickoff] = "kick_offs",
        [MatchState.OutThrowin] = "throw_ins",
        [MatchState.OutGoalkick] = "goal_kicks",
        [MatchState.OutCornerkick] = "corners",
        [MatchState.OutIndirectFreekick] = "indirect_free_kicks",
        [MatchState.OutDirectFreekick] = "direct_free_kicks",
        [MatchState.OutPenaltykick] = "penalties",
        [MatchState.OutGoalieHold] = "keeper_holds",
    };

    public Dictionary<string, double> Values { get; } = [];

    /// <summary>
    /// A name not yet added reads as 0, so Add needs no set-up and Print can show figures that
    /// never occurred.
    /// </summary>
    public double this[string name] => Values.GetValueOrDefault(name);

    /// <summary>
    /// Adding 3 and then 2 leaves 3 under a "longest_" name, and 5 under another.
    /// </summary>
    public void Add(string name, double value = 1) =>
        Values[name] = name.StartsWith("longest_", StringComparison.Ordinal) ? Math.Max(this[name], value) : this[name] + value;

    public void Merge(Dictionary<string, double> other)
    {
        foreach ((string name, double value) in other)
        {
            Add(name, value);
        }
    }

    /// <summary>
    /// The number of matches must be above zero for the rates to mean anything; 10 goals over 4
    /// matches print as 2.5.
    /// </summary>
    public void Print(int matches)
    {
        Figures.Print("matches", matches);
        Array.ForEach(Totals, name => Figures.Print(name, this[name]));
        Array.ForEach(PerMatch, name => Figures.Print($"{name}_per_match", this[name] / matches));
        Array.ForEach([.. Records, .. Restarts.Values], name => Figures.Print(name, this[name]));
    }
}
