using System.Diagnostics.CodeAnalysis;

namespace Kivo;

/// <summary>What an element draws with: its mesh, the components it borrows to show it, and a shared or private material.</summary>
internal sealed class UIMeshSurface(UIElement element)
{
    private Mesh? mesh;
    private MeshHolder? holder;
    private MeshRenderer? renderer;
    private EngineObject? materialSource;
    private int materialGroup;

    public Material? Material { get; private set; }

    /// <summary>A copy of a live element arrives with components that still show the original's mesh.</summary>
    public static void ForgetCopiedMesh(UIElement element) => element.GetComponent<MeshHolder>()?.Mesh = null;

    /// <summary>Borrows the components, unless the element is inactive; returns whether it has them.</summary>
    public bool Attach(int batchingGroup, bool castShadows, bool receiveShadows)
    {
        if (!element.ReadFlag(UIElement.CoreFlags.ActiveInHierarchy))
        {
            return false;
        }

        if (holder == null || renderer == null)
        {
            holder = UIManager.ObtainMeshFilter(element);
            holder.Mesh = mesh ??= new Mesh();
            renderer = UIManager.ObtainMeshRenderer(element, batchingGroup);
            renderer.SharedMaterial = Material;
        }

        renderer.CastShadows = castShadows;
        renderer.ReceiveShadows = receiveShadows;
        return true;
    }

    /// <summary>Draws with a version of a material. A private copy is kept, with its values, while its source is the same.</summary>
    /// <param name="variant">Tells apart users that write different values, other than tint and texture, to the material.</param>
    [MemberNotNull(nameof(Material))]
    public Material Use(Material source, Texture? texture, int batchingGroup, Colour tint, int variant = 0)
    {
        int extraID = (texture?.InstanceId ?? 0) + variant;
        var material = UIMaterialManager.ShouldBatch(batchingGroup)
            ? UIMaterialManager.RetainSharedMaterial(source, batchingGroup, tint, element, extraID)
            : PrivateCopyOf(source) ?? new Material(source);
        if (texture != null)
        {
            material.MainTexture = texture;
        }

        return Switch(material, source, batchingGroup);
    }

    [MemberNotNull(nameof(Material))]
    public Material Use(Shader source, int batchingGroup, Colour tint) => Switch(
        UIMaterialManager.ShouldBatch(batchingGroup)
            ? UIMaterialManager.RetainSharedMaterial(source, batchingGroup, tint, element, 0)
            : PrivateCopyOf(source) ?? new Material(source),
        source,
        batchingGroup);

    public void Show(UIMeshData data)
    {
        if (mesh != null)
        {
            data.CopyTo(mesh);
        }
    }

    /// <summary>Stops drawing, and lets go of the material and, if asked, of the mesh and its components.</summary>
    public void CleanUp(bool releaseComponents = false, bool immediate = false)
    {
        ReleaseMaterial();
        mesh?.Clear();
        if (renderer != null)
        {
            renderer.SharedMaterial = null;
        }

        if (releaseComponents)
        {
            UIManager.ReleaseMeshInfo(element, immediate);
            mesh?.Destroy();
            (mesh, holder, renderer) = (null, null, null);
        }
    }

    private Material? PrivateCopyOf(object source) =>
        ReferenceEquals(materialSource, source) && !UIMaterialManager.ShouldBatch(materialGroup) ? Material : null;

    [MemberNotNull(nameof(Material))]
    private Material Switch(Material material, EngineObject source, int batchingGroup)
    {
        if (!ReferenceEquals(material, Material))
        {
            ReleaseMaterial();
            renderer?.SharedMaterial = material;
        }

        (materialSource, materialGroup) = (source, batchingGroup);
        return Material = material;
    }

    private void ReleaseMaterial()
    {
        var material = Material;
        UIMaterialManager.ReleaseSharedMaterial(ref material, element, materialGroup);
        Material = null;
    }
}
