namespace Kivo;

/// <summary>A named variable with modifiers, whatever its type.</summary>
public interface IProcessedNamedVariable
{
    /// <summary>Does nothing when the callback is no modifier of this variable.</summary>
    void TryRemoveModifier(Delegate target);
}

/// <summary>A named variable whose modifiers each see the raw value, and whose effects add up.</summary>
public interface IProcessedNamedVariable<T> : IProcessedNamedVariable
{
    T ProcessedValue { get; }

    void RegisterModifier(NamedVariableModifier<T> modifier);

    void RemoveModifier(NamedVariableModifier<T> modifier);

    internal static T Process(
        NamedVariableType<T> variable, NamedVariableModifier<T>? modifiers, Func<T, T, T> add, Func<T, T, T> subtract)
    {
        T result = variable.Value;
        foreach (NamedVariableModifier<T> modifier in Delegate.EnumerateInvocationList(modifiers))
        {
            result = add(result, subtract(modifier(variable.Name, variable.Value), variable.Value));
        }

        return result;
    }
}
