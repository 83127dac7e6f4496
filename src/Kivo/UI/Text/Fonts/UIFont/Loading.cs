/*
 * Readies a font for a screen definition. Init settles the texture and material, then the metrics
 * and glyph table, and last passes on to each fallback font. The font's type decides the source:
 * bitmap fonts load named resources, dynamic ones borrow their asset's texture, and system ones
 * take their scale from the shared atlas.
 */
namespace Kivo;

public sealed partial class UIFont
{
    public const string TextShaderName = "Kivo/GUI/Text/Basic";

    private const string ResourceFolder = "resources/";

    private Texture? image;
    private bool isInitialising;

    /// <summary>The bare file name of a path inside a resources folder; empty for any other path.</summary>
    public static string GetResourceName(string name)
    {
        // "Assets/Resources/Fonts/Body.png" gives "Body": the folder matches in either case, and
        // subfolders and extension are dropped.
        int folder = name.IndexOf(ResourceFolder, StringComparison.OrdinalIgnoreCase);
        return folder < 0 ? "" : Path.GetFileNameWithoutExtension(name[(folder + ResourceFolder.Length)..]);
    }

    /// <summary>Loads the texture and material of a definition and indexes its glyphs, then does so for the fallbacks.</summary>
    public void Init(UIDefinition definition, UIFontStyle style)
    {
        // Stops fonts that name each other as fallbacks from recursing: A calls B, B calls A, and
        // that second call returns here.
        if (isInitialising)
        {
            return;
        }

        previousDefinition = definition;
        CreateMaterial();
        ProcessFontInfo();

        isInitialising = true;
        foreach (var fallback in fallbackFontStyles)
        {
            fallback?.font.Init(UIManager.Definition, fallback);
        }

        isInitialising = false;
    }

    private void CreateMaterial()
    {
        if (type == FontType.Bitmap)
        {
            LoadResources();
        }
        else if (type == FontType.Dynamic && dynamicFontAsset != null)
        {
            image = dynamicFontAsset.Material?.MainTexture;
            FontMaterial = Shader.Find(TextShaderName) is { } shader ? new Material(shader) : FontMaterial;
            // A callback already on the asset stays, whichever font set it.
            dynamicFontAsset.TextureRebuildCallback ??= TextureRebuildCallback;
        }

        if (FontMaterial == null)
        {
            FontMaterial = UIMaterialManager.KivoGUITransparentMaterial(true);
        }

        FontMaterial.MainTexture = image;
        FontMaterial.UseVertexColours(true);
    }

    private void LoadResources()
    {
        image = Resources.TryLoad<Texture>(GetResourceName(IsStandardDefinition ? imageResourceSD : imageResourceHD));
        string materialName = GetResourceName(IsStandardDefinition ? materialResourceSD : materialResourceHD);
        if (Resources.TryLoad<Material>(materialName) is { } material)
        {
            // A copy, so that the texture and vertex colour settings made in CreateMaterial don't
            // alter the loaded resource.
            FontMaterial = new Material(material);
        }
    }

    private void ProcessFontInfo()
    {
        FontInfo = IsStandardDefinition ? fontInfoSD : fontInfoHD;
        if (type != FontType.Dynamic)
        {
            // The cast avoids whole-number division: 48 over 32 gives 1.5, not 1.
            DynamicFontScaler = IsStandardDefinition ? 1 : (float)dynamicFontSizeHD / dynamicFontSizeSD;
        }

        if (type == FontType.System)
        {
            DynamicFontSize = IsStandardDefinition ? dynamicFontSizeSD : dynamicFontSizeHD;
            FontInfo.ScaleTo(UIFontManager.FontAtlasTexture());
        }
        else if (type == FontType.Bitmap)
        {
            FontInfo.RebuildDictionaries();
        }

        // Looked up after the rebuild above, which fills a bitmap font's map; null if the id is
        // absent.
        missingCharacter = FontInfo.characterMap.GetValueOrDefault(missingCharacterID);
    }
}
