namespace Kivo;

public static partial class UIUtility
{
    /// <summary>Debug outlines are drawn just in front of what they outline.</summary>
    private const float OutlineDepth = -1;

    /// <summary>The element's rectangle about its own pivot, y down, with its height negated.</summary>
    public static Rect CalculateRenderRectNoTransform(UIElement element) =>
        new(-element.PivotPoint.X, -element.PivotPoint.Y, element.RenderSize.Width, -element.RenderSize.Height);

    /// <summary>
    /// In UI space: the unscaled rectangle from the root's top-left corner, y down. Otherwise: the transformed rectangle in
    /// the space of the root's parent, y down, with its height negated.
    /// </summary>
    public static Rect CalculateRenderRect(UIElement element, bool uiSpace)
    {
        var (pivot, size, root) = (element.PivotPoint, element.RenderSize, element.Root);
        if (uiSpace)
        {
            var placed = root != null ? UIRoot.ConvertWorldPointToControlPoint(root, element.Transform.Position) : default;
            return new Rect(placed - pivot, size.ToVector());
        }

        var lowerLeft = element.Transform.TransformPoint(new Vector3(-pivot.X, pivot.Y - size.Height, 1));
        var upperRight = element.Transform.TransformPoint(new Vector3(size.Width - pivot.X, pivot.Y, 1));
        if (root != null && root.Transform.Parent is { } space)
        {
            lowerLeft = space.InverseTransformPoint(lowerLeft);
            upperRight = space.InverseTransformPoint(upperRight);
        }

        return new Rect(lowerLeft.X, -upperRight.Y, upperRight.X - lowerLeft.X, lowerLeft.Y - upperRight.Y);
    }

    /// <summary><see cref="CalculateRenderRect"/> with a positive height.</summary>
    public static Rect CalculateRenderRect2(UIElement element, bool uiSpace)
    {
        var rect = CalculateRenderRect(element, uiSpace);
        return new Rect(rect.X, rect.Y, rect.Width, MathF.Abs(rect.Height));
    }

    /// <summary>How far the top-left corner of one element lies from that of another, in layout units.</summary>
    public static Vector2 Offset(UIElement? from, UIElement? to)
    {
        if (from == null || to == null)
        {
            return Vector2.Zero;
        }

        var (fromRect, toRect) = (CalculateRenderRect(from, false), CalculateRenderRect(to, false));
        return new Vector2(fromRect.X - toRect.X, fromRect.Y - toRect.Y) / UIManager.DefinitionScalar;
    }

    /// <summary>The first visible frame, picture or text at or below the element that covers the point.</summary>
    public static UIElement? GetVisibleUIAtUIPoint(UIElement? element, Vector2 point)
    {
        if (element == null || !element.IsActiveAndEnabled || element.Visibility != UIElement.VisibilityType.Visible)
        {
            return null;
        }

        return element is UIBorder or UIImage or UITextBlock && CalculateRenderRect2(element, false).Contains(point)
            ? element
            : element.Children.Select(child => GetVisibleUIAtUIPoint(child, point)).FirstOrDefault(found => found != null);
    }

    public static void DebugOutlineElement(UIElement element, Colour colour)
    {
        var (start, end) = (-element.PivotPoint, element.RenderSize.ToVector() - element.PivotPoint);
        Vector2[] corners = [start, new(end.X, start.Y), end, new(start.X, end.Y)];
        DrawLoop(Array.ConvertAll(corners, corner => element.Transform.TransformPoint(new Vector3(corner, OutlineDepth))), colour);
    }

    public static void DebugOutlinePoints(Vector2[] points, Colour colour) =>
        DrawLoop(Array.ConvertAll(points, point => new Vector3(point.X, -point.Y, OutlineDepth)), colour);

    private static void DrawLoop(Vector3[] points, Colour colour)
    {
        for (int i = 0; i < points.Length; i++)
        {
            DebugDraw.Line(points[i], points[(i + 1) % points.Length], colour);
        }
    }
}
