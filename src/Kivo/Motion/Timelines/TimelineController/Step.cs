/*
 * Brings threads, events, jumps and ranges into line with the clock. Step first asks about a held
 * event or jump, then ReadClock takes a reading, mapped into the active range if need be. Decode
 * walks the commands from prevTime to the new time, and Finish animates the threads and stores
 * prevTime and prevIncrements for the next step. Callbacks can move the playhead on the way, after
 * which Resynchronise seeks to where the clock now stands.
 */
using static Kivo.TimeModifier;

namespace Kivo;

public sealed partial class TimelineController
{
    /// <summary>Follows the clock. The engine calls this each frame; call it to show a change within the same frame.</summary>
    public void Step()
    {
        if (IsHeld() || OwnClock.startDelay > 0f)
        {
            return;
        }

        ClockReading reading = ReadClock();
        // ReadClock may have run callbacks, so activeThreads is tested only after it.
        if (activeThreads == null || (reading.Time > endTime - endtimeClampTolerance && ProcessOnEndAction()))
        {
            return;
        }

        if (prevTime == BeforeAnyStep)
        {
            // Whoever enabled the timeline may have gone on to switch on all its children.
            DeactivateThreads();
        }

        // Stays the tolerance below endTime, since a window that runs to the timeline's end
        // excludes that end and would no longer hold the time.
        float time = Math.Limit(reading.Time, startTime, endTime - endtimeClampTolerance);
        bool timeModified = reading.Interrupted || Decode(reading, time);
        // The clock counts from clampStartTime: with that at 2, a mapped time of 5 is set as 3. A
        // callback's own move takes precedence.
        if (!timeModified && reading.MappedByRange)
        {
            OwnClock.SetLocalTime(time - OwnClock.clampStartTime);
        }

        Finish(time, reading.Increments, timeModified || reading.MappedByRange);
    }

    public void Step(bool seeking) => Step();

    /// <summary>
    /// An event that is still held, or answered with Restart or TimeModified, skips this step. A
    /// held jump skips it unless it is taken now.
    /// </summary>
    private bool IsHeld() =>
        (waitEventCbData != null && InvokeEventCallback(waitEventCbData))
        || (heldJump is var (entry, target) && !ProcessTimeJumpCmd(entry, target));

    private ClockReading ReadClock()
    {
        TimeModifier clock = OwnClock;
        var reading = new ClockReading(Time, clock.ClampMode, clock.Increments, clock.clampStartTime, clock.clampEndTime);
        // A seek is taken as it stands: this reading neither raises OnUpdate nor is mapped into
        // the active range.
        if (seekPending || clock.updateMethod == UpdateMethods.SetLocal)
        {
            ForgetSeek();
            return reading with { IsSeek = true };
        }

        if (ActiveRange != null)
        {
            InvokeRangeCallback(ActiveRange.timelineRange, TimelineRangeCallbackData.CallbackTypes.OnUpdate);
        }

        return ActiveRange switch
        {
            null => reading,
            { endAction: TimelineRange.EndAction.Continue } range =>
                range.Contains(reading.Time) ? reading : LeaveRange(range, reading),
            var range => MapIntoRange(range, reading),
        };
    }

    private ClockReading LeaveRange(TimelineRangeEntry range, ClockReading reading)
    {
        // Chaining seeks away, which would lose the events between the last step and the range's end.
        bool chains = range.timelineRange != null && range.timelineRange.endPlayRange != null;
        if (chains && reading.Time >= range.endTime && DecodeCmdListForward(range.endTime - endtimeClampTolerance))
        {
            return reading with { Time = Time, Interrupted = true };
        }

        // A range started here has moved the playhead, so the clock is read again; otherwise the
        // old reading goes on without a range.
        return InvokeRangeOnComplete() ? ReadClock() : reading;
    }

    private ClockReading MapIntoRange(TimelineRangeEntry range, ClockReading reading)
    {
        ClampModes mode = range.endAction switch
        {
            TimelineRange.EndAction.Pause => ClampModes.Clamp,
            TimelineRange.EndAction.Loop => ClampModes.Loop,
            _ => reading.Mode,
        };
        // For a range from 2 to 5 and a clock at 6 the offset is 4, one more than the range's
        // length.
        float time = DecodeTime(range.startTime, range.endTime, mode, reading.Time - range.startTime, out int increments);
        return new ClockReading(time, mode, increments, range.startTime, range.endTime)
        {
            MappedByRange = time != reading.Time || increments != prevIncrements,
        };
    }

    private bool Decode(ClockReading reading, float time)
    {
        if (reading.IsSeek)
        {
            return DecodeCmdListSetTime(time);
        }

        // Going from increment 2 to 3 is one wrap forward; a negative count means the clock ran
        // back over an edge.
        int wraps = reading.Increments - prevIncrements;
        return reading.Mode switch
        {
            ClampModes.PingPong when wraps != 0 => DecodeBounces(reading, wraps, time),
            ClampModes.Loop when wraps > 0 => DecodeLoopsForward(reading, wraps, time),
            ClampModes.Loop when wraps < 0 => DecodeLoopsBackward(reading, -wraps, time),
            _ => time > prevTime ? DecodeCmdListForward(time) : time < prevTime && DecodeCmdListBackward(time),
        };
    }

    private void Finish(float time, int increments, bool resynchronise)
    {
        // Comes before the threads are animated, so that they show the moved time and not the
        // decoded one.
        if (resynchronise)
        {
            (time, increments) = Resynchronise();
        }

        if (ProcessThreads(time))
        {
            (time, increments) = Resynchronise();
        }

        if (activeThreads != null)
        {
            (prevTime, prevIncrements) = (time, increments);
            ResetTimeJumps(time);
        }
    }

    private (float Time, int Increments) Resynchronise()
    {
        seekPending = false;
        float time = Time;
        // The result is not followed up, so a callback that keeps moving the playhead cannot loop
        // within one step.
        DecodeCmdListSetTime(time);
        return (time, OwnClock.Increments);
    }

    private void ForgetSeek()
    {
        seekPending = false;
        OwnClock.updateMethod = UpdateMethods.Update;
    }

    /// <summary>
    /// True tells Step to stop, as the object has been switched off or given up; other actions let
    /// playback go on.
    /// </summary>
    private bool ProcessOnEndAction()
    {
        switch (onEndAction)
        {
            case OnEndActionType.Disable:
                SceneObject.SetActive(false);
                return true;
            case OnEndActionType.Destroy:
                ObjectPoolManager.RecycleOrDestroy(SceneObject);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Where the clock stands, and the stretch that it wraps within.</summary>
    private readonly record struct ClockReading(float Time, ClampModes Mode, int Increments, float Start, float End)
    {
        public bool IsSeek { get; init; }

        /// <summary>The active range has moved the time, and the clock must be told.</summary>
        public bool MappedByRange { get; init; }

        /// <summary>A callback has already moved or held the playhead.</summary>
        public bool Interrupted { get; init; }

        /// <summary>
        /// Windows exclude their end, so one that closes at End still holds this time.
        /// </summary>
        public float LastInstant => End - endtimeClampTolerance;
    }
}
