/*
 * Finds a style by name in the skin's own list, then in the skin that derivedFrom names, looked up
 * through UIManager, and so on up the chain. One list of visited skins travels with the search.
 * The static methods only build paths.
 */
namespace Kivo;

/// <summary>A named set of textured styles, which may inherit those of another skin.</summary>
[Shared]
public sealed class UISkin(string name = "")
{
    private const string ServerContent = "Server/data";

    public string name = name;

    /// <summary>The remote-content area that holds the skin's textures.</summary>
    public string content = ServerContent;
    public string? derivedFrom;
    public List<UIStyle> styles = [];
    public int refCount;

    public static string GetContentRootPath(bool shortVersion) => shortVersion ? ServerContent : BesideAssets(ServerContent);

    public static string GetLocalRootPath() => BesideAssets("Data/UI/Skins");

    public static string GetDeployRootPath() => BesideAssets("Server/code/Data/UI/Skins");

    public static string GetServerSkinPath() => "UI/Skins";

    public UIStyle? GetStyle(string styleName) => GetStyleRecursive(styleName, []);

    public UIStyle? GetStyleRecursive(string styleName, List<UISkin> checkedSkins)
    {
        // Ends a circular chain: if A derives from B and B from A, a style in neither gives null
        // once the search returns to A.
        if (checkedSkins.Contains(this))
        {
            return null;
        }

        checkedSkins.Add(this);
        var parent = string.IsNullOrEmpty(derivedFrom) ? null : UIManager.GetSkin(derivedFrom);
        // An own style hides an inherited one of the same name, and the first of duplicates wins.
        return styles.Find(style => style.name == styleName) ?? parent?.GetStyleRecursive(styleName, checkedSkins);
    }

    /// <summary>
    /// Takes content and name from this skin, even for a style found in a parent.
    /// </summary>
    public string ContentID(UIStyle style) => $"{content}:{name}:{style.name}";

    private static string BesideAssets(string folder) => Path.Combine(AppContext.BaseDirectory, folder);

    /// <summary>A texture with a nine-slice border, in texels.</summary>
    public sealed class UIStyle
    {
        public string name = "";
        public string texture = "";
        public Inset border = new();
        public bool mirrorHorizontally, mirrorVertically;

        public Texture? Texture { get; set; }
    }
}
