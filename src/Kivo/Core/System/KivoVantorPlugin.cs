namespace Kivo;

/// <summary>Probes of engine objects. The engine is managed throughout, so there is no native memory behind them.</summary>
public static class KivoVantorPlugin
{
    public static nint GetObjNativeAddress(EngineObject? obj) => (nint)KivoLowLevel.Utils.GetAdr64(obj);

    /// <summary>Whether the object is part of a template rather than of a scene.</summary>
    public static bool IsPersistent(EngineObject? obj) =>
        obj != null && (obj as SceneObject ?? (obj as Component)?.SceneObject) is { Scene.IsLoaded: false };

    public static int Editor_GetDirtyValue(EngineObject? obj) => -1;

    public static void Editor_SetDirtyValue(EngineObject? obj, int dirtyValue)
    {
    }
}
