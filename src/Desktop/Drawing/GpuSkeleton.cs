using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>The bone matrices of a skinned renderer, as the rows of a float texture.</summary>
internal sealed class GpuSkeleton(GL gl, SkinnedRenderer renderer) : IDisposable
{
    public const int Unit = 1;

    private const uint TexelsPerBone = 4;

    private readonly uint handle = gl.GenTexture();
    private Matrix4x4[] matrices = [];
    private int uploadedPass = -1;
    private (Mesh? Mesh, int Version) examined;
    private bool blendsBones;

    public bool BlendsBones(Mesh mesh)
    {
        if (!ReferenceEquals(examined.Mesh, mesh) || examined.Version != mesh.Version)
        {
            (examined, blendsBones) = ((mesh, mesh.Version), GpuMesh.BlendsBones(mesh));
        }

        return blendsBones;
    }

    /// <summary>Binds the matrices, sending them only the first time in a pass.</summary>
    public void Bind(int pass)
    {
        gl.ActiveTexture(GLEnum.Texture0 + Unit);
        gl.BindTexture(GLEnum.Texture2D, handle);
        if (uploadedPass != pass)
        {
            uploadedPass = pass;
            Upload();
        }

        gl.ActiveTexture(GLEnum.Texture0);
    }

    public void Dispose() => gl.DeleteTexture(handle);

    private unsafe void Upload()
    {
        uint count = (uint)renderer.Bones.Length;
        if (matrices.Length != count)
        {
            matrices = new Matrix4x4[count];
            gl.TexImage2D(GLEnum.Texture2D, 0, (int)GLEnum.Rgba32f, TexelsPerBone, count, 0, GLEnum.Rgba, GLEnum.Float, null);
            GpuTexture.SetSampling(gl, TextureFilter.Point, TextureWrap.Clamp);
        }

        renderer.WriteSkinMatrices(matrices);
        foreach (ref Matrix4x4 matrix in matrices.AsSpan())
        {
            matrix = Matrix4x4.Transpose(matrix);
        }

        gl.TexSubImage2D<Matrix4x4>(GLEnum.Texture2D, 0, 0, 0, TexelsPerBone, count, GLEnum.Rgba, GLEnum.Float, matrices);
    }
}
