using System.Runtime.InteropServices;

namespace Fieldora.Scenes;

/// <summary>Builds a flat-shaded, vertex-coloured mesh out of boxes and other simple solids.</summary>
public sealed partial class BoxModel
{
    private const float TurnedAway = 0.25f;

    private readonly List<Vector3> vertices = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Colour> colours = [];
    private readonly List<Vector2> uv = [];
    private readonly List<Vector2> uv2 = [];
    private readonly List<BoneWeight> weights = [];
    private readonly List<List<int>> subMeshes = [];
    private Matrix4x4 placement = Matrix4x4.Identity;
    private bool skinned;

    /// <summary>The sub-mesh, and so the material slot, that new shapes go to.</summary>
    public int SubMesh { get; set; }

    /// <summary>The bone that new shapes follow, if any.</summary>
    public int? Bone { get; set; }

    /// <summary>Gives new vertices texture coordinates from their place in the model and their normal.</summary>
    public Func<Vector3, Vector3, Vector2>? Mapping { get; set; }

    /// <summary>The second texture coordinate of new vertices, which moving shaders read.</summary>
    public Vector2 Extra { get; set; }

    /// <summary>For a model that is only ever looked at along one direction: faces turned well away from it are left out.</summary>
    public Vector3 ViewDirection { get; init; }

    /// <summary>Moves, turns and scales the shapes added until the result is disposed. Placements nest.</summary>
    public Placement At(Vector3 position, Vector3 degrees = default, Vector3? scale = null)
    {
        var outer = new Placement(this, placement);
        placement = Matrix4x4.CreateScale(scale ?? Vector3.One) * Matrix4x4.CreateFromQuaternion(Quaternion.Euler(degrees))
            * Matrix4x4.CreateTranslation(position) * placement;
        return outer;
    }

    /// <summary>Adds a flat convex face whose corners run clockwise as seen from its front.</summary>
    public BoxModel Face(Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        int first = vertices.Count;
        foreach (Vector3 corner in corners)
        {
            vertices.Add(Vector3.Transform(corner, placement));
        }

        Span<Vector3> placed = CollectionsMarshal.AsSpan(vertices)[first..];
        if (placement.GetDeterminant() < 0)
        {
            placed.Reverse();
        }

        Vector3 normal = NormalOf(placed);
        if (Vector3.Dot(normal, ViewDirection) > TurnedAway)
        {
            vertices.RemoveRange(first, placed.Length);
            return this;
        }

        foreach (Vector3 corner in placed)
        {
            normals.Add(normal);
            colours.Add(colour);
            uv.Add(Mapping?.Invoke(corner, normal) ?? Vector2.Zero);
            uv2.Add(Extra);
            weights.Add(new BoneWeight(Bone ?? 0));
        }

        skinned |= Bone is not null;
        AddFan(first, placed.Length);
        return this;
    }

    /// <summary>Adds a flat convex face, whichever way round its corners run, that fronts roughly towards a direction.</summary>
    public BoxModel FaceTowards(Vector3 direction, Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        Span<Vector3> ordered = stackalloc Vector3[corners.Length];
        corners.CopyTo(ordered);
        if (Vector3.Dot(NormalOf(corners), direction) < 0)
        {
            ordered.Reverse();
        }

        return Face(colour, ordered);
    }

    public Mesh ToMesh(string name = "")
    {
        var mesh = new Mesh(name)
        {
            Vertices = CollectionsMarshal.AsSpan(vertices),
            Normals = CollectionsMarshal.AsSpan(normals),
            Colours = CollectionsMarshal.AsSpan(colours),
            Uv = CollectionsMarshal.AsSpan(uv),
            Uv2 = CollectionsMarshal.AsSpan(uv2),
            BoneWeights = skinned ? CollectionsMarshal.AsSpan(weights) : [],
            SubMeshCount = subMeshes.Count,
        };
        for (int i = 0; i < subMeshes.Count; i++)
        {
            mesh.SetTriangles(CollectionsMarshal.AsSpan(subMeshes[i]), i);
        }

        return mesh;
    }

    /// <summary>Makes an object on its parent's layer that shows the model, lit unless materials are given.</summary>
    public MeshRenderer Show(string name, Transform? parent, params Material[] materials) =>
        Shapes.Show(name, parent, ToMesh(name), materials);

    private static Vector3 NormalOf(ReadOnlySpan<Vector3> corners)
    {
        Vector3 area = Vector3.Zero;
        for (int i = 2; i < corners.Length; i++)
        {
            area += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        }

        return area == Vector3.Zero ? area : area / area.Length();
    }

    private void AddFan(int first, int count)
    {
        while (subMeshes.Count <= SubMesh)
        {
            subMeshes.Add([]);
        }

        for (int i = 2; i < count; i++)
        {
            subMeshes[SubMesh].AddRange(first, first + i - 1, first + i);
        }
    }

    /// <summary>Restores the placement that held before <see cref="At"/>.</summary>
    public readonly struct Placement(BoxModel model, Matrix4x4 outer) : IDisposable
    {
        public void Dispose() => model.placement = outer;
    }
}
