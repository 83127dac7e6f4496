namespace Engine;

/// <summary>Triangles with clockwise front faces. Setters copy what they are given; getters are views of the mesh.</summary>
public sealed class Mesh : EngineObject
{
    private readonly MeshChannel<Vector3> vertices = new();
    private readonly MeshChannel<Vector3> normals = new();
    private readonly MeshChannel<Vector2> uv = new();
    private readonly MeshChannel<Vector2> uv2 = new();
    private readonly MeshChannel<Colour> colours = new();
    private readonly MeshChannel<BoneWeight> boneWeights = new();
    private readonly MeshChannel<Matrix4x4> bindPoses = new();
    private readonly List<MeshChannel<int>> subMeshes = [new()];
    private Bounds? bounds;

    public Mesh(string name = "") => Name = name;

    /// <summary>Rises with every change, so that copies of the data know when they are stale.</summary>
    public int Version { get; private set; }

    public int VertexCount => vertices.Count;

    public ReadOnlySpan<Vector3> Vertices
    {
        get => vertices.Span;
        set
        {
            Fill(vertices, value);
            bounds = null;
        }
    }

    public ReadOnlySpan<Vector3> Normals { get => normals.Span; set => Fill(normals, value); }

    public ReadOnlySpan<Vector2> Uv { get => uv.Span; set => Fill(uv, value); }

    public ReadOnlySpan<Vector2> Uv2 { get => uv2.Span; set => Fill(uv2, value); }

    public ReadOnlySpan<Colour> Colours { get => colours.Span; set => Fill(colours, value); }

    public ReadOnlySpan<BoneWeight> BoneWeights { get => boneWeights.Span; set => Fill(boneWeights, value); }

    /// <summary>Per bone, the matrix from the mesh's space to the bone's space at rest.</summary>
    public ReadOnlySpan<Matrix4x4> BindPoses { get => bindPoses.Span; set => Fill(bindPoses, value); }

    /// <summary>The indices of the first sub-mesh.</summary>
    public ReadOnlySpan<int> Triangles { get => GetTriangles(0); set => SetTriangles(value, 0); }

    public int SubMeshCount
    {
        get => subMeshes.Count;
        set
        {
            while (subMeshes.Count < value)
            {
                subMeshes.Add(new MeshChannel<int>());
            }

            int kept = Math.Max(value, 1);
            subMeshes.RemoveRange(kept, subMeshes.Count - kept);
            Version++;
        }
    }

    public Bounds Bounds { get => bounds ??= Boxes.Around(Vertices); set => bounds = value; }

    public ReadOnlySpan<int> GetTriangles(int subMesh) => subMeshes[subMesh].Span;

    public void SetTriangles(ReadOnlySpan<int> indices, int subMesh) => Fill(subMeshes[subMesh], indices);

    public void Clear()
    {
        Vertices = Normals = [];
        Uv = Uv2 = [];
        Colours = [];
        BoneWeights = [];
        SubMeshCount = 1;
        Triangles = [];
    }

    public void RecalculateBounds() => bounds = null;

    public void RecalculateNormals()
    {
        DeriveNormals(normals.Resize(VertexCount));
        Version++;
    }

    /// <summary>Writes for each vertex the mean normal of the triangles that use it.</summary>
    public void DeriveNormals(Span<Vector3> sums)
    {
        ReadOnlySpan<Vector3> points = Vertices;
        sums.Clear();
        foreach (MeshChannel<int> subMesh in subMeshes)
        {
            ReadOnlySpan<int> indices = subMesh.Span;
            for (int i = 0; i + 2 < indices.Length; i += 3)
            {
                (int a, int b, int c) = (indices[i], indices[i + 1], indices[i + 2]);
                Vector3 face = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
                sums[a] += face;
                sums[b] += face;
                sums[c] += face;
            }
        }

        foreach (ref Vector3 sum in sums)
        {
            // The smallest faces of a model are below the length at which Normalised gives up.
            sum = sum == Vector3.Zero ? sum : sum / sum.Length();
        }
    }

    private void Fill<T>(MeshChannel<T> channel, ReadOnlySpan<T> values) where T : struct
    {
        channel.Set(values);
        Version++;
    }
}
