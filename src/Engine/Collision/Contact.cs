namespace Engine;

/// <summary>A touch as one side is told of it: the other side's collider, and a normal pointing away from that.</summary>
public readonly record struct Contact(Collider Collider, Vector3 Point, Vector3 Normal)
{
    public SceneObject SceneObject => Collider.SceneObject;
}
