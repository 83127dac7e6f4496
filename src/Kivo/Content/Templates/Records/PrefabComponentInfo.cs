namespace Kivo;

/// <summary>A component that change records address by its position in the link's list.</summary>
public sealed class PrefabComponentInfo : PrefabReferenceInfo
{
    public int typeReference;

    /// <summary>Adds a new component to the addressed object instead of finding one.</summary>
    public bool create;

    public Component? component;
}
