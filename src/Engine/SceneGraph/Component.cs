namespace Engine;

/// <summary>A piece of a scene object. It wakes when its object is first active, and is live while also enabled.</summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform Transform => SceneObject.Transform;

    /// <summary>A component goes by its object's name.</summary>
    public sealed override string Name { get => SceneObject.Name; set => SceneObject.Name = value; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (HasWoken)
            {
                SyncLiveness();
            }
        }
    }

    /// <summary>True from <see cref="OnEnable"/> until <see cref="OnDisable"/>.</summary>
    public bool IsActiveAndEnabled { get; private set; }

    /// <summary>True from <see cref="OnCreate"/> on.</summary>
    public bool HasWoken { get; private set; }

    internal bool HasStarted { get; private set; }

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();

    public T[] GetComponents<T>() where T : class => SceneObject.GetComponents<T>();

    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class =>
        SceneObject.GetComponentInParent<T>(includeInactive);

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class =>
        SceneObject.GetComponentInChildren<T>(includeInactive);

    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class =>
        SceneObject.GetComponentsInChildren<T>(includeInactive);

    /// <summary>Runs whichever of the creation, enabling and disabling callbacks are due.</summary>
    internal void SyncLiveness()
    {
        if (!HasWoken && !IsDying && SceneObject.ActiveInHierarchy)
        {
            HasWoken = true;
            Guarded(static component => component.OnCreate());
        }

        bool live = HasWoken && enabled && !IsDying && SceneObject.ActiveInHierarchy;
        if (live == IsActiveAndEnabled)
        {
            return;
        }

        IsActiveAndEnabled = live;
        if (live)
        {
            Scheduler.Add(this);
            Guarded(static component => component.OnEnable());
        }
        else
        {
            Scheduler.Remove(this);
            Guarded(static component => component.OnDisable());
        }
    }

    internal void StartIfDue()
    {
        if (IsActiveAndEnabled && !HasStarted)
        {
            HasStarted = true;
            Guarded(static component => component.OnStart());
        }
    }

    /// <summary>Tells the component that its object has left the active hierarchy.</summary>
    internal virtual void ObjectDeactivated()
    {
    }

    protected virtual void OnCreate()
    {
    }

    protected virtual void OnEnable()
    {
    }

    /// <summary>Runs once, before the first update.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnDisable()
    {
    }

    /// <summary>Runs only for a component that has woken.</summary>
    protected virtual void OnDestroy()
    {
    }

    protected sealed override void Release()
    {
        SyncLiveness();
        if (HasWoken)
        {
            Guarded(static component => component.OnDestroy());
        }

        ObjectDeactivated();
        SceneObject.Detach(this);
    }

    private void Guarded(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }
}
