/*
 * Supplies float arithmetic over the getter's value: if that is 1.5 and the only modifier returns
 * 2, ProcessedValue is 1.5 + 0.5 = 2.
 */
namespace Kivo;

/// <summary>A processed float that is kept elsewhere.</summary>
public sealed class ProcessedNamedVariableRefFloat(
    string name, NamedVariableRefSet<float>? setFunction, NamedVariableRefGet<float>? getFunction)
    : ProcessedNamedVariableRef<float>(name, setFunction, getFunction)
{
    public static implicit operator ProcessedNamedVariableRefFloat?(string name) => (ProcessedNamedVariableRefFloat?)Get(name);

    protected override float Add(float a, float b) => a + b;

    protected override float Subtract(float a, float b) => a - b;
}
