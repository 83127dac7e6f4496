namespace Kivo;

/// <summary>A singleton that is made on first use and lives under the persistent singleton root.</summary>
public abstract class MonoSingletonAuto<T> : MonoSingletonBase
    where T : MonoSingletonAuto<T>, new()
{
    private static T? instance;
    private static bool wasCreated;

    /// <summary>The singleton. It is null only when it would have to be made again while the application quits.</summary>
    public static T Instance
    {
        get
        {
            Create();
            return instance!;
        }
    }

    public static bool ValidInstance() => instance != null;

    public static void Create()
    {
        if (instance != null || (wasCreated && App.IsQuitting))
        {
            return;
        }

        SceneObject root = SingletonGlobals.SingletonRoot();
        T created = new SceneObject($"[{SingletonGlobals.CreateIndex}] {typeof(T).Name}", root.Transform).AddComponent<T>();
        (instance, wasCreated) = (created, true);
        SingletonGlobals.OnSingletonCreate(created);
        created.OnSingletonCreated();
    }

    /// <summary>The place for set-up that needs <see cref="Instance"/>, which <c>OnCreate</c> runs too early to read.</summary>
    protected virtual void OnSingletonCreated()
    {
    }

    protected override void OnDestroy()
    {
        SingletonGlobals.OnSingletonDestroy(instance);
        instance = null;
    }
}
