/*
 * Keeps the registry that the singleton base classes report to when an instance is made, found or
 * destroyed. Created and manually added singletons draw their name prefixes from separate
 * counters. The shared root is built on first demand; destroying it empties the registry, and the
 * next request builds another.
 */
namespace Kivo;

/// <summary>Numbers and lists the singletons, and owns the persistent object that they hang under.</summary>
public static class SingletonGlobals
{
    private const int FirstManualIndex = 9000;

    private static readonly List<MonoSingletonBase> singletonCollection = [];
    private static int createIndex;
    private static int manualAddIndex;
    private static SceneObject? singletonRoot;

    /// <summary>Hands out the next number each time it is read.</summary>
    public static int CreateIndex => createIndex++;

    /// <summary>
    /// Must run before ManualAddSingleton, or the manual numbers begin at 0 instead of 9000.
    /// </summary>
    public static void Init()
    {
        createIndex = 0;
        manualAddIndex = FirstManualIndex;
    }

    public static SceneObject SingletonRoot()
    {
        if (singletonRoot == null)
        {
            singletonRoot = new SceneObject("!");
            singletonRoot.AddComponent<SingletonRoot>();
            singletonRoot.AddComponent<DestroyOnSave>();
            singletonRoot.Name = $"[Singletons {singletonRoot.InstanceId}]";
            singletonRoot.MakePersistent();
        }

        return singletonRoot;
    }

    public static void ManualAddSingleton(SceneObject go)
    {
        if (go.GetComponent<MonoSingletonBase>() == null)
        {
            Log.Error($"{go.Name} is not a singleton!");
            return;
        }

        // The first object after Init gets the prefix [9000], the next [9001]. Nothing is entered
        // in the registry here.
        go.Name = $"[{manualAddIndex++}] {Helper.WithoutCloneSuffix(go.Name)}";
        go.Transform.SetParent(SingletonRoot().Transform);
    }

    public static void OnDestroySingletonRoot()
    {
        singletonRoot = null;
        singletonCollection.Clear();
    }

    public static void OnSingletonCreate(MonoSingletonBase st) => singletonCollection.Add(st);

    public static void OnSingletonDestroy(MonoSingletonBase? st)
    {
        // Null arrives when a singleton is destroyed that was never looked up and so never cached.
        if (st is not null)
        {
            singletonCollection.Remove(st);
        }
    }

    /// <summary>
    /// FindAll builds a new list, so a caller may change the result without touching the registry.
    /// </summary>
    public static List<MonoSingletonBase> FilterSingletons<T>() => singletonCollection.FindAll(singleton => singleton is T);

    /// <summary>A hook for diagnostics; it writes nothing.</summary>
    public static void DebugDumpSingletons(string msg, bool dumpAll)
    {
    }
}
