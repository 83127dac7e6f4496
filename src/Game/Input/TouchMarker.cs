namespace Fieldora;

/// <summary>A ring on the pitch whose timeline grows it, pulses it for as long as it is asked to, and fades it.</summary>
public sealed class TouchMarker(SceneObject marker)
{
    public const string StartRange = "Default";
    public const string LoopRange = "Range:Loop";

    private const float Height = 0.02f;

    private readonly TimelineController timeline = marker.GetComponentInChildren<TimelineController>(true)!;
    private readonly TimelineRange loop = Helper.FindInChildren(marker, LoopRange)!.GetComponent<TimelineRange>()!;

    private bool IsFading =>
        timeline.ActiveRange?.identifier != loop.identifier
        && timeline.Time >= timeline.GetTimelineRangeEntry(loop.identifier)?.endTime;

    /// <summary>Moves the ring there, and starts it afresh unless it is still growing or pulsing.</summary>
    public void Show(Vector3 position)
    {
        marker.Transform.Position = position.WithY(Height);
        if (marker.ActiveSelf && !IsFading)
        {
            return;
        }

        marker.SetActive(true);
        if (timeline.DefaultRange != null)
        {
            timeline.PlayRange(StartRange, true);
        }
        else
        {
            timeline.Time = timeline.DefaultStartTime;
        }
    }

    public void KeepPulsing(bool pulsing)
    {
        TimelineRange.EndAction action = pulsing ? TimelineRange.EndAction.Loop : TimelineRange.EndAction.Continue;
        loop.endAction = action;
        timeline.GetTimelineRangeEntry(loop.identifier)?.endAction = action;
        if (timeline.ActiveRange is { } active && active.identifier == loop.identifier)
        {
            active.endAction = action;
        }
    }

    public void Hide(bool atOnce)
    {
        KeepPulsing(false);
        if (atOnce)
        {
            marker.SetActive(false);
        }
    }
}
