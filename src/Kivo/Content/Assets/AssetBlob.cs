using System.Collections;

namespace Kivo;

/// <summary>A set of assets that load and unload together.</summary>
public sealed class AssetBlob()
{
    private readonly Dictionary<string, AssetRef> assetRefs = [];
    private readonly List<string> assetNames = [];

    public AssetBlob(IEnumerable<string> names)
        : this() => AddAssets(names);

    public delegate void LoadedDelegate(AssetBlob blob);

    public LoadedDelegate? OnLoadedCallback { private get; set; }

    public object? UserParameter { get; set; }

    public bool Loaded => assetRefs.Count == assetNames.Count && assetRefs.Values.All(assetRef => assetRef.Loaded);

    public AssetRef[] AssetRefArray => [.. assetRefs.Values];

    public bool AddAsset(string? name)
    {
        if (string.IsNullOrEmpty(name) || Contains(name))
        {
            return false;
        }

        assetNames.Add(name);
        return true;
    }

    public void AddAssets(params IEnumerable<string> names)
    {
        foreach (string name in names)
        {
            AddAsset(name);
        }
    }

    public int NumAssets() => assetNames.Count;

    public bool Contains(string name) => assetNames.Contains(name);

    public bool Compare(AssetBlob? other) => other?.NumAssets() == NumAssets() && assetNames.TrueForAll(other.Contains);

    public void Load(bool asyncLoad) =>
        Array.ForEach([.. assetNames], name => AssetManager.LoadAsset(name, AssetLoadedCallback, asyncLoad));

    /// <summary>Loads the assets one after another, and ends when the last has arrived.</summary>
    public IEnumerator LoadAndYield(bool asyncLoad)
    {
        foreach (string name in assetNames.ToArray())
        {
            AssetRef assetRef = AssetManager.LoadAsset(name, AssetLoadedCallback, asyncLoad);
            while (assetRef.KeepWaiting)
            {
                yield return null;
            }

            // Another load of the same name may have taken over the handle's one callback in the meantime.
            if (!assetRefs.ContainsKey(name))
            {
                AssetLoadedCallback(assetRef);
            }
        }
    }

    /// <summary>
    /// Files the handle under the name it was asked for by: a missing asset has no path, and two names can share one.
    /// </summary>
    public void AssetLoadedCallback(AssetRef assetRef)
    {
        AssetManager.Trace($"AssetBlob : Loaded {assetRef.AssetName}");
        if (assetNames.Find(each => AssetManager.FindAsset(each) == assetRef) is not { } name)
        {
            return;
        }

        assetRefs.TryAdd(name, assetRef);
        if (Loaded)
        {
            OnLoadedCallback?.Invoke(this);
        }
    }

    public void Unload()
    {
        Array.ForEach(AssetRefArray, assetRef => assetRef.UnloadAsset());
        assetRefs.Clear();
        assetNames.Clear();
    }

    /// <summary>By the name that was added, or by the asset's source path as given or in lower case.</summary>
    public AssetRef? GetAssetRef(string? name) => string.IsNullOrEmpty(name)
        ? null
        : assetRefs.GetValueOrDefault(name) ?? WithPath(name) ?? WithPath(name.ToLowerInvariant());

    private AssetRef? WithPath(string path) => assetRefs.Values.FirstOrDefault(assetRef => assetRef.AssetPath == path);
}
