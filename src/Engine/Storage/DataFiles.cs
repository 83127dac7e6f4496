using System.Text.Json;

namespace Engine;

/// <summary>
/// The player's files. A kill at any moment leaves each of them wholly old or wholly new, a damaged one is set aside
/// in favour of the last good copy, and a folder that cannot be written is reported once while the game plays on.
/// </summary>
public static class DataFiles
{
    private const string Draft = ".tmp";
    private const string LastGood = ".bak";

    private static readonly JsonSerializerOptions format = new() { WriteIndented = true, IncludeFields = true };

    private static readonly HashSet<string> unread = [];
    private static IFileStore store = new MemoryStore();
    private static bool failureReported;

    /// <summary>Null when the files are kept in memory.</summary>
    public static string? Folder { get; private set; }

    /// <summary>The text as it stands, or null.</summary>
    public static string? ReadText(string name)
    {
        string? text = null;
        Attempt(() => text = store.Read(name));
        return text;
    }

    /// <summary>Null when no copy is sound. The parser refuses a text by answering null or raising a format error.</summary>
    public static T? Read<T>(string name, Func<string, T?> parse) where T : class =>
        ReadSound(name, parse) ?? ReadSound(name + LastGood, parse);

    public static T? ReadJson<T>(string name) where T : class => Read(name, text => JsonSerializer.Deserialize<T>(text, format));

    public static bool Write(string name, string text) => Attempt(() =>
    {
        store.Write(name + Draft, text);
        if (store.Exists(name))
        {
            store.Move(name, unread.Contains(name) ? FreeName(name, "unread") : name + LastGood);
        }

        store.Move(name + Draft, name);
        unread.Remove(name);
    });

    public static bool WriteJson<T>(string name, T value) => Write(name, JsonSerializer.Serialize(value, format));

    /// <summary>Adds to a log; a full one becomes the single older generation.</summary>
    public static bool AppendLine(string name, string line, long maxLength = 256 * 1024) => Attempt(() =>
    {
        if (store.Append(name, line + "\n") > maxLength)
        {
            store.Move(name, name + ".old");
        }
    });

    /// <summary>Renames a file so that it is no longer read, to a name that nothing has yet.</summary>
    public static bool SetAside(string name, string reason) => Attempt(() => store.Move(name, FreeName(name, reason)));

    /// <summary>Keeps a damaged text for the player to recover, once.</summary>
    public static bool KeepDamaged(string name, string text) => Attempt(() =>
    {
        if (!AsideNames(name, "damaged").TakeWhile(store.Exists).Any(kept => store.Read(kept) == text))
        {
            store.Write(FreeName(name, "damaged"), text);
        }
    });

    internal static void Open(string? folder)
    {
        Folder = folder;
        store = folder is null ? new MemoryStore() : new DiskStore(folder);
        failureReported = false;
        unread.Clear();
    }

    private static T? ReadSound<T>(string name, Func<string, T?> parse) where T : class
    {
        // A file that another program holds for a moment may be perfectly good, so no later write may push it out.
        unread.Add(name);
        if (ReadText(name) is not { } text)
        {
            return null;
        }

        T? value = TryParse(text, parse);
        if (value is null)
        {
            Log.Warning($"'{name}' is damaged and has been set aside.");
            SetAside(name, "damaged");
        }
        else
        {
            unread.Remove(name);
        }

        return value;
    }

    private static T? TryParse<T>(string text, Func<string, T?> parse) where T : class
    {
        try
        {
            return parse(text);
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException or InvalidDataException)
        {
            return null;
        }
    }

    private static IEnumerable<string> AsideNames(string name, string reason) =>
        Enumerable.Range(1, int.MaxValue - 1).Select(number => $"{name}.{reason}{number}");

    private static string FreeName(string name, string reason) => AsideNames(name, reason).First(aside => !store.Exists(aside));

    private static bool Attempt(Action access)
    {
        try
        {
            access();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!failureReported)
            {
                failureReported = true;
                Log.Warning($"The data folder cannot be used, so progress may not be saved: {error.Message}");
            }

            return false;
        }
    }
}
