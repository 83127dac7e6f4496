namespace Fieldora.Scenes;

/// <summary>
/// Poses a timeline that was switched on after its turn in the frame, which would else be drawn once as it was left.
/// </summary>
public sealed class OpeningPose : Behaviour
{
    public TimelineController timeline = null!;
    public TimelineThread tracks = null!;

    private bool due;

    protected override void OnEnable() => due = true;

    protected override void OnFrame() => Pose();

    protected override void OnLateFrame()
    {
        Pose();
        due = false;
    }

    private void Pose()
    {
        if (due && timeline.Enabled && !tracks.IsActiveInHierarchy)
        {
            tracks.AnimateThread(tracks.ThreadAnimation!, timeline.Time);
        }
    }
}
