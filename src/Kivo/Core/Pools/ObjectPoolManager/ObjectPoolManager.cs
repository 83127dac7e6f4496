namespace Kivo;

/// <summary>Keeps one pool of reusable instances per template.</summary>
public sealed partial class ObjectPoolManager
{
    private readonly Dictionary<SceneObject, ObjectPool> objectPools = [];

    /// <summary>Gives an object back to its pool, or destroys it when it belongs to none.</summary>
    public static void RecycleOrDestroy(SceneObject instance)
    {
        if (SceneManager.ObjectPools?.Destroy(instance) != true)
        {
            instance.Destroy();
        }
    }

    /// <summary>Takes an instance; null when the pool is exhausted.</summary>
    public SceneObject? Instantiate(
        SceneObject template, Vector3 position, Quaternion rotation, Transform? parent, bool warmupPool) =>
        GetPool(template).Instantiate(position, rotation, parent, warmupPool, false);

    public SceneObject? Instantiate(SceneObject template, bool warmupPool = false) =>
        Instantiate(template, template.Transform.LocalPosition, template.Transform.LocalRotation, null, warmupPool);

    public SceneObject? Instantiate(SceneObject template, Transform? parent) =>
        Instantiate(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent, false);

    public SceneObject? InstantiateDisabled(SceneObject template, Vector3 position, Quaternion rotation, Transform? parent) =>
        GetPool(template).Instantiate(position, rotation, parent, false, true);

    public SceneObject? InstantiateDisabled(SceneObject template, Transform? parent) =>
        InstantiateDisabled(template, template.Transform.LocalPosition, template.Transform.LocalRotation, parent);

    /// <summary>Gives an instance back; false, with the object untouched, when it belongs to no pool.</summary>
    public bool Destroy(SceneObject? instance, Transform? newParent = null)
    {
        if (instance == null || instance.GetComponent<PoolObject>()?.ObjectPool is not { } pool)
        {
            return false;
        }

        pool.Destroy(instance, newParent);
        return true;
    }

    public ObjectPool GetPool(SceneObject template) => TryGetPool(template) ?? (objectPools[template] = new ObjectPool(template));

    public ObjectPool? TryGetPool(SceneObject template) => objectPools.GetValueOrDefault(template);

    public List<PoolObject>? PoolInstances(SceneObject template) => TryGetPool(template)?.PoolInstances();

    public bool IsPoolBusy(SceneObject template) => TryGetPool(template)?.IsBusy() == true;

    public void SetWarmUpPartition(SceneObject template, PartitionID id) => GetPool(template).WarmUpPartition = id;

    /// <summary>Forgets every pool; the instances live on as ordinary objects.</summary>
    public void ReleaseAllPools()
    {
        foreach ((SceneObject template, ObjectPool pool) in objectPools)
        {
            if (template.IsDestroyed)
            {
                Log.Error($"ZOMG Pool Key is NULL! - {pool.DebugName()}");
            }

            pool.Release();
        }

        objectPools.Clear();
    }

    public void EmptyPool(SceneObject template, bool remove)
    {
        TryGetPool(template)?.DestroyInstances();
        if (remove)
        {
            objectPools.Remove(template);
        }
    }

    /// <summary>Warms the pool of every registered template, and of every object in a scene that is not itself an instance.</summary>
    public void WarmUpObjectPools() => WarmUpObjectPools(
    [
        .. Resources.TemplateNames.ToArray().Select(Resources.TryLoad<PoolObject>).OfType<PoolObject>(),
        .. SceneObject.FindComponents<PoolObject>(true).Where(poolObject => poolObject.ObjectPool == null),
    ]);

    public void WarmUpObjectPools(IEnumerable<PoolObject> poolObjects)
    {
        foreach (PoolObject poolObject in poolObjects)
        {
            poolObject.WarmUp(this);
        }
    }

    public void WarmUpPool(PoolObject poolObject)
    {
        int count = Math.Min(poolObject.maxInstances, poolObject.maxWarmUpInstances);
        SceneObject?[] warmed =
            [.. Enumerable.Range(0, Math.Max(count, 0)).Select(_ => Instantiate(poolObject.SceneObject, true))];
        foreach (SceneObject? instance in warmed)
        {
            Destroy(instance);
        }
    }
}
