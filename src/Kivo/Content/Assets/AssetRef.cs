/*
 * Loads one asset from its archive and holds references on that archive and its dependencies while
 * the asset is in use. LoadAsset raises the count and starts AssetLoader, which opens the
 * dependencies, then the asset's own archive, takes the object out and calls OnLoaded to wake
 * waiting routines and run the callback. UnloadAsset lowers the count, and at zero ReleaseAsset
 * stops a running load and returns the archive references.
 */
using System.Collections;

namespace Kivo;

/// <summary>The counted handle of one asset. A routine that yields it resumes when the asset has loaded.</summary>
[Shared]
public sealed class AssetRef() : KivoYieldInstruction(nameof(AssetRef))
{
    /// <summary>
    /// What the load has really requested, which can be fewer than the dependencies when filters
    /// apply or a load is abandoned midway.
    /// </summary>
    private readonly List<AssetBundleRef> requestedBundles = [];
    private List<AssetBundleRef> dependencyBundles = [];
    private AssetBundleRef? assetBundle;
    private AssetInfo? assetInfo;
    private Routine? loader;

    public int AssetRefCount { get; private set; }

    public bool Loaded { get; private set; }

    /// <summary>Always false: a load that fails completes without an <see cref="Asset"/>.</summary>
    public bool Error => false;

    public EngineObject? Asset { get; private set; }

    public string? Guid => assetInfo?.guid;

    public string? AssetPath => assetInfo?.sourcePath;

    public string? AssetName => assetInfo?.destinationPath;

    public string? BundleName => assetInfo?.bundlePath;

    public IReadOnlyList<string>? DependencyBundleNames => assetInfo?.dependencyBundles;

    private string Description => $"{{{AssetName}}} [{{{BundleName}}}]";

    public T? GetAsset<T>()
        where T : EngineObject => Asset as T;

    /// <summary>
    /// True when the name was not in the file list; loading such a handle still completes, with a
    /// null Asset.
    /// </summary>
    public bool MissingAsset() => assetInfo is null;

    public void Init(AssetInfo? entry)
    {
        assetInfo = entry;
        if (entry is not null)
        {
            AssetManager manager = AssetManager.Instance;
            SetYieldInstructionID($"AssetRef : {entry.sourcePath}");
            assetBundle = manager.GetAssetBundleRef(entry.bundlePath);
            // Unknown archives are dropped and repeated ones merged, so that each dependency is
            // requested once.
            dependencyBundles = [.. entry.dependencyBundles.Select(manager.GetAssetBundleRef).OfType<AssetBundleRef>().Distinct()];
        }
    }

    public void LoadAsset(bool asyncLoad, bool forceAsyncOverride, List<string>? excludeFilters)
    {
        // Must come before the load starts: a blocking load calls OnLoaded inside this method, and
        // setting the wait afterwards would leave routines that yield this handle waiting.
        SetWaiting();
        AssetRefCount++;
        LoadAssetFromBundle(asyncLoad, forceAsyncOverride, excludeFilters);
    }

    /// <summary>Loads without taking a reference.</summary>
    public void LoadAssetI(bool asyncLoad, bool forceAsyncOverride, List<string>? excludeFilters) =>
        LoadAssetFromBundle(asyncLoad, forceAsyncOverride, excludeFilters);

    /// <summary>Joins the running load, if there is one.</summary>
    public void LoadAssetFromBundle(bool asyncLoad, bool forceAsyncOverride, List<string>? excludeFilters)
    {
        string action = AssetRefCount == 1 ? "LOAD" : $"ADDREF ({AssetRefCount})";
        AssetManager.Trace($"Load asset ({(asyncLoad ? "async" : "blocking")}) [{action}]  : {Description}");
        if (Loaded)
        {
            // Repeats the completion, so the callback just registered also runs for an asset that
            // was already there.
            OnLoaded();
        }
        else if (loader is not { IsRunning: true })
        {
            // A blocking load ends before this assignment, which then stores a finished routine
            // over the null set by OnLoaded; that is why the test above asks IsRunning. A call
            // that joins a running load has its own options and filters ignored.
            loader = AssetManager.Instance.StartRoutine(AssetLoader(asyncLoad, forceAsyncOverride, excludeFilters ?? []));
        }
    }

    public void OnLoaded()
    {
        (Loaded, loader) = (true, null);
        ClearWaiting();
        AssetManager.OnAssetLoaded(this);
    }

    /// <summary>Gives one reference back; false when none was held.</summary>
    public bool UnloadAsset()
    {
        if (AssetRefCount <= 0)
        {
            return false;
        }

        // With two holders the first call leaves 1 and keeps the asset; the second reaches 0 and
        // releases it.
        if (--AssetRefCount == 0 && assetBundle is not null)
        {
            ReleaseAsset();
        }

        string action = AssetRefCount == 0 ? "UNLOAD" : $"RELEASE REF ({AssetRefCount})";
        AssetManager.Trace($"Unload asset : [{action}] {Description}", AssetManager.LogLevel.Regular);
        return true;
    }

    /// <summary>Forgets the asset, abandoning its load if that is still running.</summary>
    public void ReleaseAsset()
    {
        if (loader is not null)
        {
            // Stopped before the references go back, or the loader could request more archives and
            // set Asset after the release. Routines waiting on the handle are then let go, and
            // find Asset null.
            AssetManager.Instance?.StopRoutine(loader);
            ClearWaiting();
        }

        (Asset, Loaded, loader) = (null, false, null);
        ReleaseBundle();
    }

    /// <summary>Gives back exactly the archive references that the load took, the asset's own first.</summary>
    public void ReleaseBundle()
    {
        // False sorts before true, so the asset's own archive comes first and the others keep
        // their request order: D1, D2, A is released as A, D1, D2.
        foreach (AssetBundleRef bundle in requestedBundles.OrderBy(each => each != assetBundle))
        {
            bundle.Unload();
        }

        requestedBundles.Clear();
    }

    public bool UnloadCompressedData()
    {
        // Reference counts stay as they are, and other handles that share these archives find them
        // closed too.
        dependencyBundles.ForEach(bundle => bundle.UnloadCompressedData());
        assetBundle?.UnloadCompressedData();
        return true;
    }

    private IEnumerator AssetLoader(bool asyncLoad, bool forceAsyncOverride, List<string> excludeFilters)
    {
        bool IsWanted(AssetBundleRef bundle) =>
            !excludeFilters.Exists(filter => bundle.BundleName.Contains(filter, StringComparison.OrdinalIgnoreCase));

        // The asset's own archive is appended after filtering, so no filter can exclude it, and it
        // opens last, once its dependencies are there.
        foreach (AssetBundleRef bundle in dependencyBundles.Where(IsWanted).Append(assetBundle).OfType<AssetBundleRef>())
        {
            // Noted before the request, so that a release during the wait below gives this
            // reference back too.
            requestedBundles.Add(bundle);
            bundle.RequestBundle(asyncLoad, forceAsyncOverride);
            // A blocking file load has already finished here, so no frame passes and the whole
            // load completes in one step.
            while (bundle.Loading)
            {
                yield return Core.WaitForEndOfFrame;
            }
        }

        // An archive of scenes gives no object: it only stays open, so that its scenes load by name.
        Asset = assetBundle?.Bundle is { ScenePaths: [] } archive ? archive.Load(AssetName!) : null;
        if (Asset != null)
        {
            AssetManager.Trace($"{AssetName} LOADED as {Asset.GetType().Name}");
        }

        OnLoaded();
    }
}
