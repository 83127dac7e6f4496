/*
 * Builds a grid mesh and bends it anew on each frame. SetupMesh lays out the resting vertices,
 * which stay unchanged; OnFrame moves the phases on, adds Swing to each resting vertex to fill
 * waved, and works the normals out from that. The texture coordinates double as each vertex's
 * place on the cloth, from 0 at the left and bottom to 1 at the right and top.
 */
namespace Fieldora;

/// <summary>Turns its object into a cloth that is fixed along its left edge and waves. The texture covers it once.</summary>
public sealed class Flag : Behaviour
{
    private const float LongestHeadStart = 5f;

    /// <summary>
    /// Both counts must be at least 2, as the texture coordinates divide by one less and each
    /// normal needs a neighbour on both axes.
    /// </summary>
    public int numX = 20;
    public int numY = 17;
    public float width = 7f;
    public float height = 5f;

    /// <summary>How far the free edge swings along each axis.</summary>
    public float multX = 0.5f, multY = 0.1f, multZ = 1f;

    /// <summary>The spatial frequencies of the waves along x, y and z.</summary>
    public float multS = 1f, multC = 1f, multT = 7.5f;

    /// <summary>How fast those waves' phases change.</summary>
    public float incS = 1f, incC = -1.5f, incT = 1.25f;

    private Mesh? mesh;
    private Vector3[] verts = [];
    private Vector2[] uvs = [];
    private Vector3[] norms = [];
    private Vector3[] waved = [];
    private float startS;
    private float startC;
    private float startT;

    public Mesh SetupMesh()
    {
        (int Row, int Column)[] grid = [.. Enumerable.Range(0, numX * numY).Select(vertex => int.DivRem(vertex, numX))];
        verts = [.. grid.Select(at => new Vector3(at.Column * width / numX - width / 2, at.Row * height / numY - height / 2, 0f))];
        uvs = [.. grid.Select(at => new Vector2(at.Column / (numX - 1f), at.Row / (numY - 1f)))];
        norms = [.. grid.Select(_ => Vector3.Back)];
        waved = [.. verts];
        int[] tris = [.. grid.Where(at => at.Row < numY - 1 && at.Column < numX - 1)
            .SelectMany(at => Cell(at.Row * numX + at.Column))];

        mesh?.Destroy();
        mesh = new Mesh("Flag") { Vertices = verts, Uv = uvs, Normals = norms, Triangles = tris };
        Helper.GetOrAddComponent<MeshHolder>(this).Mesh = mesh;
        // Three separate random head starts keep flags made together from waving in step.
        AdvancePhases(Rng.Range(0f, LongestHeadStart), Rng.Range(0f, LongestHeadStart), Rng.Range(0f, LongestHeadStart));
        return mesh;
    }

    protected override void OnStart() => SetupMesh();

    protected override void OnFrame()
    {
        AdvancePhases(Clock.DeltaTime, Clock.DeltaTime, Clock.DeltaTime);
        // A missing or too small mesh is rebuilt before the loops, since SetupMesh also replaces
        // the arrays they run over.
        Mesh cloth = GetComponent<MeshHolder>()?.Mesh is { } held && held.VertexCount >= numX * numY ? held : SetupMesh();
        for (int vertex = 0; vertex < verts.Length; vertex++)
        {
            waved[vertex] = verts[vertex] + Swing(uvs[vertex].X, uvs[vertex].Y);
        }

        // A second pass, because a normal needs its neighbours' new positions.
        for (int vertex = 0; vertex < verts.Length; vertex++)
        {
            norms[vertex] = NormalAt(vertex);
        }

        cloth.Vertices = waved;
        cloth.Normals = norms;
    }

    protected override void OnDestroy() => mesh?.Destroy();

    /// <summary>
    /// Two triangles that share the diagonal: with numX 20, corner 0 gives 0, 20, 1 and 1, 20, 21.
    /// </summary>
    private int[] Cell(int corner) => [corner, corner + numX, corner + 1, corner + 1, corner + numX, corner + numX + 1];

    private void AdvancePhases(float secondsS, float secondsC, float secondsT)
    {
        startS -= secondsS * incS;
        startC -= secondsC * incC;
        startT -= secondsT * incT;
    }

    /// <summary>
    /// The factor along is 0 at the left edge, which holds it still, and 1 at the free edge.
    /// </summary>
    private Vector3 Swing(float along, float up) => along * new Vector3(
        multX * MathF.Sin(startS + along * multS),
        multY * MathF.Cos(startC + up * multC),
        multZ * MathF.Cos(startT + up * along * multT));

    /// <summary>Takes the neighbours above and to the right, or on the far edges those below and to the left.</summary>
    private Vector3 NormalAt(int vertex)
    {
        Vector3 here = waved[vertex];
        Vector3 up = vertex + numX < waved.Length ? waved[vertex + numX] - here : here - waved[vertex - numX];
        Vector3 right = (vertex + 1) % numX != 0 ? waved[vertex + 1] - here : here - waved[vertex - 1];
        return Vector3.Cross(up, right).Normalised;
    }
}
