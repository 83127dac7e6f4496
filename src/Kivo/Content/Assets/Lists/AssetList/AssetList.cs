/*
 * Keeps a flat list of entries and answers searches from tables derived from it. BuildAssetMaps
 * fills the tables from assetInfo as it stands, so entries added or changed later are not found
 * until it runs again. BuildAssetFallbacks supplies the fallback sets separately, and FindAsset
 * turns to them only when a name matches neither a source path nor an identifier.
 */
using System.Text.Json.Serialization;

namespace Kivo;

/// <summary>A file list: finds entries by name, identifier or archive once <see cref="BuildAssetMaps"/> has run.</summary>
public sealed partial class AssetList : IJsonOnDeserialized
{
    public int dataVersion = -1;
    public AssetInfoList assetInfo = new();

    private Dictionary<string, AssetInfo> assetNameToAssetMap = [];
    private Dictionary<string, AssetInfo> assetGUIDToAssetMap = [];
    private Dictionary<string, List<AssetInfo>> assetBundleNameToAssetsMap = [];
    private Dictionary<string, List<AssetInfo>> assetBundleNormalisedNameToAssetsMap = [];
    private List<AssetFallbackSet> assetFallbacks = [];

    public static string Serialize(AssetList list) => KivoJson.ToJson(list, KivoJson.JsonLib.MapperJson);

    public static AssetList? DeSerialize(string json) => KivoJson.ToObject<AssetList>(json, KivoJson.JsonLib.TypedJson);

    public void BuildAssetMaps()
    {
        // Keys are lower-cased because FindAsset lower-cases what it looks up; when two entries
        // share a source path, the later one wins.
        assetNameToAssetMap = Grouped(entry => entry.sourcePath.ToLowerInvariant(), Enumerable.Last);
        assetGUIDToAssetMap = Grouped(entry => entry.guid, Enumerable.Last);
        assetBundleNameToAssetsMap = Grouped(entry => entry.bundlePath, Enumerable.ToList);
        assetBundleNormalisedNameToAssetsMap = Grouped(entry => entry.NormalisedBundlePath(), Enumerable.ToList);
    }

    /// <summary>By source path, then by identifier, then by way of the fallback sets.</summary>
    public AssetInfo? FindAsset(string? name)
    {
        // Remembers the names tried, so that two sets whose fallbacks match each other's patterns
        // end in null instead of looping for ever.
        HashSet<string> tried = [];
        while (name?.ToLowerInvariant() is { Length: > 0 } key && tried.Add(key))
        {
            if (assetNameToAssetMap.TryGetValue(key, out AssetInfo? entry) || assetGUIDToAssetMap.TryGetValue(key, out entry))
            {
                return entry;
            }

            // The first set that applies names the next candidate, which may itself be replaced on
            // the next round; null ends the loop.
            name = assetFallbacks.Select(set => set.TryGetAssetName(key)).FirstOrDefault(fallback => fallback.Length > 0);
        }

        return null;
    }

    public AssetInfo? FindAssetInfoByBundle(string bundlePath)
    {
        AssetInfo? first = FindAllAssetInfoByBundle(bundlePath)?[0];
        if (first is null)
        {
            Engine.Log.Error($"FAILED TO FIND ASSET INFO FOR BUNDLE (POSSIBLE CRASH AHOY!) : {bundlePath}");
        }

        return first;
    }

    public List<AssetInfo>? FindAllAssetInfoByBundle(string bundlePath) =>
        EntriesOf(bundlePath) ?? EntriesOf(bundlePath.ToLowerInvariant());

    public void Log() => assetInfo.assetInfoList.ForEach(entry => entry.Log());

    void IJsonOnDeserialized.OnDeserialized() => assetInfo ??= new();

    /// <summary>
    /// The bare path is tried before the one that starts with the package root.
    /// </summary>
    private List<AssetInfo>? EntriesOf(string bundlePath) =>
        assetBundleNameToAssetsMap.GetValueOrDefault(bundlePath)
        ?? assetBundleNormalisedNameToAssetsMap.GetValueOrDefault(bundlePath);

    private Dictionary<string, T> Grouped<T>(Func<AssetInfo, string> key, Func<IEnumerable<AssetInfo>, T> keep) =>
        assetInfo.assetInfoList.GroupBy(key).ToDictionary(group => group.Key, group => keep(group));
}
