namespace Kivo;

/// <summary>A singleton that is placed in a scene, and found and cached on first use.</summary>
public abstract class MonoSingleton<T> : MonoSingletonBase
    where T : MonoSingleton<T>
{
    private static T? instance;

    /// <summary>The singleton. It is null when no loaded scene holds one: ask <see cref="ValidInstance"/> if in doubt.</summary>
    public static T Instance => (instance != null ? instance : instance = FindAndRegister())!;

    public static bool ValidInstance(bool canCreate = false) => (canCreate ? Instance : instance) != null;

    protected override void OnDestroy()
    {
        SingletonGlobals.OnSingletonDestroy(instance);
        instance = null;
    }

    private static T? FindAndRegister()
    {
        T? found = SceneObject.FindComponent<T>(false)
            ?? SceneObject.FindComponents<T>(true).FirstOrDefault(candidate => candidate.Transform.Parent != null);
        if (found != null)
        {
            SingletonGlobals.OnSingletonCreate(found);
        }

        return found;
    }
}
