namespace Kivo;

// Holding the target near an edge of the scroll viewer that it lies in scrolls the viewer.
public partial class UIDragControl
{
    /// <summary>How hard a stretch pushes along one axis, from -1 at the start of the view to 1 at its end.</summary>
    private static float PushStrength(float start, float length, float view, float zone)
    {
        float intoEnd = start + length - (view - zone);
        float depth = intoEnd > 0 ? intoEnd : MathF.Min(0, start - zone);
        float share = zone > 0 ? Maths.Clamp(depth / zone, -1, 1) : 0;
        return share * MathF.Abs(share);
    }

    private void Push(UIScrollViewer viewer, Vector2 corner, Vector2 size)
    {
        // Worked in distances from the content's top-left corner, since scroll positions count downwards as negative.
        var scrolled = new Vector2(viewer.ScrollPosition.X, -viewer.ScrollPosition.Y);
        var (inView, view) = (corner - scrolled, viewer.RenderSize);
        float zone = UIUtility.AdjustForDefinition(viewer.DragPushDistance);
        var push = new Vector2(PushStrength(inView.X, size.X, view.Width, zone), PushStrength(inView.Y, size.Y, view.Height, zone));

        var range = viewer.ExtentSize.Deflate(viewer.ViewportSize).ToVector();
        var wanted = Vector2.Clamp(scrolled, Vector2.Zero, range) +
            (push * UIUtility.AdjustForDefinition(viewer.DragPushSpeed) * UIManager.GetDeltaTime());
        viewer.SetTargetPosition(new Vector3(wanted.X, -wanted.Y, 0), immediate: true);

        // The target stays under the finger by as much as the content really moved, which at its end is nothing.
        dragStartPosition -= new Vector2(viewer.ScrollPosition.X, -viewer.ScrollPosition.Y) - scrolled;
    }
}
