namespace Kivo;

/// <summary>Shows a literal text or the localised text of a key, with markup, line breaking and scaling to fit.</summary>
public partial class UITextBlock : UIElement
{
    /// <summary>The extra styles that the font tag chooses from, counting from 1.</summary>
    public UIFontStyle?[] fontStyles = [];

    /// <summary>The literal text, shown while <see cref="TextManagerMessage"/> is empty.</summary>
    [field: Authored]
    public string Text { get; set => Set(ref field, Straighten(value)); } = "";

    /// <summary>The key of the localised text to show.</summary>
    [field: Authored]
    public string TextManagerMessage { get; set => Set(ref field, value ?? ""); } = "";

    /// <summary>Shows a literal text even if a key was set.</summary>
    public string ForceText
    {
        set
        {
            TextManagerMessage = "";
            Text = value;
        }
    }

    /// <summary>Never wrap; line feeds still break. Scaling to fit then minds the height too.</summary>
    [field: Authored]
    public bool SingleLine { get; set => Set(ref field, value); }

    [field: Authored]
    public ScaleToFitType ScaleToFit { get; set => Set(ref field, value); }

    /// <summary>Make each line as high as its glyphs, not as the font's line.</summary>
    [field: Authored]
    public bool VerticalPack { get; set => Set(ref field, value); }

    /// <summary>Extra space between lines, packed or not.</summary>
    [field: Authored]
    public float VerticalPackSpacing { get; set => Set(ref field, value); }

    [field: Authored]
    public TextHorizontalAlignmentType TextHorizontalAlignment { get; set => Set(ref field, value); }

    [field: Authored]
    public TextVerticalAlignmentType TextVerticalAlignment { get; set => Set(ref field, value); }

    [field: Authored]
    public TextOrientationType TextOrientation { get; set => Set(ref field, value); }

    [field: Authored]
    public Colour FontColour { get; set => Set(ref field, value); } = Colour.White;

    /// <summary>The outline's colour, or the shadow's if the material has no outline.</summary>
    [field: Authored]
    public Colour FontSecondaryColour { get; set => Set(ref field, value); } = Colour.Black;

    /// <summary>The shadow's colour when the material has an outline too.</summary>
    [field: Authored]
    public Colour FontTertiaryColour { get; set => Set(ref field, value); } = new(0, 0, 0, 0.5f);

    [field: Authored]
    public UIFontStyle? FontStyle { get; set => Set(ref field, value); }

    [field: Authored]
    public bool MaterialOutline { get; set => Set(ref field, value); }

    /// <summary>Interpret markup tags.</summary>
    [field: Authored]
    public bool RichTextFormat { get; set => Set(ref field, value); } = true;

    [field: Authored]
    public FontSchemeType FontScheme { get; set => Set(ref field, value); }

    [field: Authored]
    public float FontScale { get; set => Set(ref field, value); } = 1;

    [field: Authored]
    public UIFont.FontSpacing FontSpacing { get; set => Set(ref field, value); }

    [field: Authored]
    public DecomposeMethodType DecomposeMethod { get; set => Set(ref field, value); }

    [field: Authored]
    public bool CastShadows { get; set => Set(ref field, value); }

    [field: Authored]
    public bool ReceiveShadows { get; set => Set(ref field, value); }

    /// <summary>Texts of one group share materials; a negative group gives each its own.</summary>
    [field: Authored]
    public int BatchingGroup { get; set => Set(ref field, value); }

    /// <summary>Draws the font's texture in place of the font's own material.</summary>
    [field: Authored]
    public Material? OverrideMaterial { get; set => Set(ref field, value); }

    /// <summary>What the second texture coordinates span from left to right.</summary>
    [field: Authored]
    public TextureMappingType HorizontalMapping { get; set => Set(ref field, value); }

    [field: Authored]
    public TextureMappingType VerticalMapping { get; set => Set(ref field, value); }

    public static FontSchemeType DefaultFontScheme { get; set; } = FontSchemeType.LightMono;

    public FontSchemeType ResolvedFontScheme => FontScheme == FontSchemeType.Default ? DefaultFontScheme : FontScheme;

    /// <summary>Texts are always laid out from left to right.</summary>
    public bool HasRTL => false;

    public override bool HasMesh => true;

    private static string Straighten(string? text)
    {
        text ??= "";
        UIFont.ValidateString(ref text);
        return text;
    }
}
