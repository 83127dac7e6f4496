namespace Kivo;

/// <summary>Marks an object that was made at run time and belongs in no saved scene.</summary>
public sealed class DestroyOnSave : Component;
