namespace Kivo;

/// <summary>A new value for one member of a component.</summary>
public abstract class ComponentMemberInfo
{
    public int componentIndex;
    public int propertyPathReference;

    /// <summary>The value itself or its place in the value stream, depending on the type of the member.</summary>
    public int valueData;
}
