/*
 * Loads a collection's scenes one after another and files their roots in managedSceneMap.
 * LoadAsync starts LoadScenes_Async, which splits the flattened scene, adopts what delta holds,
 * loads listed paths still missing, waits for the roots to be ready, then runs their hooks and
 * sets their active state. Each single load goes through LoadSceneI, whose callback does the
 * filing. To switch, call LoadAsync on the new collection with the old one as delta, and only then
 * UnloadAsync on the old one with the new one as delta.
 */
using System.Collections;

namespace Kivo;

public sealed partial class SceneCollection
{
    /// <summary>Scenes that <paramref name="delta"/> already holds are adopted instead of loaded.</summary>
    public SceneCollectionAsyncOperation LoadAsync(bool activate, SceneCollection? delta = null, Action<string>? log = null) =>
        scenePaths.Count == 0 ? new SceneCollectionAsyncOperation(this) : Begin(LoadScenes_Async(activate, delta, log));

    /// <summary>Loads one scene, from its archive when it has one. A failure is logged and does not call back.</summary>
    public KivoYieldInstruction LoadSceneI(string scenePath, Action<Scene> onLoaded)
    {
        var wait = new KivoYieldInstruction($"LoadSceneI : {scenePath}");
        SceneManager.Instance.StartRoutine(Hold(wait, LoadScene(scenePath, onLoaded)));
        return wait;
    }

    private static IEnumerator LoadScene(string scenePath, Action<Scene> onLoaded)
    {
        if (AssetManager.AssetExists(scenePath))
        {
            // The reference is never given back: the archive has to stay open for as long as its scene may be in use.
            AssetRef archive = AssetManager.LoadAsset(scenePath, true);
            while (archive.KeepWaiting)
            {
                yield return null;
            }
        }

        SceneLoad load = SceneLoader.LoadAsync(SceneNameFromScenePath(scenePath), additive: true);
        yield return load;
        if (load.Scene is { } scene)
        {
            onLoaded(scene);
        }
        else
        {
            Log.Error($"[SCENE] Error : {scenePath} could not be loaded");
        }
    }

    private static SceneRoot? RequireSceneRoot(SceneObject rootObject)
    {
        SceneRoot? root = rootObject.GetComponent<SceneRoot>();
        if (root == null)
        {
            Log.Error(
                $"[SCENE] Error : {rootObject.Scene.Name} has the root object {rootObject.Name} without a SceneRoot component");
        }

        return root;
    }

    private static SceneRoot[] SceneRootsOf(Scene scene) => [.. scene.Roots.Select(RequireSceneRoot).OfType<SceneRoot>()];

    private IEnumerator LoadScenes_Async(bool activate, SceneCollection? delta, Action<string>? log)
    {
        (logCallBack, Loaded) = (log, false);
        if (!string.IsNullOrEmpty(flattenedScene) && SceneLoader.FindLoaded(FlattenedSceneName()) is null)
        {
            yield return LoadSceneI(flattenedScene, SplitFlattenedScene);
        }

        if (delta != null)
        {
            AdoptSharedScenes(delta);
        }

        // The filter is evaluated as the loop advances, so each path is checked just before its
        // turn and sees what earlier loads brought in: a path listed twice is loaded once.
        foreach (string path in scenePaths.Where(NeedsLoading))
        {
            yield return LoadSceneI(path, scene => FileScene(scene, path));
        }

        yield return WaitUntilReady();
        // The hooks run after each root has reported ready and before activation. Loaded turns
        // true only after both.
        Array.ForEach(Roots, root => root.GetSceneInterfaceComponents().ForEach(hook => hook.OnSceneLoaded()));
        // With activate false this switches the roots off rather than leaving them as they came.
        ActivateRootNodes(activate);
        (logCallBack, Loaded) = (null, true);
    }

    private bool NeedsLoading(string scenePath)
    {
        string name = SceneNameFromScenePath(scenePath);
        return !managedSceneMap.ContainsKey(name) && SceneLoader.FindLoaded(name) is null;
    }

    private void FileScene(Scene scene, string path) =>
        Array.ForEach(SceneRootsOf(scene), root => managedSceneMap[root.sceneRootName] = new ManagedScene(root, path, scene));

    /// <summary>
    /// The root named like the scene, ignoring case, stays in it; the others each move to a new
    /// scene of their own name. With roots Town, Shop and Inn in scene town, Town stays while Shop
    /// and Inn get scenes. The entries carry the root's name as scenePath.
    /// </summary>
    private void SplitFlattenedScene(Scene scene)
    {
        // This array is taken before the loop because Adopt moves roots out of the scene being
        // read.
        SceneRoot[] roots = SceneRootsOf(scene);
        SceneRoot? main = Array.Find(roots, root => root.Name.Equals(scene.Name, StringComparison.OrdinalIgnoreCase));
        if (main != null)
        {
            managedSceneMap[scene.Name] = new ManagedScene(main, main.Name, scene);
        }

        foreach (SceneRoot root in roots.Where(each => each != main))
        {
            Log.Error($"[SCENE] Flattened Root : {root.Name}");
            Scene own = SceneLoader.CreateEmpty(root.Name);
            own.Adopt(root.SceneObject);
            root.SetFlattenedProxy();
            managedSceneMap[root.Name] = new ManagedScene(root, root.Name, own);
        }
    }

    private IEnumerator WaitUntilReady()
    {
        foreach (SceneRoot root in Roots)
        {
            while (!root.IsSceneReady())
            {
                yield return null;
            }
        }
    }
}
