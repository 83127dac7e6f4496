/*
 * Reads and writes through two delegates, so the value can also change elsewhere without a
 * notification; only a differing write through Value raises one.
 */
namespace Kivo;

/// <summary>A named variable whose value is kept elsewhere. Without a setter it ignores writes.</summary>
public class NamedVariableRef<T> : NamedVariableType<T>
{
    private readonly NamedVariableRefSet<T>? setFunction;
    private readonly NamedVariableRefGet<T>? getFunction;

    public NamedVariableRef(string name, NamedVariableRefSet<T>? setFunction, NamedVariableRefGet<T>? getFunction)
        : base(name) => (this.setFunction, this.getFunction) = (setFunction, getFunction);

    protected NamedVariableRef()
    {
    }

    public override T Value
    {
        get => getFunction != null ? getFunction() : default!;
        set
        {
            // Without a getter the current value counts as the default, so writing 0 to an int
            // does not reach the setter.
            if (setFunction != null && !Holds(value))
            {
                // Read before setFunction runs, since the getter may return the new value
                // afterwards.
                T old = Value;
                setFunction(value);
                NotifyChanged(old);
            }
        }
    }

    public static implicit operator NamedVariableRef<T>?(string name) => (NamedVariableRef<T>?)Get(name);
}
