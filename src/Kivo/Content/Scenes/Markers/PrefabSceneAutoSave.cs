namespace Kivo;

/// <summary>Marks a template scene that authoring tools save by themselves.</summary>
public sealed class PrefabSceneAutoSave : Component;
