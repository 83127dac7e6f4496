/*
 * Turns an element's size settings into the limits used by the layout passes. MeasureCore must
 * call Calculate before Clamp, and ArrangeCore later reads the maxima which that measure left
 * behind.
 */
namespace Kivo;

public partial class UIElement
{
    /// <summary>An element's effective size limits in device pixels. A fixed size acts as both, and the minimum wins.</summary>
    public struct MinMax
    {
        public float minWidth;
        public float maxWidth;
        public float minHeight;
        public float maxHeight;

        public void Calculate(UIElement element, float scalar)
        {
            (minWidth, maxWidth) = Limits(element.Width, element.MinWidth, element.MaxWidth, scalar);
            (minHeight, maxHeight) = Limits(element.Height, element.MinHeight, element.MaxHeight, scalar);
        }

        public readonly Size Clamp(Size size) =>
            new(MathF.Max(minWidth, MathF.Min(size.Width, maxWidth)), MathF.Max(minHeight, MathF.Min(size.Height, maxHeight)));

        private static (float Min, float Max) Limits(float size, float min, float max, float scalar)
        {
            bool isFixed = !float.IsNaN(size);
            // A size of 50 with limits of 80 and 200 gives 80 for both bounds; without a size,
            // which is NaN, they are 80 and 200.
            float lower = MathF.Max(MathF.Min(max, isFixed ? size : 0), min);
            float upper = MathF.Max(isFixed ? MathF.Min(size, max) : max, min);
            return (lower * scalar, upper * scalar);
        }
    }
}
