namespace Kivo;

// The mouse wheel stands in for a drag.
public sealed partial class UIScrollViewer
{
    /// <summary>How far one notch scrolls, in layout units.</summary>
    private const float WheelStep = 120;

    /// <summary>A viewer that snaps would only spring back.</summary>
    private bool TakesWheel => !SnapToNearestChild && (ScrollsVertically || ScrollsHorizontally);

    private void FollowWheel()
    {
        if (RawInput.Wheel == 0 || FindViewerUnderPointer() != this)
        {
            return;
        }

        var towardsStart = ScrollsVertically ? Vector3.UnitY : -Vector3.UnitX;
        var step = towardsStart * UIUtility.AdjustForDefinition(RawInput.Wheel * WheelStep);
        ResetVelocity();
        SetTargetPosition(ClampPos(ClampPos(targetPos) + step), immediate: false);
    }

    /// <summary>The foremost viewer of this tree that takes the wheel; none while touches could not reach the tree.</summary>
    private UIScrollViewer? FindViewerUnderPointer()
    {
        if (Root == null || Root.ActiveCamera() is not { } camera
            || !UIManager.Instance.Enabled || (UIRoot.GetTopActiveModalRoot() ?? Root) != Root)
        {
            return null;
        }

        var hits = UICollisionPlaneManager.Instance.Raycast(camera.ScreenPointToRay(InputManager.TouchPosition(0)), Root);
        hits.Sort(UIRaycastHit.NearestFirst);
        foreach (var hit in hits)
        {
            if (hit.element is UIScrollViewer { TakesWheel: true } viewer
                && UIRoot.IsPointInsideClippedControl(hit.uiPoint, viewer))
            {
                return viewer;
            }
        }

        return null;
    }
}
