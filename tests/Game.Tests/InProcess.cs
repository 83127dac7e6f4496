namespace Fieldora.Tests;

/// <summary>
/// Sandboxed tests run side by side; those that start the engine in the test process share its statics and take turns.
/// </summary>
internal static class InProcess
{
    public const string Collection = nameof(InProcess);
}
