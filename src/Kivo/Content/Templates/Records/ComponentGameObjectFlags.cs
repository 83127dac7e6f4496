namespace Kivo;

/// <summary>What an object record changes. The last two concern the authoring tool only.</summary>
[Flags]
public enum ComponentGameObjectFlags
{
    hasActiveEnabled = 1,
    hasActiveDisabled = 2,
    hasLayer = 4,
    hasTag = 8,
    hasStaticEditorFlags = 16,
    hasNavMeshLayer = 32,
}
