using System.Runtime.InteropServices;

namespace Kivo;

/// <summary>Collects an element's geometry and cuts it to the clip area. Shapes go in with y down and v from the top.</summary>
public class UIMeshData
{
    public readonly List<Vector3> meshVertices = [];
    public readonly List<Colour> meshColours = [];
    public readonly List<Vector2> meshUVs = [];
    public readonly List<Vector2> meshUV2s = [];
    public readonly List<int> meshTriangles = [];

    private Vector2[]? clipArea;

    /// <summary>The collector that elements take turns with: each fills it and copies it to its mesh within one call.</summary>
    public static UIMeshData Shared { get; } = new();

    public bool IsClipped => clipArea != null;

    /// <summary>Empties the lists and takes over the clip area that applies to an element.</summary>
    public UIMeshData Begin(UIElement element, UIClipper.ClipStatus clipStatus)
    {
        meshVertices.Clear();
        meshColours.Clear();
        meshUVs.Clear();
        meshUV2s.Clear();
        meshTriangles.Clear();
        clipArea = clipStatus == UIClipper.ClipStatus.Partial && UIClipper.GetClipPolygon() is { } polygon
            ? UIClipper.ConvertClipPolygonToClipSpace(element, polygon)
            : null;
        return this;
    }

    public void AddQuad(in Quad quad, in Quad uvs, Colour colour, bool rotated90 = false, bool uvFlipped = false)
    {
        if (clipArea == null)
        {
            AddFan(quad, uvs, colour);
        }
        else if (UIClipper.ClipVertices(quad, uvs, clipArea, out var points, out var pointUVs, out var indices, rotated90, uvFlipped))
        {
            AddMesh(points, pointUVs, indices, colour);
        }
    }

    /// <summary>Adds a convex part of a rectangle, textured as that part of the rectangle would be.</summary>
    public void AddConvex(ReadOnlySpan<Vector2> outline, in Quad rectangle, in Quad uvs, Colour colour)
    {
        if (clipArea == null)
        {
            Span<Vector2> outlineUVs = stackalloc Vector2[outline.Length];
            for (int i = 0; i < outline.Length; i++)
            {
                outlineUVs[i] = uvs.At(rectangle.FractionAt(outline[i]));
            }

            AddFan(outline, outlineUVs, colour);
        }
        else if (UIClipper.ClipVerticesNonQuad(outline, rectangle, uvs, clipArea, out var points, out var pointUVs, out var indices))
        {
            AddMesh(points, pointUVs, indices, colour);
        }
    }

    /// <summary>Adds triangles that are already in mesh space, without clipping them.</summary>
    public void AddMesh(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<Vector2> uvs, ReadOnlySpan<int> indices, Colour colour)
    {
        foreach (int index in indices)
        {
            meshTriangles.Add(meshVertices.Count + index);
        }

        for (int i = 0; i < vertices.Length; i++)
        {
            AddVertex(vertices[i], uvs[i], colour);
        }
    }

    public void AddVertex(Vector3 position, Vector2 uv, Colour colour)
    {
        meshVertices.Add(position);
        meshUVs.Add(uv);
        meshColours.Add(colour);
    }

    public void ApplySkew(UIElement element)
    {
        if (element.Skew != Vector2.Zero)
        {
            element.SkewVertices(element.Skew.X, element.Skew.Y, meshVertices);
        }
    }

    public void CopyTo(Mesh mesh)
    {
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(meshVertices);
        mesh.Colours = CollectionsMarshal.AsSpan(meshColours);
        mesh.Uv = CollectionsMarshal.AsSpan(meshUVs);
        mesh.Uv2 = CollectionsMarshal.AsSpan(meshUV2s);
        mesh.Triangles = CollectionsMarshal.AsSpan(meshTriangles);
    }

    private void AddFan(ReadOnlySpan<Vector2> outline, ReadOnlySpan<Vector2> uvs, Colour colour)
    {
        int first = meshVertices.Count;
        for (int i = 0; i < outline.Length; i++)
        {
            AddVertex(Quad.ToMeshSpace(outline[i]), Quad.FlipV(uvs[i]), colour);
            if (i >= 2)
            {
                meshTriangles.AddRange(first, first + i - 1, first + i);
            }
        }
    }
}
