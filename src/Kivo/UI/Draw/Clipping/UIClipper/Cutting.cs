using System.Diagnostics.CodeAnalysis;

namespace Kivo;

public static partial class UIClipper
{
    private const float MinimumExtent = 0.001f;

    private static readonly Triangulator triangulator = new();
    private static readonly Vector3[] simpleClippedVertices = new Vector3[4];
    private static readonly Vector2[] simpleClippedUVs = new Vector2[4];
    private static readonly int[] simpleClippedTriangles = [0, 1, 2, 2, 3, 0];

    /// <summary>
    /// Cuts a quad to an area. Corners go in with y down and v from the top, and come out with y up and v from
    /// the bottom, in buffers that the next call may reuse. False means that nothing is left.
    /// </summary>
    /// <param name="rotated90">The first edge of the quad runs vertically.</param>
    /// <param name="uvFlipped">The first edge runs along v in the texture.</param>
    public static bool ClipVertices(
        in Quad vertices,
        in Quad uvs,
        Vector2[] clipRect,
        [NotNullWhen(true)] out Vector3[]? clippedVertices,
        [NotNullWhen(true)] out Vector2[]? clippedUVs,
        [NotNullWhen(true)] out int[]? clippedTriangles,
        bool rotated90 = false,
        bool uvFlipped = false)
    {
        if (!IsComplex && clipRect.Length == 4)
        {
            bool isVisible = ClampQuad(vertices, clipRect);
            (clippedVertices, clippedUVs, clippedTriangles) =
                isVisible ? (simpleClippedVertices, simpleClippedUVs, simpleClippedTriangles) : default;
        }
        else
        {
            CutPolygon(vertices, clipRect, out clippedVertices, out clippedUVs, out clippedTriangles);
        }

        if (clippedVertices == null || clippedUVs == null || clippedTriangles == null)
        {
            return false;
        }

        MapTexture(clippedVertices, clippedUVs, vertices, uvs, rotated90 != uvFlipped);
        return true;
    }

    /// <summary>Cuts any polygon to an area, with texture coordinates that follow the mapping of one rectangle onto another.</summary>
    public static bool ClipVerticesNonQuad(
        ReadOnlySpan<Vector2> vertices,
        in Quad vertexRect,
        in Quad uvRect,
        Vector2[] clipRect,
        [NotNullWhen(true)] out Vector3[]? clippedVertices,
        [NotNullWhen(true)] out Vector2[]? clippedUVs,
        [NotNullWhen(true)] out int[]? clippedTriangles)
    {
        if (!CutPolygon(vertices, clipRect, out clippedVertices, out clippedUVs, out clippedTriangles))
        {
            return false;
        }

        MapTexture(clippedVertices, clippedUVs, vertexRect, uvRect, false);
        return true;
    }

    private static bool ClampQuad(in Quad quad, Vector2[] area)
    {
        var (min, max) = BoxOf(area);
        for (int i = 0; i < simpleClippedVertices.Length; i++)
        {
            simpleClippedVertices[i] = Quad.ToMeshSpace(Vector2.Clamp(quad[i], min, max));
        }

        var extent = Vector3.Abs(simpleClippedVertices[2] - simpleClippedVertices[0]);
        return extent.X >= MinimumExtent && extent.Y >= MinimumExtent;
    }

    private static bool CutPolygon(
        ReadOnlySpan<Vector2> polygon,
        Vector2[] area,
        [NotNullWhen(true)] out Vector3[]? vertices,
        [NotNullWhen(true)] out Vector2[]? uvs,
        [NotNullWhen(true)] out int[]? triangles)
    {
        var points = PolygonGrid.Intersect(polygon, area, out int pieces);
        if (pieces != 1)
        {
            (vertices, uvs, triangles) = (null, null, null);
            return false;
        }

        vertices = Array.ConvertAll(points, Quad.ToMeshSpace);
        uvs = new Vector2[points.Length];
        triangles = triangulator.Triangulate(points);
        return true;
    }

    /// <param name="transposed">Whether u follows y, and v follows x.</param>
    private static void MapTexture(Vector3[] vertices, Vector2[] uvs, in Quad quad, in Quad texture, bool transposed)
    {
        for (int i = 0; i < vertices.Length; i++)
        {
            var fraction = quad.FractionAt(new Vector2(vertices[i].X, -vertices[i].Y));
            uvs[i] = Quad.FlipV(texture.At(transposed ? new Vector2(fraction.Y, fraction.X) : fraction));
        }
    }
}
