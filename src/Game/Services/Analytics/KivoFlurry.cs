/*
 * Sets the client's log level and then starts its session when the component is created, doing
 * nothing where there is no client; the static Assert logs a failed condition and lets the caller
 * carry on.
 */
namespace Fieldora;

/// <summary>Starts the analytics session.</summary>
public sealed class KivoFlurry : Component
{
    public static void Assert(bool condition, string message, EngineObject? context)
    {
        if (!condition)
        {
            Log.Error(context != null ? $"{context}: {message}" : message);
        }
    }

    public static void AssertNotNull(object? target, string message, EngineObject? context)
    {
    }

    protected override void OnCreate()
    {
        PlatformServices.Analytics?.SetLogLevel(IAnalyticsClient.Verbosity.All);
        PlatformServices.Analytics?.StartSession(KivoPluginSettings.FlurryIosAPIKey, KivoPluginSettings.FlurryAndroidAPIKey);
    }
}
