/*
 * Builds the main menu: a layout bound to GameMenuMain, with a 3D title and team placed in the
 * same scene. Register files Build under the menu's name, and Build then composes the rows,
 * catching buttons and grids in out variables as it goes. It creates the screen around those rows
 * and hands the same objects to the menu's fields. The stage models come last, because the
 * transitions move both layout elements and the transforms that MainMenuStage returns.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus": the title over three of the club's footballers, and the ways into the game.</summary>
public sealed class MainMenuScene : IContentModule
{
    private const float FooterWidth = 248;

    public void Register() => SceneLoader.Register(FEManager.MainMenuName, Build);

    private static void Build()
    {
        var scene = new MenuScene(FEManager.MainMenuName);
        UIGrid currency = Columns("Grid:Currency", "auto auto",
            Counter("Grid:Stars", "Star", out UITextBlock stars).Spaced(right: Gap),
            CoinCounter(width: 232).Keep(out UIGrid coins)).At(Anchor.Right | Anchor.CentreY);
        // Children of a layered grid share one cell, so the broadcast button is pushed right by
        // the options button's size and a gap. Currency and offer both sit at the right end and
        // overlap whenever both are visible.
        UIGrid top = Layered("Grid:Top",
            IconButton("Button:Options", "Gear").At(Anchor.Left),
            IconButton("Button:Broadcast", "Video").At(Anchor.Left).Spaced(left: SmallButtonSize + SmallGap)
                .KeepGame(out XUIButton broadcast),
            Layered("Grid:Meter", Solid("Border:Meter", Palette.Gold)).Sized(GameMenuMain.MeterWidth, 4)
                .At(Anchor.Bottom | Anchor.Right),
            currency,
            Button("Button:Offer", "TXT_Menus_[SPECIAL OFFER]", Palette.Gold, "Gift").Sized(384, SmallButtonSize).At(Anchor.Right)
                .Keep(out UIButton offer));

        UIButton play = Button("Button:Play", "TXT_Menus_[PLAY]", Palette.Green, "Play", 1.67f).Sized(432, 120).At(Anchor.Centre);
        UIGrid tiles = Columns("Grid:Club", "* 16 * 16 *",
            Tile("Button:Squad", "TXT_Menus_[MY TEAM]", "Shirt"), null,
            Tile("Button:GetPlayers", "TXT_Menus_[GET PLAYERS]", "Cards", GiftBadge().Keep(out UIGrid gift)), null,
            Tile("Button:Customise", "TXT_Menus_[CUSTOMISE]", "Brush"));
        // The four login states lie in one cell and the menu has a field for each, so a new state
        // needs a button here and a field there.
        UIGrid social = Layered("Grid:Social",
            Login("Button:Facebook", "TXT_Menus_[LOG IN]", Palette.Blue, rewarded: true).KeepGame(out XUIButton login),
            Login("Button:FacebookNoReward", "TXT_Menus_[LOG IN]", Palette.Blue).KeepGame(out XUIButton loginAgain),
            Login("Button:FacebookConnecting", "TXT_Menus_[CONNECTING]", Palette.Locked).KeepGame(out XUIButton connecting),
            Login("Button:FacebookConnected", "TXT_Menus_[LOG OUT]", Palette.Slate).KeepGame(out XUIButton connected));

        // Seven tracks match seven children, with null leaving a track empty; adding a row means
        // changing both. The coin counter must carry a CoinDisplay for the lookup below.
        GameMenuMain menu = scene.Screen<GameMenuMain>(Rows("Grid:Main", "72 * 120 12 120 12 64",
            top, null, Layered("Grid:Play", play).Keep(out UIGrid playRow), null, tiles, null,
            social.Wide(FooterWidth).At(Anchor.Right))
            .Spaced(Margin));
        (menu.gridCurrency, menu.starAmountTxtBl, menu.coinAmountTxtBl) =
            (currency, stars, coins.GetComponent<CoinDisplay>()!.amountTxtBl);
        (menu.buttonOffer, menu.buttonBroadcast) = (offer.Game(), broadcast);
        (menu.buttonFacebook, menu.buttonFacebookNoReward) = (login, loginAgain);
        (menu.buttonFacebookConnecting, menu.buttonFacebookConnected) = (connecting, connected);

        (Transform title, Transform team) = MainMenuStage.Build(scene);
        // The pop-in scales the row while the idle pulse scales the button inside it, so the two
        // do not compete for one element. The team passes through from right to left.
        scene.Animate(
            enter =>
                enter.PopIn(playRow, at: 0.1f).SlideIn(title, Vector3.Up * 3).SlideIn(team, Vector3.Right * MenuLayout.StageWidth),
            exit => exit.SlideOut(title, Vector3.Up * 3).SlideOut(team, Vector3.Left * MenuLayout.StageWidth),
            idle => idle.Pulse(play, 1.04f, cycles: 2).Pulse(gift, 1.2f, cycles: 3).Pulse(offer, 1.04f, cycles: 2));
    }

    private static UIButton Tile(string name, string text, string icon, UIElement? badge = null) => TapArea(name, Layered("Grid:Tile",
        Face("Border", Rows("Grid:Caption", "* 28", Icon(icon, 60), Title("TextBlock", text, 0.75f))),
        badge));

    /// <summary>
    /// Negative y is up, so the badge hangs 10 units over the tile's top right corner.
    /// </summary>
    private static UIGrid GiftBadge() =>
        Layered("Grid::Gift", Image("Image:Badge", "RedDot"), Icon("Gift", 36)).Sized(56, 56).At(Anchor.Top | Anchor.Right)
            .Shifted(10, -10);

    /// <summary>
    /// Without a reward the third child is null, and its auto column takes no width.
    /// </summary>
    private static UIButton Login(string name, string text, Colour colour, bool rewarded = false) => Button(name,
        Columns("Grid:Caption", "auto * auto",
            Image("Image", "Facebook").Sized(36, 36),
            Title("TextBlock", text, 0.75f).Spaced(4, 0, 4, 0),
            rewarded ? Icon("Gift", 36) : null),
        colour);
}
