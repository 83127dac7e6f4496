using System.Reflection;

namespace Engine;

/// <summary>Begins and ends one run of the engine on a host.</summary>
public static class Runtime
{
    public static IHost Host { get; private set; } = new HeadlessHost();

    /// <summary>Clears whatever an earlier run left, log subscribers included.</summary>
    public static void Start(IHost host)
    {
        Reset();
        Host = host;
        Rng.Seed(host.Seed);
        DataFiles.Open(host.DataFolder);
        Scene.Active = new Scene("");
        Scene.Active.Wake();
    }

    /// <summary>Runs every <see cref="IContentModule"/> of an assembly, in order of name.</summary>
    public static void RegisterContent(Assembly assembly)
    {
        IEnumerable<Type> modules = assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IContentModule)));
        foreach (Type module in modules.OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            ((IContentModule)Activator.CreateInstance(module, nonPublic: true)!).Register();
        }
    }

    /// <summary>Gives the pause and quit notices, destroys every object and writes the preferences.</summary>
    public static void Stop()
    {
        App.SetPaused(true);
        App.IsQuitting = true;
        Scheduler.Broadcast(Callback.Quit);
        DestroyEverything();
        Prefs.Flush();
    }

    /// <summary>Lets go of all objects and content without touching the player's files again.</summary>
    public static void Abandon()
    {
        DataFiles.Open(null);
        Reset();
    }

    private static void DestroyEverything()
    {
        SceneLoader.UnloadAll();
        Scene.Persistent.DestroyRoots();
        EngineObject.DestroyDoomed();
    }

    private static void Reset()
    {
        Log.Reset();
        App.IsQuitting = true;
        DestroyEverything();
        App.Reset();
        SceneObject.ForgetTags();
        Clock.Reset();
        Device.Reset();
        SceneLoader.Reset();
        Resources.Reset();
        AssetArchive.Reset();
        BakedLighting.Clear();
        Prefs.Reset();
        InputFeed.Reset();
        SystemDialogs.Reset();
        AudioEvents.Reset();
        DebugDraw.Truncate(0);
        RenderTexture.Active = null;
    }
}
