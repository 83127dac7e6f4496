/*
 * Puts modifiers on top of a value read through a getter: ProcessedValue is worked out afresh on
 * each read, and what the modifiers add is not passed to the setter.
 */
namespace Kivo;

/// <summary>A named variable with modifiers on top of a value kept elsewhere.</summary>
public abstract class ProcessedNamedVariableRef<T> : NamedVariableRef<T>, IProcessedNamedVariable<T>
{
    protected ProcessedNamedVariableRef(string name, NamedVariableRefSet<T>? setFunction, NamedVariableRefGet<T>? getFunction)
        : base(name, setFunction, getFunction)
    {
    }

    protected ProcessedNamedVariableRef()
    {
    }

    public event NamedVariableModifier<T>? modifiers;

    /// <summary>
    /// Process reads Value once and then twice per modifier, so two modifiers mean five getter
    /// calls; a getter whose result shifts between them would distort the sum.
    /// </summary>
    public T ProcessedValue => IProcessedNamedVariable<T>.Process(this, modifiers, Add, Subtract);

    public static implicit operator ProcessedNamedVariableRef<T>?(string name) => (ProcessedNamedVariableRef<T>?)Get(name);

    /// <summary>
    /// Removing first keeps a modifier from counting twice and moves it to the end.
    /// </summary>
    public void RegisterModifier(NamedVariableModifier<T> modifier) => modifiers = modifiers - modifier + modifier;

    public void RemoveModifier(NamedVariableModifier<T> modifier) => modifiers -= modifier;

    public void TryRemoveModifier(Delegate target) => modifiers -= target as NamedVariableModifier<T>;

    protected abstract T Add(T a, T b);

    protected abstract T Subtract(T a, T b);
}
