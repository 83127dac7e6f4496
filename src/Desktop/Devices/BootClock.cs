using System.Globalization;

namespace Fieldora.Desktop;

/// <summary>
/// The uptime, where it is sure to count sleep: on Linux, on a PC that is no virtual machine. A guest's clocks may stand
/// still while its host sleeps.
/// </summary>
/// <param name="systemFolder">Where the kernel shows its state.</param>
public sealed class BootClock(string systemFolder)
{
    private readonly string? boot =
        IsRealMachine(systemFolder) ? Lines(systemFolder, "sys/kernel/random/boot_id").FirstOrDefault() : null;

    public Uptime? Read() =>
        boot != null
        && Lines(systemFolder, "uptime") is [string line]
        && double.TryParse(line.Split(' ')[0], CultureInfo.InvariantCulture, out double seconds)
            ? new Uptime(boot, TimeSpan.FromSeconds(seconds))
            : null;

    private static bool IsRealMachine(string folder) =>
        Array.Find(Lines(folder, "cpuinfo"), line => line.StartsWith("flags", StringComparison.Ordinal)) is { } flags
        && !flags.Split(' ').Contains("hypervisor");

    private static string[] Lines(string folder, string file)
    {
        try
        {
            return OperatingSystem.IsLinux() ? File.ReadAllLines(Path.Combine(folder, file)) : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }
}
