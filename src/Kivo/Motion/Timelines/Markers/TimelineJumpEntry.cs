namespace Kivo;

/// <summary>A jump's window, and how many more times it will be taken.</summary>
internal sealed class TimelineJumpEntry(float startTime, float endTime, TimelineJump timelineJump)
{
    public readonly float startTime = startTime;
    public readonly float endTime = endTime;
    public readonly TimelineJump timelineJump = timelineJump;

    private int repeatCount = timelineJump.repeatCount;

    public void Arm() => repeatCount = timelineJump.repeatCount;

    /// <summary>Uses up one repeat; false when the playhead is to pass instead.</summary>
    public bool TryUse()
    {
        if (repeatCount >= 0)
        {
            return repeatCount-- > 0;
        }

        Arm();
        return true;
    }
}
