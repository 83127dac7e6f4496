/*
 * Turns the cubes' matrices and colours into mesh data. BuildMeshes sizes the arrays from the cube
 * array, so it must run after that is allocated and before ShowNextMesh. WriteCube then fills one
 * cube's stretch of the shared arrays, and ShowNextMesh hands the whole of them to the mesh that
 * is not on show.
 */
namespace Fieldora;

// Two meshes take turns, so that the one being drawn is never the one being written.
public sealed partial class HUD_MeshParticles
{
    public const int verticesNeeded = 24;

    private const int FaceCorners = 4;

    private static readonly int[] FaceIndices = [0, 1, 2, 2, 3, 0];

    /// <summary>
    /// Six faces of four corners each. Faces share no vertices, so each gets a flat normal of its
    /// own when the normals are recalculated.
    /// </summary>
    private static readonly Vector3[] CubeCorners =
    [
        new(-1, 1, -1), new(1, 1, -1), new(1, -1, -1), new(-1, -1, -1),
        new(-1, 1, 1), new(1, 1, 1), new(1, 1, -1), new(-1, 1, -1),
        new(1, 1, -1), new(1, 1, 1), new(1, -1, 1), new(1, -1, -1),
        new(1, -1, -1), new(1, -1, 1), new(-1, -1, 1), new(-1, -1, -1),
        new(-1, 1, 1), new(-1, 1, -1), new(-1, -1, -1), new(-1, -1, 1),
        new(1, 1, 1), new(-1, 1, 1), new(-1, -1, 1), new(1, -1, 1),
    ];

    private Vector3[] vertices = [];
    private Colour[] colours = [];
    private Mesh[] meshes = [];
    private MeshHolder holder = null!;

    protected override void OnDestroy() => Array.ForEach(meshes, mesh => mesh.Destroy());

    private void BuildMeshes()
    {
        vertices = new Vector3[cubes.Length * verticesNeeded];
        colours = new Colour[vertices.Length];
        Vector2[] uv = [.. vertices.Select(_ => new Vector2(0.5f))];
        // Each face shifts the index pattern by its first corner: face 1 becomes 4, 5, 6, 6, 7, 4.
        int[] triangles =
        [
            .. Enumerable.Range(0, vertices.Length / FaceCorners)
                .SelectMany(face => FaceIndices.Select(corner => (face * FaceCorners) + corner)),
        ];
        meshes = [NewMesh(), NewMesh()];
        holder = this.GetOrAddComponent<MeshHolder>();

        Mesh NewMesh() => new("Confetti") { Vertices = vertices, Colours = colours, Uv = uv, Triangles = triangles };
    }

    private void WriteCube(int index, in Matrix4x4 placement, Colour colour)
    {
        // Cube 2 owns vertices 48 to 71.
        int first = index * verticesNeeded;
        for (int corner = 0; corner < verticesNeeded; corner++)
        {
            vertices[first + corner] = Vector3.Transform(CubeCorners[corner], placement);
            colours[first + corner] = colour;
        }
    }

    private void ShowNextMesh()
    {
        // When the holder has neither mesh yet, the first is taken.
        Mesh mesh = holder.Mesh == meshes[0] ? meshes[1] : meshes[0];
        mesh.Vertices = vertices;
        mesh.Colours = colours;
        mesh.RecalculateNormals();
        holder.Mesh = mesh;
    }
}
