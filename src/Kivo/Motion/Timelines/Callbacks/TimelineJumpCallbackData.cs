namespace Kivo;

/// <summary>A jump that is about to be taken.</summary>
public sealed class TimelineJumpCallbackData(TimelineController timelineCtrl, TimelineJump timelineJump)
    : TimelineCallbackData(timelineCtrl, null)
{
    /// <summary>By default a backward jump is taken and a forward one is not.</summary>
    public enum ReturnType
    {
        Default,
        ProcessJump,
        IgnoreJump,
        Pause,
    }

    public TimelineJump TimelineJump => timelineJump;
}
