namespace Kivo;

/// <summary>Marks an object that exists only for authoring, and removes it when the game runs.</summary>
public sealed class TimelineDestroyOnSave : Component
{
    protected override void OnCreate() => SceneObject.Destroy();
}
