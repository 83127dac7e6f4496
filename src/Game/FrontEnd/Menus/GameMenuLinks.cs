/*
 * Gives each button an address made of a host and a fixed path, and opens it in the web view when
 * tapped. OnStartMenu wires the buttons once through Link, so activation has nothing left to do.
 * The hosts object has to be set before a link is tapped.
 */
namespace Fieldora;

/// <summary>A list of buttons that open outside pages in the web view.</summary>
public sealed class GameMenuLinks : FEMenu
{
    public const string SceneName = "Menus_Links";

    public Hosts hosts = null!;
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
        // The host is passed as a function so that it is read at the tap, not while the button is
        // being wired.
        Link(newsBtn, () => hosts.News, "/");
        Link(facebookBtn, () => hosts.Social, "/fieldoragame");
        Link(twitterBtn, () => hosts.Microblog, "/fieldoragame");
        Link(kivoBtn, () => hosts.Website, "/");
        Link(announcementsBtn, () => hosts.Forum, "/forumdisplay.php?2-KivoWorks");
        Link(legalBtn, () => hosts.Legal, "/fieldora/android-legal/");
    }

    public override void OnActivateMenu()
    {
    }

    public override void OnTapBack(UIControl? uiControl) => GotoMenu(GameMenuOptions_New.SceneName);

    /// <summary>
    /// Host and path are joined as they are, so a path has to begin with a slash.
    /// </summary>
    private static void Link(XUIButton button, Func<string> host, string path) =>
        button.SetTapHandler(_ => openURL($"https://{host()}{path}"));

    /// <summary>Where the pages live; an empty host makes a link that leads nowhere.</summary>
    public sealed record Hosts(string Website, string Forum, string Social, string Microblog, string News, string Legal);
}
