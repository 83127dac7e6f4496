namespace Kivo;

public partial class UIRoot
{
    /// <summary>A world point as measured from the element's top-left corner, y down.</summary>
    public static Vector2 ConvertWorldPointToControlPoint(UIElement control, Vector3 worldPoint)
    {
        var local = control.Transform.InverseTransformPoint(worldPoint);
        return control.PivotPoint + new Vector2(local.X, -local.Y);
    }

    /// <summary>Whether a point in root coordinates lies on the part of the element that its ancestors do not clip away.</summary>
    public static bool IsPointInsideClippedControl(Vector2 uiPoint, UIElement? control)
    {
        if (control == null)
        {
            return false;
        }

        var area = UIClipper.MergeClipAreas(ClipAreaInside(control.Parent), UIClipper.CalculateClipRect(control, true));
        return area.Length > 0 && UIClipper.PointInPolygon(uiPoint, area);
    }

    public static bool IsPointInsideControl(Vector2 point, UIElement? control) =>
        control != null &&
        new Rect(0, 0, control.RenderSize.Width, control.RenderSize.Height)
            .Contains(ConvertWorldPointToControlPoint(control, new Vector3(point, 0)));

    public bool UIElementBelongsToUs(UIElement? element)
    {
        if (element == null || element.UIRootOverride == this)
        {
            return element != null;
        }

        for (var above = element; above != null; above = above.Parent)
        {
            if (above is UIRoot { Passthrough: false } && above != this)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>The drawn element nearest the camera at a point in root coordinates.</summary>
    public UIElement? GetClosestElementFromPoint(Vector2 uiPoint, UIElement? ignoreElement) =>
        GetComponentsInChildren<UIElement>(includeInactive: true)
            .Where(element => element != ignoreElement && element.GetComponent<Renderer>() != null)
            .Where(element => IsPointInsideClippedControl(uiPoint, element))
            .MinBy(element => element.Transform.Position.Z);

    /// <summary>
    /// Appends this root's hits under the finger, but only while a touch begins, ends or holds one of its controls.
    /// </summary>
    public void CollectRaycastHits(List<UIRaycastHit> hits)
    {
        if (ActiveCamera() is not { } camera)
        {
            return;
        }

        processInput |= InputManager.TouchBegan(0) || InputManager.TouchEnded(0);
        processInput |= AllowMultiTouch && InputManager.TouchCount > 0;
        if (!processInput)
        {
            return;
        }

        int fingers = AllowMultiTouch ? int.Max(1, InputManager.TouchCount) : 1;
        for (int finger = 0; finger < fingers; finger++)
        {
            var ray = camera.ScreenPointToRay(InputManager.TouchPosition(finger));
            hits.AddRange(UICollisionPlaneManager.Instance.Raycast(ray, this));
        }
    }

    /// <summary>Replaces the list's contents with the hits of all active roots, nearest first.</summary>
    internal static void CollectSortedHits(List<UIRaycastHit> hits)
    {
        hits.Clear();
        foreach (var root in ActiveRoots)
        {
            root.CollectRaycastHits(hits);
        }

        hits.Sort(UIRaycastHit.NearestFirst);
    }

    private static Vector2[]? ClipAreaInside(UIElement? element)
    {
        if (element == null)
        {
            return null;
        }

        var outer = ClipAreaInside(element.Parent);
        return element.ClipContents ? UIClipper.MergeClipAreas(outer, UIClipper.CalculateClipRect(element, true)) : outer;
    }
}
