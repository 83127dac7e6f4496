namespace Kivo;

public partial class UIRoot
{
    /// <summary>A finger lifted within this many layout units of where it went down is released there.</summary>
    private const float TapRadius = 5;

    private static readonly List<UIRaycastHit> RaycastHits = [];
    private static readonly List<UIRoot> RootsToRoute = [];
    private static IReadOnlyList<UIElement?>? allowedElements;

    /// <summary>The root that holds the touch, unless that root is modal.</summary>
    private static UIRoot? inputRoot;

    private bool processInput;
    private Plane inputPlane;
    private Vector3 inputInitialPosition;
    private Vector3 inputInitialHitPoint;

    /// <summary>The element that holds the touch.</summary>
    public UIElement? InputControl { get; private set; }

    public static bool HasInputControl() => ActiveRoots.Exists(root => root.InputControl != null);

    /// <summary>Lets only the given elements and what lies below them take a press; null or empty allows all.</summary>
    public static void SetAllowedElements(IReadOnlyList<UIElement?>? allowed) => allowedElements = allowed;

    /// <summary>Turns this frame's touch into presses, drags, releases and leaves for the controls of all active roots.</summary>
    public static void ProcessInputs()
    {
        CollectSortedHits(RaycastHits);

        // Handlers switch roots on and off, so a copy of the list is walked.
        RootsToRoute.Clear();
        RootsToRoute.AddRange(ActiveRoots);
        foreach (var root in RootsToRoute)
        {
            if (root != null && root.IsActiveAndEnabled)
            {
                root.ProcessInput(RaycastHits);
            }
        }
    }

    public void ProcessInput(List<UIRaycastHit> hits)
    {
        if (!processInput || ActiveCamera() is not { } camera)
        {
            return;
        }

        var ray = camera.ScreenPointToRay(InputManager.TouchPosition(0));
        if (!InputManager.TouchActive(0) && !(AllowMultiTouch && InputManager.TouchCount >= 2))
        {
            Release(hits, ray);
        }
        else if (InputControl != null)
        {
            OfferToScrollViewer(InputControl, hits, ray);
            SendOnInputPlane(onDragEvents, InputControl, ray);
        }
        else
        {
            Press(hits);
        }
    }

    /// <summary>Hands a held touch to another element without telling either.</summary>
    public void SwitchInputControl(UIElement newInputControl)
    {
        if ((Modal || newInputControl.Root == inputRoot) && InputControl != null)
        {
            InputControl = newInputControl;
        }
    }

    public void ClearInput()
    {
        processInput = false;
        InputControl = null;
        inputRoot = null;
    }

    private static bool IsAllowed(UIElement element)
    {
        for (int i = 0; i < allowedElements?.Count; i++)
        {
            if (allowedElements[i] is not { IsDestroyed: false } allowed || element.Transform.IsChildOf(allowed.Transform))
            {
                return true;
            }
        }

        return allowedElements is not { Count: > 0 };
    }

    private void Press(List<UIRaycastHit> hits)
    {
        processInput = false;
        if (!Modal && inputRoot != null)
        {
            return;
        }

        foreach (var hit in hits)
        {
            if (IsAllowed(hit.element) && IsPointInsideClippedControl(hit.uiPoint, hit.element))
            {
                // The nearest hit of all roots decides: if it is not ours to take, nothing behind it is tried.
                if (CanTake(hit.element))
                {
                    TakePress(hit);
                }

                return;
            }
        }
    }

    private bool CanTake(UIElement element) => UIElementBelongsToUs(element) && element.GetIsVisibleInHierarchy();

    private void TakePress(in UIRaycastHit hit)
    {
        Hold(hit);
        processInput = true;
        if (!Modal)
        {
            inputRoot = this;
        }

        if (UIManager.ProcessControlEvents)
        {
            SendClickEvent(hit.element, hit.controlPoint);
        }
    }

    private void Hold(in UIRaycastHit hit)
    {
        var node = hit.element.Transform;
        InputControl = hit.element;
        inputPlane = Plane.Through(node.Position, node.Forward);
        inputInitialPosition = InputManager.TouchPosition(0);
        inputInitialHitPoint = hit.worldPoint;
    }

    private void OfferToScrollViewer(UIElement holder, List<UIRaycastHit> hits, Ray ray)
    {
        if (holder is UIScrollViewer || (holder is UIControl control && !control.CanRaycastThrough()))
        {
            return;
        }

        foreach (var hit in hits)
        {
            if (hit.element is UIScrollViewer viewer && CanTake(viewer))
            {
                if (viewer.Moving || ScrollMovement(viewer).Length() > UIUtility.AdjustForDefinition(ScrollTolerance))
                {
                    TakeOver(holder, hit, ray);
                }

                return;
            }
        }
    }

    private void TakeOver(UIElement holder, in UIRaycastHit hit, Ray ray)
    {
        SendOnInputPlane(onLeaveEvents, holder, ray);
        if (IsActiveAndEnabled)
        {
            Hold(hit);
            SendClickEvent(hit.element, ConvertWorldPointToControlPoint(hit.element, ray.GetPoint(hit.distance)));
        }
    }

    private Vector2 ScrollMovement(UIScrollViewer viewer)
    {
        var movement = MovementOn(viewer);
        return viewer.IgnoreDisabledScrollTolerance
            ? new Vector2(viewer.ScrollsHorizontally ? movement.X : 0, viewer.ScrollsVertically ? movement.Y : 0)
            : movement;
    }

    /// <summary>How far the finger has come since it went down, in the element's own units.</summary>
    private Vector2 MovementOn(UIElement element)
    {
        var now = InputManager.TouchPosition(0);
        var movement = element.GetComponent<UICollisionPlane>() is { } plane
            ? plane.TouchPositionToPlanePosition(now, false) - plane.TouchPositionToPlanePosition(inputInitialPosition, false)
            : now - inputInitialPosition;
        return new Vector2(movement.X, movement.Y);
    }

    private void Release(List<UIRaycastHit> hits, Ray ray)
    {
        // Let go first, so that a handler that throws cannot leave the touch held for good.
        var control = InputControl;
        InputControl = null;
        processInput = false;
        if (!Modal || inputRoot == this)
        {
            inputRoot = null;
        }

        if (control == null || !UIManager.ProcessControlEvents)
        {
            return;
        }

        if (FindReleasePoint(control, hits) is { } point)
        {
            SendReleaseEvent(control, ConvertWorldPointToControlPoint(control, point));
        }
        else
        {
            SendOnInputPlane(onLeaveEvents, control, ray);
        }
    }

    private Vector3? FindReleasePoint(UIElement control, List<UIRaycastHit> hits)
    {
        if (MovementOn(control).Length() < UIUtility.AdjustForDefinition(TapRadius))
        {
            return inputInitialHitPoint;
        }

        foreach (var hit in hits)
        {
            if (hit.element == control)
            {
                return hit.worldPoint;
            }
        }

        return null;
    }

    private void SendOnInputPlane(TouchHandlerTable table, UIElement? control, Ray ray)
    {
        if (control != null && inputPlane.Raycast(ray, out float distance))
        {
            table.Send(control, ConvertWorldPointToControlPoint(control, ray.GetPoint(distance)));
        }
    }
}
