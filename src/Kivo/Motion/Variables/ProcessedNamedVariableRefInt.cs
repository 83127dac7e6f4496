/*
 * Supplies integer arithmetic over the getter's value; without a getter that value is 0, so a
 * single modifier that returns 3 makes ProcessedValue 3.
 */
namespace Kivo;

/// <summary>A processed integer that is kept elsewhere.</summary>
public sealed class ProcessedNamedVariableRefInt(
    string name, NamedVariableRefSet<int>? setFunction, NamedVariableRefGet<int>? getFunction)
    : ProcessedNamedVariableRef<int>(name, setFunction, getFunction)
{
    public static implicit operator ProcessedNamedVariableRefInt?(string name) => (ProcessedNamedVariableRefInt?)Get(name);

    protected override int Add(int a, int b) => a + b;

    protected override int Subtract(int a, int b) => a - b;
}
