/*
 * Finds the root objects of a group's scenes and works on them. ForceRefreshSceneRootCache scans
 * for SceneRoot components and files them by object name; RootObjects picks the group's own from
 * that cache, and BuildRootObjectMap makes the map that activation and light probes read. So the
 * cache has to be refreshed before the map is built, and the map rebuilt after a load or unload.
 */
namespace Kivo;

public partial class SceneGroup
{
    private readonly Dictionary<string, SceneRoot> sceneRootCache = [];
    private SceneRoot? sceneRoot;

    public Dictionary<string, SceneObject> RootObjectMap { get; private set; } = [];

    /// <summary>Counts the objects or components of that name in every loaded scene, and a resource of that name.</summary>
    public static int CountSceneInstances<T>(string name)
        where T : EngineObject => SceneObject.All(includeInactive: true)
        .SelectMany(each => each.Components.Prepend<EngineObject?>(each))
        .Append(Resources.TryLoad<T>(name))
        .Count(each => each is T && each.Name == name);

    public int CountSceneInstances() => sceneList.Sum(CountSceneInstances<SceneObject>);

    public int CountSingletonRoots() => 0;

    public virtual bool IsValidRootObject(SceneObject? candidate) => candidate != null && candidate.Transform.Parent == null;

    /// <summary>The root of the scene that holds this group.</summary>
    public SceneRoot? GetSceneRoot() => sceneRoot != null ? sceneRoot : sceneRoot = Transform.Root.GetComponent<SceneRoot>();

    public SceneObject? RootObject(string name) => RootObjectMap.GetValueOrDefault(name);

    public Dictionary<string, SceneObject> CloneRootObjectMap() => new(RootObjectMap);

    /// <summary>
    /// A listed scene without a live cached root is left out. When sceneList holds Cave and
    /// Cave_512 and only Cave_512 was loaded, the result has that one root.
    /// </summary>
    public List<SceneObject> RootObjects() =>
        [.. sceneList.Append(flattenedScene).Distinct().Select(CachedRoot).OfType<SceneObject>()];

    public void BuildRootObjectMap() => RootObjectMap = RootObjects().DistinctBy(root => root.Name).ToDictionary(root => root.Name);

    public void ForceRefreshSceneRootCache()
    {
        // Entries are overwritten but not removed here, so destroyed roots can stay in the cache;
        // CachedRoot filters them out.
        foreach (SceneRoot root in SceneObject.FindComponents<SceneRoot>(includeInactive: true))
        {
            sceneRootCache[root.Name] = root;
        }
    }

    public void RefreshSceneRootCache(string name)
    {
        if (name.Length > 0 && CachedRoot(name) == null)
        {
            ForceRefreshSceneRootCache();
        }
    }

    public void ActivateRootNodes(bool state, bool activateDisabledRoots) =>
        SceneRoot.Activate(RootObjectMap.Values, state, activateDisabledRoots);

    /// <summary>Looks the scenes up among the active objects, so it cannot switch on one that is off.</summary>
    public void EnableScenes(bool state) => sceneList.ForEach(name => SceneObject.Find(name)?.SetActive(state));

    /// <summary>
    /// Reads the map rather than searching active objects, so it can also switch on a scene that is
    /// off.
    /// </summary>
    public void EnableScene(string name, bool state) => RootObject(name)?.SetActive(state);

    public void AssignLightProbes() => RootObjectMap.Values
        .Select(root => root.GetComponentInChildren<LightProbeHelper>(includeInactive: true))
        .FirstOrDefault(helper => helper != null)
        ?.Assign();

    public void StaticBatchRootNodes()
    {
        foreach (SceneObject root in RootObjects())
        {
            foreach (Renderer renderer in root.GetComponentsInChildren<Renderer>().Where(each => each.SceneObject.IsStatic))
            {
                // Light map placements must be applied before this: LightMapRendererData.TryAssign
                // skips a renderer that has a StaticBatchRoot.
                renderer.StaticBatchRoot = root;
            }
        }
    }

    private SceneObject? CachedRoot(string name) =>
        sceneRootCache.GetValueOrDefault(name) is { IsDestroyed: false } root ? root.SceneObject : null;
}
