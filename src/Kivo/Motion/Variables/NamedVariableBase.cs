namespace Kivo;

public delegate void NamedVariableChangedNotification<T>(string name, T newValue, T oldValue);

public delegate void NamedVariableRefSet<T>(T value);

public delegate T NamedVariableRefGet<T>();

/// <summary>Returns the raw value as this modifier alone would have it.</summary>
public delegate T NamedVariableModifier<T>(string name, T value);

/// <summary>A value that is published under a name, so that other code can find it.</summary>
public abstract class NamedVariableBase(string name, Type variableType)
{
    public string Name => name;

    public Type VariableType => variableType;
}
