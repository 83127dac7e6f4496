namespace Kivo;

/// <summary>Marks a scene root that loading leaves switched off unless asked otherwise.</summary>
public sealed class DisabledOnLoad : Component;
