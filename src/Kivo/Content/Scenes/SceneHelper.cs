using System.Collections;

namespace Kivo;

/// <summary>Loads and unloads single overlay scenes.</summary>
public static class SceneHelper
{
    /// <summary>A scene counts as present while an active object bears its name.</summary>
    public static IEnumerator LoadSceneAdditive(string sceneName)
    {
        if (SceneObject.Find(sceneName) == null)
        {
            yield return SceneLoader.LoadAsync(sceneName, additive: true);
        }
    }

    public static bool UnloadScene(string sceneName) => SceneLoader.Unload(sceneName);
}
