/*
 * Takes the flash colour from the material when enabled, and afterwards changes only its alpha.
 */
namespace Fieldora;

/// <summary>Blends its object towards the material's flash colour by another object's scale in z.</summary>
public sealed class HUD_UseLerpObj : MaterialEffect
{
    public SceneObject? LerpObj;
    public Colour LerpCol = Colour.White;
    public float initialalpha;

    protected override void OnEnable()
    {
        if (OwnMaterial is { } material)
        {
            LerpCol = material.GetColour(ShaderProperty.Lerp);
            Blend(initialalpha);
        }
    }

    protected override void OnFrame()
    {
        // The alpha doubles as a record of the last share written, so the material is touched only
        // when the scale has changed.
        if (LerpObj != null && LerpObj.Transform.LocalScale.Z != LerpCol.A)
        {
            Blend(LerpObj.Transform.LocalScale.Z);
        }
    }

    private void Blend(float share)
    {
        LerpCol.A = share;
        OwnMaterial?.SetColour(ShaderProperty.Lerp, LerpCol);
    }
}
