/*
 * Turns the timeline's threads into the sorted command array that the playhead walks, plus the
 * lists of jumps and ranges. The build runs once and holds until CleanupArrays clears it; playing
 * or adding a range by name also triggers it if it is still due. A thread with a TimelineRange
 * yields a range entry and no commands, while another thread yields two commands and, if it has a
 * jump, a jump entry.
 */
namespace Kivo;

public sealed partial class TimelineController
{
    private readonly List<TimelineRangeEntry> rangeEntryList = [];
    private TimelineCmd[] cmdList = [];
    private TimelineJumpEntry[] jumpEntryList = [];
    private bool cmdListBuilt;

    /// <summary>Builds the commands if need be, and starts again with no thread active.</summary>
    public void BuildCmdList()
    {
        BuildCmdListInternal();
        // Two commands stand for one thread, hence half the length as capacity.
        activeThreads = new List<TimelineThreadAnimation>(cmdList.Length / 2);
        cmdOffset = 0;
    }

    public void BuildCmdListInternal()
    {
        if (!cmdListBuilt)
        {
            cmdListBuilt = true;
            TimelineThreadAnimation[] threads = Array.FindAll(threadAnimations, entry => entry.threadComponent != null);
            CollectRanges(threads);
            CollectCommands(threads.Where(entry => entry.threadComponent!.GetComponent<TimelineRange>() == null));
        }

        // Points the active range at the list's entry of the same name, so that it follows a
        // rebuild. A range without a TimelineRange keeps its own record.
        if (ActiveRange is { } playing && playing.timelineRange != null)
        {
            ActiveRange = GetTimelineRangeEntry(playing.identifier) ?? playing;
        }
    }

    public void CleanupArrays()
    {
        (cmdList, jumpEntryList, cmdListBuilt) = ([], [], false);
        rangeEntryList.Clear();
        (ActiveRange, defaultRange) = (null, null);
        (ThreadCallback, EventCallback, JumpCallback, RangeCallback) = (null, null, null, null);
    }

    private static int Depth(Transform transform) => transform.Parent is { } parent ? Depth(parent) + 1 : 0;

    private void CollectRanges(TimelineThreadAnimation[] threads)
    {
        rangeEntryList.Clear();
        foreach (TimelineThreadAnimation entry in threads)
        {
            if (entry.threadComponent!.GetComponent<TimelineRange>() is { } range)
            {
                AppendRange(range.identifier, entry.startTime, entry.endTime, range.endAction, range.rangeFlags).timelineRange =
                    range;
            }
        }
    }

    private void CollectCommands(IEnumerable<TimelineThreadAnimation> threads)
    {
        List<TimelineCmd> commands = [];
        List<TimelineJumpEntry> jumps = [];
        foreach (TimelineThreadAnimation entry in threads.OrderBy(entry => entry.startTime))
        {
            TimelineThread thread = entry.threadComponent!;
            TimelineCmd.CmdFlags flags = 0;
            if (thread.GetComponent<TimelineEvent>() is { eventType: not 0 } marker)
            {
                thread.eventObject = marker;
                flags |= TimelineCmd.CmdFlags.hasEvents;
            }

            if (thread.GetComponent<TimelineJump>() is { } jump)
            {
                // The index leads ProcessTimeJump from the component back to its entry.
                jump.jumpIndex = jumps.Count;
                jumps.Add(new TimelineJumpEntry(entry.startTime, entry.endTime, jump));
                flags |= TimelineCmd.CmdFlags.hasTimeJumps;
            }

            commands.Add(new TimelineCmd(entry.startTime, entry.endTime, entry, flags, isStartTime: true));
            // A window of no length gets a second start command in place of an end, so its
            // commands never carry OnEndTime.
            commands.Add(
                new TimelineCmd(entry.startTime, entry.endTime, entry, flags, isStartTime: entry.endTime == entry.startTime));
        }

        jumpEntryList = [.. jumps];
        // At equal times a parent comes before its child (depth 0 before 1), then the lower
        // threadID goes first.
        cmdList =
        [
            .. commands.OrderBy(command => command.Time)
                .ThenBy(command => Depth(command.attrController.threadComponent!.Transform))
                .ThenBy(command => command.attrController.threadID),
        ];
    }
}
