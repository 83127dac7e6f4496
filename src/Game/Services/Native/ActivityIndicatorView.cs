/*
 * Passes start and stop straight to the system with a fixed style and scale, keeping no count, so
 * callers must match their own calls.
 */
namespace Fieldora;

/// <summary>The operating system's busy spinner.</summary>
public static class ActivityIndicatorView
{
    public static void StartActivityIndicator(float x, float y) =>
        PlatformServices.System.StartActivityIndicator(x, y, style: 0, scale: 1f);

    public static void StopActivityIndicator() => PlatformServices.System.StopActivityIndicator();

    public static void UpdateActivityIndicator() { }
}
