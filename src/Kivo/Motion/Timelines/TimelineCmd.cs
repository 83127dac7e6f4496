namespace Kivo;

/// <summary>The start or the end of one thread's window, as the playhead meets it.</summary>
internal readonly record struct TimelineCmd(
    float startTime, float endTime, TimelineThreadAnimation attrController, TimelineCmd.CmdFlags cmdFlags, bool isStartTime)
{
    [Flags]
    public enum CmdFlags
    {
        hasEvents = 1,
        hasTimeJumps = 2,
    }

    public float Time => isStartTime ? startTime : endTime;

    public TimelineEvent.EventTypes EventType =>
        isStartTime ? TimelineEvent.EventTypes.OnStartTime : TimelineEvent.EventTypes.OnEndTime;
}
