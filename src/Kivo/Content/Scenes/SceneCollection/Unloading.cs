/*
 * Unloads a collection's scenes, either all of them or by name. UnloadAll first hands shared
 * scenes to delta, then unloads what is left one by one; UnloadNamed drops single entries and
 * their scenes without waiting. Both work on managedSceneMap and leave Loaded false.
 */
using System.Collections;

namespace Kivo;

public sealed partial class SceneCollection
{
    /// <summary>Scenes that <paramref name="delta"/> lists too are handed over to it instead of unloaded.</summary>
    public SceneCollectionAsyncOperation UnloadAsync(SceneCollection? delta = null) => Begin(UnloadAll(delta));

    /// <summary>Names that this collection does not hold are passed over.</summary>
    public SceneCollectionAsyncOperation UnloadAsync(string[] sceneNames) => Begin(UnloadNamed(sceneNames));

    private IEnumerator UnloadAll(SceneCollection? delta)
    {
        if (delta != null)
        {
            delta.AdoptSharedScenes(this);
            // What delta now holds must leave this map before the loop, or it would be unloaded
            // under delta. If this collection holds A and B and delta lists B and C, only A is
            // unloaded.
            Array.ForEach([.. delta.managedSceneMap.Keys], name => managedSceneMap.Remove(name));
        }

        // IsLoaded is read just before each unload, so a scene filed under two roots is unloaded
        // once.
        foreach (ManagedScene scene in managedSceneMap.Values.ToArray().Where(each => each.nativeScene.IsLoaded))
        {
            yield return SceneLoader.UnloadAsync(scene.nativeScene);
        }

        managedSceneMap.Clear();
        Loaded = false;
    }

    private IEnumerator UnloadNamed(string[] sceneNames)
    {
        foreach (string name in sceneNames)
        {
            if (managedSceneMap.Remove(name, out ManagedScene? scene))
            {
                SceneLoader.Unload(scene.nativeScene);
            }
        }

        Loaded = false;
        yield break;
    }
}
