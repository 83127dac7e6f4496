/*
 * Passes named events on to the functions chosen in its list of links. Triggers on the same object
 * call TriggerEvent through Raise, and this component raises two events of its own when it is
 * enabled or disabled. Each matching link ends in Call, which activates objects directly and sends
 * anything else as a message.
 */
namespace Kivo;

/// <summary>Routes the events of the triggers on its object to functions on other objects.</summary>
[TriggerEvent(EnableEvent)]
[TriggerEvent(DisableEvent)]
public sealed class TriggerLinks : Component
{
    private const string EnableEvent = "OnTriggerEnable";
    private const string DisableEvent = "OnTriggerDisable";

    public List<TriggerLink> links = [];

    public void TriggerEvent(string name, object? param = null)
    {
        // Indexing with a fresh Count lets a called function change the list, which would make a
        // foreach throw.
        for (int i = 0; i < links.Count; i++)
        {
            // Names must match in full, including a suffix such as "(int)". Links whose component
            // is missing or destroyed are passed over.
            if (links[i].triggerEvent == name && links[i].targetComponent is { IsDestroyed: false } target)
            {
                Call(target.SceneObject, links[i].targetFunction, param);
            }
        }
    }

    [TriggerFunction]
    public void ActivateObject() => SceneObject.SetActive(true);

    [TriggerFunction]
    public void ActivateObjectUpdateTimelines() => ActivateObject();

    [TriggerFunction]
    public void DeactivateObject() => SceneObject.SetActive(false);

    protected override void OnEnable() => TriggerEvent(EnableEvent);

    protected override void OnDisable() => TriggerEvent(DisableEvent);

    // An inactive object hears no messages, so activation is done from this side.
    private static void Call(SceneObject target, string function, object? param)
    {
        switch (function)
        {
            // With a parameter, the same function name falls through to the message below.
            case nameof(ActivateObject) when param == null:
                target.SetActive(true);
                break;
            case nameof(ActivateObjectUpdateTimelines) when param == null:
                target.SetActive(true);
                // Runs after activation and steps the timeline at once, without waiting for its
                // next frame.
                target.GetComponentInChildren<TimelineController>()?.Step();
                break;
            default:
                target.Send(function, param);
                break;
        }
    }
}
