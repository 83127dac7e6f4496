/*
 * Answers questions about the bound content by passing them to the current AssetList, which Bind
 * replaces.
 */
namespace Kivo;

public sealed partial class AssetManager
{
    /// <summary>Null until content has been bound.</summary>
    public AssetList? FileList { get; private set; }

    /// <summary>
    /// With nothing bound this is a new empty list: the count is 0 and a partial search finds
    /// nothing, but any index throws.
    /// </summary>
    private static List<AssetInfo> Entries => Instance.FileList?.assetInfo.assetInfoList ?? [];

    public static bool AssetExists(string name) => Instance.AssetInfoExists(name);

    public static int GetNumAssets() => Entries.Count;

    public static AssetInfo GetAssetInfoAtIndex(int index) => Entries[index];

    public static AssetInfo[] FindAssetInfoByPartialPath(string text) =>
        [.. Entries.Where(entry => entry.sourcePath.Contains(text))];

    public AssetInfo? FindAssetInfo(string name, bool showError = false) => FileList?.FindAsset(name);

    public bool AssetInfoExists(string name) => FindAssetInfo(name) is not null;

    public AssetInfo? FindAssetInfoByBundle(string bundlePath) => FileList?.FindAssetInfoByBundle(bundlePath);

    public List<AssetInfo>? FindAllAssetInfoByBundle(string bundlePath) => FileList?.FindAllAssetInfoByBundle(bundlePath);

    /// <summary>
    /// The lines go to the current list only, so register them after binding, and again after each
    /// new bind.
    /// </summary>
    public void RegisterAssetFallbacks(string[] lines) => FileList?.BuildAssetFallbacks(lines);
}
