namespace Kivo;

/// <summary>A component that does nothing.</summary>
public sealed class FFS : Behaviour;
