/*
 * Each frame compares the wanted alpha with the one last kept in MainColor and writes the material
 * only when they differ, so a change to the other channels alone waits for the next enabling or
 * alpha change.
 */
namespace Fieldora;

/// <summary>Tints its object, taking the alpha from another object's scale in z.</summary>
public sealed class HUD_UseZAlphaObj : MaterialEffect
{
    private const float Opaque = 0.5f;

    public Colour MainColor;
    public SceneObject? AlphaPapa;

    private float Alpha => AlphaPapa != null ? AlphaPapa.Transform.LocalScale.Z : Opaque;

    protected override void OnEnable() => Apply();

    protected override void OnFrame()
    {
        if (Alpha != MainColor.A)
        {
            Apply();
        }
    }

    private void Apply()
    {
        MainColor.A = Alpha;
        OwnMaterial?.SetColour(ShaderProperty.Tint, MainColor);
    }
}
