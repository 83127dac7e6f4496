/*
 * Counts the holders of one archive and ties its opening and closing to that count. Init must
 * succeed first, since it supplies the name and root from which paths are built. RequestBundle
 * raises the count and starts a file or URL loader; both end in FinishLoading, which marks the
 * archive loaded even when opening failed and Bundle is null. Unload lowers the count, and at zero
 * ReleaseIfUnused closes the archive.
 */
using System.Collections;

namespace Kivo;

/// <summary>Keeps one archive open for as long as anything holds a reference to it.</summary>
[Shared]
public sealed class AssetBundleRef : IAssetBundleRef
{
    public const bool compressedDataOnly = false;
    public const bool compressedDataAndLoadedAssets = true;

    private const string OwnFileList = "localfilelist";

    private string bundlePackageRoot = "";
    private bool deployed;

    public int RefCount { get; private set; }

    public string BundleName { get; private set; } = "";

    public bool Loading { get; private set; }

    public bool Loaded { get; private set; }

    public AssetArchive? Bundle { get; private set; }

    public string Error { get; private set; } = "";

    /// <summary>
    /// Once read, the list is kept even after the archive closes; a null result is not kept, so the
    /// next read tries again.
    /// </summary>
    public AssetList? FileList => field ??= Bundle?.Load(OwnFileList) is TextAsset list ? AssetList.DeSerialize(list.Text) : null;

    private static AssetManager Manager => AssetManager.Instance;

    public static void THROW_NULL_BUNDLE_FILE(int n) => throw new NullReferenceException($"ASSET BUNDLE IS NULL (FILE) - {n}");

    public bool Init(string bundlePath)
    {
        if (Manager.FindAssetInfoByBundle(bundlePath) is not { } entry)
        {
            Engine.Log.Error($"Failed to find ANY assetInfo for bundle : {bundlePath}: Build scripts out of date? Got latest?");
            return false;
        }

        (BundleName, bundlePackageRoot, deployed) = (entry.bundlePath, entry.packageRoot, entry.deployedAsset);
        return true;
    }

    /// <summary>Takes a reference. Only <paramref name="forceAsyncOverride"/> spreads the opening of a file over frames.</summary>
    public void RequestBundle(bool asyncLoad, bool forceAsyncOverride)
    {
        RefCount++;
        // A running or finished load is shared, so a further request only raises the count. This
        // covers a failed opening too, which is not tried again until the archive has been closed.
        if (!Loaded && !Loading)
        {
            bool byUrl = Manager.loadPolicy == AssetManager.LoadPolicy.wwwOnly;
            Manager.StartRoutine(byUrl ? BundleLoaderWWW() : BundleLoaderFile(forceAsyncOverride));
        }
    }

    public string BundleFullPath(bool isDeployed) =>
        $"{Manager.PackageBundlePathRoot(isDeployed)}/{bundlePackageRoot}/{BundleName}";

    /// <summary>Gives a reference back; false when the archive was not open.</summary>
    public bool Unload()
    {
        bool wasLoaded = Loaded;
        // Without the floor, a surplus call would leave -1, and the next request would raise that
        // only to 0 and have its archive closed as unused.
        RefCount = int.Max(0, RefCount - 1);
        ReleaseIfUnused();
        return wasLoaded;
    }

    public bool UserUnload() => Unload();

    /// <summary>Closes the archive and destroys everything that was loaded from it.</summary>
    public void ReleaseBundleI()
    {
        Manager?.OnAssetBundleUnloaded(this);
        Close(compressedDataAndLoadedAssets);
    }

    /// <summary>
    /// Objects already loaded stay alive and RefCount keeps its value; as Loaded turns false, the
    /// next request opens the archive again.
    /// </summary>
    public void UnloadCompressedData() => Close(compressedDataOnly);

    public void Log() => FileList?.Log();

    private IEnumerator BundleLoaderFile(bool openAsynchronously)
    {
        string path = BundleFullPath(deployed);
        Loading = true;
        AssetManager.Trace($"Load bundle (FILE) : {{{path}}}");
        if (ContentPaths.IsInside(Manager.PackageBundlePathRoot(deployed), path))
        {
            // The other branch reaches no yield, so a blocking load finishes within the routine's
            // first step.
            if (openAsynchronously)
            {
                using var read = new Download($"file://{path}");
                yield return read;
                Bundle = AssetArchive.Open(read.Bytes);
            }
            else
            {
                Bundle = AssetArchive.Open(path);
            }
        }

        if (Bundle == null)
        {
            Engine.Log.Error($"ASSETBUNDLE IS NULL {path}");
        }

        FinishLoading($"Loaded bundle (FILE) : {{{path}}}");
    }

    private IEnumerator BundleLoaderWWW()
    {
        Loading = true;
        // The shared count acts as a lock: no yield stands between seeing 0 and raising it, so two
        // waiting routines cannot both pass. Loading is set before the wait so that further
        // requests join this routine.
        while (Manager.streamingWWWBundleCount > 0)
        {
            yield return Core.WaitForEndOfFrame;
        }

        Manager.streamingWWWBundleCount++;
        string url = $"{Manager.PackageBundleURLRoot(deployed)}/{BundleName}";
        AssetManager.Trace($"Load bundle (WWW) : {{{url}}}");
        yield return Fetch(url);
        if (Error.Length > 0)
        {
            Engine.Log.Error(Error);
        }

        // Fetch reports a bad path or download through Error and ends normally, so the lock is
        // released and the next archive can start.
        Manager.streamingWWWBundleCount--;
        FinishLoading($"Bundle : {{{url}}} loaded");
    }

    private IEnumerator Fetch(string url)
    {
        string root = Manager.PackageBundlePathRoot(deployed);
        if (!ContentPaths.IsInside(root, $"{root}/{BundleName}"))
        {
            Error = $"{url} lies outside the content root.";
            yield break;
        }

        using var request = new Download(url);
        while (!request.IsDone)
        {
            yield return Core.WaitForEndOfFrame;
        }

        Bundle = AssetArchive.Open(request.Bytes);
        // The download's own error text takes precedence; the archive message is used only when
        // the download reported none.
        Error = Bundle == null && request.Error.Length == 0 ? $"{url} is not an archive." : request.Error;
    }

    private void FinishLoading(string trace)
    {
        AssetManager.Trace(trace);
        (Loading, Loaded) = (false, true);
        // The last holder may have left during the load: Unload takes the count from 1 to 0 but
        // closes nothing while Loaded is false, so it is done here.
        ReleaseIfUnused();
    }

    private void ReleaseIfUnused()
    {
        if (Loaded && RefCount == 0)
        {
            ReleaseBundleI();
        }
    }

    private void Close(bool destroyLoadedObjects)
    {
        Bundle?.Unload(destroyLoadedObjects);
        (Bundle, Loaded) = (null, false);
    }
}
