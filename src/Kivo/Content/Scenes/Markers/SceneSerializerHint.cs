namespace Kivo;

/// <summary>Tells authoring tools to leave an object, or its children, out of a saved scene.</summary>
public sealed class SceneSerializerHint : Component
{
    public bool doNotSerialize;
    public bool doNotSerializeChildren;
}
