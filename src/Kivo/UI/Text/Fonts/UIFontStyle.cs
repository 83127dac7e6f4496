namespace Kivo;

/// <summary>The asset through which text elements share a font.</summary>
public sealed class UIFontStyle : UIStyle
{
    private static readonly List<UIFontStyle> loaded = [];

    public UIFont font = new();

    public UIFontStyle() => loaded.Add(this);

    /// <summary>Every style that has not been destroyed.</summary>
    public static IEnumerable<UIFontStyle> Loaded => loaded.Where(style => style != null);

    public static UIFontStyle? Find(string assetName) =>
        Loaded.FirstOrDefault(style => string.Equals(style.Name, assetName, StringComparison.OrdinalIgnoreCase));

    /// <summary>Makes every text in one style use the font of another.</summary>
    public static void Substitute(UIFontStyle? existingStyle, UIFontStyle? replacementStyle)
    {
        if (existingStyle == null || replacementStyle == null)
        {
            return;
        }

        replacementStyle.font.Init(UIManager.Definition, replacementStyle);
        existingStyle.font = replacementStyle.font;
        UIFontManager.BroadcastFontChanged();
    }

    /// <summary>Prepares the font for this screen's definition, unless that has been done.</summary>
    public void EnsureInitialised()
    {
        if (font.FontMaterial == null)
        {
            font.Init(UIManager.Definition, this);
        }
    }
}
