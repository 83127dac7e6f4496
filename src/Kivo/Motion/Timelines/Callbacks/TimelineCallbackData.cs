namespace Kivo;

/// <summary>What every timeline callback is told: the timeline and, if there is one, the thread concerned.</summary>
public abstract class TimelineCallbackData(TimelineController timelineCtrl, TimelineThreadAnimation? threadAnimation)
{
    public TimelineController TimelineController => timelineCtrl;

    public TimelineThreadAnimation? TimelineThreadAnimation => threadAnimation;

    public TimelineThread? TimelineThread => threadAnimation?.threadComponent;
}
