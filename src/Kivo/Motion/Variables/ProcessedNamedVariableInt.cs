/*
 * Supplies integer arithmetic for ProcessedValue: over a raw 5, modifiers that return 8 and 3 give
 * 5 + 3 - 2 = 6.
 */
namespace Kivo;

/// <summary>A processed integer variable.</summary>
public sealed class ProcessedNamedVariableInt(string name)
    : ProcessedNamedVariable<int>(name)
{
    public static implicit operator ProcessedNamedVariableInt?(string name) => (ProcessedNamedVariableInt?)Get(name);

    protected override int Add(int a, int b) => a + b;

    protected override int Subtract(int a, int b) => a - b;
}
