/*
 * Keeps one mesh in OpenGL buffers: interleaved vertices, bone weights and indices, tied together
 * by a vertex array. Draw goes through Bind, which sends everything again if the mesh's version
 * has moved on or if normals are now needed and were not sent. The scratch arrays are shared by
 * all meshes, so one upload has to finish before another begins.
 */
using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>
/// A mesh's buffers, refilled when the mesh has changed. All meshes share one vertex layout, because some drivers compile
/// a shader afresh for every layout that it meets.
/// </summary>
internal sealed unsafe class GpuMesh(GL gl, Mesh mesh) : IDisposable
{
    /// <summary>
    /// The channels of a vertex take locations 0 to 4, so the bones take 5 and 6.
    /// </summary>
    private const uint BonesLocation = 5;

    /// <summary>The floats in each field of a <see cref="Vertex"/>.</summary>
    private static readonly int[] ChannelSizes = [3, 3, 2, 2, 4];

    /// <summary>
    /// Scratch space that grows to the largest mesh met. Its contents count only until the next
    /// upload.
    /// </summary>
    private static Vector3[] derivedNormals = [];
    private static Vertex[] staging = [];

    private readonly uint vertexArray = gl.GenVertexArray();
    private readonly uint vertexBuffer = gl.GenBuffer();
    private readonly uint boneBuffer = gl.GenBuffer();
    private readonly uint indexBuffer = gl.GenBuffer();
    /// <summary>
    /// Matches no version from zero up, so the first Bind uploads.
    /// </summary>
    private int version = -1;
    /// <summary>
    /// Whether the vertices last sent carry real normals or zeros in their place.
    /// </summary>
    private bool hasNormals;

    public void Bind(bool needsNormals)
    {
        gl.BindVertexArray(vertexArray);
        // Normals once sent stay until the mesh changes, so drawing in turn with and without them
        // does not upload each time.
        if (version != mesh.Version || (needsNormals && !hasNormals))
        {
            UploadVertices(needsNormals);
            UploadBones();
            UploadIndices();
            version = mesh.Version;
        }
    }

    /// <summary>Draws ranges of a sub-mesh's indices in one call.</summary>
    public void Draw(int subMesh, ReadOnlySpan<Range> ranges, bool needsNormals, PrimitiveType primitive)
    {
        // Binding comes first, because the offsets below are read against the index buffer that
        // belongs to the bound vertex array.
        Bind(needsNormals);
        uint* counts = stackalloc uint[ranges.Length];
        void** starts = stackalloc void*[ranges.Length];
        for (int i = 0; i < ranges.Length; i++)
        {
            (int first, int count) = ranges[i].GetOffsetAndLength(mesh.GetTriangles(subMesh).Length);
            counts[i] = (uint)count;
            // This is a byte offset into the index buffer, not an address. If sub-mesh 0 has 300
            // indices, the range 6..12 of sub-mesh 1 starts at 1200 + 24 = 1224.
            starts[i] = (void*)(IndexBytesBefore(subMesh) + (first * sizeof(int)));
        }

        gl.MultiDrawElements(primitive, counts, DrawElementsType.UnsignedInt, starts, (uint)ranges.Length);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteBuffers([vertexBuffer, boneBuffer, indexBuffer]);
    }

    /// <summary>
    /// The span may still hold values from an earlier mesh, so the caller has to write each
    /// element.
    /// </summary>
    private static Span<T> Room<T>(ref T[] scratch, int count)
    {
        if (scratch.Length < count)
        {
            scratch = new T[count];
        }

        return scratch.AsSpan(0, count);
    }

    /// <summary>
    /// Sub-meshes lie one after another in the buffer. For sizes of 300 and 60 indices the answers
    /// are 0, 1200 and, when asked with the sub-mesh count, the total of 1440.
    /// </summary>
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
        // Without need, the mesh's own normals are handed back even if they are missing;
        // UploadVertices sees that from their length.
        if (!needed || mesh.Normals.Length == mesh.VertexCount)
        {
            return mesh.Normals;
        }

        Span<Vector3> normals = Room(ref derivedNormals, mesh.VertexCount);
        mesh.DeriveNormals(normals);
        return normals;
    }

    private void UploadVertices(bool needsNormals)
    {
        ReadOnlySpan<Vector3> normals = Normals(needsNormals);
        // Set before Interleave runs, which reads it.
        hasNormals = normals.Length == mesh.VertexCount;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, Interleave(normals), BufferUsageARB.DynamicDraw);
        // The offsets come out as 0, 12, 24, 32 and 40 bytes. They hold only while the sizes
        // follow the order of the fields in Vertex.
        for (int channel = 0, offset = 0; channel < ChannelSizes.Length; offset += ChannelSizes[channel++] * sizeof(float))
        {
            gl.EnableVertexAttribArray((uint)channel);
            gl.VertexAttribPointer(
                (uint)channel, ChannelSizes[channel], VertexAttribPointerType.Float, false, (uint)sizeof(Vertex), (void*)offset);
        }
    }

    private ReadOnlySpan<Vertex> Interleave(ReadOnlySpan<Vector3> normals)
    {
        Span<Vertex> vertices = Room(ref staging, mesh.VertexCount);
        ReadOnlySpan<Vector3> positions = mesh.Vertices;
        ReadOnlySpan<Vector2> uv = mesh.Uv, uv2 = mesh.Uv2;
        ReadOnlySpan<Colour> colours = mesh.Colours;
        // A channel counts only if it has one value per vertex. Otherwise it is filled whole with
        // a default: zero, or white for colours, which leaves a tint unchanged when multiplied.
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i] = new Vertex(
                positions[i],
                hasNormals ? normals[i] : Vector3.Zero,
                uv.Length == vertices.Length ? uv[i] : Vector2.Zero,
                uv2.Length == vertices.Length ? uv2[i] : Vector2.Zero,
                colours.Length == vertices.Length ? colours[i] : Colour.White);
        }

        return vertices;
    }

    private void UploadBones()
    {
        // Without a weight per vertex both attributes are switched off, since the vertex array
        // would otherwise go on reading the bones of an earlier upload.
        if (mesh.BoneWeights.Length != mesh.VertexCount)
        {
            gl.DisableVertexAttribArray(BonesLocation);
            gl.DisableVertexAttribArray(BonesLocation + 1);
            return;
        }

        gl.BindBuffer(BufferTargetARB.ArrayBuffer, boneBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, mesh.BoneWeights, BufferUsageARB.DynamicDraw);
        // Each half of a BoneWeight feeds one attribute of four integers, the second starting
        // midway through the struct. The integer form of the call passes them on unconverted.
        for (uint half = 0; half < 2; half++)
        {
            gl.EnableVertexAttribArray(BonesLocation + half);
            gl.VertexAttribIPointer(
                BonesLocation + half, 4, VertexAttribIType.Int, (uint)sizeof(BoneWeight), (void*)(half * sizeof(BoneWeight) / 2));
        }
    }

    private void UploadIndices()
    {
        // The vertex array remembers this binding, so it must already be bound, as Bind sees to.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        // Reserves room for all sub-meshes at once; the loop then fills it piece by piece.
        gl.BufferData(
            BufferTargetARB.ElementArrayBuffer, (nuint)IndexBytesBefore(mesh.SubMeshCount), null, BufferUsageARB.DynamicDraw);
        for (int i = 0; i < mesh.SubMeshCount; i++)
        {
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, IndexBytesBefore(i), mesh.GetTriangles(i));
        }
    }

    /// <summary>
    /// The fields go to the card as they lie in memory, so a change here needs the same change in
    /// ChannelSizes.
    /// </summary>
    private readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Vector2 Uv2, Colour Colour);
}
