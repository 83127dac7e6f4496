/*
 * Keeps one AssetBundleRef per archive path and works out the folders and URLs that archives are
 * opened from. LoadBundleI finds or creates the entry through GetAssetBundleRef and takes a
 * reference, which the caller gives back with Unload. The policy and URL count held here steer the
 * loaders in AssetBundleRef.
 */
namespace Kivo;

public sealed partial class AssetManager
{
    private const string InstalledFolder = "/StreamingAssets";

    private readonly Dictionary<string, AssetBundleRef> bundleReferences = [];
    private int bundleUnloads;

    public enum LoadPolicy
    {
        mixed,
        fileOnly,
        wwwOnly,
    }

    /// <summary>
    /// AssetBundleRef tests only for wwwOnly, so mixed opens from file just as fileOnly does.
    /// </summary>
    public LoadPolicy loadPolicy { get; private set; } = LoadPolicy.fileOnly;

    public AssetBundleRef[] BundleRefArray => [.. bundleReferences.Values];

    /// <summary>How many archives are being fetched by URL, which they do one at a time.</summary>
    internal int streamingWWWBundleCount { get; set; }

    public static IAssetBundleRef? LoadBundle(string bundlePath, bool asyncLoad) => Instance.LoadBundleI(bundlePath, asyncLoad);

    public IAssetBundleRef? LoadBundleI(string bundlePath, bool asyncLoad)
    {
        AssetBundleRef? bundle = GetAssetBundleRef(bundlePath);
        bundle?.RequestBundle(asyncLoad, false);
        return bundle;
    }

    /// <summary>Null, with an error line, when the file list does not know the archive.</summary>
    public AssetBundleRef? GetAssetBundleRef(string bundlePath)
    {
        if (bundleReferences.TryGetValue(bundlePath, out AssetBundleRef? known))
        {
            return known;
        }

        var bundle = new AssetBundleRef();
        // Only an archive that Init could find is stored, so an unknown path is looked up afresh
        // on the next call.
        return bundle.Init(bundlePath) ? bundleReferences[bundlePath] = bundle : null;
    }

    public void SetLoadPolicy(string policy)
    {
        // The name must match in case: "wwwOnly" is taken, while "wwwonly" or "2" leaves the
        // policy unchanged.
        if (Enum.IsDefined(typeof(LoadPolicy), policy))
        {
            loadPolicy = Enum.Parse<LoadPolicy>(policy);
        }
    }

    public void OnAssetBundleUnloaded(AssetBundleRef bundle) => bundleUnloads++;

    public int BundleUnloads() => bundleUnloads;

    public string DeviceDataFolder() => ContentPaths.PersistentData;

    /// <summary>
    /// RemoteFile appends the package root directly to this, hence the closing slash.
    /// </summary>
    public string ResolveDataPathRoot() => $"{PackageBundlePathRoot(isRemote: true)}/";

    public string PackageBundlePath(bool isRemote) => PackageBundlePathRoot(isRemote);

    public string PackageBundlePathRoot(bool isRemote) =>
        isRemote ? DeviceDataFolder() + InstalledFolder : $"{ContentPaths.Package}!/assets";

    public string PackageBundleURL(bool isRemote) => PackageBundleURLRoot(isRemote);

    public string PackageBundleURLRoot(bool isRemote)
    {
        if (!isRemote)
        {
            Engine.Log.Info($"[..PATH..] {ContentPaths.Package}");
        }

        return (isRemote ? "file:///" : "jar:file://") + PackageBundlePathRoot(isRemote);
    }
}
