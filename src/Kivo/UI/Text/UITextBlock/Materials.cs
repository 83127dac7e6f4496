/*
 * Picks the material a text is drawn with and writes its colours into it. Initialise attaches the
 * surface, readies the fonts, asks the surface for a material that suits texture, fill and
 * variant, then sets the keyword and colours. BuildMesh calls it before placing glyphs, and
 * OnMaterialPropertyChanged repeats it once a material exists.
 */
namespace Kivo;

public partial class UITextBlock
{
    private const string OutlineColourProperty = "_OutlineColor";

    /// <summary>Whether the material reads second texture coordinates.</summary>
    public bool GenerateUV2s { get; private set; }

    /// <summary>Keeps texts with one fill but different outlines or shadows from overwriting each other's material.</summary>
    private int MaterialVariant =>
        (UIMaterialManager.PackColour(FontSecondaryColour) * 397 ^ UIMaterialManager.PackColour(FontTertiaryColour)) * 7919
        + (MaterialOutline ? 104729 : 0);

    /// <summary>Chooses the material for the font and colours as they now are.</summary>
    public void Initialise()
    {
        if (FontStyle == null || !Surface.Attach(BatchingGroup, CastShadows, ReceiveShadows))
        {
            return;
        }

        // FontMaterial is read on the next line, so the styles have to be initialised first.
        InitialiseFonts();
        var fontMaterial = FontStyle.font.FontMaterial!;
        var texture = FontStyle.font.Type == UIFont.FontType.System ? UIFontManager.FontAtlasTexture() : fontMaterial.MainTexture;
        var source = OverrideMaterial != null ? OverrideMaterial : fontMaterial;
        var material = Surface.Use(source, texture, BatchingGroup, FontColour, MaterialVariant);

        material.SetKeyword("OUTLINE_ON", MaterialOutline);
        SetIfPresent(material, "_Color", FontColour);
        SetIfPresent(material, "_TintColor", FontColour);
        SetIfPresent(material, OutlineColourProperty, FontSecondaryColour);
        // Without an outline property the secondary colour is free for the shadow; with one, the
        // outline has taken it and the shadow gets the tertiary colour.
        SetIfPresent(material, "_ShadowColor", material.HasProperty(OutlineColourProperty) ? FontTertiaryColour : FontSecondaryColour);
        GenerateUV2s = material.HasProperty("_UV2s");
    }

    public void InitialiseFonts()
    {
        FontStyle?.EnsureInitialised();
        foreach (var style in fontStyles)
        {
            style?.EnsureInitialised();
        }
    }

    /// <summary>
    /// Materials may come from OverrideMaterial and lack some of these properties, so a missing one
    /// is passed over.
    /// </summary>
    private static void SetIfPresent(Material material, string property, Colour colour)
    {
        if (material.HasProperty(property))
        {
            material.SetColour(property, colour.Halved());
        }
    }

    /// <summary>
    /// With no material yet there is nothing to refresh, as BuildMesh runs Initialise itself.
    /// </summary>
    private void OnMaterialPropertyChanged()
    {
        if (Surface.Material != null)
        {
            Initialise();
        }
    }
}
