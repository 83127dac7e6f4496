namespace Kivo;

/// <summary>An extra object, a copy of which is attached at the address.</summary>
public sealed class PrefabGameObjectInfo : PrefabReferenceInfo
{
    public SceneObject? gameObject;
    public SceneObject? activeGameObject;
}
