namespace Kivo;

/// <summary>An empty component, whose presence in content shows that a patch has arrived.</summary>
public sealed class PatchTest : Component;
