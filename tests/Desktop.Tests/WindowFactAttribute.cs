namespace Fieldora.Desktop.Tests;

/// <summary>A test that opens a window, and skips where there is no display.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && !IsSet("DISPLAY") && !IsSet("WAYLAND_DISPLAY"))
        {
            Skip = "There is no display; run the tests under xvfb-run.";
        }
        else if (OperatingSystem.IsMacOS())
        {
            Skip = "This system opens windows only on the main thread, which the test runner keeps.";
        }
    }

    private static bool IsSet(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));
}
