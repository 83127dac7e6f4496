using System.ComponentModel;
using System.Runtime.InteropServices;

namespace Fieldora.Playtest;

/// <summary>Has the system kill this process in the very middle of a write, by lowering its limit on the size of files.</summary>
internal static class WriteTrap
{
    /// <summary>The exit code that SIGXFSZ gives.</summary>
    public const int ExitCode = 128 + 25;

    private const int FileSize = 1;
    private const int CoreDumpSize = 4;

    public static bool IsSupported => !OperatingSystem.IsWindows();

    /// <summary>The next file that is written ends after this many bytes, and the process with it.</summary>
    public static void Set(long bytes)
    {
        Limit(CoreDumpSize, 0);
        Limit(FileSize, bytes);
    }

    private static void Limit(int resource, long most)
    {
        if (SetLimit(resource, [most, most]) != 0)
        {
            throw new Win32Exception();
        }
    }

    [DllImport("libc", EntryPoint = "setrlimit", SetLastError = true)]
    private static extern int SetLimit(int resource, long[] softAndHard);
}
