namespace Kivo;

/// <summary>A named variable of one type, registered from its construction until it is disposed.</summary>
public class NamedVariableType<T> : NamedVariableBase, IDisposable
{
    public NamedVariableType(string name)
        : base(name, typeof(T)) => NamedVariableManager.Instance.Register(this);

    /// <summary>Makes a variable that has no name and is not registered.</summary>
    protected NamedVariableType()
        : base("", typeof(T))
    {
    }

    public event NamedVariableChangedNotification<T>? changedNotification;

    public virtual T Value { get => default!; set { } }

    public static implicit operator NamedVariableType<T>?(string name) => Get(name);

    public static NamedVariableType<T>? Get(string name) => NamedVariableManager.Instance.Get<T>(name);

    public virtual void Dispose() => NamedVariableManager.Instance?.DeRegister(this);

    /// <summary>A function that is already registered moves to the end.</summary>
    public void RegisterChangedNotification(NamedVariableChangedNotification<T> function) =>
        changedNotification = changedNotification - function + function;

    public void RemoveChangedNotification(NamedVariableChangedNotification<T> function) => changedNotification -= function;

    protected bool Holds(T value) => EqualityComparer<T>.Default.Equals(Value, value);

    protected void NotifyChanged(T oldValue) => changedNotification?.Invoke(Name, Value, oldValue);
}
