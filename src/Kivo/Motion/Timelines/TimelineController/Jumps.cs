/*
 * Decides whether the playhead takes a jump, and moves it there. ProcessTimeJump serves the
 * commands of a forward walk, while UpdateTimejumps checks the forward windows that already hold
 * the playhead. Both lead to ProcessTimeJumpCmd, which asks the callback, uses up a repeat and
 * seeks to the window's other edge. A jump answered with Pause stays in heldJump, and IsHeld asks
 * again at each Step.
 */
using Answer = Kivo.TimelineJumpCallbackData.ReturnType;

namespace Kivo;

public sealed partial class TimelineController
{
    private (TimelineJumpEntry Entry, float Target)? heldJump;

    public void ResetAllTimeJumps() => Array.ForEach(jumpEntryList, entry => entry.Arm());

    private void ResetTimeJumps(float time)
    {
        foreach (TimelineJumpEntry entry in jumpEntryList)
        {
            // Inside the window the count is kept, or a backward jump would never run out: with
            // repeatCount 2 it is taken twice and passed the third time.
            if (time < entry.startTime || time >= entry.endTime)
            {
                entry.Arm();
            }
        }
    }

    private bool ProcessTimeJump(TimelineCmd cmd)
    {
        // An index still at -1 becomes a huge number as uint, so a jump without an entry is
        // rejected too.
        if ((cmd.cmdFlags & TimelineCmd.CmdFlags.hasTimeJumps) == 0
            || cmd.attrController.threadComponent?.GetComponent<TimelineJump>() is not { } jump
            || (uint)jump.jumpIndex >= jumpEntryList.Length)
        {
            return false;
        }

        return cmd.isStartTime == jump.IsForward
            && ProcessTimeJumpCmd(jumpEntryList[jump.jumpIndex], jump.IsForward ? cmd.endTime : cmd.startTime);
    }

    /// <summary>Inside a forward jump's window the callback is asked at every step whether to skip the rest.</summary>
    private bool UpdateTimejumps(float time)
    {
        if (JumpCallback == null)
        {
            return false;
        }

        foreach (TimelineJumpEntry entry in jumpEntryList)
        {
            if (entry.timelineJump.IsForward && entry.startTime < time && time < entry.endTime
                && ProcessTimeJumpCmd(entry, entry.endTime))
            {
                return true;
            }
        }

        return false;
    }

    private bool ProcessTimeJumpCmd(TimelineJumpEntry entry, float target)
    {
        // The callback is asked first, so a refused jump uses up no repeat.
        if (!CallbackAllowsJump(entry, target) || !entry.TryUse())
        {
            return false;
        }

        SetLocalTime(target);
        DecodeCmdListSetTime(target);
        // The commands already stand at the target, so the next Step need not treat this move as a
        // seek.
        ForgetSeek();
        return true;
    }

    private bool CallbackAllowsJump(TimelineJumpEntry entry, float target)
    {
        // Without a callback, jumps in both directions are allowed.
        Answer answer = JumpCallback?.Invoke(new TimelineJumpCallbackData(this, entry.timelineJump)) ?? Answer.ProcessJump;
        if (answer == Answer.Pause)
        {
            StopClock();
            heldJump ??= (entry, target);
            return false;
        }

        ReleaseHeldJump();
        return answer == Answer.Default ? !entry.timelineJump.IsForward : answer != Answer.IgnoreJump;
    }

    private void ReleaseHeldJump()
    {
        if (heldJump != null)
        {
            heldJump = null;
            RestartClock();
        }
    }
}
