namespace Fieldora.Desktop.Tests;

/// <summary>A test that moves the real pointer, and so runs only on a virtual X display with xdotool at hand.</summary>
public sealed class RealPointerFactAttribute : FactAttribute
{
    public RealPointerFactAttribute()
    {
        bool isVirtual = Environment.GetEnvironmentVariable("XAUTHORITY")?.Contains("xvfb-run", StringComparison.Ordinal) == true;
        if (!isVirtual || !File.Exists("/usr/bin/xdotool"))
        {
            Skip = "This needs xdotool and a display of its own; run the tests under xvfb-run.";
        }
    }
}
