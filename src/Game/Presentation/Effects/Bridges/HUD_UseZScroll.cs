namespace Fieldora;

/// <summary>Moves a highlight across its object by the object's scale in z.</summary>
public sealed class HUD_UseZScroll : MaterialEffect
{
    public Colour SheenColor = Colour.Black;

    private Material? material;

    protected override void OnFrame()
    {
        if (material == null)
        {
            material = OwnMaterial;
            material?.SetColour(ShaderProperty.Sheen, SheenColor);
        }
        else
        {
            material.SetFloat(ShaderProperty.SheenScroll, Transform.LocalScale.Z);
        }
    }
}
