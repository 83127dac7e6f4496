namespace Kivo;

/// <summary>Says which function to call, and on whose object, when an event is raised.</summary>
public sealed class TriggerLink
{
    public bool foldoutState = true;
    public string triggerEvent = "";
    public SceneObject? targetObject;
    public Component? targetComponent;
    public string targetFunction = "";
}
