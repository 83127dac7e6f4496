namespace Fieldora;

/// <summary>Tints its object, taking the alpha from the object's scale in z.</summary>
public sealed class HUD_UseZAlpha : MaterialEffect
{
    public Colour MainColor;

    public Colour MainFade { get; private set; }

    public void ForceMainFade(Colour colour)
    {
        MainFade = colour;
        OwnMaterial?.SetColour(ShaderProperty.Tint, colour);
    }

    protected override void OnEnable() => ForceMainFade(MainColor);

    protected override void OnFrame()
    {
        Colour wanted = MainColor.WithAlpha(Transform.LocalScale.Z);
        if (wanted != MainFade)
        {
            ForceMainFade(wanted);
        }
    }
}
