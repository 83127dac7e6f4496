namespace Engine;

/// <summary>A scene's set of light probes, for <see cref="BakedLighting"/>.</summary>
public sealed class LightProbes : EngineObject;
