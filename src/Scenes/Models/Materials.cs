namespace Fieldora.Scenes;

/// <summary>The world's materials. The properties are shared, so leave them as they are; the methods make new ones.</summary>
public static class Materials
{
    /// <summary>Vertex colours under the light.</summary>
    public static Material Lit => field ??= new Material("Kivo/Diffuse");

    /// <summary>Vertex colours as they are, with alpha: for particles and trails.</summary>
    public static Material Particles => field ??= Tinted(Colour.White);

    /// <summary>Soft round particles that add light.</summary>
    public static Material Sparks => field ??= Additive(Colour.White, Shapes.Glow);

    /// <summary>A round shadow for <see cref="Shapes.GroundQuad"/>, drawn before markers on the ground.</summary>
    public static Material BlobShadow => field ??= new Material(Tinted(Colour.Hex(0x06220F, 0.4f), Shapes.Disc))
    {
        RenderQueue = RenderQueue.Transparent - 100,
    };

    /// <summary>Unlit and blended; "_TintColor" holds the colour halved.</summary>
    public static Material Tinted(Colour colour, Texture? texture = null) => WithTint("Kivo/Unlit/Tint", colour, texture);

    public static Material Additive(Colour colour, Texture? texture = null) => WithTint("Kivo/Unlit/Additive", colour, texture);

    /// <summary>Unlit, and drawn over everything else that its camera sees.</summary>
    public static Material Overlay(Colour colour, Texture? texture = null) => WithTint("Kivo/Unlit/Overlay", colour, texture);

    /// <summary>Lit, casting no shadow, and showing through whatever stands in front: for the near faces of a convex solid.</summary>
    public static Material Ghost(Colour colour) => WithTint("Kivo/Ghost", colour, null);

    /// <summary>Lit, and able to fade through "_TintColor" or vertex alpha.</summary>
    public static Material LitFading(Colour colour) => WithTint("Kivo/DiffuseTint", colour, null);

    private static Material WithTint(string shader, Colour colour, Texture? texture)
    {
        var material = new Material(shader) { MainTexture = texture };
        material.SetColour("_TintColor", colour / 2);
        return material;
    }
}
