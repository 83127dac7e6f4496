/*
 * Pairs the base class's timeline and thread with a fixed callback type, so the controller can
 * reuse one record for repeated updates of a range.
 */
namespace Kivo;

/// <summary>The active range's step or completion.</summary>
public sealed class TimelineRangeCallbackData(
    TimelineController timelineCtrl, TimelineThreadAnimation? threadAnimation, TimelineRangeCallbackData.CallbackTypes callbackType)
    : TimelineCallbackData(timelineCtrl, threadAnimation)
{
    public enum CallbackTypes
    {
        OnUpdate,
        OnComplete,
    }

    public CallbackTypes CallbackType => callbackType;
}
