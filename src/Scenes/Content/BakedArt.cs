namespace Fieldora.Scenes;

/// <summary>The atlases and fonts that the baker writes beside the executable, as resources.</summary>
public sealed class BakedArt : IContentModule
{
    /// <summary>Pages are baked at twice their standard-definition size, so that one serves both definitions.</summary>
    internal const int PageScale = 2;

    private const string UIAtlasName = "Atlas_UI";
    private const string FlagAtlasName = "Atlas_Flags";
    private const string DisplayFontName = "Font_Display";
    private const string BodyFontName = "Font_Body";

    public static UIAtlas UIAtlas => Resources.Load<UIAtlas>(UIAtlasName)!;

    public static UIAtlas FlagAtlas => Resources.Load<UIAtlas>(FlagAtlasName)!;

    public static UIFontStyle DisplayFont => Resources.Load<UIFontStyle>(DisplayFontName)!;

    public static UIFontStyle BodyFont => Resources.Load<UIFontStyle>(BodyFontName)!;

    /// <summary>The pictures that take longer than a frame to decode, as a standard-definition screen draws them.</summary>
    public static IEnumerable<Texture> LargePictures => new[] { UIAtlasName, DisplayFontName, BodyFontName, FlagAtlasName }
        .Select(name => PageName(name, UIDefinition.SD))
        .Append(OfferManager.PictureName)
        .Select(name => Resources.Load<Texture>(name)!);

    public void Register()
    {
        RegisterAtlas(UIAtlasName, "baked/atlases/UI");
        RegisterAtlas(FlagAtlasName, "baked/atlases/Flags");
        RegisterFont(DisplayFontName, "baked/fonts/Display");
        RegisterFont(BodyFontName, "baked/fonts/Body");
    }

    /// <summary>The picture of an atlas or a font, for drawing it without the UI toolkit.</summary>
    public static Texture Page(string name) => Resources.Load<Texture>(PageName(name, UIDefinition.HD))!;

    /// <summary>The name of the texture, and of the material, that draw an atlas or a font at one definition.</summary>
    internal static string PageName(string name, UIDefinition definition) => $"{name}_{definition}";

    private static void RegisterAtlas(string name, string path)
    {
        RegisterPages(name, path, UIMaterialManager.TransparentShaderName);
        Resources.Register(name, () => AssetFiles.ReadJson<BakedAtlas>(path + ".json").ToAtlas(name));
    }

    private static void RegisterFont(string name, string path)
    {
        RegisterPages(name, path, UIFont.TextShaderName);
        Resources.Register(name, () => AssetFiles.ReadJson<BakedFont>(path + ".json").ToStyle(name));
    }

    private static void RegisterPages(string name, string path, string shader)
    {
        RegisterPage(PageName(name, UIDefinition.SD), path, shader, PageScale);
        RegisterPage(PageName(name, UIDefinition.HD), path, shader, 1);
    }

    private static void RegisterPage(string name, string path, string shader, int texelScale)
    {
        Resources.Register(name, () => Texture.FromFile(AssetFiles.FullPath(path + ".png"), texelScale));
        Resources.Register(name, () => new Material(shader) { Name = name, MainTexture = Resources.Load<Texture>(name) });
    }
}
