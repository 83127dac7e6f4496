namespace Kivo;

/// <summary>Names its thread's window, so that game code can play it.</summary>
public sealed class TimelineRange : Component
{
    public string identifier = "";
    public EndAction endAction = EndAction.Loop;
    public RangeFlags rangeFlags;

    /// <summary>The range to play when this one completes.</summary>
    public TimelineRange? endPlayRange;

    /// <summary>What happens at a range's end. Only a range that continues ever completes by itself.</summary>
    public enum EndAction
    {
        Continue,
        Pause,
        Loop,
    }

    [Flags]
    public enum RangeFlags
    {
        None = 0,
        RandomStartTime = 1,
    }

    public void AssignUniqueIdentifier()
    {
        TimelineThread thread = GetComponent<TimelineThread>()!;
        identifier = $"[rg:{thread.ThreadID}]";
        thread.GetTimelineController()?.GetTimelineRangeEntry(this)?.identifier = identifier;
    }
}
