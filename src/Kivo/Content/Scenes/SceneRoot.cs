using System.Collections;

namespace Kivo;

/// <summary>Marks the one root object of a managed scene, and can hold its mesh objects back until after the load.</summary>
public sealed class SceneRoot : Component
{
    private const int MostObjectsPerList = 51;
    private const int PlainListsPerTurn = 4;

    public string sceneRootName = "";
    public bool asyncAwake;

    /// <summary>Further conditions are chained on; all of them must hold.</summary>
    public Func<bool> isSceneReady = () => true;

    [Transient]
    public KivoYieldInstruction? asyncAwakeYield;

    public List<ListObject> combinedMeshAwakeList = [];
    public List<ListObject> nonCombinedMeshAwakeList = [];

    /// <summary>True for a root that was split out of a flattened scene.</summary>
    public bool FlattenedProxy { get; private set; }

    public void SetFlattenedProxy() => FlattenedProxy = true;

    public bool IsSceneReady() => isSceneReady.GetInvocationList().Cast<Func<bool>>().All(condition => condition());

    public List<ISceneRoot> GetSceneInterfaceComponents() => [.. GetComponents<ISceneRoot>()];

    /// <summary>Sorts the mesh objects into the two switch-on lists, and switches them off.</summary>
    public void OnPostProcessScene()
    {
        if (!asyncAwake)
        {
            return;
        }

        MeshHolder[] holders = GetComponentsInChildren<MeshHolder>(includeInactive: true);
        ILookup<bool, MeshHolder> combined =
            holders.ToLookup(holder => holder.Mesh != null && holder.Mesh.Name.Contains("Combined"));
        combinedMeshAwakeList = [.. combined[true].GroupBy(holder => holder.Mesh!.Name).Select(ObjectsOf)];
        nonCombinedMeshAwakeList = [.. combined[false].Chunk(MostObjectsPerList).Select(ObjectsOf)];
        Array.ForEach(holders, holder => holder.SceneObject.SetActive(false));
    }

    public void AsyncAwake(Component? controller = null)
    {
        if (asyncAwake)
        {
            AsyncAwake_Blocking(combinedMeshAwakeList, nonCombinedMeshAwakeList);
        }
    }

    public void AsyncAwake_Blocking(List<ListObject> combined, List<ListObject> plain) => SwitchOn(combined.Concat(plain));

    /// <summary>Switches on a few plain lists in one frame and one combined list in the next, until none is left.</summary>
    public IEnumerator AsyncAwake_Async(List<ListObject> combined, List<ListObject> plain)
    {
        var wait = asyncAwakeYield = new KivoYieldInstruction($"{nameof(AsyncAwake_Async)} : {Name}");
        wait.SetWaiting();
        yield return Core.WaitForEndOfFrame;
        for (int turn = 0; turn < combined.Count || turn * PlainListsPerTurn < plain.Count; turn++)
        {
            SwitchOn(plain.Skip(turn * PlainListsPerTurn).Take(PlainListsPerTurn));
            yield return Core.WaitForEndOfFrame;
            SwitchOn(combined.Skip(turn).Take(1));
            yield return Core.WaitForEndOfFrame;
        }

        wait.ClearWaiting();
    }

    /// <summary>
    /// Switches roots on or off; one marked <see cref="DisabledOnLoad"/> is switched on only when that is asked for.
    /// </summary>
    internal static void Activate(IEnumerable<SceneObject> roots, bool state, bool evenDisabledOnLoad)
    {
        foreach (SceneObject root in roots.Where(each => each != null).ToArray())
        {
            if (!state || evenDisabledOnLoad || root.GetComponent<DisabledOnLoad>() == null)
            {
                root.SetActive(state);
            }
        }
    }

    private static ListObject ObjectsOf(IEnumerable<MeshHolder> holders) => new(holders.Select(holder => holder.SceneObject));

    private static void SwitchOn(IEnumerable<ListObject> lists)
    {
        foreach (SceneObject held in lists.SelectMany(list => list))
        {
            held.SetActive(true);
        }
    }
}
