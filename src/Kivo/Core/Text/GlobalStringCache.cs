using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Kivo;

/// <summary>An optional pool that lets equal texts share one instance, and the text hash that is the same in every run.</summary>
public static class GlobalStringCache
{
    private static readonly Dictionary<int, string> stringMap = [];
    private static bool enableStringPooling;

    public static void Enable() => enableStringPooling = true;

    public static int GetHashCode(string s)
    {
        int hash = 0;
        foreach (char unit in s)
        {
            hash = hash * 31 + unit;
        }

        return hash;
    }

    public static int GetHashCode(StringBuilder sb) => GetHashCode(sb.ToString());

    [return: NotNullIfNotNull(nameof(s))]
    public static string? String(string? s, Type? theType = null, string? field = null) =>
        enableStringPooling && s != null ? Pool(s) : s;

    /// <summary>Pools even while pooling is off.</summary>
    public static string String(StringBuilder sb) => Pool(sb.ToString());

    public static void Strings(IList<string>? strings, Type? theType = null, string? field = null)
    {
        if (enableStringPooling)
        {
            strings?.Apply(text => String(text));
        }
    }

    /// <summary>A hook for diagnostics; it writes nothing.</summary>
    public static void Log()
    {
    }

    private static string Pool(string text)
    {
        int hash = GetHashCode(text);
        return text.Length == 0 ? "" : !stringMap.TryAdd(hash, text) && stringMap[hash] == text ? stringMap[hash] : text;
    }
}
