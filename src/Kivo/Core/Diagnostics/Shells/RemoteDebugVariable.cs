namespace Kivo;

/// <summary>A value that a remote debug console could change.</summary>
public abstract class RemoteDebugVariable;

/// <summary>With no console to publish to, this only holds the value.</summary>
public sealed class RemoteDebugVariable<T> : RemoteDebugVariable
{
    private T? value;

    public RemoteDebugVariable(string group, string name)
    {
    }

    public void Set(T value) => this.value = value;

    public T? Get() => value;
}
