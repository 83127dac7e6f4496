namespace Fieldora;

/// <summary>A list of buttons that open outside pages in the web view.</summary>
public sealed class GameMenuLinks : FEMenu
{
    public XUIButton backBtn = null!;
    public XUIButton newsBtn = null!;
    public XUIButton facebookBtn = null!;
    public XUIButton twitterBtn = null!;
    public XUIButton kivoBtn = null!;
    public XUIButton announcementsBtn = null!;
    public XUIButton legalBtn = null!;

    public static void openURL(string url) => KivoWebManager.WebView(url);

    public override void OnStartMenu()
    {
        backBtn.SetTapHandler(OnTapBack);
        Link(newsBtn, "https://football-news.example/");
        Link(facebookBtn, "https://social.example/fieldoragame");
        Link(twitterBtn, "https://microblog.example/fieldoragame");
        Link(kivoBtn, "https://fieldora.example/");
        Link(announcementsBtn, "https://forum.kivo.example/forumdisplay.php?2-KivoWorks");
        Link(legalBtn, "https://kivo.example/fieldora/android-legal/");
    }

    public override void OnActivateMenu()
    {
    }

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(GameMenuOptions_New.SceneName);

    private static void Link(XUIButton button, string url) => button.SetTapHandler(_ => openURL(url));
}
