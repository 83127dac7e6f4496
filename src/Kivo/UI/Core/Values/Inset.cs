namespace Kivo;

/// <summary>Whole-number distances from the four edges of a rectangle: a margin, a border or a padding.</summary>
public sealed record Inset
{
    public Inset(int all = 0) => Set(all, all, all, all);

    public Inset(int left, int right, int top, int bottom) => Set(left, right, top, bottom);

    public int Left { get; set; }

    public int Right { get; set; }

    public int Top { get; set; }

    public int Bottom { get; set; }

    public int Horizontal => Left + Right;

    public int Vertical => Top + Bottom;

    public void Set(int left, int right, int top, int bottom) => (Left, Right, Top, Bottom) = (left, right, top, bottom);
}
