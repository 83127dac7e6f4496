/*
 * Turns a press into scrolling. OnClick records where the press began and takes focus, and a later
 * frame's UpdateCapture starts the capture once the finger is in the capture area. OnDrag then
 * runs UpdateViewPosition, which calls UpdateMouseCapture to move the target. OnRelease may set a
 * swipe target and gives up focus, so that the per-frame motion can carry on the fling;
 * UpdateCapture ends the capture when it finds the touch gone. A drag along an axis that does not
 * scroll is offered to a viewer behind.
 */
namespace Kivo;

public sealed partial class UIScrollViewer
{
    /// <summary>How far beyond the viewer a capture may begin along an axis that is not constrained.</summary>
    private const float CaptureMargin = 2048;

    /// <summary>How far a drag must go before its direction is judged.</summary>
    private const float PassThroughDistance = 10;

    private Vector2 startingInputPos;
    private Vector2 startingScrollPos;
    private DateTime startInputTime;
    private bool checkPassThrough;
    private bool mouseCaptured;
    private Vector3 mouseCaptureStartPos;
    /// <summary>
    /// The whole pull since the capture began. ClampPos widens the range by it, so clearing it lets
    /// overpulled content ease back.
    /// </summary>
    private Vector3 mouseCaptureDragDelta;

    /// <summary>Whether a press on the viewer is being handled.</summary>
    public bool HasFocus { get; private set; }

    public bool ConstrainMouseCaptureX { get; set; } = true;

    public bool ConstrainMouseCaptureY { get; set; } = true;

    private Vector3 FingerPosition => TouchToUIPosition(InputManager.TouchPosition(0), invertY: false);

    public bool GetMouseCaptured() => mouseCaptured;

    public Vector3 TouchToUIPosition(Vector3 touchPosition, bool invertY) =>
        GetComponent<UICollisionPlane>()?.TouchPositionToPlanePosition(touchPosition, invertY) ?? touchPosition;

    public override void OnClick(Vector2 position)
    {
        base.OnClick(position);
        HasFocus = checkPassThrough = true;
        startingInputPos = position;
        startingScrollPos = ScrollPosition;
        startInputTime = Clock.UtcNow;
    }

    public override void OnDrag(Vector2 position)
    {
        var drag = position - startingInputPos;
        if (checkPassThrough && drag.Length() > PassThroughDistance)
        {
            // The direction is judged once a press: a drag of (12, 5) is 13 long and counts as
            // horizontal. If no viewer behind takes it, later drags still run this viewer's
            // motion.
            checkPassThrough = false;
            if (!(MathF.Abs(drag.X) > MathF.Abs(drag.Y) ? ScrollsHorizontally : ScrollsVertically))
            {
                PassDragOn();
                return;
            }
        }

        UpdateViewPosition();
    }

    public override void OnRelease(Vector2 position)
    {
        base.OnRelease(position);
        if (SnapToNearestChild && DetectSwipeSnap && FindSwipeTarget(position - startingInputPos) is { } target)
        {
            SetTargetPosition(new Vector3(target, 0), immediate: false);
        }

        HasFocus = false;
    }

    public void BeginMouseCapture()
    {
        mouseCaptureStartPos = FingerPosition;
        mouseCaptureDragDelta = Vector3.Zero;
        mouseCaptured = HasFocus = true;
        forceInterp = false;
        velocity = Vector3.Zero;
        // Starting from where the content is drops what was left of an earlier approach.
        targetPos = new Vector3(ScrollPosition, 0);
    }

    /// <summary>Moves the target with the finger, and keeps the finger's velocity for a fling.</summary>
    public void UpdateMouseCapture()
    {
        if (ScrollsHorizontally || ScrollsVertically)
        {
            // Only movement not yet applied counts: with a start at 100, 30 applied and the finger
            // at 140, the step is 10 and the target's x falls by 10.
            var step = FingerPosition - mouseCaptureStartPos - mouseCaptureDragDelta;
            mouseCaptureDragDelta += step;
            targetPos += new Vector3(-step.X, step.Y, -step.Z);
            velocity = -InputManager.TouchVelocity(0);
        }
    }

    public void EndMouseCapture()
    {
        // The velocity is left alone, because the fling after release runs on it.
        mouseCaptured = HasFocus = false;
        mouseCaptureDragDelta = Vector3.Zero;
    }

    private void UpdateCapture()
    {
        if (!InputManager.TouchActive(0))
        {
            EndMouseCapture();
        }
        else if (HasFocus && !mouseCaptured && IsInCaptureArea(FingerPosition))
        {
            BeginMouseCapture();
        }
    }

    private bool IsInCaptureArea(Vector3 point)
    {
        var margin = new Vector2(ConstrainMouseCaptureX ? 0 : CaptureMargin, ConstrainMouseCaptureY ? 0 : CaptureMargin);
        // A viewer 300 wide with X unconstrained accepts x from -2048 to 2348.
        return new Rect(-margin, RenderSize.ToVector() + (2 * margin)).Contains(new Vector2(point.X, point.Y));
    }

    /// <summary>Hands a drag that this viewer cannot follow to the next viewer behind it.</summary>
    private void PassDragOn()
    {
        if (Root == null || Root.CameraUI == null)
        {
            return;
        }

        var ray = Root.CameraUI.ScreenPointToRay(InputManager.TouchPosition(0));
        var hits = UICollisionPlaneManager.Instance.Raycast(ray, Root.CalculateRootLayers());
        hits.Sort(UIRaycastHit.NearestFirst);
        bool behind = false;
        foreach (var hit in hits)
        {
            if (behind && hit.element is UIScrollViewer other)
            {
                EndMouseCapture();
                other.OnClick(UIRoot.ConvertWorldPointToControlPoint(other, hit.worldPoint));
                Root.SwitchInputControl(other);
                return;
            }

            // Set after the test above, so that viewers in front are passed over and this one's
            // own hit does not match itself.
            behind |= hit.element == this;
        }
    }
}
