using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>
/// Kills the game's process again and again while it saves, and checks at each next start what has survived. The first
/// kills are sure to cut each file in half as it is written; the others are aimed by timing.
/// </summary>
public sealed class KillTrial(int seed)
{
    private const int LongestStraySpins = 4000;

    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(1);

    private readonly Rand.RandomFastClass whim = Whims.From(seed);

    public int Kills { get; private set; }

    /// <summary>The kills that left a draft behind, and so are known to have cut a write short.</summary>
    public int KillsInMidWrite { get; private set; }

    public List<string> Failures { get; } = [];

    public KillTrial Run(int kills)
    {
        using var sandbox = new Sandbox();
        string[] announced = [];
        for (int start = 0; start <= kills && Failures is []; start++)
        {
            string[] lines = WriteTrap.IsSupported && start < KeepSavingVerb.Files.Length
                ? RunIntoTrap(sandbox.DataFolder, start, KeepSavingVerb.Files[start])
                : RunUntilKilled(sandbox.DataFolder, start);
            if (lines.Length < KeepSavingVerb.SettlingRounds)
            {
                Failures.Add($"After kill {Kills} of seed {seed} the game does not start.");
            }
            else if (start > 0)
            {
                Judge(loaded: lines[0], old: announced[^2], next: announced[^1]);
                Failures.AddRange(Directory.GetFiles(sandbox.DataFolder, "*.damaged*")
                    .Select(path => $"After kill {Kills} of seed {seed} the game has had to set {Path.GetFileName(path)} aside."));
            }

            announced = lines;
            if (start < kills)
            {
                Kills++;
                KillsInMidWrite += HasDraft(sandbox.DataFolder) ? 1 : 0;
            }
        }

        return this;
    }

    private static bool HasDraft(string folder) => Directory.EnumerateFiles(folder, "*.tmp").Any();

    private void Judge(string loaded, string old, string next) => Failures.AddRange(
        loaded.Split(' ').Except(old.Split(' ')).Except(next.Split(' '))
            .Select(record => $"After kill {Kills} of seed {seed}, {record.Split('=')[0]} is neither the old record nor the new."));

    private static string[] RemainingLines(Process child) => child.StandardOutput.ReadToEnd().Split(Environment.NewLine)[..^1];

    private Process StartVictim(string folder, int start, params string[] options) =>
        ChildProcess.Start([KeepSavingVerb.Name, "--folder", folder, "--seed", $"{seed + start}", .. options]);

    /// <summary>Gives the lines that the process printed.</summary>
    private string[] RunIntoTrap(string folder, int start, string file)
    {
        using Process child = StartVictim(folder, start, "--die-in", file);
        string[] lines = RemainingLines(child);
        child.WaitForExit();
        if (child.ExitCode != WriteTrap.ExitCode)
        {
            Failures.Add($"The process of seed {seed} was to die in writing {file}, but ended with code {child.ExitCode}.");
        }

        return lines;
    }

    /// <summary>Gives the lines that the process printed.</summary>
    private string[] RunUntilKilled(string folder, int start)
    {
        using Process child = StartVictim(folder, start);
        List<string> lines = [];
        while (lines.Count < KeepSavingVerb.SettlingRounds && child.StandardOutput.ReadLine() is { } line)
        {
            lines.Add(line);
        }

        // Aim at a write and stray a little, so that the kills fall before, between and after its renamings.
        for (var waited = Stopwatch.StartNew(); !HasDraft(folder) && waited.Elapsed < LongestWait;)
        {
            Thread.Yield();
        }

        Thread.SpinWait(whim.RandomInt(LongestStraySpins) * whim.OneOf([0, 1, 10]));
        child.Kill();
        child.WaitForExit();
        return [.. lines, .. RemainingLines(child)];
    }
}
