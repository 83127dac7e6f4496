/*
 * Forwards questions about the device and the request for the settings screen to the platform's
 * system service, while the memory-warning and iOS members do nothing or answer false.
 */
namespace Fieldora;

/// <summary>The bridge to the maker's native plug-in.</summary>
public static class KivoNativePlugin
{
    public static object? JavaInstance
    {
        get
        {
            // A plug-in that was found is kept for later reads; a null is not, so each read
            // searches again and logs the error until one turns up.
            field ??= PlatformServices.System.FindNativePlugin();
            if (field == null)
            {
                Log.Error("KivoNativePlugin.JavaInstance is NULL");
            }

            return field;
        }
    }

    /// <summary>Microseconds since the device started, sleep included.</summary>
    public static long GetUptime() => PlatformServices.System.Uptime;

    public static int GetCPUType() => PlatformServices.System.CpuType;

    public static int GetSDKLevel() => PlatformServices.System.SdkLevel;

    public static void OpenAppSettings() => PlatformServices.System.OpenAppSettings();

    public static bool DidReceiveMemoryWarning(bool resetWarning) => false;

    public static bool iOSSupportsAlternateIcons() => false;

    public static void iOSRequestReview() { }

    public static void iOSSetAlternateIcon(string iconName) { }

    public static void iOSSetPrimaryIcon() { }
}
