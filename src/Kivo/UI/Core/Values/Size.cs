/*
 * Pairs two floats, either of which may be infinite. Deflate relies on MaxNumber, which prefers a
 * number to NaN: infinity less infinity gives 0, and so does 10 less 12, while infinity less 12
 * stays infinite.
 */
namespace Kivo;

/// <summary>A width and a height. The operators compare exactly; <see cref="Equals(Size)"/> lets NaN equal NaN.</summary>
public struct Size(float width, float height) : IEquatable<Size>
{
    public float Width = width;
    public float Height = height;

    public static Size Zero => default;

    public static Size Infinite => new(float.PositiveInfinity, float.PositiveInfinity);

    public static bool operator ==(Size a, Size b) => a.Width == b.Width && a.Height == b.Height;

    public static bool operator !=(Size a, Size b) => !(a == b);

    public static bool IsCloseTo(Size a, Size b) =>
        MathF.Abs(a.Width - b.Width) < float.Epsilon && MathF.Abs(a.Height - b.Height) < float.Epsilon;

    /// <summary>What is left after taking <paramref name="amount"/> away; never negative.</summary>
    public readonly Size Deflate(Size amount) =>
        new(float.MaxNumber(0, Width - amount.Width), float.MaxNumber(0, Height - amount.Height));

    public readonly Vector2 ToVector() => new(Width, Height);

    public readonly bool Equals(Size other) => Width.Equals(other.Width) && Height.Equals(other.Height);

    public override readonly bool Equals(object? obj) => obj is Size other && Equals(other);

    /// <summary>
    /// Agrees with Equals, as a dictionary key needs. Swapped sides share a hash, such as 3 x 4 and
    /// 4 x 3.
    /// </summary>
    public override readonly int GetHashCode() => Width.GetHashCode() ^ Height.GetHashCode();

    /// <summary>
    /// Invariant formatting keeps the decimal point whatever the culture, as in 1.5 x 2.
    /// </summary>
    public override readonly string ToString() => FormattableString.Invariant($"{Width} x {Height}");
}
