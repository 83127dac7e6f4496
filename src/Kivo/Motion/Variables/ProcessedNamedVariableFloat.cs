/*
 * Supplies float arithmetic for ProcessedValue: over a raw 10, a single modifier that returns 12.5
 * contributes 2.5.
 */
namespace Kivo;

/// <summary>A processed float variable.</summary>
public sealed class ProcessedNamedVariableFloat(string name)
    : ProcessedNamedVariable<float>(name)
{
    public static implicit operator ProcessedNamedVariableFloat?(string name) => (ProcessedNamedVariableFloat?)Get(name);

    protected override float Add(float a, float b) => a + b;

    protected override float Subtract(float a, float b) => a - b;
}
