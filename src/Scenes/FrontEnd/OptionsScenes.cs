/*
 * Builds the options screen and the links screen, each registered under its own name. Both
 * builders follow the same path: they compose a page, catch its buttons in out variables, create
 * the screen component around the page, fill its fields and then add the transitions. Setting and
 * Link produce the repeated rows, so that a caption, an icon and a name are all a new row has to
 * supply.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_Options_New", and "Menus_Links" which it leads to.</summary>
public sealed class OptionsScenes : IContentModule
{
    public void Register()
    {
        SceneLoader.Register(GameMenuOptions_New.SceneName, BuildOptions);
        SceneLoader.Register(GameMenuLinks.SceneName, BuildLinks);
    }

    private static void BuildOptions()
    {
        var scene = new MenuScene(GameMenuOptions_New.SceneName);
        // The five equal tracks correspond to the five settings, so a further setting needs a
        // further star.
        UIBorder settings = Panel("Border:Settings", Rows("Grid:Settings", "* * * * *",
            Setting("Grid:MusicVol", "MUSIC", "Music"),
            Setting("Grid:SfxVol", "SOUND EFFECTS", "Sound"),
            Setting("Grid:GameLength", "MATCH LENGTH", "Clock"),
            Setting("Grid:ShotMode", "SHOT MODE", "Target"),
            Setting("Grid:Language", "LANGUAGE", "Globe")));
        UIBorder signedIn = Panel("Border:SignedIn",
            Rows("Grid:Caption", "* 32", Icon("Tick", 56), Title("TextBlock:SignedIn", "TXT_Menus_Options_[SIGNED IN]", 0.75f)), Gap);
        // The signed-in notice and the two sign buttons share the first cell, and the menu
        // receives all three to switch between. The nulls skip the 16-unit gaps.
        UIGrid buttons = Columns("Grid:Buttons", "* 16 * 16 *",
            Layered("Grid:SignIn",
                signedIn,
                TileButton("Button:SignIn", "TXT_Menus_Options_[SIGN IN]", "Person").KeepGame(out XUIButton signIn),
                TileButton("Button:SignOut", "TXT_Menus_Options_[SIGN OUT]", "Exit").KeepGame(out XUIButton signOut)),
            null,
            TileButton("Button:Leaderboards", "TXT_Menus_Options_[LEADERBOARDS]", "Chart").KeepGame(out XUIButton leaderboards),
            null,
            TileButton("Button:Links", "TXT_Menus_Options_[LINKS]", "Link").KeepGame(out XUIButton links));

        GameMenuOptions_New menu = scene.Screen<GameMenuOptions_New>(Page(Header("TXT_Menus_Options_[OPTIONS]"), settings, buttons));
        (menu.backBtn, menu.gpgConnectBtn, menu.gpgDisconnectBtn) = (scene.BackButton, signIn, signOut);
        (menu.leaderboardsBtn, menu.linksBtn, menu.signedInNotice) = (leaderboards, links, signedIn);
        // Even without arguments this call matters: a scene that omits it has no transitions.
        scene.Animate();
    }

    /// <summary>
    /// The given name goes to the selector, while the surrounding grid is named after the icon.
    /// Setting "Grid:MusicVol" therefore sits inside "Setting:Music", and two settings with one
    /// icon would get grids of the same name.
    /// </summary>
    private static UIGrid Setting(string name, string caption, string icon) => Rows($"Setting:{icon}", "40 auto",
        Caption(Title("TextBlock:Setting", $"TXT_Menus_Options_[{caption}]", 0.75f).Coloured(Palette.Sky), icon, 32),
        Selector(name)).At(Anchor.CentreY);

    private static void BuildLinks()
    {
        var scene = new MenuScene(GameMenuLinks.SceneName);
        GameMenuLinks menu = scene.Screen<GameMenuLinks>(Page(Header("TXT_Menus_Options_[LINKS]"),
            Panel("Border:Links", Rows("Grid:Links", "* * * * * *",
                Link("Website", "GAME WEBSITE", "Home").KeepGame(out XUIButton website),
                Link("Announcements", "ANNOUNCEMENTS", "Whistle").KeepGame(out XUIButton announcements),
                Link("Community", "COMMUNITY", "Friends").KeepGame(out XUIButton community),
                Link("Updates", "LATEST POSTS", "Mail").KeepGame(out XUIButton updates),
                Link("News", "FOOTBALL NEWS", "Ball").KeepGame(out XUIButton news),
                Link("Legal", "LEGAL", "Info").KeepGame(out XUIButton legal)))));
        // The hosts are read from the data file each time this scene is built, so they can change
        // without touching the code. The button fields assigned below do not all match the
        // captions: community goes to facebookBtn and updates to twitterBtn.
        menu.hosts = AssetFiles.ReadJson<GameMenuLinks.Hosts>("data/links.json");
        (menu.backBtn, menu.kivoBtn, menu.announcementsBtn) = (scene.BackButton, website, announcements);
        (menu.facebookBtn, menu.twitterBtn, menu.newsBtn, menu.legalBtn) = (community, updates, news, legal);
        scene.Animate();
    }

    /// <summary>
    /// The caption becomes part of a text key, so "LEGAL" looks up TXT_Menus_Links_[LEGAL]. The
    /// fixed outer columns line up the icons of all rows, while the text takes the remaining width.
    /// </summary>
    private static UIButton Link(string name, string caption, string icon) => Button($"Button:{name}",
        Columns("Grid:Caption", "88 * 56",
            Icon(icon, 64),
            Title("TextBlock", $"TXT_Menus_Links_[{caption}]").FlushLeft().Spaced(left: SmallGap),
            Icon("Link", 36)))
        .Spaced(0, SmallGap, 0, SmallGap);
}
