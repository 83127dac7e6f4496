namespace Fieldora.Scenes;

/// <summary>Builds a piece of a footballer out of painted boxes, with a sub-mesh for each character shader it uses.</summary>
internal sealed class Figure
{
    private readonly List<string> shaders = [];
    private Mesh? mesh;

    public BoxModel Model { get; } = new() { Bone = 0 };

    public Figure Box(Paint paint, Triple centre, Triple size, float bevel = 0, Triple degrees = default)
    {
        if (!shaders.Contains(paint.Shader))
        {
            shaders.Add(paint.Shader);
        }

        Model.SubMesh = shaders.IndexOf(paint.Shader);
        Model.Bevelled(centre, size, bevel, paint.Key, degrees);
        return this;
    }

    /// <summary>Adds a box and its mirror image on the other side.</summary>
    public Figure Pair(Paint paint, Triple centre, Triple size, float bevel = 0, Triple degrees = default) =>
        Box(paint, centre, size, bevel, degrees)
            .Box(paint, centre with { X = -centre.X }, size, bevel, (degrees.X, -degrees.Y, -degrees.Z));

    /// <summary>Puts the finished figure on an object of its own, which a match destroys when it merges a side's meshes.</summary>
    public void Show(Transform parent, Transform[] bones, Matrix4x4[] bindPoses)
    {
        mesh ??= Model.ToMesh(parent.Name);
        mesh.BindPoses = bindPoses;
        SkinnedRenderer renderer = new SceneObject("Mesh", parent).AddComponent<SkinnedRenderer>();
        renderer.Mesh = mesh;
        renderer.Bones = bones;
        renderer.SharedMaterials = [.. shaders.Select(shader => new Material(shader))];
    }

    /// <summary>A vector that can be written as a plain tuple.</summary>
    internal readonly record struct Triple(float X, float Y, float Z)
    {
        public static implicit operator Triple((double X, double Y, double Z) values) =>
            new((float)values.X, (float)values.Y, (float)values.Z);

        public static implicit operator Vector3(Triple triple) => new(triple.X, triple.Y, triple.Z);
    }
}
