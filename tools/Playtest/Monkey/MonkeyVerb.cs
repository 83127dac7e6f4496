/*
 * Turns the arguments into one MonkeyRun per seed and adds up the reports. A single seed plays in
 * this process; several seeds each start a child process with the run's own command, which then
 * takes the single-seed path and answers in JSON on its standard output.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Fieldora.Playtest;

/// <summary>Throws random input at the headless game, and fails on a logged error or a state that no input can leave.</summary>
internal sealed class MonkeyVerb : IVerb
{
    private const int DefaultMinutes = 30;

    public string Usage => "monkey [--minutes M] [--seed S] [--seeds N] [--jobs J] [--restarts R] [--verbose] [--json]";

    public bool Run(Arguments arguments)
    {
        int minutes = arguments.Count("minutes", DefaultMinutes);
        int seed = arguments.Number("seed", 1);
        int seeds = arguments.Count("seeds", 1);
        // Zero is allowed here and means one unbroken start per profile.
        int restarts = arguments.Count("restarts", MonkeyRun.UsualRestarts(minutes), least: 0);
        MonkeyReport report = seeds == 1
            ? PlayHere(new MonkeyRun(seed, minutes, restarts) { Verbose = arguments.Flag("verbose") })
            : Enumerable.Range(seed, seeds)
                .SideBySide(arguments, each => PlayApart(new MonkeyRun(each, minutes, restarts)))
                .Aggregate((sum, each) => sum + each);
        if (arguments.Flag("json"))
        {
            Console.WriteLine(JsonSerializer.Serialize(report));
        }
        else
        {
            report.Print();
        }

        return report.Failures is [];
    }

    private static MonkeyReport PlayHere(MonkeyRun run)
    {
        MonkeyReport report = run.Play();
        // Failures go to the error stream, which leaves standard output to the report that a
        // parent process parses.
        Array.ForEach(report.Failures, failure => Console.Error.WriteLine(failure + "\n"));
        return report;
    }

    /// <summary>A process for each seed gives its memory back, and keeps a crash from taking the other seeds with it.</summary>
    private static MonkeyReport PlayApart(MonkeyRun run)
    {
        using Process child = ChildProcess.Start([.. run.Command.Split(' '), "--json"]);
        // Reading to the end has to come before waiting: a child that fills the pipe would block,
        // and neither process would go on.
        string output = child.StandardOutput.ReadToEnd();
        child.WaitForExit();
        // A run that fails in play still prints its report and exits with 1, so the output and not
        // the exit code tells a crash.
        MonkeyReport report = output.StartsWith('{')
            ? JsonSerializer.Deserialize<MonkeyReport>(output)!
            : MonkeyReport.Empty with { Errors = 1, Failures = ["crashed"] };
        string verdict = report.Failures is [] ? "clean" : $"FAILED with exit code {child.ExitCode}";
        Console.Error.WriteLine($"{run.Command}: {verdict}, {report.Screens.Length} screens");
        return report;
    }
}
