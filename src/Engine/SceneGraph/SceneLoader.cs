/*
 * Requests for loads and unloads share one queue, which FinishLoads works through using the same
 * LoadNow and Unload that can be called directly. A load builds the scene dormant, unloads the
 * others unless it is additive, and then wakes the new one and raises SceneLoaded. Waking is what
 * enters a scene in Scene.Loaded, so the order of these steps matters.
 */
namespace Engine;

/// <summary>Builds registered scenes by name. Loads finish in request order, at the start of a later frame.</summary>
public static class SceneLoader
{
    private const int LoadsPerFrame = 4;

    private static readonly Dictionary<string, Action> builders = [];
    private static readonly Queue<SceneLoad> requested = new();

    public static event Action<Scene>? SceneLoaded;

    public static event Action<Scene>? SceneUnloaded;

    public static IReadOnlyCollection<string> Names => builders.Keys;

    /// <summary>The root objects that the builder makes are the scene.</summary>
    public static void Register(string name, Action builder) => builders.Add(name, builder);

    public static void Deregister(string name) => builders.Remove(name);

    public static bool Exists(string name) => builders.ContainsKey(name);

    public static Scene? FindLoaded(string name) => Scene.Loaded.Find(scene => scene.Name == name);

    /// <summary>Unless additive, the load destroys every root that is not persistent.</summary>
    public static void Load(string name, bool additive = false) => LoadAsync(name, additive);

    public static SceneLoad LoadAsync(string name, bool additive = false) => Request(new SceneLoad(name, additive));

    public static SceneLoad UnloadAsync(Scene scene) => Request(new SceneLoad(scene.Name, additive: true) { Leaving = scene });

    /// <summary>A loaded scene with nothing in it yet.</summary>
    public static Scene CreateEmpty(string name)
    {
        var scene = new Scene(name);
        scene.Wake();
        return scene;
    }

    /// <summary>Blocks until the scene is built and awake; null when it failed.</summary>
    public static Scene? LoadNow(string name, bool additive = false)
    {
        // Built before anything is unloaded, so a failed build leaves the loaded scenes as they
        // were.
        var scene = new Scene(name);
        if (!TryBuild(scene))
        {
            return null;
        }

        if (!additive)
        {
            Replace(scene);
        }

        // Must follow Replace: waking adds the scene to the loaded list, and UnloadAll would then
        // destroy it as well.
        scene.Wake();
        SceneLoaded.RaiseGuarded(scene);
        return scene;
    }

    public static bool Unload(string name) => FindLoaded(name) is { } scene && Unload(scene);

    public static bool Unload(Scene scene)
    {
        if (scene == Scene.Persistent || !scene.IsLoaded)
        {
            return false;
        }

        // Changed before the roots are destroyed, so a root object made by a destruction callback
        // goes to the persistent scene and not to the one being unloaded.
        if (Scene.Active == scene)
        {
            Scene.Active = Scene.Persistent;
        }

        scene.DestroyRoots();
        Scene.Loaded.Remove(scene);
        SceneUnloaded.RaiseGuarded(scene);
        return true;
    }

    internal static void FinishLoads()
    {
        // Counted once at the start, so requests made during this run wait for the next. With 6
        // queued, 4 finish now and 2 remain. A head that may not activate yet ends the loop, which
        // keeps the request order.
        int due = Math.Min(requested.Count, LoadsPerFrame);
        for (; due > 0 && requested.Peek().AllowActivation; due--)
        {
            SceneLoad load = requested.Dequeue();
            if (load.Leaving is { } leaving)
            {
                Unload(leaving);
            }
            else
            {
                load.Scene = LoadNow(load.SceneName, load.Additive);
            }

            // Set for a failed load too, so a routine that yields it goes on and finds Scene null.
            load.IsDone = true;
        }
    }

    internal static void UnloadAll()
    {
        // Walks a snapshot because Unload removes from the list. The persistent scene is in it,
        // but Unload refuses that one.
        foreach (Scene scene in Scene.Loaded.ToArray())
        {
            Unload(scene);
        }
    }

    internal static void Reset()
    {
        builders.Clear();
        requested.Clear();
        SceneLoaded = null;
        SceneUnloaded = null;
    }

    private static SceneLoad Request(SceneLoad load)
    {
        requested.Enqueue(load);
        return load;
    }

    private static bool TryBuild(Scene scene)
    {
        if (!builders.TryGetValue(scene.Name, out Action? builder))
        {
            Log.Error($"There is no scene named '{scene.Name}'.");
            return false;
        }

        try
        {
            scene.Build(builder);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"The scene '{scene.Name}' could not be built: {error}");
            return false;
        }
    }

    private static void Replace(Scene successor)
    {
        UnloadAll();
        Scene.Active = successor;
        Clock.NoteSceneLoad();
    }
}
