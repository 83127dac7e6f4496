namespace Kivo;

/// <summary>A controller's record of a range.</summary>
public sealed class TimelineRangeEntry(
    string identifier, float startTime, float endTime, TimelineRange.EndAction endAction, TimelineRange.RangeFlags rangeFlags)
{
    public string identifier = identifier;
    public float startTime = startTime;
    public float endTime = endTime;
    public TimelineRange.EndAction endAction = endAction;
    public TimelineRange.RangeFlags rangeFlags = rangeFlags;

    /// <summary>Null for a range made from code, which raises no callbacks.</summary>
    public TimelineRange? timelineRange;

    public bool Contains(float time) => time >= startTime && time < endTime;
}
