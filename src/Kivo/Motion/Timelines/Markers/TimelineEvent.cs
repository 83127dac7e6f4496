/*
 * Marks a thread as having events and stores, as bit flags, which of its moments are reported. On
 * enable it registers with the TimelineThread on its own object, where the controller later finds
 * it and tests HasEvent before raising the callback. The optional data component is looked up by
 * type name and cached.
 */
namespace Kivo;

/// <summary>Makes its thread call the timeline's event callback, which tells events apart by their object's name.</summary>
public class TimelineEvent : Component
{
    public EventTypesMask eventType;
    public string? eventDataComponentType;

    private Component? eventDataComponent;

    public enum EventTypes
    {
        OnEnable,
        OnDisable,
        OnStartTime,
        OnEndTime,
        totalTypes,
    }

    [Flags]
    public enum EventTypesMask
    {
        OnEnable = 1,
        OnDisable = 2,
        OnStartTime = 4,
        OnEndTime = 8,
    }

    public EventTypesMask EventType { get => eventType; set => eventType = value; }

    /// <summary>
    /// A failed lookup is not cached, so the next read tries again.
    /// </summary>
    public Component? EventDataComponent => eventDataComponent ??= MarkerData.Find(this, eventDataComponentType);

    public string? EventDataComponentType
    {
        get => eventDataComponentType;
        set => (eventDataComponentType, eventDataComponent) = (value, MarkerData.Find(this, value));
    }

    /// <summary>
    /// Turns the type's ordinal into its mask bit: OnStartTime is 2, so 1 &lt;&lt; 2 gives 4.
    /// </summary>
    public bool HasEvent(EventTypes type) => HasEvent((EventTypesMask)(1 << (int)type));

    public bool HasEvent(EventTypesMask typeMask) => (eventType & typeMask) != 0;

    public virtual TimelineEventCallbackData.ReturnType EventCallback(TimelineEventCallbackData cbData) =>
        TimelineEventCallbackData.ReturnType.Continue;

    protected override void OnEnable() => GetComponent<TimelineThread>()?.eventObject = this;

    protected override void OnDestroy() => eventDataComponent = null;
}
