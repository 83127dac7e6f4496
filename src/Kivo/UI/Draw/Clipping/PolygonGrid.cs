using Clipper2Lib;

namespace Kivo;

/// <summary>Polygon operations, done on an integer grid of a tenth of a unit so that equal corners compare equal.</summary>
internal static class PolygonGrid
{
    private const float ScaleFactor = 10;

    private static readonly Clipper64 clipper = new() { PreserveCollinear = false };
    private static readonly Path64 subject = [];
    private static readonly Path64 area = [];
    private static readonly Paths64 solution = [];

    public static Vector2 Snap(Vector2 point) => FromGrid(ToGrid(point));

    /// <summary>Points on the boundary count as inside.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> polygon, Vector2 point) =>
        Clipper.PointInPolygon(ToGrid(point), Fill(area, polygon)) != PointInPolygonResult.IsOutside;

    /// <summary>The first piece of what two polygons share; empty when <paramref name="pieces"/> is 0.</summary>
    public static Vector2[] Intersect(ReadOnlySpan<Vector2> polygon, ReadOnlySpan<Vector2> clip, out int pieces)
    {
        clipper.Clear();
        clipper.AddSubject(Fill(subject, polygon));
        clipper.AddClip(Fill(area, clip));
        clipper.Execute(ClipType.Intersection, FillRule.NonZero, solution);

        pieces = solution.Count;
        return pieces == 0 ? [] : [.. solution[0].Select(FromGrid)];
    }

    private static Path64 Fill(Path64 path, ReadOnlySpan<Vector2> polygon)
    {
        path.Clear();
        foreach (var point in polygon)
        {
            path.Add(ToGrid(point));
        }

        return path;
    }

    // Going through 32 bits saturates infinite and parked positions, which keeps the library's products in range.
    private static Point64 ToGrid(Vector2 point) => new((long)(int)(point.X * ScaleFactor), (long)(int)(point.Y * ScaleFactor));

    private static Vector2 FromGrid(Point64 point) => new(point.X / ScaleFactor, point.Y / ScaleFactor);
}
