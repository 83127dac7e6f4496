/*
 * Scales layout values by UIManager.DefinitionScalar, rounds points to whole coordinates and
 * climbs the tree in search of elements. Float sizes and vectors keep their fractions, while whole
 * numbers are cut and inset sides rounded. The rounding of lists and spans rewrites the caller's
 * points in place.
 */
using System.Runtime.InteropServices;

namespace Kivo;

/// <summary>Small stateless helpers of the UI toolkit: scaling for the definition, element rectangles and look-ups.</summary>
public static partial class UIUtility
{
    /// <summary>
    /// The cast cuts towards zero: at a scalar of 0.5, 5 becomes 2 and -5 becomes -2.
    /// </summary>
    public static int AdjustForDefinition(int value) => (int)(value * UIManager.DefinitionScalar);

    public static float AdjustForDefinition(float value) => value * UIManager.DefinitionScalar;

    public static Size AdjustForDefinition(Size size) => new(AdjustForDefinition(size.Width), AdjustForDefinition(size.Height));

    public static void AdjustForDefinition(Size size, out Size adjusted) => adjusted = AdjustForDefinition(size);

    public static Vector4 AdjustForDefinition(Vector4 value) => value * UIManager.DefinitionScalar;

    public static Inset AdjustForDefinition(Inset inset) =>
        new(AdjustSide(inset.Left), AdjustSide(inset.Right), AdjustSide(inset.Top), AdjustSide(inset.Bottom));

    /// <summary>
    /// Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4; z is left alone.
    /// </summary>
    public static Vector3 RoundToScreenCoordinates(Vector3 point) => new(MathF.Round(point.X), MathF.Round(point.Y), point.Z);

    /// <summary>
    /// A null list yields an empty span, so nothing happens.
    /// </summary>
    public static void RoundToScreenCoordinates(List<Vector3>? points) =>
        RoundToScreenCoordinates(CollectionsMarshal.AsSpan(points));

    public static void RoundToScreenCoordinates(Span<Vector3> points)
    {
        foreach (ref var point in points)
        {
            point = RoundToScreenCoordinates(point);
        }
    }

    /// <summary>The element on the object or on its nearest ancestor that has one.</summary>
    public static UIElement? FindParentElement(SceneObject? sceneObject)
    {
        for (var node = sceneObject == null ? null : sceneObject.Transform; node != null; node = node.Parent)
        {
            if (node.GetComponent<UIElement>() is { } element)
            {
                return element;
            }
        }

        return null;
    }

    /// <summary>
    /// The element itself counts. A pass-through root is left by way of its transform's parent, so
    /// that the search continues in the tree around it; if that node holds no element, the answer
    /// is false.
    /// </summary>
    public static bool GetIsInScrollViewer(UIElement? element)
    {
        while (element != null && element is not UIScrollViewer)
        {
            element = element is UIRoot { Passthrough: true } && element.Transform.Parent is { } above
                ? above.GetComponent<UIElement>()
                : element.Parent;
        }

        return element != null;
    }

    private static int AdjustSide(int side) => Maths.RoundToInt(side * UIManager.DefinitionScalar);
}
