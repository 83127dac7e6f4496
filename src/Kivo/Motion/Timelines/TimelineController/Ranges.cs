/*
 * Finds, plays and completes the stretch of time that limits playback. The public ways to play a
 * range lead to the private PlayRange, which stores a copied entry as ActiveRange, counts the
 * start in rangesStarted and seeks into the range. Step later maps the time into that range, or
 * calls InvokeRangeOnComplete once a Continue range has been left. Completion raises OnComplete,
 * clears ActiveRange and may go on to endPlayRange.
 */
using static Kivo.TimelineRange;
using static Kivo.TimelineRangeCallbackData;

namespace Kivo;

public sealed partial class TimelineController
{
    private const string UnnamedRange = "<no name>";

    private TimelineRange? defaultRange;
    private TimelineRangeCallbackData? lastRangeCbData;
    private TimelineRange? lastCallbackRange;
    private int rangesStarted;

    public TimelineRangeEntry? ActiveRange { get; private set; }

    /// <summary>The range that plays when the timeline is enabled. Setting it plays it.</summary>
    public TimelineRange? DefaultRange
    {
        // A range known only by name is resolved at the first read that finds it, so a read before
        // the list is built gives null.
        get => defaultRange != null || string.IsNullOrEmpty(defaultRangeIdentifer)
            ? defaultRange
            : defaultRange = GetTimelineRangeEntry(defaultRangeIdentifer)?.timelineRange;
        set
        {
            defaultRange = value;
            // The name is stored only when the range could be played; null clears it without
            // touching playback.
            if (value == null || PlayRange(value.identifier))
            {
                defaultRangeIdentifer = value?.identifier;
            }
        }
    }

    public float DefaultStartTime => DefaultRange is { } range ? GetTimelineRangeEntry(range)?.startTime ?? 0f : 0f;

    public TimelineRangeEntry? GetTimelineRangeEntry(TimelineRange range) =>
        rangeEntryList.Find(entry => entry.timelineRange == range);

    /// <summary>
    /// With duplicate names the first entry in the list wins.
    /// </summary>
    public TimelineRangeEntry? GetTimelineRangeEntry(string identifier) =>
        rangeEntryList.Find(entry => entry.identifier == identifier);

    /// <summary>Returns false when there is no such range. A forced update shows its first frame at once.</summary>
    public bool PlayRange(string identifier, bool forceUpdate = false) => PlayNamedRange(identifier, null, forceUpdate);

    public bool PlayRange(string identifier, EndAction endAction, bool forceUpdate = false) =>
        PlayNamedRange(identifier, endAction, forceUpdate);

    /// <summary>
    /// This range never enters rangeEntryList, so it cannot be found by name later.
    /// </summary>
    public void PlayRange(
        float startTime, float endTime, EndAction endAction, RangeFlags rangeFlags = 0, bool forceUpdate = false) =>
        PlayRange(new TimelineRangeEntry(UnnamedRange, startTime, endTime, endAction, rangeFlags), endAction, forceUpdate);

    public void AddRange(string identifier, float startTime, float endTime, EndAction endAction, RangeFlags rangeFlags = 0)
    {
        // Must come first, because a build that ran later would clear rangeEntryList and lose the
        // added range.
        BuildCmdListInternal();
        AppendRange(identifier, startTime, endTime, endAction, rangeFlags);
    }

    public void SetActiveRangeEndAction(EndAction endAction) => ActiveRange?.endAction = endAction;

    private TimelineRangeEntry AppendRange(string identifier, float start, float end, EndAction endAction, RangeFlags rangeFlags)
    {
        rangeEntryList.Add(new TimelineRangeEntry(identifier, start, end, endAction, rangeFlags));
        return rangeEntryList[^1];
    }

    private bool PlayNamedRange(string identifier, EndAction? endAction, bool forceUpdate)
    {
        BuildCmdListInternal();
        if (GetTimelineRangeEntry(identifier) is not { } entry)
        {
            return false;
        }

        PlayRange(entry, endAction ?? entry.endAction, forceUpdate);
        return true;
    }

    private void PlayRange(TimelineRangeEntry range, EndAction endAction, bool forceUpdate)
    {
        // Clips to the timeline: a range from 1 to 5 in a timeline starting at 2 plays from 2 to
        // 5.
        float start = Math.Max(startTime, range.startTime);
        // A copy, so that the clipped start and the requested end action do not alter the listed
        // entry.
        ActiveRange = new TimelineRangeEntry(range.identifier, start, range.endTime, endAction, range.rangeFlags)
        {
            timelineRange = range.timelineRange,
        };
        rangesStarted++;
        bool startsAtRandom = (range.rangeFlags & RangeFlags.RandomStartTime) != 0;
        SetLocalTime(startsAtRandom ? Rng.Range(start, range.endTime) : start);
        if (forceUpdate)
        {
            Step();
        }
    }

    /// <summary>Completes the active range, and returns whether another has started in its place.</summary>
    private bool InvokeRangeOnComplete()
    {
        // Taken now because CompleteActiveRange clears ActiveRange.
        TimelineRange? finished = ActiveRange?.timelineRange;
        if (!CompleteActiveRange())
        {
            return true;
        }

        // Without a follow-up that is in the list, the time runs on with no active range.
        if (finished == null || finished.endPlayRange == null || GetTimelineRangeEntry(finished.endPlayRange) is not { } next)
        {
            return false;
        }

        PlayRange(next, next.endAction, false);
        defaultRange = finished.endPlayRange;
        return true;
    }

    /// <summary>The callback still sees the finished range as active. Returns false when it starts another, which is kept.</summary>
    private bool CompleteActiveRange()
    {
        // Counts starts instead of comparing ActiveRange, since BuildCmdListInternal can swap that
        // object without starting anything. If 3 becomes 4 during the callback, the new range must
        // not be cleared.
        int startedBefore = rangesStarted;
        InvokeRangeCallback(ActiveRange?.timelineRange, CallbackTypes.OnComplete);
        if (rangesStarted != startedBefore)
        {
            return false;
        }

        ActiveRange = null;
        return true;
    }

    private void InvokeRangeCallback(TimelineRange? range, CallbackTypes type)
    {
        if (range == null || RangeCallback == null)
        {
            return;
        }

        // The update callback comes every frame, so its record is reused.
        if (lastRangeCbData?.CallbackType != type || lastCallbackRange != range)
        {
            lastRangeCbData = new TimelineRangeCallbackData(this, GetThreadAnimation(range.GetComponent<TimelineThread>()), type);
            lastCallbackRange = range;
        }

        RangeCallback(lastRangeCbData);
    }
}
