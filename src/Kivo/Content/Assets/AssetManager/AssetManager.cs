namespace Kivo;

/// <summary>Hands out counted handles to the assets in archives, opening and closing the archives as they are needed.</summary>
public sealed partial class AssetManager : MonoSingletonAuto<AssetManager>
{
    public bool useAssetBundles;

    private readonly Dictionary<string, AssetRef> assetReferences = [];
    private readonly Dictionary<AssetRef, AssetLoadedDelegate?> onLoadDelegates = [];

    public delegate void AssetLoadedDelegate(AssetRef assetRef);

    public AssetRef[] AssetRefArray => [.. assetReferences.Values];

    public static AssetRef LoadAsset(string name, bool asyncLoad, AssetLoadedDelegate? callback = null) =>
        Instance.LoadAssetI(name, callback, asyncLoad, false, null);

    public static AssetRef LoadAsset(string name, AssetLoadedDelegate? callback, bool asyncLoad) =>
        LoadAsset(name, asyncLoad, callback);

    /// <summary>Leaves closed the dependency archives whose paths contain one of the filters.</summary>
    public static AssetRef LoadAsset(string name, List<string> excludeFilters) =>
        Instance.LoadAssetI(name, null, true, false, excludeFilters);

    public static AssetRef LoadAssetForceAsync(string name, bool asyncLoad) =>
        Instance.LoadAssetI(name, null, asyncLoad, true, null);

    public static bool UnloadAsset(string name) => ValidInstance() && Instance.UnloadAssetI(name);

    public static bool UnloadAsset(AssetRef assetRef) => ValidInstance() && Instance.UnloadAssetI(assetRef);

    /// <summary>The handle that an earlier load made under exactly this key; loads nothing.</summary>
    public static AssetRef? FindAsset(string key) => Instance.assetReferences.GetValueOrDefault(key);

    public static AssetRef? FindAssetByPartialPath(string text) =>
        Instance.assetReferences.FirstOrDefault(named => named.Key.Contains(text)).Value;

    public static void OnAssetLoaded(AssetRef assetRef) => Instance.onLoadDelegates.GetValueOrDefault(assetRef)?.Invoke(assetRef);

    /// <summary>Unless archives are forced to open asynchronously or come by URL, the load completes inside this call.</summary>
    public AssetRef LoadAssetI(
        string name, AssetLoadedDelegate? callback, bool asyncLoad, bool forceAsyncOverride, List<string>? excludeFilters)
    {
        if (!assetReferences.TryGetValue(name, out AssetRef? assetRef))
        {
            assetReferences[name] = assetRef = new AssetRef();
            assetRef.Init(FindAssetInfo(name));
        }

        RegisterOnLoadCallback(assetRef, callback);
        assetRef.LoadAsset(asyncLoad, forceAsyncOverride, excludeFilters);
        return assetRef;
    }

    public bool UnloadAssetI(string name) => assetReferences.TryGetValue(name, out AssetRef? assetRef) && UnloadAssetI(assetRef);

    public bool UnloadAssetI(AssetRef assetRef) => assetRef.UnloadAsset();

    /// <summary>A handle has one callback: this one replaces any other.</summary>
    public void RegisterOnLoadCallback(AssetRef assetRef, AssetLoadedDelegate? callback) => onLoadDelegates[assetRef] = callback;

    public void ReleaseOnLoadCallback(AssetRef assetRef) => onLoadDelegates.Remove(assetRef);

    protected override void OnSingletonCreated() => useAssetBundles = true;
}
