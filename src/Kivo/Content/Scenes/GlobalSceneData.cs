/*
 * Instantiates the object that carries the project's scene group, loads that group's scenes and
 * raises a one-time ready flag. LoadGlobalScenes is a routine: it takes the given template or
 * searches for one, waits for the group and ends in OnGlobalScenesLoaded. With no template found
 * it goes straight to that last step, so GlobalScenesReady can be true while GlobalScenes is null.
 */
using System.Collections;

namespace Kivo;

/// <summary>Brings up the scenes that stay loaded for the whole run.</summary>
public static class GlobalSceneData
{
    public static SceneObject? GlobalScenes { get; private set; }

    public static bool GlobalScenesReady { get; private set; }

    /// <summary>The template's root must carry a <see cref="SceneGroup"/>.</summary>
    public static IEnumerator LoadGlobalScenes(SceneObject? template = null)
    {
        if (GlobalScenesReady)
        {
            yield break;
        }

        template = template != null ? template : FindGlobalSceneObject();
        if (template != null)
        {
            SceneGroup group = InstantiateGroup(template);
            group.LoadAsync();
            while (!group.Loaded)
            {
                yield return null;
            }

            yield return Core.WaitForEndOfFrame;
        }

        OnGlobalScenesLoaded();
    }

    public static SceneObject? FindGlobalSceneObject()
    {
        string name = ProjectGlobals.GlobalScenesObjectName();
        // Root objects, inactive ones too, win over a resource of the same name.
        return SceneObject.All(true).FirstOrDefault(each => each.Transform.Parent == null && each.Name == name)
            ?? Resources.TryLoad<SceneObject>(name);
    }

    public static void OnGlobalScenesLoaded()
    {
        if (!GlobalScenesReady)
        {
            // The project hook runs before the flag is raised, so code that waits for the flag
            // finds the hook already called.
            ProjectGlobals.OnGlobalScenesLoaded();
            GlobalScenesReady = true;
        }
    }

    private static SceneGroup InstantiateGroup(SceneObject template)
    {
        GlobalScenes = template.Instantiate();
        GlobalScenes.Name = Helper.WithoutCloneSuffix(GlobalScenes.Name);
        SceneManager.AddToPartition(GlobalScenes, PartitionID.SceneGroups);
        return GlobalScenes.GetComponent<SceneGroup>()!;
    }
}
