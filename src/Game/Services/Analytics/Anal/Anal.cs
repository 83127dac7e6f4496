/*
 * Sends named events to the platform's analytics client and sets the user id on first use. Post
 * calls Init before it logs, and Init posts the session's first event itself. Without a client
 * both return at once, so a later call can still initialise.
 */
using System.Globalization;

namespace Fieldora;

/// <summary>The one front through which analytics events are posted. No failure of it reaches a caller.</summary>
public static partial class Anal
{
    private const int formatVersion = 5;

    private static bool initialised;

    public static void Init()
    {
        if (initialised || PlatformServices.Analytics is not { } client)
        {
            return;
        }

        client.SetUserId(Helper.GenerateHash(Device.Id.ToCharArray()).ToString("X", CultureInfo.InvariantCulture));
        // Must be set before the Post below, which calls Init again; otherwise the two would call
        // each other without end.
        initialised = true;
        Post(Event.Session_Init, "Device", $"{Device.Model}|{AndroidSystemInfo.Device}|{AndroidSystemInfo.Hardware}");
    }

    public static void Post(Event evt, IReadOnlyDictionary<string, string>? evtParams = null)
    {
        if (PlatformServices.Analytics is not { } client)
        {
            return;
        }

        try
        {
            Init();
            // Match_Started goes out as "Match_Started.5", and a value "a,b" as "a_b"; keys are
            // left as they are.
            client.LogEvent($"{evt}.{formatVersion}", evtParams?.ToDictionary(pair => pair.Key, pair => pair.Value.Replace(',', '_')));
        }
        catch (Exception error)
        {
            Log.Error($"{evt} > {error}");
        }
    }

    public static void Post(Event evt, string? evtParamName, string? evtParam) =>
        Post(evt, string.IsNullOrEmpty(evtParam)
            ? null
            : new Dictionary<string, string> { [string.IsNullOrEmpty(evtParamName) ? "Param" : evtParamName] = evtParam });
}
