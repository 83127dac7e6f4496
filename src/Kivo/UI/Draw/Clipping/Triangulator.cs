/*
 * Walks round the polygon's corners and cuts off each ear it meets until two corners remain.
 * FillRing first orders the indices so that convex corners have a positive cross product, which
 * IsEar depends on. The lists are reused, so one instance serves one call at a time, while the
 * returned array is a fresh copy.
 */
namespace Kivo;

/// <summary>Cuts a simple polygon into triangles by clipping its ears.</summary>
public sealed class Triangulator
{
    private readonly List<int> ring = [];
    private readonly List<int> indices = [];

    /// <summary>Three indices for each triangle. A polygon that crosses itself gives the triangles found before that showed.</summary>
    public int[] Triangulate(ReadOnlySpan<Vector2> points)
    {
        indices.Clear();
        FillRing(points);

        // Starting on the last corner makes corner 0 the first tip. The square (0,0), (1,0),
        // (1,1), (0,1) gives 3, 0, 1 and then 1, 2, 3.
        int tip = ring.Count - 1;
        // Two laps without an ear end the search; each cut renews the allowance.
        int attempts = 2 * ring.Count;
        while (ring.Count > 2 && attempts-- > 0)
        {
            int before = tip % ring.Count;
            tip = (before + 1) % ring.Count;
            int after = (tip + 1) % ring.Count;
            if (IsEar(points, ring[before], ring[tip], ring[after]))
            {
                indices.AddRange(ring[before], ring[tip], ring[after]);
                // The tip position now holds the corner that came after, which serves as before in
                // the next step.
                ring.RemoveAt(tip);
                attempts = 2 * ring.Count;
            }
        }

        return [.. indices];
    }

    private static float Cross(Vector2 first, Vector2 second) => first.X * second.Y - first.Y * second.X;

    /// <summary>Lists the points in the direction that encloses a positive area.</summary>
    private void FillRing(ReadOnlySpan<Vector2> points)
    {
        ring.Clear();
        float area = 0;
        for (int i = 0; i < points.Length; i++)
        {
            ring.Add(i);
            area += Cross(points[i], points[(i + 1) % points.Length]);
        }

        if (area <= 0)
        {
            ring.Reverse();
        }
    }

    private bool IsEar(ReadOnlySpan<Vector2> points, int before, int tip, int after)
    {
        var (a, b, c) = (points[before], points[tip], points[after]);
        // Rejects reflex corners and flat ones, where the three points lie on a line.
        if (Cross(b - a, c - a) <= float.Epsilon)
        {
            return false;
        }

        foreach (int other in ring)
        {
            var point = points[other];
            // Points on an edge count as inside, so another corner that touches the triangle
            // blocks the cut.
            bool isInside = Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0 && Cross(b - a, point - a) >= 0;
            if (isInside && other != before && other != tip && other != after)
            {
                return false;
            }
        }

        return true;
    }
}
