/*
 * Turns available space and natural size into a scale per axis: raw ratios first, then the stretch
 * rule, then the limit on direction.
 */
namespace Kivo;

/// <summary>The rules by which content of a natural size is scaled into the space it is given.</summary>
public static class UIContent
{
    public enum Stretch
    {
        None,
        Fill,
        Uniform,
        UniformToFill,
        FillHorizontal,
        FillVertical,
    }

    public enum StretchDirection
    {
        UpOnly,
        DownOnly,
        Both,
    }

    /// <summary>The horizontal and vertical scale, as a width and a height.</summary>
    public static Size ComputeScaleFactor(Size available, Size content, Stretch stretch, StretchDirection direction)
    {
        bool anyWidth = float.IsPositiveInfinity(available.Width);
        bool anyHeight = float.IsPositiveInfinity(available.Height);
        if (stretch == Stretch.None || (anyWidth && anyHeight))
        {
            return new Size(1, 1);
        }

        // Empty content scales to 0 instead of dividing by zero. An unlimited axis then borrows
        // the other's ratio: 200 by 100 in unlimited width and a height of 50 gives 0.5 for both.
        float x = content.Width == 0 ? 0 : available.Width / content.Width;
        float y = content.Height == 0 ? 0 : available.Height / content.Height;
        (x, y) = (anyWidth ? y : x, anyHeight ? x : y);

        // For ratios of 2 and 3, Uniform gives 2, UniformToFill 3, and FillHorizontal 2 by 1,
        // since the free axis may shrink along but not grow.
        var scale = stretch switch
        {
            Stretch.Uniform => new Vector2(MathF.Min(x, y)),
            Stretch.UniformToFill => new Vector2(MathF.Max(x, y)),
            Stretch.FillHorizontal => new Vector2(x, MathF.Min(1, x)),
            Stretch.FillVertical => new Vector2(MathF.Min(1, y), y),
            _ => new Vector2(x, y),
        };
        scale = direction switch
        {
            StretchDirection.DownOnly => Vector2.Min(scale, Vector2.One),
            StretchDirection.UpOnly => Vector2.Max(scale, Vector2.One),
            _ => scale,
        };
        return new Size(scale.X, scale.Y);
    }
}
