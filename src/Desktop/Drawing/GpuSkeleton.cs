using Silk.NET.OpenGL;

namespace Fieldora.Desktop;

/// <summary>The bone matrices of a skinned renderer, as the rows of a float texture.</summary>
internal sealed class GpuSkeleton(GL gl, SkinnedRenderer renderer) : IDisposable
{
    public const int Unit = 1;

    private const uint TexelsPerBone = 4;

    private readonly uint handle = gl.GenTexture();
    private Matrix4x4[] matrices = [];
    private Matrix4x4[] rows = [];
    private int uploadedPass = -1;
    private SkinPieces? pieces;

    /// <summary>The matrices last sent.</summary>
    public ReadOnlySpan<Matrix4x4> Matrices => matrices;

    public SkinPieces PiecesOf(Mesh mesh) => pieces?.Describes(mesh) == true ? pieces : pieces = new SkinPieces(mesh);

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
            (matrices, rows) = (new Matrix4x4[count], new Matrix4x4[count]);

            // With a height that is always a power of two, no driver needs a second copy of each skinning shader.
            uint height = BitOperations.RoundUpToPowerOf2(count);
            gl.TexImage2D(GLEnum.Texture2D, 0, (int)GLEnum.Rgba32f, TexelsPerBone, height, 0, GLEnum.Rgba, GLEnum.Float, null);
            GpuTexture.SetSampling(gl, TextureFilter.Point, TextureWrap.Clamp);
        }

        renderer.WriteSkinMatrices(matrices);
        for (int i = 0; i < count; i++)
        {
            rows[i] = Matrix4x4.Transpose(matrices[i]);
        }

        gl.TexSubImage2D<Matrix4x4>(GLEnum.Texture2D, 0, 0, 0, TexelsPerBone, count, GLEnum.Rgba, GLEnum.Float, rows);
    }
}
