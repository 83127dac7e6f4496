namespace Kivo;

/// <summary>A thread that is about to switch on or off.</summary>
public sealed class TimelineThreadCallbackData(
    TimelineController timelineCtrl, TimelineThreadAnimation? threadAnimation, TimelineThreadCallbackData.CallbackTypes callbackType)
    : TimelineCallbackData(timelineCtrl, threadAnimation)
{
    public enum CallbackTypes
    {
        OnEnable,
        OnDisable,
    }

    public CallbackTypes CallbackType => callbackType;
}
