using System.Text.Json.Serialization;

namespace Kivo;

/// <summary>One entry of a file list: which archive holds an asset, and which archives that one needs.</summary>
public sealed class AssetInfo() : IJsonOnDeserialized
{
    public string bundlePath = "";
    public string packageRoot = "";
    public string sourcePath = "";
    public string destinationPath = "";
    public string guid = "";
    public List<string> dependencyBundles = [];

    /// <summary>True when the archive lies in the player's data folder rather than in the application package.</summary>
    public bool deployedAsset;

    public AssetInfo(
        string bundlePath, string sourcePath, string destinationPath, string packageRoot, string guid,
        string[] dependencyBundles, bool deployedAsset, bool runtimeCreated = false)
        : this()
    {
        (this.bundlePath, this.sourcePath, this.destinationPath) = (bundlePath, sourcePath, destinationPath);
        (this.packageRoot, this.guid, this.deployedAsset) = (packageRoot, guid, deployedAsset);
        this.dependencyBundles = [.. dependencyBundles];
    }

    public string BundlePath() => bundlePath;

    public string BundleFolder() => bundlePath[..int.Max(0, bundlePath.LastIndexOf('/'))];

    public string BundleName() => bundlePath[(bundlePath.LastIndexOf('/') + 1)..];

    public string NormalisedBundlePath() => $"{packageRoot}/{bundlePath}";

    public void Log()
    {
    }

    // A file can say null for any member; that reads as if the member were left out.
    void IJsonOnDeserialized.OnDeserialized()
    {
        bundlePath = Pooled(bundlePath, nameof(bundlePath));
        packageRoot = Pooled(packageRoot, nameof(packageRoot));
        sourcePath = Pooled(sourcePath, nameof(sourcePath));
        destinationPath = Pooled(destinationPath, nameof(destinationPath));
        guid ??= "";
        (dependencyBundles ??= []).RemoveAll(path => path is null);
        GlobalStringCache.Strings(dependencyBundles, typeof(AssetInfo), nameof(dependencyBundles));
    }

    private static string Pooled(string? text, string field) => GlobalStringCache.String(text, typeof(AssetInfo), field) ?? "";
}
