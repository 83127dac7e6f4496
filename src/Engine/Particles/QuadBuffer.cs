using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Gathers the quads of a mesh that is rebuilt for every picture.</summary>
public sealed class QuadBuffer
{
    private readonly List<Vector3> corners = [];
    private readonly List<Colour> colours = [];
    private readonly List<Vector2> uv = [];
    private readonly List<int> indices = [];

    /// <summary>Adds a corner; every four, going clockwise, make a quad.</summary>
    public void Add(Vector3 corner, Colour colour, Vector2 texturePoint)
    {
        corners.Add(corner);
        colours.Add(colour);
        uv.Add(texturePoint);
        if (corners.Count % 4 == 0)
        {
            int first = corners.Count - 4;
            indices.AddRange(first, first + 1, first + 2, first, first + 2, first + 3);
        }
    }

    /// <summary>Adds a quad that shows the whole texture and reaches one vector to the right and one up from its centre.</summary>
    public void AddQuad(Vector3 centre, Vector3 right, Vector3 up, Colour colour)
    {
        Add(centre - right - up, colour, Vector2.Zero);
        Add(centre - right + up, colour, Vector2.UnitY);
        Add(centre + right + up, colour, Vector2.One);
        Add(centre + right - up, colour, Vector2.UnitX);
    }

    /// <summary>Moves what was gathered into a mesh.</summary>
    public Mesh Flush(Mesh mesh)
    {
        mesh.Vertices = CollectionsMarshal.AsSpan(corners);
        mesh.Colours = CollectionsMarshal.AsSpan(colours);
        mesh.Uv = CollectionsMarshal.AsSpan(uv);
        mesh.Triangles = CollectionsMarshal.AsSpan(indices);
        corners.Clear();
        colours.Clear();
        uv.Clear();
        indices.Clear();
        return mesh;
    }
}
