using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>A mesh's buffers, refilled when the mesh has changed.</summary>
internal sealed unsafe class GpuMesh(GL gl, Mesh mesh) : IDisposable
{
    private const uint ColourLocation = 4;

    private const uint BonesLocation = 5;

    private static Vector3[] derivedNormals = [];

    private readonly uint vertexArray = gl.GenVertexArray();
    private readonly uint vertexBuffer = gl.GenBuffer();
    private readonly uint indexBuffer = gl.GenBuffer();
    private readonly List<uint> absentChannels = [];
    private int version = -1;
    private bool hasNormals;
    private int filled;

    /// <summary>Draws ranges of a sub-mesh's indices in one call.</summary>
    public void Draw(int subMesh, ReadOnlySpan<Range> ranges, bool needsNormals, PrimitiveType primitive)
    {
        gl.BindVertexArray(vertexArray);
        if (version != mesh.Version || (needsNormals && !hasNormals))
        {
            UploadVertices(needsNormals);
            UploadIndices();
            version = mesh.Version;
        }

        // OpenGL 3.3 leaves a channel's constant undefined after any mesh that has the channel.
        foreach (uint location in absentChannels)
        {
            gl.VertexAttrib4(location, location == ColourLocation ? Vector4.One : Vector4.Zero);
        }

        uint* counts = stackalloc uint[ranges.Length];
        void** starts = stackalloc void*[ranges.Length];
        for (int i = 0; i < ranges.Length; i++)
        {
            (int first, int count) = ranges[i].GetOffsetAndLength(mesh.GetTriangles(subMesh).Length);
            counts[i] = (uint)count;
            starts[i] = (void*)(IndexBytesBefore(subMesh) + (first * sizeof(int)));
        }

        gl.MultiDrawElements(primitive, counts, DrawElementsType.UnsignedInt, starts, (uint)ranges.Length);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteBuffer(vertexBuffer);
        gl.DeleteBuffer(indexBuffer);
    }

    private int IndexBytesBefore(int subMesh)
    {
        int count = 0;
        for (int i = 0; i < subMesh; i++)
        {
            count += mesh.GetTriangles(i).Length;
        }

        return count * sizeof(int);
    }

    private ReadOnlySpan<Vector3> Normals(bool needed)
    {
        if (!needed || mesh.Normals.Length == mesh.VertexCount)
        {
            return mesh.Normals;
        }

        if (derivedNormals.Length < mesh.VertexCount)
        {
            derivedNormals = new Vector3[mesh.VertexCount];
        }

        Span<Vector3> normals = derivedNormals.AsSpan(0, mesh.VertexCount);
        mesh.DeriveNormals(normals);
        return normals;
    }

    private void UploadVertices(bool needsNormals)
    {
        int bytesPerVertex =
            (2 * sizeof(Vector3)) + (2 * sizeof(Vector2)) + sizeof(Colour) + (mesh.BoneWeights.IsEmpty ? 0 : sizeof(BoneWeight));
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(mesh.VertexCount * bytesPerVertex), null, BufferUsageARB.DynamicDraw);
        filled = 0;
        absentChannels.Clear();
        UploadFloats(0, mesh.Vertices);
        hasNormals = UploadFloats(1, Normals(needsNormals));
        UploadFloats(2, mesh.Uv);
        UploadFloats(3, mesh.Uv2);
        UploadFloats(ColourLocation, mesh.Colours);
        UploadBones();
    }

    private bool UploadFloats<T>(uint location, ReadOnlySpan<T> values) where T : unmanaged
    {
        if (values.Length != mesh.VertexCount)
        {
            gl.DisableVertexAttribArray(location);
            absentChannels.Add(location);
            return false;
        }

        gl.EnableVertexAttribArray(location);
        gl.VertexAttribPointer(location, sizeof(T) / sizeof(float), VertexAttribPointerType.Float, false, 0, (void*)Append(values));
        return true;
    }

    private void UploadBones()
    {
        if (mesh.BoneWeights.Length != mesh.VertexCount)
        {
            gl.DisableVertexAttribArray(BonesLocation);
            gl.DisableVertexAttribArray(BonesLocation + 1);
            return;
        }

        int start = Append(mesh.BoneWeights);
        for (uint half = 0; half < 2; half++)
        {
            gl.EnableVertexAttribArray(BonesLocation + half);
            gl.VertexAttribIPointer(
                BonesLocation + half, 4, VertexAttribIType.Int, (uint)sizeof(BoneWeight),
                (void*)(start + (half * sizeof(BoneWeight) / 2)));
        }
    }

    private int Append<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        int start = filled;
        gl.BufferSubData(BufferTargetARB.ArrayBuffer, start, values);
        filled += values.Length * sizeof(T);
        return start;
    }

    private void UploadIndices()
    {
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BufferData(
            BufferTargetARB.ElementArrayBuffer, (nuint)IndexBytesBefore(mesh.SubMeshCount), null, BufferUsageARB.DynamicDraw);
        for (int i = 0; i < mesh.SubMeshCount; i++)
        {
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, IndexBytesBefore(i), mesh.GetTriangles(i));
        }
    }
}
