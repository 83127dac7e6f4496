/*
 * Holds run-time state that scene loading shares: one parent object per PartitionID, the pools and
 * the names of loaded scenes. OnSingletonCreated builds the holders; the static methods then reach
 * them through Find to park, look up or flush objects. Scene groups ask SceneRegistered before
 * they load a scene, add its name afterwards and take it off again when they unload or destroy it.
 */
namespace Kivo;

/// <summary>Owns the partitions, the object pools and the list of scenes that scene groups have loaded.</summary>
public sealed class SceneManager : MonoSingletonAuto<SceneManager>
{
    private static readonly PartitionID[] PartitionIDs = Enum.GetValues<PartitionID>();

    /// <summary>
    /// Indexed by the enum's numeric value, so PartitionID values must run from 0 without gaps; a
    /// value at or above the count would fall outside the array.
    /// </summary>
    private readonly Partition?[] partitions = new Partition?[PartitionIDs.Length];
    private readonly List<string> registeredScenes = [];
    private readonly ObjectPoolManager objectPoolManager = new();

    /// <summary>Null when there is no scene manager; reading it never creates one, so it is safe at shut-down.</summary>
    public static ObjectPoolManager? ObjectPools => ValidInstance() ? Instance.objectPoolManager : null;

    public bool Use512Scenes => DeviceSettings.UseSmallMemoryModel;

    public static void AddToPartition(SceneObject obj, PartitionID partition) => AddToPartition(obj.Transform, partition);

    public static void AddToPartition(Transform transform, PartitionID partition)
    {
        // Without a holder the object keeps its current parent.
        if (GetPartition(partition) is { } holder)
        {
            transform.SetParent(holder.Transform);
        }
    }

    public static SceneObject? GetPartition(PartitionID partition) => Find(partition)?.gameObject;

    public static SceneObject? FindInPartition(PartitionID partition, string name) =>
        GetPartition(partition).FindInChildren(name);

    public static SceneObject? FindInPartitions(string name) =>
        PartitionIDs.Select(partition => FindInPartition(partition, name)).FirstOrDefault(found => found != null);

    public static void FlushPartitions() => Array.ForEach(PartitionIDs, FlushPartition);

    public static void FlushPartition(PartitionID partition)
    {
        // The pattern fails both for a missing partition and for one that persists, so neither is
        // touched. The holder itself stays; only its children go.
        if (Find(partition) is { persists: false } flushed)
        {
            Helper.DestroyAllChildren(flushed.gameObject);
        }
    }

    public void RegisterScene(string sceneName) => registeredScenes.Add(sceneName);

    /// <summary>
    /// Takes off one entry, and ignores a name that is not listed. The list accepts duplicates, so
    /// a name added twice stays registered after one removal.
    /// </summary>
    public void DeRegisterScene(string sceneName) => registeredScenes.Remove(sceneName);

    public bool SceneRegistered(string sceneName) => registeredScenes.Contains(sceneName);

    public void OnLevelReady()
    {
    }

    protected override void OnSingletonCreated()
    {
        var root = new SceneObject("[Partitions]");
        root.MakePersistent();
        foreach (PartitionID id in PartitionIDs)
        {
            // Item, for example, has the value 3, so its holder is named "[3] Partition : Item".
            var holder = new SceneObject($"[{(int)id}] Partition : {id}", root.Transform);
            holder.SetActive(!ProjectGlobals.HidePartitions().Contains(id));
            partitions[(int)id] = new Partition(holder, ProjectGlobals.PersistentPartitions().Contains(id));
        }

        EventManager.AddListener(nameof(OnLevelReady), (_, _) => OnLevelReady());
    }

    private static Partition? Find(PartitionID partition) => Instance?.partitions[(int)partition];

    /// <summary>A holder object, and whether a flush leaves its content alone.</summary>
    public sealed record Partition(SceneObject gameObject, bool persists);
}
