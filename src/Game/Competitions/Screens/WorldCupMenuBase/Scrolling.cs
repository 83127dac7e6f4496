namespace Fieldora;

public abstract partial class WorldCupMenuBase
{
    private bool scrollImmed;
    private int? groupToScrollTo;
    private UIControl.StateType lastGroupScrollerState;

    /// <summary>The groups on which the scroller comes to rest when it is let go.</summary>
    protected virtual IEnumerable<int> SnapGroups => [];

    /// <summary>The scroll position that brings a group into view.</summary>
    protected abstract Vector3 GetGroupScrollPos(int groupIndex);

    protected override void OnLateFrame()
    {
        ScrollOnceLaidOut();
        Vector3 position = groupScroller.GetCurrentPosition();
        bool letGo = lastGroupScrollerState == UIControl.StateType.Pressed && groupScroller.State == UIControl.StateType.Focus;
        if (letGo && FindNearestGroupScrollPos(ref position))
        {
            groupScroller.ResetVelocity();
            groupScroller.SetTargetPosition(position, immediate: false);
        }

        lastGroupScrollerState = groupScroller.State;
    }

    private bool FindNearestGroupScrollPos(ref Vector3 pos)
    {
        Vector3 from = pos;
        Vector3[] stops = [.. SnapGroups.Select(group => groupScroller.ClampPos(GetGroupScrollPos(group)))];
        pos = stops.DefaultIfEmpty(from).MinBy(stop => Vector3.DistanceSquared(stop, from));
        return stops.Length > 0;
    }

    private void ScrollTo(int groupIndex)
    {
        groupToScrollTo = groupIndex;
        ScrollOnceLaidOut();
    }

    /// <summary>On a screen's first visit the tables have no size yet to take a position from.</summary>
    private void ScrollOnceLaidOut()
    {
        if (groupToScrollTo is { } group && groupScroller.RenderSize.Height > 0f)
        {
            groupScroller.ResetVelocity();
            groupScroller.SetTargetPosition(GetGroupScrollPos(group), scrollImmed);
            (groupToScrollTo, scrollImmed) = (null, false);
        }
    }
}
