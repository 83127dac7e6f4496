/*
 * Stores a font's settings, many of them in an SD and an HD version, and gives readers the values
 * that apply now. The field previousDefinition decides which version of the spacing and of the
 * shoebox adjustment the properties return. The scale properties build on one another:
 * ScaleAdjustment multiplies the font's own factor by DefinitionScalar, which sets the screen's
 * scale against the size of the current glyph table. A new dynamic font goes through
 * SetDynamicFont, which ends in a broadcast by UIFontManager.
 */
namespace Kivo;

/// <summary>A glyph table for each screen definition, with the resources that draw it.</summary>
[Shared]
public sealed partial class UIFont
{
    public const float SDFMagnitudeDefault = 4;
    public const int MaxGraphemeLength = 8;

    private const int FontTransformXMask = 0x3FF;

    public FontType type;
    public string name = "";
    public string familyName = "";
    public bool fixedWidthDigits;
    public float scaleAdjustment = 1;

    /// <summary>The slant of italic text, in percent.</summary>
    public float italicStyle = 20;

    /// <summary>Its low ten bits scale kerning, in 256ths.</summary>
    public int fontTransform = 256;
    public int missingCharacterID;
    public DynamicFont? dynamicFontAsset;
    public int dynamicFontSizeSD = 16;
    public int dynamicFontSizeHD = 32;
    public string imageResourceSD = "", infoResourceSD = "", materialResourceSD = "";
    public string imageResourceHD = "", infoResourceHD = "", materialResourceHD = "";
    public float spacingAdjustXSD, spacingAdjustYSD, spacingAdjustXHD, spacingAdjustYHD;
    public int characterBorderSD, characterBorderHD;
    public int shoeboxOffsetSD, shoeboxOffsetHD, shoeboxYAdjustSD, shoeboxYAdjustHD;
    public FontInformation fontInfoSD = new();
    public FontInformation fontInfoHD = new();
    public float outlineSize;
    public float dropShadowSize;
    public float distanceFieldInside = SDFMagnitudeDefault;
    public float distanceFieldOutside = SDFMagnitudeDefault;
    public RenderModeType renderMode = RenderModeType.Smooth;
    public UIFontStyle?[] fallbackFontStyles = [];

    /// <summary>
    /// Starts as Invalid, which is not SD, so the properties that choose by definition give their
    /// HD values until this is set.
    /// </summary>
    private UIDefinition previousDefinition = UIDefinition.Invalid;

    public enum FontType
    {
        Bitmap,
        Dynamic,
        System,
    }

    public enum RenderModeType
    {
        HintedSmooth,
        Smooth,
        SignedDistance,
    }

    public enum FontSpacing
    {
        Native,
        ForcedProportional,
        ForcedProportionalNumericOnly,
    }

    public FontType Type
    {
        get => type;
        set => type = value;
    }

    public DynamicFont? DynamicFontAsset
    {
        get => dynamicFontAsset;
        set => SetDynamicFont(value);
    }

    public Material? FontMaterial { get; private set; }

    /// <summary>The glyph table of the current definition; null until the font is initialised.</summary>
    public FontInformation? FontInfo { get; private set; }

    public int DynamicFontSize { get; private set; }

    /// <summary>How much larger the current glyph table is than the standard-definition one.</summary>
    public float DynamicFontScaler { get; private set; } = 1;

    /// <summary>
    /// Takes out of the screen's scale what larger glyphs already supply: at a scale of 2 with
    /// glyphs twice the standard size, 2 / 2 gives 1.
    /// </summary>
    public float DefinitionScalar => UIManager.DefinitionScalar / DynamicFontScaler;

    public float ScaleAdjustment => scaleAdjustment * DefinitionScalar;

    /// <summary>
    /// Drops the higher bits, so the result lies between 0 and 1023; the default 256 leaves kerning
    /// unchanged.
    /// </summary>
    public int FontTransformX => fontTransform & FontTransformXMask;

    /// <summary>
    /// The outside distance wins unless it is exactly 0; with 0 outside and 4 inside the result is
    /// 4.
    /// </summary>
    public float DistanceFieldMagnitude => distanceFieldOutside == 0 ? distanceFieldInside : distanceFieldOutside;

    public float SpacingAdjustX => IsStandardDefinition ? spacingAdjustXSD : spacingAdjustXHD;

    public float SpacingAdjustY => IsStandardDefinition ? spacingAdjustYSD : spacingAdjustYHD;

    public int ShoeboxYAdjust => IsStandardDefinition ? shoeboxYAdjustSD : shoeboxYAdjustHD;

    private bool IsStandardDefinition => previousDefinition == UIDefinition.SD;

    /// <summary>Straightens curly quotes, for which fonts have no glyphs.</summary>
    public static void ValidateString(ref string text) =>
        text = text.Replace('\u2018', '\'').Replace('\u2019', '\'').Replace('\u201C', '"').Replace('\u201D', '"');

    /// <summary>
    /// Compares names alone, with case, so fonts that differ in every other setting still count as
    /// equal if they share a name.
    /// </summary>
    public bool Equals(UIFont? other) => name == other?.name;

    public void TextureRebuildCallback() => UIFontManager.BroadcastFontChanged();

    /// <summary>
    /// Ignores null, and ignores a font while the type is not Dynamic, so the type has to be set
    /// first. The field is assigned before the broadcast because listeners may read it.
    /// </summary>
    public void SetDynamicFont(DynamicFont? font)
    {
        if (font != null && type == FontType.Dynamic)
        {
            dynamicFontAsset = font;
            TextureRebuildCallback();
        }
    }
}
