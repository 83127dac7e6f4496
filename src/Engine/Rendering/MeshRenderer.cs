namespace Engine;

/// <summary>Draws the mesh of its object's <see cref="MeshHolder"/>.</summary>
public sealed class MeshRenderer : Renderer
{
    private MeshHolder? holder;

    public override Bounds Bounds => (Mesh?.Bounds ?? default).Transformed(MeshToWorld);

    private Mesh? Mesh
    {
        get
        {
            if (holder == null)
            {
                holder = GetComponent<MeshHolder>();
            }

            return holder?.Mesh;
        }
    }

    /// <summary>Gives an object a mesh holder and a renderer.</summary>
    public static MeshRenderer AddTo(SceneObject target, Mesh mesh, params Material[] materials)
    {
        target.AddComponent<MeshHolder>().Mesh = mesh;
        MeshRenderer renderer = target.AddComponent<MeshRenderer>();
        renderer.Materials = materials;
        return renderer;
    }

    public override Mesh? MeshFor(Camera camera) => Mesh;
}
