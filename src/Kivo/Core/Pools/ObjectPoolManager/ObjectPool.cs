namespace Kivo;

public sealed partial class ObjectPoolManager
{
    /// <summary>The instances of one template.</summary>
    [Shared]
    public sealed class ObjectPool
    {
        private readonly List<PoolObject> pooledObjects = [];
        private readonly HashSet<PoolObject> busy = [];
        private int poolCapacity;
        private bool raisePoolEvents;
        private string debugName = "";
        private int numPoolObjects;
        private Func<SceneObject?>? instantiateDelegate;

        public ObjectPool(SceneObject template) => Init(template);

        public delegate void InterfaceDelegate(IPoolRecycleable component);

        public SceneObject PrefabObject { get; private set; } = null!;

        /// <summary>Where idle instances are parked.</summary>
        public PartitionID WarmUpPartition { get; set; }

        public static void InvokeInterface(SceneObject obj, InterfaceDelegate hook)
        {
            foreach (IPoolRecycleable component in obj.GetComponentsInChildren<IPoolRecycleable>(true))
            {
                hook(component);
            }
        }

        public void Init(SceneObject template)
        {
            PoolObject settings = template.GetComponent<PoolObject>()
                ?? throw new ArgumentException($"'{template.Name}' needs a {nameof(PoolObject)} to be pooled.", nameof(template));
            (PrefabObject, debugName, WarmUpPartition) = (template, template.Name, PartitionID.WarmUpPool);
            (poolCapacity, raisePoolEvents) = (settings.maxInstances, settings.raisePoolEvents);
        }

        public List<PoolObject> PoolInstances() => pooledObjects;

        public bool IsBusy() => busy.Count > 0;

        public int BusyCount() => busy.Count;

        public string DebugName() => debugName;

        public void SetInstantiateDelegate(Func<SceneObject?>? function) => instantiateDelegate = function;

        public SceneObject? InstantiateNewObject() =>
            instantiateDelegate != null ? instantiateDelegate() : Helper.InstantiateDisabled(PrefabObject);

        public SceneObject? Instantiate(
            Vector3 position, Quaternion rotation, Transform? parent, bool warmupPool, bool instantiateDisabled)
        {
            if (FindOrMakeIdle() is not { } taken)
            {
                return null;
            }

            taken.IsAvailable = false;
            SceneObject instance = taken.SceneObject;
            if (warmupPool)
            {
                InvokeInterface(instance, static component => component.PoolObject_Warmup());
                return instance;
            }

            instance.Transform.SetLocalPose(position, rotation);
            if (parent != null)
            {
                instance.Transform.SetParent(parent);
            }

            instance.SetActive(instance.ActiveSelf || !instantiateDisabled);
            RaisePoolEvent(instance, static component => component.PoolObject_Start());
            busy.Add(taken);
            return instance;
        }

        public void Destroy(SceneObject obj, Transform? newParent = null)
        {
            if (obj.GetComponent<PoolObject>() is not { IsAvailable: false } returned)
            {
                return;
            }

            obj.SetActive(false);
            returned.IsAvailable = true;
            RaisePoolEvent(obj, static component => component.PoolObject_OnDestroy());
            busy.Remove(returned);
            if (newParent != null)
            {
                obj.Transform.SetParent(newParent);
            }
            else
            {
                SceneManager.AddToPartition(obj, WarmUpPartition);
            }
        }

        public void AddToPool(SceneObject obj)
        {
            obj.Name += obj.InstanceId;
            SceneManager.AddToPartition(obj, WarmUpPartition);
            if (obj.GetComponent<PoolObject>() is { } added)
            {
                (added.ObjectPool, added.PoolID, added.IsAvailable) = (this, numPoolObjects++, true);
                pooledObjects.Add(added);
            }
        }

        public void InstanceDestroyed(PoolObject instance)
        {
            busy.Remove(instance);
            pooledObjects.Remove(instance);
        }

        public void Release() => pooledObjects.ForEach(instance => instance.OnPoolDestroyed());

        public void DestroyInstances()
        {
            pooledObjects.ForEach(instance => instance.SceneObject.Destroy());
            pooledObjects.Clear();
        }

        private PoolObject? FindOrMakeIdle()
        {
            // An instance that was never active gets no destruction callback with which to leave the pool.
            pooledObjects.RemoveAll(static instance => instance.IsDestroyed);
            busy.RemoveWhere(static instance => instance.IsDestroyed);
            if (FindIdle() == null && pooledObjects.Count < poolCapacity && InstantiateNewObject() is { } made)
            {
                AddToPool(made);
            }

            return FindIdle();
        }

        private PoolObject? FindIdle() => pooledObjects.Find(static instance => instance.IsAvailable);

        private void RaisePoolEvent(SceneObject instance, InterfaceDelegate hook)
        {
            if (raisePoolEvents)
            {
                InvokeInterface(instance, hook);
            }
        }
    }
}
