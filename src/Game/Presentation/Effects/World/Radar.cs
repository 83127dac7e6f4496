/*
 * Fills mesh arrays with one flat quad for each marker, while the caller keeps the running vertex
 * and index positions and passes them by reference. AddQuad writes a quad's normals, colour and
 * triangles and leaves its corners to AddQuadFast, which can later move the quad alone.
 * OnCameraChanged has to set plrPosScale first, since at its initial zero all quads land on the
 * origin.
 */
namespace Fieldora;

/// <summary>The makings of a mini-map, a quad to each marker. It keeps itself switched off.</summary>
public sealed class Radar : Behaviour
{
    private const int Markers = 23;
    private const int Corners = 4;
    private const float TiltedPitchShrink = 0.70710677f;

    private static readonly int[] QuadIndices = [0, 1, 2, 0, 2, 3];

    public float markerSize = 0.005f;
    public Vector3[] verts = new Vector3[Markers * Corners];
    public Vector3[] norms = new Vector3[Markers * Corners];
    public Vector2[] uvs = new Vector2[Markers * Corners];
    public Colour[] colors = new Colour[Markers * Corners];
    public int[] tris = new int[Markers * QuadIndices.Length];
    public bool rebuildColours;
    public Vector3 plrPosScale;

    public void ResetColours() => rebuildColours = true;

    public void OnCameraChanged(object? args)
    {
        plrPosScale = Globals.pitchWorldToPitchScale;
        plrPosScale.Z *= Globals.pitchGo.Transform.LocalScale.Z > 1 ? TiltedPitchShrink : 1;
        Transform.Position = new Vector3(GameCameraManager.Instance.cam.Aspect - 0.2f, -1, 0.7f);
        Transform.LocalScale = new Vector3(0.32f, 0.5f, 1);
    }

    /// <summary>
    /// Takes four vertices and six indices: from vi = 4 it writes 4, 5, 6, 4, 6, 7 and leaves vi at
    /// 8. The arrays hold 23 quads, and one more throws.
    /// </summary>
    public void AddQuad(SceneObject go, Colour col, ref int vi, ref int ti)
    {
        Array.Fill(norms, Vector3.Up, vi, Corners);
        Array.Fill(uvs, Vector2.Zero, vi, Corners);
        Array.Fill(colors, col, vi, Corners);
        foreach (int corner in QuadIndices)
        {
            tris[ti++] = vi + corner;
        }

        // Comes last because it advances vi, which the fills and indices above still need at the
        // quad's first corner.
        AddQuadFast(go, ref vi);
    }

    /// <summary>Moves a quad that has been added before.</summary>
    public void AddQuadFast(SceneObject go, ref int vi)
    {
        Vector3 centre = go.Transform.Position * plrPosScale / 2;
        verts[vi++] = centre + new Vector3(-markerSize, 0, markerSize);
        verts[vi++] = centre + new Vector3(markerSize, 0, markerSize);
        verts[vi++] = centre + new Vector3(markerSize, 0, -markerSize);
        verts[vi++] = centre + new Vector3(-markerSize, 0, -markerSize);
    }

    protected override void OnStart() => SceneObject.SetActiveRecursively(false);

    protected override void OnFrame() => SceneObject.SetActiveRecursively(false);
}
