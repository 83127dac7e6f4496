/*
 * Moves the playhead over the sorted commands, switching threads on and raising events and jumps
 * on the way. Step picks a decoder by seek, direction and wraps, and they share cmdOffset.
 * Activate only adds to activeThreads; ProcessThreads animates that list and drops the threads
 * that turn out inactive. A walk that is cut short leaves cmdOffset where it stopped, which is why
 * the caller must then seek to the clock's time.
 */
using static Kivo.TimelineEvent;

namespace Kivo;

// Each decoder returns true when a callback moved or held the playhead, and the caller must resynchronise.
public sealed partial class TimelineController
{
    private const float SeekEventTolerance = 0.001f;

    // Even, so that leaving out the passes beyond it keeps the direction of a ping-pong.
    private const int MostDecodedWraps = 16;

    /// <summary>The first command after the playhead.</summary>
    private int cmdOffset;

    /// <summary>
    /// Finds cmdOffset afresh from the first command, so distance and direction do not matter.
    /// Commands passed over raise nothing, apart from what LandInside reports for a window that
    /// holds the time.
    /// </summary>
    private bool DecodeCmdListSetTime(float time)
    {
        if (activeThreads == null)
        {
            return true;
        }

        for (cmdOffset = 0; cmdOffset < cmdList.Length && cmdList[cmdOffset].Time <= time; cmdOffset++)
        {
            TimelineCmd cmd = cmdList[cmdOffset];
            if (cmd.isStartTime && cmd.endTime > time && LandInside(cmd, time))
            {
                return true;
            }
        }

        return UpdateTimejumps(time);
    }

    private bool LandInside(TimelineCmd cmd, float time)
    {
        Activate(cmd);
        // With a window from 2 to 5, a seek from 4 to 2.0005 comes back onto the start and raises
        // OnStartTime. A seek from 1 does not, as 1 - 2 is below the tolerance.
        bool backAtStart = time - cmd.startTime < SeekEventTolerance && prevTime - cmd.startTime >= SeekEventTolerance;
        bool onToEnd = cmd.endTime - time < SeekEventTolerance && cmd.endTime - prevTime >= SeekEventTolerance;
        return (backAtStart && Raise(cmd, EventTypes.OnStartTime)) || (onToEnd && Raise(cmd, EventTypes.OnEndTime));
    }

    private bool DecodeCmdListForward(float time)
    {
        for (; cmdOffset < cmdList.Length && cmdList[cmdOffset].Time <= time; cmdOffset++)
        {
            TimelineCmd cmd = cmdList[cmdOffset];
            // A window that opens and closes within one step is never activated: a step from 1 to
            // 4 passes 2 to 3 whole and only raises its events.
            if (cmd.isStartTime && cmd.endTime > time)
            {
                Activate(cmd);
            }

            // A backward step that lands exactly on a start leaves that command after the
            // playhead. As prevTime then equals startTime, the next forward step passes it without
            // a second OnStartTime.
            bool eventIsDue = !cmd.isStartTime || prevTime < cmd.startTime;
            if ((eventIsDue && Raise(cmd, cmd.EventType)) || ProcessTimeJump(cmd))
            {
                return true;
            }
        }

        return UpdateTimejumps(time);
    }

    private bool DecodeCmdListBackward(float time)
    {
        for (; cmdOffset > 0 && cmdOffset <= cmdList.Length; cmdOffset--)
        {
            TimelineCmd cmd = cmdList[cmdOffset - 1];
            // A start at exactly this time is crossed and an end at exactly this time is not,
            // because a window includes its start and excludes its end.
            if (cmd.isStartTime ? cmd.startTime < time : cmd.endTime <= time)
            {
                break;
            }

            if (!cmd.isStartTime && cmd.startTime <= time)
            {
                Activate(cmd);
            }

            if (Raise(cmd, cmd.EventType))
            {
                return true;
            }
        }

        return UpdateTimejumps(time);
    }

    private bool DecodeBounces(ClockReading span, int wraps, float time)
    {
        bool onReturnLeg = int.IsOddInteger(prevIncrements);
        bool backward = wraps > 0 ? onReturnLeg : !onReturnLeg;
        int bounces = Math.Abs(wraps);
        // Adding the parity keeps an odd count odd: 21 bounces become 17 passes, 20 become 16.
        for (int pass = Math.Min(bounces, MostDecodedWraps + bounces % 2); pass > 0; pass--)
        {
            if ((backward ? DecodeCmdListBackward(span.Start) : DecodeCmdListForward(span.LastInstant))
                || ProcessThreads(span.LastInstant))
            {
                return true;
            }

            backward = !backward;
        }

        return backward ? DecodeCmdListBackward(time) : DecodeCmdListForward(time);
    }

    private bool DecodeLoopsForward(ClockReading span, int wraps, float time)
    {
        for (int pass = Math.Min(wraps, MostDecodedWraps); pass > 0; pass--)
        {
            if (DecodeCmdListForward(span.LastInstant) || ProcessThreads(span.LastInstant)
                || DecodeCmdListSetTime(span.Start) || ProcessThreads(span.Start))
            {
                return true;
            }
        }

        return DecodeCmdListForward(time);
    }

    /// <summary>
    /// Takes wraps as a positive count. Going from 1 back to 3 in a span of 0 to 4 walks to 0,
    /// lands just below 4 and walks back to 3.
    /// </summary>
    private bool DecodeLoopsBackward(ClockReading span, int wraps, float time)
    {
        for (int pass = Math.Min(wraps, MostDecodedWraps); pass > 0; pass--)
        {
            if (DecodeCmdListBackward(span.Start) || ProcessThreads(span.Start)
                || DecodeCmdListSetTime(span.LastInstant) || ProcessThreads(span.End))
            {
                return true;
            }
        }

        return DecodeCmdListBackward(time) || DecodeCmdListForward(time);
    }

    private void Activate(TimelineCmd cmd) => activeThreads?.AddUnique(cmd.attrController);

    private bool Raise(TimelineCmd cmd, EventTypes type) =>
        (cmd.cmdFlags & TimelineCmd.CmdFlags.hasEvents) != 0 && InvokeEventCallback(cmd.attrController, type);

    /// <summary>Animates the active threads, and drops those whose window no longer holds the time.</summary>
    private bool ProcessThreads(float time)
    {
        // A callback may replace or drop activeThreads. The loop then ends and the result is true,
        // so the caller does not go on with the old list.
        List<TimelineThreadAnimation>? threads = activeThreads;
        bool timeModified = false;
        for (int i = 0; threads != null && threads == activeThreads && i < threads.Count;)
        {
            TimelineThreadAnimation entry = threads[i];
            if (AnimateThread(entry, time, ref timeModified))
            {
                i++;
            }
            else
            {
                threads.Remove(entry);
            }
        }

        return timeModified || threads == null || threads != activeThreads;
    }

    private bool AnimateThread(TimelineThreadAnimation entry, float time, ref bool timeModified)
    {
        if (entry.threadComponent == null)
        {
            return false;
        }

        bool wasActive = entry.threadComponent.IsActiveInHierarchy;
        bool active = entry.threadComponent.Animate(time, isSeeking);
        // Only a change counts as an event. The |= still makes the call when an earlier thread has
        // already moved the time.
        if (active != wasActive)
        {
            timeModified |= InvokeEventCallback(entry, active ? EventTypes.OnEnable : EventTypes.OnDisable);
        }

        return active;
    }
}
