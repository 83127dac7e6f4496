/*
 * Asks the event callback about a due event and acts on its answer. Pause keeps the event in
 * waitEventCbData and switches the clock to Managed inheritance; IsHeld then asks about the same
 * event at each Step until an answer other than Pause frees it. A result of true tells the decoder
 * to stop, because the playhead was moved or held, or activeThreads is gone.
 */
using Answer = Kivo.TimelineEventCallbackData.ReturnType;

namespace Kivo;

public sealed partial class TimelineController
{
    private TimelineEventCallbackData? waitEventCbData;
    private TimeModifier.InheritMethods waitInheritMethod;

    /// <summary>Returns whether the thread may switch on or off.</summary>
    public delegate bool ThreadCallbackDelegate(TimelineThreadCallbackData cbData);

    public delegate Answer EventCallbackDelegate(TimelineEventCallbackData cbData);

    public delegate TimelineJumpCallbackData.ReturnType JumpCallbackDelegate(TimelineJumpCallbackData cbData);

    public delegate void RangeCallbackDelegate(TimelineRangeCallbackData cbData);

    public ThreadCallbackDelegate? ThreadCallback { get; set; }

    public EventCallbackDelegate? EventCallback { get; set; }

    public JumpCallbackDelegate? JumpCallback { get; set; }

    public RangeCallbackDelegate? RangeCallback { get; set; }

    public void CopyDelegates(TimelineController srcTimelineCtrl) => (EventCallback, JumpCallback, RangeCallback) =
        (srcTimelineCtrl.EventCallback, srcTimelineCtrl.JumpCallback, srcTimelineCtrl.RangeCallback);

    private bool InvokeEventCallback(TimelineThreadAnimation attrController, TimelineEvent.EventTypes eventType)
    {
        TimelineEvent? marker = attrController.threadComponent?.eventObject;
        if (EventCallback == null || marker == null || !marker.HasEvent(eventType))
        {
            return false;
        }

        // A clock standing at SetLocal has a seek waiting, so this counts as a move even if the
        // callback answered Continue.
        return InvokeEventCallback(new TimelineEventCallbackData(this, attrController, eventType))
            || OwnClock.updateMethod == TimeModifier.UpdateMethods.SetLocal;
    }

    private bool InvokeEventCallback(TimelineEventCallbackData cbData)
    {
        // With no callback set the answer is Continue, which also frees a held event.
        Answer answer = EventCallback?.Invoke(cbData) ?? Answer.Continue;
        if (activeThreads == null)
        {
            return true;
        }

        if (answer == Answer.Pause)
        {
            HoldAt(cbData);
            return true;
        }

        if (answer == Answer.Restart)
        {
            SetLocalTime(0f);
        }

        ReleaseHeldEvent();
        return answer is Answer.Restart or Answer.TimeModified;
    }

    private void HoldAt(TimelineEventCallbackData cbData)
    {
        if (waitEventCbData != null)
        {
            return;
        }

        if (cbData.EventType is TimelineEvent.EventTypes.OnStartTime or TimelineEvent.EventTypes.OnEndTime)
        {
            TimelineThreadAnimation window = cbData.TimelineThreadAnimation!;
            // Pins the playhead to the window's edge, which the step may have overshot: an end at
            // 3 met on the way to 3.2 holds at 3.
            SetLocalTime(cbData.EventType == TimelineEvent.EventTypes.OnStartTime ? window.startTime : window.endTime);
        }

        // Must come before waitEventCbData is set, since StopClock saves the inherit method only
        // while nothing is held.
        StopClock();
        waitEventCbData = cbData;
    }

    private void ReleaseHeldEvent()
    {
        if (waitEventCbData != null)
        {
            waitEventCbData = null;
            RestartClock();
        }
    }

    private void StopClock()
    {
        // A second hold would otherwise save Managed as the method to restore.
        if (waitEventCbData == null && heldJump == null)
        {
            waitInheritMethod = OwnClock.InheritMethod;
            OwnClock.InheritMethod = TimeModifier.InheritMethods.Managed;
        }
    }

    private void RestartClock() => OwnClock.InheritMethod = waitInheritMethod;
}
