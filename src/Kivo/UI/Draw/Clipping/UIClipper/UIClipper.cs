namespace Kivo;

/// <summary>The nested clip areas of a render pass. Areas are polygons in the root's space: from its top left, y down.</summary>
public static partial class UIClipper
{
    private static readonly Stack<ClippingStackInfo> clippingStack = new();

    public enum ClipStatus
    {
        Invalid = -1,
        None,
        Partial,
        Total,
    }

    public enum ClipMethod
    {
        /// <summary>Clamps to an upright rectangle.</summary>
        Simple,

        /// <summary>Intersects polygons, so it copes with rotation.</summary>
        Complex,
    }

    private static bool IsComplex => GetClipMethod() == ClipMethod.Complex;

    public static bool NeedsClipping() => clippingStack.Count > 0;

    /// <summary>Enters a clip area. Everything inside a complex area is clipped the complex way too.</summary>
    public static void PushClippingInfo(Vector2[] clipRect, ClipMethod clipMethod) =>
        clippingStack.Push(new ClippingStackInfo(clipRect, IsComplex ? ClipMethod.Complex : clipMethod));

    public static void PushClippingInfo(ClippingStackInfo info) => clippingStack.Push(info);

    public static ClippingStackInfo PopClippingInfo() => clippingStack.Pop();

    public static void ResetClippingInfo() => clippingStack.Clear();

    public static ClipMethod GetClipMethod() => clippingStack.TryPeek(out var top) ? top.clipMethod : ClipMethod.Simple;

    public static Vector2[]? GetClipPolygon() => clippingStack.TryPeek(out var top) ? top.clipRect : null;

    public static bool PointInPolygon(Vector2 testPoint, ReadOnlySpan<Vector2> clipPolygon) =>
        PolygonGrid.Contains(clipPolygon, testPoint);

    public static bool UsesComplexClipping(UIElement element)
    {
        for (var node = element.Transform.Parent; node != null; node = node.Parent)
        {
            if (node.GetComponent<UIElement>() is { ClipMethod: ClipMethod.Complex })
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>One clip area and the way it is applied.</summary>
    public readonly record struct ClippingStackInfo(Vector2[] clipRect, ClipMethod clipMethod);
}
