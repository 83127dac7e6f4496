namespace Kivo;

public static partial class UIClipper
{
    /// <summary>Degrees below which a node's world angle is rounding noise rather than a rotation.</summary>
    private const float AngleTolerance = 0.001f;

    private static readonly List<Vector2[]> mergedAreas = [];
    private static Vector2[] clipSpace = new Vector2[4];

    /// <summary>Refills and returns the element's own array with its corners, clockwise from the top left. Scale is ignored.</summary>
    public static Vector2[] CalculateClipRect(UIElement element, bool useClipBorder)
    {
        var quad = Quad.Around(element);
        if (useClipBorder)
        {
            var border = element.ClipBorder;
            quad = Quad.Between(quad[0] + new Vector2(border.Left, border.Top), quad[2] - new Vector2(border.Right, border.Bottom));
        }

        var (origin, angle) = Place(element);
        var corners = element.ClipRect;
        for (int i = 0; i < corners.Length; i++)
        {
            var corner = origin + Rotate(quad[i], -angle);
            corners[i] = IsComplex ? PolygonGrid.Snap(corner) : corner;
        }

        return corners;
    }

    /// <summary>The part of an area that lies inside the enclosing one. It stays valid while it is on the stack.</summary>
    public static Vector2[] MergeClipAreas(Vector2[]? existingClipPolygon, Vector2[] clipRect)
    {
        if (existingClipPolygon == null)
        {
            return clipRect;
        }

        return CompareBoxes(clipRect, existingClipPolygon) switch
        {
            ClipStatus.Total => [],
            ClipStatus.None => clipRect,
            _ when IsComplex => PolygonGrid.Intersect(existingClipPolygon, clipRect, out _),
            _ => IntersectRectangles(existingClipPolygon, clipRect),
        };
    }

    public static ClipStatus CalculateClipStatus(UIElement element, Vector2[] clipRect)
    {
        var corners = CalculateClipRect(element, false);
        var status = CompareBoxes(corners, clipRect);
        if (status == ClipStatus.Total || !IsComplex || (status == ClipStatus.None && IsUpright(clipRect)))
        {
            return status;
        }

        var visible = PolygonGrid.Intersect(corners, clipRect, out int pieces);
        if (pieces != 1)
        {
            // An element without area, such as a holder of offset children, has no intersection wherever it is.
            return status == ClipStatus.None && PointInPolygon(corners[0], clipRect) ? ClipStatus.None : ClipStatus.Total;
        }

        return visible.Length == corners.Length && HasAll(visible, corners) ? ClipStatus.None : ClipStatus.Partial;
    }

    /// <summary>Expresses an area in an element's own frame (from its pivot, y down), in a buffer that the next call reuses.</summary>
    public static Vector2[] ConvertClipPolygonToClipSpace(UIElement element, ReadOnlySpan<Vector2> clipPolygon)
    {
        if (clipSpace.Length != clipPolygon.Length)
        {
            clipSpace = new Vector2[clipPolygon.Length];
        }

        var (origin, angle) = Place(element);
        for (int i = 0; i < clipPolygon.Length; i++)
        {
            clipSpace[i] = Rotate(clipPolygon[i] - origin, angle);
        }

        return clipSpace;
    }

    /// <summary>Where an element's pivot lies in its root, and how far it is turned, in radians.</summary>
    private static (Vector2 Origin, float Angle) Place(UIElement element)
    {
        var position = element.Transform.Position;
        var rootCorner = Vector2.Zero;
        if (element.Root is { } root)
        {
            position = root.Transform.InverseTransformPoint(position);
            rootCorner = Quad.Around(root)[0];
        }

        float degrees = Maths.DeltaAngle(0, element.Transform.EulerAngles.Z);
        float angle = MathF.Abs(degrees) < AngleTolerance ? 0 : degrees * Maths.Deg2Rad;
        return (new Vector2(position.X, -position.Y) - rootCorner, angle);
    }

    private static Vector2 Rotate(Vector2 point, float radians)
    {
        if (radians == 0)
        {
            return point;
        }

        var (sin, cos) = MathF.SinCos(radians);
        return new Vector2(cos * point.X - sin * point.Y, sin * point.X + cos * point.Y);
    }

    private static ClipStatus CompareBoxes(Vector2[] polygon, Vector2[] area)
    {
        var (min, max) = BoxOf(polygon);
        var (areaMin, areaMax) = BoxOf(area);
        if (max.X < areaMin.X || max.Y < areaMin.Y || min.X > areaMax.X || min.Y > areaMax.Y)
        {
            return ClipStatus.Total;
        }

        bool isInside = min.X >= areaMin.X && min.Y >= areaMin.Y && max.X <= areaMax.X && max.Y <= areaMax.Y;
        return isInside ? ClipStatus.None : ClipStatus.Partial;
    }

    private static (Vector2 Min, Vector2 Max) BoxOf(Vector2[] polygon)
    {
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        foreach (var point in polygon)
        {
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        }

        return (min, max);
    }

    private static bool IsUpright(Vector2[] area) =>
        area is [var a, var b, var c, var d] && a.Y == b.Y && b.X == c.X && c.Y == d.Y && d.X == a.X;

    private static bool HasAll(Vector2[] polygon, Vector2[] corners)
    {
        // A snapped coordinate may truncate one step further when it goes back onto the grid.
        const float gridStep = 0.15f;
        return corners.All(corner => polygon.Any(point => Vector2.Distance(point, corner) < gridStep));
    }

    private static Vector2[] IntersectRectangles(Vector2[] enclosing, Vector2[] area)
    {
        var (min, max) = BoxOf(enclosing);
        var (areaMin, areaMax) = BoxOf(area);
        (min, max) = (Vector2.Max(min, areaMin), Vector2.Min(max, areaMax));
        if (min.X >= max.X || min.Y >= max.Y)
        {
            return [];
        }

        // One buffer for each depth of the stack, so that scrolling nested areas allocates nothing.
        while (mergedAreas.Count <= clippingStack.Count)
        {
            mergedAreas.Add(new Vector2[4]);
        }

        var corners = mergedAreas[clippingStack.Count];
        var quad = Quad.Between(min, max);
        quad[..].CopyTo(corners);
        return corners;
    }
}
