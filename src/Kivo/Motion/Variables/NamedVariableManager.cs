namespace Kivo;

/// <summary>Files named variables by type and name. The first to take a name keeps it.</summary>
public sealed class NamedVariableManager : MonoSingletonAuto<NamedVariableManager>
{
    private readonly Dictionary<(Type Type, string Name), NamedVariableBase> variables = [];

    public void Register<T>(NamedVariableType<T> variable) => variables.TryAdd((typeof(T), variable.Name), variable);

    public void DeRegister<T>(NamedVariableType<T> variable)
    {
        if (Get<T>(variable.Name) == variable)
        {
            variables.Remove((typeof(T), variable.Name));
        }
    }

    public NamedVariableType<T>? Get<T>(string name) => (NamedVariableType<T>?)variables.GetValueOrDefault((typeof(T), name));

    /// <summary>Withdraws a modifier from every variable that has it.</summary>
    public void RemoveModifier(Delegate target)
    {
        foreach (IProcessedNamedVariable variable in variables.Values.OfType<IProcessedNamedVariable>())
        {
            variable.TryRemoveModifier(target);
        }
    }
}
