namespace Kivo;

/// <summary>Base of the toolkit's style assets.</summary>
public abstract class UIStyle : EngineObject;
