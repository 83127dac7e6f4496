using System.Runtime.CompilerServices;

namespace Kivo;

/// <summary>Four corners in outline order, as positions with y down or as texture coordinates with v from the top.</summary>
[InlineArray(4)]
public struct Quad
{
    private Vector2 corner;

    public Quad(Vector2 first, Vector2 second, Vector2 third, Vector2 fourth)
    {
        this[0] = first;
        this[1] = second;
        this[2] = third;
        this[3] = fourth;
    }

    public static Quad Unit => Between(Vector2.Zero, Vector2.One);

    public readonly Vector2 Diagonal => this[2] - this[0];

    /// <summary>An upright rectangle, clockwise from its top left.</summary>
    public static Quad Between(Vector2 topLeft, Vector2 bottomRight) =>
        new(topLeft, new Vector2(bottomRight.X, topLeft.Y), bottomRight, new Vector2(topLeft.X, bottomRight.Y));

    /// <summary>An element's rectangle round its pivot.</summary>
    public static Quad Around(UIElement element) => Between(-element.PivotPoint, element.RenderSize.ToVector() - element.PivotPoint);

    public static Vector3 ToMeshSpace(Vector2 point) => new(point.X, -point.Y, 0);

    public static Vector2 FlipV(Vector2 uv) => new(uv.X, 1 - uv.Y);

    /// <summary>The point a fraction of the way from the first corner to the opposite one, on each axis.</summary>
    public readonly Vector2 At(Vector2 fraction) => this[0] + Diagonal * fraction;

    /// <summary>The inverse of <see cref="At"/>.</summary>
    public readonly Vector2 FractionAt(Vector2 point) => (point - this[0]) / Diagonal;

    /// <summary>The upright rectangle between two such fractions.</summary>
    public readonly Quad Section(Vector2 from, Vector2 to) => Between(At(from), At(to));
}
