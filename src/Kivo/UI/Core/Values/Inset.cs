namespace Kivo;

/// <summary>Whole-number distances from the four edges of a rectangle: a margin, a border or a padding.</summary>
public sealed class Inset(int left, int right, int top, int bottom)
{
    public Inset()
        : this(0)
    {
    }

    public Inset(int all)
        : this(all, all, all, all)
    {
    }

    public int Left { get; set; } = left;

    public int Right { get; set; } = right;

    public int Top { get; set; } = top;

    public int Bottom { get; set; } = bottom;

    public int Horizontal => Left + Right;

    public int Vertical => Top + Bottom;

    public void Set(int left, int right, int top, int bottom) => (Left, Right, Top, Bottom) = (left, right, top, bottom);

    public bool HasSameSides(Inset other) =>
        Left == other.Left && Right == other.Right && Top == other.Top && Bottom == other.Bottom;

    public override string ToString() => FormattableString.Invariant($"(l {Left}, r {Right}, t {Top}, b {Bottom})");
}
