/*
 * Brings the roots of the listed scenes under this object for authoring and removes them again.
 * MakeReference renames the content below each root and reparents the root, which keeps its own
 * name so that later lookups by scene name still find it. RemoveReference and OnWillSaveScene both
 * go through UnloadImmediate, which destroys the roots and unloads the scenes this leaves empty.
 * VerifySceneCanRun reads the same attribute marks that supply the name suffixes.
 */
using System.Reflection;

namespace Kivo;

/// <summary>Pulls other scenes' content under one object of a scene being authored, and drops it again before saving.</summary>
public sealed class SceneReference : SceneGroup
{
    private const string DefaultSuffix = " [REFERENCE]";

    private IEnumerable<SceneObject> ActiveRoots => sceneList.Select(SceneObject.Find).OfType<SceneObject>();

    public void MakeReference()
    {
        foreach (SceneObject root in ActiveRoots)
        {
            Helper.FetchChildList(root.Transform).ForEach(child => Hierarchy.TraverseApplyFunctor(child, AppendSuffix));
            root.Transform.SetParent(Transform);
            if (root.GetComponent<DisabledOnLoad>() is { } marker)
            {
                marker.DestroyNow();
                root.SetActive(true);
            }
        }
    }

    public void RemoveReference() => UnloadImmediate();

    public void OnWillSaveScene() => UnloadImmediate();

    /// <summary>
    /// A root that was pulled in has this object as its parent and would fail the base test.
    /// </summary>
    public override bool IsValidRootObject(SceneObject? candidate) =>
        base.IsValidRootObject(candidate) || (candidate != null && candidate.Transform.Parent == Transform);

    /// <summary>False when a scene that has been pulled in holds a component that may not run here.</summary>
    public bool VerifySceneCanRun() => ActiveRoots
        .Where(root => root.Transform.Parent != null)
        .SelectMany(root => Marks(root.GetComponentsInChildren<Component>(includeInactive: true)))
        .All(mark => mark.CanRunInReferenceScene);

    private static bool AppendSuffix(SceneObject visited)
    {
        foreach (Component _ in visited.Components.Where(component => component == null))
        {
            Log.Error($"ZIR component is null : {visited.Name}");
        }

        // The last mark among the components decides; an object without one turns from "Door" into
        // "Door [REFERENCE]".
        visited.Name += Marks(visited.Components).LastOrDefault()?.ReferenceSuffix ?? DefaultSuffix;
        return true;
    }

    /// <summary>
    /// The attribute lookup includes base classes, so a component derived from a marked class
    /// counts as marked.
    /// </summary>
    private static IEnumerable<SceneReferenceAttribute> Marks(IEnumerable<Component> components) =>
        components.SelectMany(component => component.GetType().GetCustomAttributes<SceneReferenceAttribute>());
}
