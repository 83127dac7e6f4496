namespace Kivo;

/// <summary>The conventions that all UI shaders follow.</summary>
public static class UIMaterials
{
    private const string VertexColourOn = "VERTEX_COLOUR_ON";
    private const string VertexColourOff = "VERTEX_COLOUR_OFF";

    /// <summary>Shaders double the colours they are given, alpha included, which lets a tint brighten.</summary>
    public static Colour Halved(this Colour colour) => colour * 0.5f;

    public static void SetTint(this Material material, Colour tint) => material.SetColour("_TintColor", tint.Halved());

    public static void SetKeyword(this Material material, string keyword, bool enabled)
    {
        if (enabled)
        {
            material.EnableKeyword(keyword);
        }
        else
        {
            material.DisableKeyword(keyword);
        }
    }

    public static void UseVertexColours(this Material material, bool use)
    {
        material.SetKeyword(VertexColourOn, use);
        material.SetKeyword(VertexColourOff, !use);
    }
}
