using System.Globalization;

namespace Engine;

/// <summary>Facts about the player's machine.</summary>
public static class Device
{
    private const string IdKey = "DeviceId";

    /// <summary>A desktop reports no phone model; tests may set one.</summary>
    public static string Model { get; set; } = "";

    public static bool NetworkReachable { get; set; } = true;

    /// <summary>In lower case, such as "pt"; may be empty.</summary>
    public static string Language => LocalePart(0).ToLowerInvariant();

    /// <summary>In upper case, such as "BR"; may be empty.</summary>
    public static string Country => LocalePart(1).ToUpperInvariant();

    /// <summary>A random value made at first use and then kept; it says nothing about the machine.</summary>
    public static string Id
    {
        get
        {
            if (!Prefs.Has(IdKey))
            {
                long mixed = unchecked(Runtime.Host.Seed * 0x2545F4914F6CDD1D ^ Clock.UtcNow.Ticks);
                Prefs.SetString(IdKey, mixed.ToString("x16", CultureInfo.InvariantCulture));
            }

            return Prefs.GetString(IdKey);
        }
    }

    internal static void Reset() => (Model, NetworkReachable) = ("", true);

    private static string LocalePart(int index) => Runtime.Host.Locale.Split('-', '_', '.').ElementAtOrDefault(index) ?? "";
}
