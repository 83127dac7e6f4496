namespace Fieldora.Scenes;

/// <summary>
/// Shapes an aim arc's two children: a dashed flight and its track on the grass. The match puts the arc at the ball and
/// scales it to the flight's peak and length; wherever the ball is held, the flight has to come down on the ground.
/// </summary>
public sealed class AimArc : Behaviour
{
    private const int Dashes = 18;
    private const float DashShare = 0.62f;
    private const float GroundClearance = 0.04f;

    private readonly Vector3[] vertices = new Vector3[Dashes * 4];
    private Mesh flight = null!;
    private Mesh track = null!;

    protected override void OnCreate()
    {
        flight = PrepareMesh(0, Colour.White);
        track = PrepareMesh(1, FlatShapes.Shade.WithAlpha(0.6f));
    }

    protected override void OnLateFrame()
    {
        float peak = Transform.LocalScale.Y;
        float drop = peak > 0 ? (GroundClearance - Transform.Position.Y) / peak : 0;
        Shape(flight, start: 0, end: drop, bulge: MathF.Max(0, 1 + drop / 2));
        Shape(track, start: drop, end: drop, bulge: 0);
    }

    private Mesh PrepareMesh(int child, Colour colour)
    {
        Mesh mesh = Transform.GetChild(child).GetComponent<MeshHolder>()!.Mesh!;
        mesh.Vertices = vertices;
        mesh.Colours = vertices.Select(_ => colour).ToArray();
        mesh.Triangles = Enumerable.Range(0, Dashes)
            .SelectMany(dash => new[] { 0, 2, 1, 1, 2, 3 }.Select(i => dash * 4 + i)).ToArray();
        return mesh;
    }

    private void Shape(Mesh mesh, float start, float end, float bulge)
    {
        for (int edge = 0; edge < Dashes * 2; edge++)
        {
            float along = (edge / 2 + edge % 2 * DashShare) / Dashes;
            float height = Maths.Lerp(start, end, along) + 4 * bulge * along * (1 - along);
            float halfWidth = Maths.Lerp(0.2f, 0.5f, along);
            vertices[edge * 2] = new Vector3(-halfWidth, height, along);
            vertices[edge * 2 + 1] = new Vector3(halfWidth, height, along);
        }

        mesh.Vertices = vertices;
        mesh.RecalculateBounds();
    }
}
