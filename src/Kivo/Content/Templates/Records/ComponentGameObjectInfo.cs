namespace Kivo;

/// <summary>A change of an object's active state, layer or tag.</summary>
public sealed class ComponentGameObjectInfo : PrefabReferenceInfo
{
    public ComponentGameObjectFlags componentGameObjectFlags;
    public int layer;
    public int tagStringReference;
    public int staticEditorFlags;
    public int navMeshLayer;
}
