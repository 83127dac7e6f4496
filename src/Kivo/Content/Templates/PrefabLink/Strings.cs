namespace Kivo;

// Records name a string by its hash. All links share one pool, which takes in a link's own strings at its first miss.
public sealed partial class PrefabLink
{
    private static readonly Dictionary<int, string> globalStringPool = [];

    public static void InitialiseGlobalStringPool()
    {
        if (globalStringPool.Count > 0)
        {
            return;
        }

        InitialiseAddStringsToGlobalStringPool(PrefabLinkGlobals.PrefabLinkGlobalAssemblies);
        InitialiseAddStringsToGlobalStringPool(PrefabLinkGlobals.PrefabLinkGlobalStrings);
        Array.ForEach(
            PrefabLinkGlobals.PrefabLinkGlobalStrings_Legacy, text => globalStringPool[text.GetHashCodeMonoMethod()] = text);
        InitialiseAddStringsToGlobalStringPool(ProjectGlobals.PrefabLinkGlobalStrings);
    }

    /// <summary>A hash that is pooled already is an error.</summary>
    public static void InitialiseAddStringsToGlobalStringPool(string[]? strings) =>
        Array.ForEach(strings ?? [], text => globalStringPool.Add(text.GetHashCodeMonoMethod(), text));

    public string? GetStringFromStringPool(int reference) =>
        globalStringPool.GetValueOrDefault(reference) ?? AddSerializedStringsToGlobalStringPool(reference);

    public string? AddSerializedStringsToGlobalStringPool(int reference)
    {
        string? wanted = null;
        foreach (ref string text in stringPool.AsSpan())
        {
            int hash = text.GetHashCodeMonoMethod();
            globalStringPool.TryAdd(hash, text);
            text = globalStringPool[hash];
            wanted = hash == reference ? text : wanted;
        }

        return wanted;
    }
}
