/*
 * Keeps the state of a set of scenes: the listed paths, the map of scenes held and the Loaded
 * flag. Loading fills managedSceneMap and unloading empties it, while the methods here read the
 * roots from it to list, activate or awaken them. Begin runs either kind of work as a routine on
 * this collection and returns an operation that Hold ends when the work does. AdoptSharedScenes
 * lets two collections share entries during a switch.
 */
using System.Collections;

namespace Kivo;

/// <summary>Scenes that load and unload together. Switching to another collection keeps the scenes that both list.</summary>
public sealed partial class SceneCollection : Behaviour
{
    public string? groupID;

    /// <summary>The path of a scene whose further roots each stand for a scene of their own.</summary>
    public string? flattenedScene;

    public List<string> scenePaths = [];
    public bool activateLoadDisabledRootNodes;

    /// <summary>
    /// Keeps filing order, and with it the order in which Roots is walked for readiness, hooks and
    /// activation.
    /// </summary>
    private readonly OrderedDictionary<string, ManagedScene> managedSceneMap = [];
    private List<string>? resolvedSceneNames;

    public bool Loaded { get; private set; }

    public Action<string>? logCallBack { get; private set; }

    private SceneRoot[] Roots => [.. managedSceneMap.Values.Select(scene => scene.sceneRoot).Where(root => root != null)];

    public static SceneObject CreateFromSceneList(string groupID, string[] scenePaths)
    {
        var holder = new SceneObject(CollectionNameFromGroupID(groupID));
        holder.AddComponent<SceneCollection>(collection => (collection.groupID, collection.scenePaths) = (groupID, [.. scenePaths]));
        return holder;
    }

    public static string CollectionNameFromGroupID(string groupID) => $"sceneCollection_{groupID}";

    /// <summary>
    /// Takes the part after the last slash, without the scene extension. With no slash, LastIndexOf
    /// gives -1 and the slice starts at 0, so a bare name passes through.
    /// </summary>
    public static string SceneNameFromScenePath(string path) =>
        path[(path.LastIndexOf('/') + 1)..].Replace(AssetArchive.SceneExtension, "");

    /// <summary>
    /// The names are worked out on the first call and then kept, so later changes to scenePaths do
    /// not show here.
    /// </summary>
    public List<string> SceneNames() => resolvedSceneNames ??= scenePaths.ConvertAll(SceneNameFromScenePath);

    public string FlattenedSceneName() => SceneNameFromScenePath(flattenedScene ?? "");

    public List<SceneObject> RootObjects() => [.. Roots.Select(root => root.SceneObject)];

    public Dictionary<string, SceneObject> EnumerateRootObjects() =>
        RootObjects().DistinctBy(root => root.Name).ToDictionary(root => root.Name);

    public void ActivateRootNodes(bool state) => ActivateRootNodes(state, activateLoadDisabledRootNodes);

    public void ActivateRootNodes(bool state, bool activateLoadDisabled) =>
        SceneRoot.Activate(RootObjects(), state, activateLoadDisabled);

    public void AsyncAwake(Component? controller = null) => Array.ForEach(Roots, root => root.AsyncAwake(controller));

    public void RegisterLogCallBack(Action<string>? callback) => logCallBack = callback;

    public void StartDebugTimer(string id)
    {
    }

    public void StopDebugTimer()
    {
    }

    private static IEnumerator Hold(KivoYieldInstruction wait, IEnumerator work)
    {
        wait.SetWaiting();
        yield return work;
        wait.ClearWaiting();
    }

    private SceneCollectionAsyncOperation Begin(IEnumerator work)
    {
        var operation = new SceneCollectionAsyncOperation(this);
        StartRoutine(Hold(operation, work));
        return operation;
    }

    /// <summary>Takes on those of another collection's scenes that this one lists too.</summary>
    private void AdoptSharedScenes(SceneCollection holder)
    {
        // Matches by exact path, not by name. The holder keeps its entries, so both collections
        // refer to the scene until the holder's unload drops it from its own map.
        foreach ((string name, ManagedScene scene) in holder.managedSceneMap.Where(held => scenePaths.Contains(held.Value.scenePath)))
        {
            managedSceneMap.TryAdd(name, scene);
        }
    }
}
