/*
 * Holds the settings as one dictionary of strings, read from the preferences file at first use.
 * Numbers and arrays are turned into text and go through SetString, which notes whether anything
 * changed. Flush then writes the whole dictionary, and FlushIfDue calls it at regular frames.
 */
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values kept on this device. Changes reach the disk within a second, and at every pause and quit.</summary>
public static class Prefs
{
    public const string FileName = "prefs.json";

    private const string LowHalf = "_lowBits";
    private const string HighHalf = "_highBits";

    private static Dictionary<string, string>? loaded;
    private static bool changed;

    private static Dictionary<string, string> Values => loaded ??= DataFiles.ReadJson<Dictionary<string, string>>(FileName) ?? [];

    /// <summary>
    /// A long is stored under two suffixed keys and not under its own, so the low half is looked
    /// for too.
    /// </summary>
    public static bool Has(string key) => Values.ContainsKey(key) || Values.ContainsKey(key + LowHalf);

    public static string GetString(string key, string fallback = "") => Values.GetValueOrDefault(key) ?? fallback;

    public static void SetString(string key, string value)
    {
        // Setting an equal value causes no write, and the |= keeps an earlier unsaved change
        // noted.
        changed |= Values.GetValueOrDefault(key) != value;
        Values[key] = value;
    }

    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetString(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The low half is read as unsigned so that its sign does not spill into the high half:
    /// 3000000000 is stored as high 0 and low -1294967296, and the cast turns the latter back into
    /// 3000000000.
    /// </summary>
    public static long GetLong(string key, long fallback = 0) =>
        (long)GetInt(key + HighHalf, (int)(fallback >> 32)) << 32 | (uint)GetInt(key + LowHalf, (int)fallback);

    public static void SetLong(string key, long value)
    {
        SetInt(key + LowHalf, (int)value);
        SetInt(key + HighHalf, (int)(value >> 32));
    }

    /// <summary>For numbers and texts; empty when missing or unreadable.</summary>
    public static T[] GetArray<T>(string key)
    {
        try
        {
            return JsonSerializer.Deserialize<T[]>(GetString(key, "[]")) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    public static void SetArray<T>(string key, IEnumerable<T> values) => SetString(key, JsonSerializer.Serialize(values));

    public static void Flush()
    {
        if (changed)
        {
            // After a failed write the flag stays set, so the next flush tries again.
            changed = !DataFiles.WriteJson(FileName, Values);
        }
    }

    internal static void FlushIfDue()
    {
        if (Clock.FrameCount % Clock.FramesPerSecond == 0)
        {
            Flush();
        }
    }

    /// <summary>
    /// Unsaved changes are dropped, and the next access reads the file again.
    /// </summary>
    internal static void Reset() => (loaded, changed) = (null, false);
}
