namespace Engine;

/// <summary>Something that cameras draw, with one material per sub-mesh.</summary>
public abstract class Renderer : Component
{
    public Material?[] SharedMaterials { get; set; } = [];

    public bool CastShadows { get; set; } = true;

    public ShadowMode ShadowCastingMode
    {
        get => CastShadows ? ShadowMode.Hard : ShadowMode.None;
        set => CastShadows = value != ShadowMode.None;
    }

    /// <summary>The root of the static batch that this belongs to, if any. Recorded only: it is still drawn by itself.</summary>
    public SceneObject? StaticBatchRoot { get; set; }

    public bool ReceiveShadows { get; set; } = true;

    public bool UseLightProbes { get; set; }

    public int LightmapIndex { get; set; } = -1;

    public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    /// <summary>The first material, which other renderers may be using too.</summary>
    public Material? SharedMaterial
    {
        get => SharedMaterials.Length > 0 ? SharedMaterials[0] : null;
        set
        {
            if (SharedMaterials.Length == 0)
            {
                SharedMaterials = [value];
            }

            SharedMaterials[0] = value;
        }
    }

    /// <summary>This renderer's own copy of its first material, made on first use.</summary>
    public Material Material
    {
        get => OwnMaterial(0) ?? throw new InvalidOperationException($"\"{Name}\" has no material.");
        set => SharedMaterial = value;
    }

    /// <summary>This renderer's own copies of all its materials, in a new array.</summary>
    public Material[] Materials
    {
        get => [.. Enumerable.Range(0, SharedMaterials.Length).Select(OwnMaterial).OfType<Material>()];
        set => SharedMaterials = [.. value];
    }

    /// <summary>The world box around what is drawn.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Takes the vertices of <see cref="MeshFor"/> to the world.</summary>
    public virtual Matrix4x4 MeshToWorld => Transform.LocalToWorld;

    /// <summary>The mesh to draw for a camera, or none.</summary>
    public abstract Mesh? MeshFor(Camera camera);

    private Material? OwnMaterial(int slot)
    {
        Material? material = slot < SharedMaterials.Length ? SharedMaterials[slot] : null;
        if (material is not null && material.OwnerId != InstanceId)
        {
            SharedMaterials[slot] = material = new Material(material) { OwnerId = InstanceId };
        }

        return material;
    }
}
