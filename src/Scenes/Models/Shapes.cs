namespace Fieldora.Scenes;

/// <summary>Meshes and textures that many scenes share, and the way to put a mesh on show.</summary>
public static class Shapes
{
    private const int SpotSize = 64;

    /// <summary>A textured unit square in the x-y plane, facing -z.</summary>
    public static Mesh Quad => field ??= new BoxModel { Mapping = (point, _) => new Vector2(point.X + 0.5f, point.Y + 0.5f) }
        .Panel(Vector3.Zero, Vector3.UnitX / 2, Vector3.UnitY / 2, Vector3.Back, Colour.White).ToMesh("Quad");

    /// <summary>A textured unit square in the x-z plane, facing up.</summary>
    public static Mesh GroundQuad => field ??= new BoxModel { Mapping = (point, _) => new Vector2(point.X + 0.5f, point.Z + 0.5f) }
        .Panel(Vector3.Zero, Vector3.UnitX / 2, Vector3.UnitZ / 2, Vector3.Up, Colour.White).ToMesh("GroundQuad");

    /// <summary>A white disc that fades from its centre.</summary>
    public static Texture Glow => field ??= Spot(0);

    /// <summary>A white disc with a soft rim.</summary>
    public static Texture Disc => field ??= Spot(0.7f);

    /// <summary>Makes an object on its parent's layer that shows a mesh, lit unless materials are given.</summary>
    public static MeshRenderer Show(string name, Transform? parent, Mesh mesh, params Material[] materials) =>
        MeshRenderer.AddTo(new SceneObject(name, parent), mesh, materials.Length > 0 ? materials : [Materials.Lit]);

    /// <summary>Beams in the x-y plane that fade outwards. The angles are in degrees, clockwise from straight up.</summary>
    public static Mesh Rays(int count, float radius, Colour colour, float width, float firstAt = 0)
    {
        var model = new BoxModel();
        for (int ray = 0; ray < count; ray++)
        {
            float degrees = firstAt + ray * 360f / count;
            model.Face(colour, Vector3.Zero, Rim(degrees - width / 2), Rim(degrees + width / 2));
        }

        Mesh mesh = model.ToMesh("Rays");
        mesh.Colours = mesh.Vertices.ToArray().Select(corner => corner == Vector3.Zero ? colour : colour.WithAlpha(0)).ToArray();
        return mesh;

        Vector3 Rim(float degrees) => Quaternion.AngleAxis(-degrees, Vector3.UnitZ) * Vector3.Up * radius;
    }

    private static Texture Spot(float solidShare) => Texture.Painted(SpotSize, SpotSize, (x, y) =>
    {
        float reach = ((new Vector2(x + 0.5f, y + 0.5f) * 2 / SpotSize) - Vector2.One).Length();
        return Colour.White.WithAlpha(Maths.SmoothStep(1, 0, Maths.InverseLerp(solidShare, 1, reach)));
    });
}
