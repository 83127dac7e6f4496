/*
 * Puts modifiers on top of a stored value: ProcessedValue hands each one the raw value and sums
 * their differences through Add and Subtract, leaving Value untouched.
 */
namespace Kivo;

/// <summary>A named variable with modifiers on top of a value of its own.</summary>
public abstract class ProcessedNamedVariable<T> : NamedVariable<T>, IProcessedNamedVariable<T>
{
    protected ProcessedNamedVariable(string name)
        : base(name)
    {
    }

    protected ProcessedNamedVariable()
    {
    }

    public event NamedVariableModifier<T>? modifiers;

    /// <summary>
    /// With a raw 10 and modifiers that return 12 and 7, the result is 10 + 2 - 3 = 9.
    /// </summary>
    public T ProcessedValue => IProcessedNamedVariable<T>.Process(this, modifiers, Add, Subtract);

    public static implicit operator ProcessedNamedVariable<T>?(string name) => (ProcessedNamedVariable<T>?)Get(name);

    public void RegisterModifier(NamedVariableModifier<T> modifier) => modifiers = modifiers - modifier + modifier;

    public void RemoveModifier(NamedVariableModifier<T> modifier) => modifiers -= modifier;

    /// <summary>
    /// A delegate of another type becomes null here, and subtracting null changes nothing.
    /// </summary>
    public void TryRemoveModifier(Delegate target) => modifiers -= target as NamedVariableModifier<T>;

    protected abstract T Add(T a, T b);

    protected abstract T Subtract(T a, T b);
}
