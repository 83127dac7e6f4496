namespace Fieldora.Desktop;

/// <summary>
/// A skinned mesh cut into stretches of triangles that follow one bone. A whole side is one mesh and most of it is out of
/// view, so drawing only the stretches in view saves most of the skinning.
/// </summary>
internal sealed class SkinPieces
{
    private const int SeveralBones = -1;

    private readonly Mesh mesh;
    private readonly int version;
    private readonly Piece[][] subMeshes;
    private readonly List<Range> visible = [];

    public SkinPieces(Mesh mesh)
    {
        (this.mesh, version) = (mesh, mesh.Version);
        subMeshes = [.. Enumerable.Range(0, mesh.SubMeshCount).Select(Cut)];
        BlendsBones = mesh.BoneWeights.ToArray().Any(IsBlended);
    }

    /// <summary>Whether any vertex follows more than one bone.</summary>
    public bool BlendsBones { get; }

    public bool Describes(Mesh other) => ReferenceEquals(mesh, other) && version == other.Version;

    /// <summary>The index ranges of a sub-mesh that may be seen; the list is reused by the next call.</summary>
    public List<Range> InView(int subMesh, ReadOnlySpan<Matrix4x4> skinMatrices, in ViewVolume volume)
    {
        visible.Clear();
        foreach ((int start, int end, int bone, Bounds box) in subMeshes[subMesh])
        {
            if ((uint)bone < skinMatrices.Length && !volume.Touches(box.Transformed(skinMatrices[bone])))
            {
                continue;
            }

            if (visible.Count > 0 && visible[^1].End.Value == start)
            {
                visible[^1] = visible[^1].Start..end;
            }
            else
            {
                visible.Add(start..end);
            }
        }

        return visible;
    }

    private static bool IsBlended(BoneWeight weight) => weight.Weight1 != 0 || weight.Weight2 != 0 || weight.Weight3 != 0;

    private int BoneOf(int vertex) => IsBlended(mesh.BoneWeights[vertex]) ? SeveralBones : mesh.BoneWeights[vertex].Bone0;

    private Piece[] Cut(int subMesh)
    {
        var pieces = new List<Piece>();
        ReadOnlySpan<int> indices = mesh.GetTriangles(subMesh);
        for (int start = 0; start + 2 < indices.Length; start += 3)
        {
            (int a, int b, int c) = (indices[start], indices[start + 1], indices[start + 2]);
            int bone = BoneOf(a) == BoneOf(b) && BoneOf(a) == BoneOf(c) ? BoneOf(a) : SeveralBones;
            if (pieces.Count == 0 || pieces[^1].Bone != bone)
            {
                pieces.Add(new Piece(start, start, bone, new Bounds(mesh.Vertices[a], Vector3.Zero)));
            }

            Bounds box = pieces[^1].Box;
            foreach (int vertex in indices.Slice(start, 3))
            {
                box.Encapsulate(mesh.Vertices[vertex]);
            }

            pieces[^1] = pieces[^1] with { End = start + 3, Box = box };
        }

        return [.. pieces];
    }

    private readonly record struct Piece(int Start, int End, int Bone, Bounds Box);
}
