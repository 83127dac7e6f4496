/*
 * Starts the playtest tool as a child process and judges it by its exit code and output, and holds
 * the bench report's targets to figures on either side of them.
 */
using System.Diagnostics;
using Fieldora.Playtest;

namespace Fieldora.Tests;

/// <summary>The playtest tool fails when it should, and claims nothing that it has not done.</summary>
public sealed class ToolTests
{
    /// <summary>
    /// Commands that cannot be understood end with 2; the bench that is understood but given a
    /// deadline of 1 ends with 1.
    /// </summary>
    [Theory]
    [InlineData("bench --windw", 2)]
    [InlineData("matches --count", 2)]
    [InlineData("matches --user 1", 2)]
    [InlineData("kills 3", 2)]
    [InlineData("monkey --seed 99999999999", 2)]
    [InlineData("tour --headless --only nowhere", 2)]
    [InlineData("tour --headless --lang xx", 2)]
    [InlineData("bench --deadline 1", 1)]
    public void ACommandThatCannotBeCarriedOutFails(string command, int exitCode) => Assert.Equal(exitCode, Run(command).ExitCode);

    [Fact]
    public void AHeadlessTourNamesNoPicture() => Assert.Equal((0, "startup: done"), Run("tour --headless --only startup --lang DE"));

    /// <summary>
    /// Allocation has an upper limit and speed a lower one, with 60 itself still enough. NaN must
    /// fail.
    /// </summary>
    [Theory]
    [InlineData("alloc_bytes_per_frame", 1024, true)]
    [InlineData("alloc_bytes_per_frame", 50_000, false)]
    [InlineData("alloc_bytes_per_frame", double.NaN, false)]
    [InlineData("realtime_factor", 60, true)]
    [InlineData("realtime_factor", 59, false)]
    public void TheBenchHoldsAFigureAgainstItsTarget(string name, double value, bool met)
    {
        var report = new BenchReport();
        report.Add(name, value);
        Assert.Equal(met, report.MetTargets);
    }

    private static (int ExitCode, string Output) Run(string command)
    {
        using Process tool = ChildProcess.Start(command.Split(' '));
        // Output is read to its end before the wait, since a child blocked on a full pipe would
        // never exit.
        string output = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        return (tool.ExitCode, output.Trim());
    }
}
