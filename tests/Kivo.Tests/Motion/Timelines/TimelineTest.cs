/*
 * Builds a timeline that tests fill with threads, events, jumps and ranges before it first runs.
 * The constructor leaves it inactive, the Add methods hang objects below it, and Begin switches it
 * on. Its callbacks note events and completed ranges in Seen, and answer events with Reply.
 */
using static Kivo.TimelineEvent;
using Answer = Kivo.TimelineEventCallbackData.ReturnType;

namespace Kivo.Tests;

/// <summary>A timeline of ten seconds that is filled while inactive, and whose callbacks are noted.</summary>
public abstract class TimelineTest : FrameworkTest
{
    protected TimelineTest()
    {
        var root = new SceneObject("Timeline");
        // Switched off before the controller is added, so nothing runs while the threads are still
        // being put together.
        root.SetActive(false);
        Timeline = root.AddComponent<TimelineController>();
        Timeline.endTime = 10f;
        Timeline.GetTimeModifierComponent().inheritMethod = TimeModifier.InheritMethods.Local;
        Timeline.EventCallback = data =>
        {
            Seen.Add($"{data.TimelineEvent!.Name} {data.EventType}");
            // Read on each call, so a test can change the answer while the timeline is running.
            return Reply;
        };
        Timeline.RangeCallback = data =>
        {
            if (data.CallbackType == TimelineRangeCallbackData.CallbackTypes.OnComplete)
            {
                // The name comes from the timeline and not from the callback's data, so the
                // finished range must still be the active one when its completion is reported.
                Seen.Add($"{Timeline.ActiveRange!.identifier} done");
            }
        };
    }

    protected TimelineController Timeline { get; }

    /// <summary>
    /// Left unset, this is the enum's zero value, which lets the playhead pass.
    /// </summary>
    protected Answer Reply { get; set; }

    /// <summary>
    /// Negative values play backwards. At 60, one step covers one second.
    /// </summary>
    protected float Speed { set => Timeline.GetTimeModifierComponent().TimeScale = value; }

    /// <summary>
    /// The step after switching on runs the first frame, so tests start from a timeline that has
    /// already evaluated its threads.
    /// </summary>
    protected void Begin()
    {
        Timeline.SceneObject.SetActive(true);
        Step();
    }

    protected TimelineThread AddThread(string name, float start, float end, params TimelineAnimationProperty[] properties)
    {
        // The parent has to be given at once, as the entry read on the next line must already
        // exist when AddComponent returns.
        TimelineThread thread = new SceneObject(name, Timeline.Transform).AddComponent<TimelineThread>();
        TimelineThreadAnimation entry = thread.ThreadAnimation!;
        (entry.startTime, entry.endTime, entry.animationProperties) = (start, end, properties);
        return thread;
    }

    /// <summary>
    /// By default only the crossing of the start and end times is noted. Enabling and disabling
    /// must be asked for through the mask.
    /// </summary>
    protected void AddEvent(
        string name, float start, float end, EventTypesMask mask = EventTypesMask.OnStartTime | EventTypesMask.OnEndTime) =>
        AddThread(name, start, end).SceneObject.AddComponent<TimelineEvent>().eventType = mask;

    protected void AddJump(float start, float end, TimelineJump.JumpType type, int repeats) =>
        AddThread("Jump", start, end).SceneObject.AddComponent<TimelineJump>(
            jump => (jump.jumpType, jump.repeatCount) = (type, repeats));

    /// <summary>
    /// The next range has to exist already, so a chain is built from its last range backwards.
    /// </summary>
    protected TimelineRange AddRange(
        string name, float start, float end, TimelineRange.EndAction action, TimelineRange? next = null) =>
        AddThread(name, start, end).SceneObject.AddComponent<TimelineRange>(
            range => (range.identifier, range.endAction, range.endPlayRange) = (name, action, next));
}
