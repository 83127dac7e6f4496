namespace Kivo;

/// <summary>An event that the playhead has reached.</summary>
public sealed class TimelineEventCallbackData(
    TimelineController timelineCtrl, TimelineThreadAnimation threadAnimation, TimelineEvent.EventTypes eventType)
    : TimelineCallbackData(timelineCtrl, threadAnimation)
{
    /// <summary>Pause holds the timeline at the event, and the callback is asked again every frame.</summary>
    public enum ReturnType
    {
        Continue,
        Pause,
        TimeModified,
        Restart,
    }

    public TimelineEvent.EventTypes EventType => eventType;

    public TimelineEvent? TimelineEvent => TimelineThread?.eventObject;
}
