/*
 * Stores the value in a field and announces a write only when it differs from what is held.
 */
namespace Kivo;

/// <summary>A named variable that holds its value itself.</summary>
public class NamedVariable<T> : NamedVariableType<T>
{
    private T stored = default!;

    public NamedVariable(string name)
        : base(name)
    {
    }

    protected NamedVariable()
    {
    }

    public override T Value
    {
        get => stored;
        set
        {
            if (!Holds(value))
            {
                (T old, stored) = (stored, value);
                // The field must already hold the new value here, because NotifyChanged reads
                // Value to pass it on.
                NotifyChanged(old);
            }
        }
    }

    public static implicit operator NamedVariable<T>?(string name) => (NamedVariable<T>?)Get(name);
}
