using System.Diagnostics;

namespace Fieldora.Playtest;

/// <summary>Runs a verb of this tool in a process of its own.</summary>
public static class ChildProcess
{
    /// <summary>The caller reads its standard output; its errors go to ours.</summary>
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Playtest.dll"), .. arguments])
        {
            RedirectStandardOutput = true,
        })!;
}
