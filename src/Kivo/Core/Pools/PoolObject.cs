namespace Kivo;

/// <summary>Sizes the pool on a template, and records the pool and the state on each instance.</summary>
public sealed class PoolObject : Component
{
    public int maxInstances = 16;
    public int maxWarmUpInstances = 8;
    public bool raisePoolEvents = true;

    [Transient]
    public ObjectPoolManager.ObjectPool? ObjectPool { get; set; }

    [Transient]
    public bool IsAvailable { get; set; }

    [Transient]
    public int PoolID { get; set; }

    public void OnPoolDestroyed() => ObjectPool = null;

    public void WarmUp(ObjectPoolManager manager) => manager.WarmUpPool(this);

    public SceneObject? GetPrefab() => ObjectPool?.PrefabObject;

    protected override void OnDestroy() => ObjectPool?.InstanceDestroyed(this);
}
