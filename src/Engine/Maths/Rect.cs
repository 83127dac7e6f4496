/*
 * Stores a rectangle as a corner and a size and derives its edges, centre and far corner from
 * them. Setting an edge rewrites the size, whereas setting Position or Centre moves the rectangle
 * and keeps its size.
 */
namespace Engine;

/// <summary>A rectangle by corner and size. The size may be negative; moving an edge keeps the opposite one.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 position, Vector2 size)
        : this(position.X, position.Y, size.X, size.Y)
    {
    }

    public static Rect Unit => new(0f, 0f, 1f, 1f);

    /// <summary>
    /// The tuple reads XMax before X changes: with X 0 and Width 10, setting 4 gives X 4 and Width
    /// 6.
    /// </summary>
    public float XMin { readonly get => X; set => (X, Width) = (value, XMax - value); }

    public float YMin { readonly get => Y; set => (Y, Height) = (value, YMax - value); }

    public float XMax { readonly get => X + Width; set => Width = value - X; }

    public float YMax { readonly get => Y + Height; set => Height = value - Y; }

    public Vector2 Position { readonly get => new(X, Y); set => (X, Y) = (value.X, value.Y); }

    public Vector2 Size { readonly get => new(Width, Height); set => (Width, Height) = (value.X, value.Y); }

    public Vector2 Centre { readonly get => Position + Size / 2f; set => Position = value - Size / 2f; }

    public readonly Vector2 Min => Position;

    public readonly Vector2 Max => Position + Size;

    public static Rect FromEdges(float xMin, float yMin, float xMax, float yMax) => new(xMin, yMin, xMax - xMin, yMax - yMin);

    /// <summary>
    /// The far edges are left out, so rectangles that meet at an edge do not share its points; a
    /// negative or zero size contains none.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= XMin && point.X < XMax && point.Y >= YMin && point.Y < YMax;
}
