/*
 * Gives effects a common life cycle: enabled ones sit in a shared list that AdvanceAll steps, and
 * MeshFor rebuilds the mesh for the camera that asks. Overrides of OnEnable and OnDisable must
 * call the base, or the effect is not stepped or stays listed.
 */
namespace Engine;

/// <summary>A renderer that moves on with game time and builds its world-space mesh only when it is drawn.</summary>
public abstract class EffectRenderer : Renderer
{
    private static readonly LiveList<EffectRenderer> Live = new();
    /// <summary>
    /// Shared by all effects, so Build and Flush must follow each other without another effect's
    /// Build between them.
    /// </summary>
    private static readonly QuadBuffer Quads = new();

    [Transient] private Mesh? mesh;

    protected EffectRenderer() => CastShadows = false;

    public override Matrix4x4 MeshToWorld => Matrix4x4.Identity;

    public override Mesh? MeshFor(Camera camera)
    {
        Build(Quads, camera);
        return Quads.Flush(mesh ??= new Mesh(Name));
    }

    internal static void AdvanceAll(float seconds)
    {
        foreach (EffectRenderer effect in Live)
        {
            effect.Advance(seconds);
        }
    }

    protected abstract void Advance(float seconds);

    protected abstract void Build(QuadBuffer quads, Camera camera);

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);

    protected override void OnDestroy() => mesh?.Destroy();
}
