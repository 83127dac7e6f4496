namespace Kivo;

/// <summary>A text that an event's object can carry for its callback.</summary>
public sealed class TimelineEventData : Component
{
    public string eventID = "";
}
