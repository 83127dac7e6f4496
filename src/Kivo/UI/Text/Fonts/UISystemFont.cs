/*
 * Describes a device font by its settings and obtains the material that draws it. Init runs
 * LoadResources and then fills in a general material if none was found; TextureRebuildCallback
 * repeats that and tells listeners.
 */
namespace Kivo;

/// <summary>Describes a font installed on the device.</summary>
public sealed class UISystemFont
{
    private static readonly HashSet<int> loadedFonts = [];

    public string materialResource = "";

    public enum Alignment
    {
        Left,
        Center,
        Right,
    }

    public string Name { get; set; } = "";

    public string FamilyName { get; set; } = "";

    public int FontSize { get; set; } = 32;

    public bool FixedWidthDigits { get; set; }

    public bool Bold { get; set; }

    public bool Italic { get; set; }

    public int OutlineSize { get; set; }

    public int DropShadowSize { get; set; }

    public Material? FontMaterial { get; private set; }

    public static string GetResourceName(string name) => UIFont.GetResourceName(name);

    public static void SafeDestroy(EngineObject? obj) => obj?.Destroy();

    /// <summary>
    /// Overwrites FontMaterial even when nothing is found, so on its own it can leave null; Init
    /// supplies the substitute.
    /// </summary>
    public void LoadResources()
    {
        loadedFonts.Add(Name.GetHashCodeMonoMethod());
        FontMaterial = Resources.TryLoad<Material>(GetResourceName(materialResource));
    }

    public void Init()
    {
        LoadResources();
        FontMaterial ??= UIMaterialManager.KivoGUITransparentMaterial(true);
    }

    /// <summary>
    /// Reloads before broadcasting, so that listeners already find the new material.
    /// </summary>
    public void TextureRebuildCallback()
    {
        Init();
        UIFontManager.BroadcastFontChanged();
    }
}
