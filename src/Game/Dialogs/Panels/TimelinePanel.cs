using System.Collections;

namespace Fieldora;

/// <summary>A panel whose timeline plays in, holds inside its jump thread until the panel is hidden, and plays out.</summary>
public abstract class TimelinePanel : Behaviour
{
    private const float JustPastTheHold = 0.0001f;

    public SceneObject contentGo = null!;
    public TimelineController timelineController = null!;
    public TimelineThread timelineJumpThread = null!;

    private bool showOnPostRender;

    protected bool IsContentActive => contentGo.ActiveInHierarchy;

    protected bool HasHoldBegun => timelineController.Time >= Hold.startTime;

    protected bool IsLeaving => timelineController.Time > Hold.endTime;

    protected bool IsHeld => IsContentActive && HasHoldBegun && !IsLeaving;

    private TimelineThreadAnimation Hold => timelineController.GetThreadAnimation(timelineJumpThread)!;

    /// <summary>A panel that is asked to show becomes active at the end of the frame, so wait a frame before watching it.</summary>
    public virtual void show(bool visible)
    {
        bool showing = IsContentActive && !IsLeaving;
        if (visible && !showing)
        {
            forceHide();
            showOnPostRender = true;
        }
        else if (!visible && IsHeld)
        {
            timelineController.Time = Hold.endTime + JustPastTheHold;
        }
        else if (!visible && showing)
        {
            forceHide();
        }
    }

    public virtual void forceHide()
    {
        contentGo.SetActive(false);
        showOnPostRender = false;
    }

    protected override void OnEnable() => StartRoutine(handleEndOfFrame());

    /// <summary>Runs at the end of the frame in which the content has been switched on.</summary>
    protected virtual void OnEndOfFrame()
    {
    }

    private IEnumerator handleEndOfFrame()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (showOnPostRender)
            {
                showOnPostRender = false;
                contentGo.SetActive(true);
                timelineController.Time = 0f;
                OnEndOfFrame();
            }
        }
    }
}
