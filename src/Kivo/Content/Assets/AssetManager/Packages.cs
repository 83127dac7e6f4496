/*
 * Reads package descriptions from an install root and merges their asset lists into the one
 * FileList that the manager's lookups use. BindContent picks the root and runs Bind, which reads
 * each package through ReadPackage, records it as deployed and bound, and finally builds the
 * lookup maps. ContentPackDeployed uses the same reading path without touching the file list.
 */
using System.Collections;
using System.Text.Json;

namespace Kivo;

public sealed partial class AssetManager
{
    private const string DescriptionFile = "contentinfo.txt";

    /// <summary>
    /// Keyed by the id inside the description, whereas the bound list holds the ids that callers
    /// asked for.
    /// </summary>
    private readonly Dictionary<string, ContentPackage> deployedContentPackages = [];
    private readonly List<string> boundContentPackages = [];

    public enum ContentUpdateResult
    {
        none,
        successNothingToDo,
        successComplete,
        successStartingInstall,
        errorGeneric,
        errorFile,
    }

    /// <summary>Binds packages that ship with the game when <paramref name="local"/>, else installed ones.</summary>
    public IEnumerator BindContent(
        IEnumerable<string> packageIDs, string platform, bool local, Action<ContentUpdateResult>? callback)
    {
        if (StartRoutine(BindContent(InstallRoot(platform, local), packageIDs, callback)) is { } binding)
        {
            yield return binding;
        }
    }

    /// <summary>Replaces the file list by that of these packages. One that cannot be read is left out, and reported.</summary>
    public IEnumerator BindContent(string installRoot, IEnumerable<string> packageIDs, Action<ContentUpdateResult>? callback)
    {
        // With archives switched off, the existing file list stays as it is and the callback still
        // gets a result.
        ContentUpdateResult result = useAssetBundles ? Bind(installRoot, packageIDs) : ContentUpdateResult.successNothingToDo;
        callback?.Invoke(result);
        yield break;
    }

    public List<ContentPackage> EnumerateDeployedContentPackages(IEnumerable<string> packageIDs, string pathRoot) =>
        [.. packageIDs.Select(id => ReadPackage(pathRoot, id)).OfType<ContentPackage>()];

    /// <summary>Null when the folder has no description or, with an error line, one that cannot be read.</summary>
    public ContentPackage? LoadDeployedContentPackage(string folder)
    {
        string file = ContentPaths.Locate($"{folder}/{DescriptionFile}");
        if (!KivoSystem.IO.File.Exists(file))
        {
            return null;
        }

        try
        {
            string json = KivoSystem.Text.Encoding.ASCII.GetString(KivoSystem.IO.File.ReadAllBytes(file));
            return KivoJson.ToObject<ContentPackage>(json, KivoJson.JsonLib.VantorJson);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Engine.Log.Error($"The content description '{file}' cannot be read: {error.Message}");
            return null;
        }
    }

    public string FixPath(string path) => path.Replace('\\', '/');

    public bool ContentPackDeployed(string packageID, string platform, bool local)
    {
        // Only successes are remembered: a missing package is looked for on disk at each call,
        // while a known one is reported for any platform and either root until
        // ClearDeployedContentPacks runs.
        if (!deployedContentPackages.ContainsKey(packageID))
        {
            EnumerateDeployedContentPackages([packageID], InstallRoot(platform, local)).ForEach(RecordDeployed);
        }

        // The description is filed under its own id, so the answer is false when that differs from
        // the id asked for.
        return deployedContentPackages.ContainsKey(packageID);
    }

    public void ClearDeployedContentPacks() => deployedContentPackages.Clear();

    public IReadOnlyList<string> BoundContentPackages() => boundContentPackages;

    public bool ContentPackageBound(string packageID) => boundContentPackages.Contains(packageID);

    /// <summary>
    /// The flag is inverted here: local content lies in the game's package, so local true asks for
    /// isRemote false.
    /// </summary>
    private string InstallRoot(string platform, bool local) => $"{PackageBundlePathRoot(isRemote: !local)}/{platform}";

    private void RecordDeployed(ContentPackage package) => deployedContentPackages[package.packageID] = package;

    private ContentPackage? ReadPackage(string root, string packageID)
    {
        root = ContentPaths.Locate(root);
        // Both sides of the check below use forward slashes. A root of C:\data and the id base
        // give C:/data//base, and an id that leads out of the root counts as unreadable.
        string folder = FixPath($"{root}//{packageID}");
        return ContentPaths.IsInside(FixPath(root), $"{folder}/{DescriptionFile}") ? LoadDeployedContentPackage(folder) : null;
    }

    private ContentUpdateResult Bind(string installRoot, IEnumerable<string> packageIDs)
    {
        ContentUpdateResult result = ContentUpdateResult.successComplete;
        FileList = new AssetList();
        foreach (string id in packageIDs)
        {
            if (ReadPackage(installRoot, id) is not { } package)
            {
                // One failure marks the whole result, yet the remaining packages are still merged,
                // so errorFile can come with a partly filled list.
                result = ContentUpdateResult.errorFile;
                continue;
            }

            RecordDeployed(package);
            FileList.assetInfo.AddRange(package.assetList.assetInfo);
            if (!ContentPackageBound(id))
            {
                // Ids gather here over successive binds, without duplicates, although the file
                // list starts anew each time.
                boundContentPackages.Add(id);
            }
        }

        // The maps are built once, after the entries of all readable packages have been added.
        FileList.BuildAssetMaps();
        return result;
    }
}
