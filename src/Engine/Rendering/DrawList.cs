using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Works out what a camera sees and in which order it is drawn.</summary>
public sealed class DrawList
{
    private readonly List<Renderer> renderers = [];
    private readonly List<DrawItem> items = [];
    private readonly List<DrawItem> casters = [];

    /// <summary>Those last gathered, whether or not a camera sees them.</summary>
    public ReadOnlySpan<Renderer> Renderers => CollectionsMarshal.AsSpan(renderers);

    /// <summary>
    /// Notes every enabled renderer in tree order; call it before <see cref="For"/> whenever the scene has changed.
    /// </summary>
    public void Gather()
    {
        renderers.Clear();
        foreach (Scene scene in Scene.Loaded)
        {
            for (int i = 0; i < scene.Roots.Count; i++)
            {
                Gather(scene.Roots[i]);
            }
        }
    }

    /// <summary>By queue; opaque things near to far, transparent ones far to near; then in tree order.</summary>
    public ReadOnlySpan<DrawItem> For(Camera camera)
    {
        Span<DrawItem> seen = Collect(camera, new ViewVolume(camera.WorldToClip), castersOnly: false);
        seen.Sort(static (first, second) =>
            (first.Queue, first.Distance, first.TreeOrder).CompareTo((second.Queue, second.Distance, second.TreeOrder)));
        return seen;
    }

    /// <summary>What throws a shadow among the camera's layers and within a light's volume.</summary>
    public ReadOnlySpan<DrawItem> ShadowCasters(Camera camera, ViewVolume volume) => Collect(camera, volume, castersOnly: true);

    private static float DistanceOf(Vector3 point, Camera camera) => camera.SortMode switch
    {
        TransparencySort.CustomAxis => Vector3.Dot(point, camera.SortAxis),
        TransparencySort.Perspective => Vector3.Distance(point, camera.Transform.Position),
        TransparencySort.Default when !camera.Orthographic => Vector3.Distance(point, camera.Transform.Position),
        _ => Vector3.Dot(point, camera.Transform.Forward),
    };

    private void Gather(SceneObject node)
    {
        if (!node.ActiveInHierarchy)
        {
            return;
        }

        for (int i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is Renderer { Enabled: true } renderer)
            {
                renderers.Add(renderer);
            }
        }

        foreach (Transform child in node.Transform.Children)
        {
            Gather(child.SceneObject);
        }
    }

    private Span<DrawItem> Collect(Camera camera, ViewVolume volume, bool castersOnly)
    {
        List<DrawItem> found = castersOnly ? casters : items;
        found.Clear();
        foreach (Renderer renderer in renderers)
        {
            if (camera.Draws(renderer.SceneObject) && (renderer.CastShadows || !castersOnly) && volume.Touches(renderer.Bounds)
                && renderer.MeshFor(camera) is { IsDestroyed: false, VertexCount: > 0 } mesh)
            {
                Add(found, renderer, mesh, DistanceOf(renderer.Transform.Position, camera), castersOnly);
            }
        }

        return CollectionsMarshal.AsSpan(found);
    }

    private static void Add(List<DrawItem> found, Renderer renderer, Mesh mesh, float distance, bool castersOnly)
    {
        for (int subMesh = 0; subMesh < Math.Min(mesh.SubMeshCount, renderer.SharedMaterials.Length); subMesh++)
        {
            if (renderer.SharedMaterials[subMesh] is { IsDestroyed: false } material && !mesh.GetTriangles(subMesh).IsEmpty
                && (material.Shader.Definition.CastsShadows || !castersOnly))
            {
                int queue = material.RenderQueue;
                float rank = queue > RenderQueue.LastOpaque ? -distance : distance;
                found.Add(new DrawItem(renderer, mesh, subMesh, material, queue, rank, found.Count));
            }
        }
    }
}
