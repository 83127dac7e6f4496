namespace Fieldora;

/// <summary>Repeats its object's texture along a path that another object stretches in z.</summary>
public sealed class PathUV : MaterialEffect
{
    private const float RepeatsPerUnit = 0.6f;

    public SceneObject scaler = null!;

    protected override void OnFrame() =>
        OwnMaterial?.MainTextureScale = new Vector2(scaler.Transform.LocalScale.Z * RepeatsPerUnit, 1);
}
