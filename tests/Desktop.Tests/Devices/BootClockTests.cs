/*
 * Writes processor, uptime and boot id files into a temporary folder, then checks what BootClock
 * reads with that folder as its system root.
 */
namespace Fieldora.Desktop.Tests;

/// <summary>Which machines' uptime is trusted.</summary>
public sealed class BootClockTests : IDisposable
{
    private readonly DirectoryInfo system = Directory.CreateTempSubdirectory("fieldora-");

    public void Dispose() => system.Delete(recursive: true);

    /// <summary>
    /// A hypervisor flag, or a Features line in place of flags, must give no uptime.
    /// </summary>
    [Theory]
    [InlineData("flags\t\t: fpu sse2 avx", true)]
    [InlineData("flags\t\t: fpu hypervisor avx", false)]
    [InlineData("Features\t: fp asimd", false)]
    public void OnlyARealPcHasAnUptime(string processor, bool trusted)
    {
        File.WriteAllText(Path.Combine(system.FullName, "cpuinfo"), $"processor\t: 0\n{processor}\n");
        File.WriteAllText(Path.Combine(system.FullName, "uptime"), "7200.50 50000.25\n");
        File.WriteAllText(Path.Combine(system.CreateSubdirectory("sys/kernel/random").FullName, "boot_id"), "a-b\n");

        // Off Linux even the accepted processor must give null. The first number in the uptime
        // file, 7200.50, is the one expected.
        Uptime? expected = trusted && OperatingSystem.IsLinux() ? new Uptime("a-b", TimeSpan.FromSeconds(7200.5)) : null;
        Assert.Equal(expected, new BootClock(system.FullName).Read());
    }
}
