using System.Collections;

namespace Kivo;

/// <summary>The framework's bootstrap and its shared waits.</summary>
public static class Core
{
    private static IHost? initialisedFor;

    public static Wait WaitForEndOfFrame => Wait.EndOfFrame;

    public static Wait WaitForFixedUpdate => Wait.PhysicsStep;

    /// <summary>Creates the framework's singletons, once per run of the engine.</summary>
    public static void Init()
    {
        if (initialisedFor == Runtime.Host)
        {
            return;
        }

        SingletonGlobals.Init();
        DeviceSettings.Create();
        TimeManager.Create();
        UIManager.Create();
        ProjectGlobals.CreateManagers();
        SceneManager.Create();
        initialisedFor = Runtime.Host;
    }

    /// <summary>The engine's assets are ordinary managed objects, so a collection is what frees the unused ones.</summary>
    public static IEnumerator UnloadUnusedAssets()
    {
        yield return WaitForEndOfFrame;
        Runtime.Host.FreeUnusedMemory();
        yield return WaitForEndOfFrame;
    }

    public static void DumpClasses()
    {
        foreach (Type type in AppDomain.CurrentDomain.GetAssemblies().SelectMany(Helper.GetLoadableTypes)
            .Where(type => type.IsClass))
        {
            Log.Error($"Assembly : {type.Assembly.FullName} Class : {type.Name}");
        }
    }
}
