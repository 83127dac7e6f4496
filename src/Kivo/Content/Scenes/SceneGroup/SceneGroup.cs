using System.Collections;

namespace Kivo;

/// <summary>
/// A set of scenes that load next to the running one. A scene's root bears its name and a <see cref="SceneRoot"/>.
/// </summary>
public partial class SceneGroup : Behaviour
{
    private const string ReducedSuffix = "_512";

    public bool activateDisabledRoots = true;
    public List<string> sceneList = [];
    public string? groupID;

    /// <summary>A further scene, loaded before the list.</summary>
    public string flattenedScene = "";

    private List<string> workingSceneList = [];
    private List<string> workingSceneList_512 = [];

    public static bool BlockingLoad { get; set; }

    public bool Loaded { get; private set; }

    public void CreateSceneList(string[] names)
    {
        sceneList = [.. names];
        ProcessSceneList();
    }

    public void ProcessSceneList()
    {
        workingSceneList = sceneList.FindAll(name => !name.Contains(ReducedSuffix));
        workingSceneList_512 =
            workingSceneList.ConvertAll(name => sceneList.Contains(name + ReducedSuffix) ? name + ReducedSuffix : name);
    }

    /// <summary>The scenes for this device: one with little memory gets the reduced variants that exist.</summary>
    public IEnumerable<string> WorkingSceneList() => SceneManager.Instance.Use512Scenes ? workingSceneList_512 : workingSceneList;

    /// <summary>False when there is nothing to load. The load runs on the scene manager, so it outlives this object.</summary>
    public bool LoadAsync()
    {
        Loaded = sceneList.Count == 0;
        if (Loaded)
        {
            return false;
        }

        SceneManager.Instance.StartRoutine(LoadSceneList_Async());
        return true;
    }

    public IEnumerator LoadSceneList_Async()
    {
        yield return LoadFlattenedScene();
        foreach (string name in WorkingSceneList())
        {
            yield return LoadUnlessPresent(name);
        }

        OnSceneGroupLoaded();
        yield return Core.WaitForEndOfFrame;
    }

    public void OnSceneGroupBeginLoad() => Loaded = false;

    public void OnSceneGroupUnloaded() => Loaded = false;

    public void OnSceneGroupLoaded()
    {
        EventManager.BroadcastEvent(nameof(OnSceneGroupLoaded), this);
        BuildRootObjectMap();
        ActivateRootNodes(true, activateDisabledRoots);
        AssignLightProbes();
        Loaded = true;
    }

    /// <summary>Without <paramref name="destroy"/> the scenes are only switched off, and a later load costs nothing.</summary>
    public void Unload(bool destroy) => UnloadScenes(destroy ? UnloadSceneOf : root => root.SetActive(false));

    public void UnloadImmediate() => UnloadScenes(DestroyRoot);

    public void UnloadScenes(Action<SceneObject> handler)
    {
        ForceRefreshSceneRootCache();
        List<SceneObject> roots = RootObjects();
        sceneRootCache.Clear();
        roots.ForEach(handler);
        BuildRootObjectMap();
        Loaded = false;
    }

    protected override void OnCreate() => ProcessSceneList();

    private static void UnloadSceneOf(SceneObject root)
    {
        SceneManager.Instance.DeRegisterScene(root.Name);
        SceneLoader.Unload(root.Name);
    }

    private static void DestroyRoot(SceneObject root)
    {
        SceneManager.Instance.DeRegisterScene(root.Name);
        root.DestroyNow();

        // Left loaded, the empty scene would be taken for its successor when that is unloaded by name.
        if (SceneLoader.FindLoaded(root.Name) is { Roots: [] } emptied)
        {
            SceneLoader.Unload(emptied);
        }
    }

    private IEnumerator LoadFlattenedScene()
    {
        SceneManager manager = SceneManager.Instance;
        if (flattenedScene.Length > 0 && flattenedScene != GetSceneRoot()?.Name && !manager.SceneRegistered(flattenedScene))
        {
            yield return SceneHelper.LoadSceneAdditive(flattenedScene);
            manager.RegisterScene(flattenedScene);
        }

        RefreshSceneRootCache(flattenedScene);
    }

    private IEnumerator LoadUnlessPresent(string name)
    {
        RefreshSceneRootCache(name);
        if (SceneManager.Instance.SceneRegistered(name))
        {
            yield break;
        }

        if (CachedRoot(name) == null)
        {
            if (BlockingLoad)
            {
                SceneLoader.LoadNow(name, additive: true);
            }
            else
            {
                yield return SceneLoader.LoadAsync(name, additive: true);
            }

            RefreshSceneRootCache(name);
        }

        SceneManager.Instance.RegisterScene(name);
    }
}
