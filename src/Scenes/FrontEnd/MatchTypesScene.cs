/*
 * Builds the screen on which a way to play is chosen. Build makes four mode buttons and a strip of
 * shop buttons, puts them on one page, and copies each into the field of GameMenuMatchTypes that
 * stands for it. Mode assembles a button from a locked face, an unlocked face and shared contents,
 * and Emblem gives it a small 3D view with its own looping model. Star makes the one emblem mesh
 * that is modelled here.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_MatchTypes": a wide button with a turning emblem for each way to play, above the shop strip.</summary>
public sealed class MatchTypesScene : IContentModule
{
    private const float EmblemSize = 116;
    private const float SecondsPerTurn = 6;

    public void Register() => SceneLoader.Register(GameMenuMatchTypes.SceneName, Build);

    private static void Build()
    {
        var scene = new MenuScene(GameMenuMatchTypes.SceneName);
        // The order matters twice: the assignments below pick modes by index, and the entrance
        // staggers them by it. Each centre and height frames its mesh; the star reaches from about
        // -0.44 to 0.54, hence a centre just above zero.
        UIButton[] modes =
        [
            Mode("Ladder", "CHALLENGES", Palette.Green, Star(), centre: 0.04f, height: 1.2f),
            Mode("Friendly", "FRIENDLY", Palette.Blue, BallModel.Mesh, centre: 0, height: 0.62f),
            Mode("WorldTrophy", "WORLD TROPHY", Palette.Blue, Props.Trophy, centre: 0.5f, height: 1.2f),
            Mode("WorldLeague", "WORLD LEAGUE", Palette.Blue, Props.LeagueCup, centre: 0.5f, height: 1.2f),
        ];
        // The seven shop buttons share one cell and cover one another, so the strip has room for
        // one at a time.
        UIGrid strip = Layered("Grid:ShopStrip",
            ShopStrip.Pack("Button:Pack").KeepGame(out XUIButton pack),
            ShopStrip.CoinDoubler("Button:CoinDoubler").KeepGame(out XUIButton doubler),
            ShopStrip.GetCoins("Button:GetCoins").KeepGame(out XUIButton coins),
            ShopStrip.Offer("Button:Offer").KeepGame(out XUIButton offer),
            ShopStrip.RemoveAds("Button:RemoveAds").KeepGame(out XUIButton adverts),
            ShopStrip.FreeGift("Button:FreeGift").KeepGame(out XUIButton gift),
            ShopStrip.UpgradeTeam("Button:UpgradeTeam").KeepGame(out XUIButton upgrade));

        // Six tracks hold only five children: the last stays empty to keep the banner's band free.
        // The strip's track is SmallGap taller than the strip, which sits at its bottom, leaving
        // that gap above it.
        GameMenuMatchTypes menu = scene.Screen<GameMenuMatchTypes>(Page(
            Header("TXT_Menus_[PLAY]", trailing: CoinCounter()),
            Rows("Grid:Modes", $"* * * * {ShopStrip.Height + SmallGap} {MenuLayout.BannerRoom - Margin}",
                [.. modes.Select(mode => mode.Spaced(bottom: 12)), strip.At(Anchor.Bottom)])));
        menu.backBtn = scene.BackButton;
        (menu.ladderModeBtn, menu.friendlyBtn) = (modes[0].Game(), modes[1].Game());
        (menu.worldTrophyBtn, menu.worldLeagueBtn) = (modes[2].Game(), modes[3].Game());
        (menu.packBtn, menu.coinDoublerBtn, menu.getCoinsBtn, menu.offerBtn) = (pack, doubler, coins, offer);
        (menu.removeAdsBtn, menu.freeGiftBtn, menu.upgradeTeamBtn) = (adverts, gift, upgrade);

        scene.Animate(enter =>
        {
            foreach ((int index, UIButton mode) in modes.Index())
            {
                // The buttons start 0, 160, 320 and 480 units to the right, so lower ones have
                // further to travel.
                enter.SlideIn(mode, new Vector2(index * 160, 0));
            }
        });
    }

    /// <summary>
    /// The locked face starts hidden, and emblem and texts lie over both faces, so switching faces
    /// leaves them in place. The empty 104-unit column keeps the texts clear of the requirement or
    /// arrow at the right. A caption such as FRIENDLY needs a second text key, FRIENDLY DETAIL.
    /// </summary>
    private static UIButton Mode(string name, string caption, Colour colour, Mesh emblem, float centre, float height)
    {
        UIGrid requirement = Rows("Grid:Requirement", "* 36",
            Icon("Lock", 48),
            Caption(Title("TextBlock:Amount", "0", 0.84f), "Star", 28)).Wide(96).At(Anchor.Right).Spaced(0, SmallGap, 0, SmallGap);
        UIStackPanel texts = Stack("Stack:Texts", 4,
            Title("TextBlock:Mode", $"TXT_MATCHTYPES_[{caption}]", 1.17f).FlushLeft(),
            Text("TextBlock:Detail", $"TXT_MATCHTYPES_[{caption} DETAIL]").FlushLeft()).At(Anchor.CentreY);
        return TapArea($"Button:{name}", Layered("Grid:Faces",
            Face("Border:Locked", requirement, Palette.Locked).Hidden(),
            Face("Border:Unlocked", Icon("Right", 56).At(Anchor.Right | Anchor.CentreY).Spaced(right: Gap), colour),
            Columns("Grid:Mode", "auto * 104", Emblem(emblem, centre, height), texts.Spaced(left: Gap))
                .Spaced(12, 0, SmallGap, SmallGap)));
    }

    private static UIBorder Emblem(Mesh mesh, float centre, float height)
    {
        UIViewport3D view = View3D("Viewport:Emblem", out Transform stage, Vector3.Up * centre, height, textureSize: 192);
        Transform model = Shapes.Show("Emblem", stage, mesh).Transform;
        // The model sways 40 degrees to each side rather than turning fully, twice per six-second
        // loop, so one sway takes three seconds.
        Timeline.Loop(stage.SceneObject, SecondsPerTurn, sway =>
            sway.Wave(Track.Angles(model), new Vector3(0, -40, 0), new Vector3(0, 40, 0), cycles: 2));
        return Well("Border:Emblem", view, padding: 4).Sized(EmblemSize, EmblemSize).At(Anchor.Centre);
    }

    /// <summary>Five points, each a ridge from the middle with a light and a dark slope.</summary>
    private static Mesh Star()
    {
        var model = new BoxModel();
        for (int point = 0; point < 5; point++)
        {
            using (model.At(Vector3.Zero, new Vector3(0, 0, point * 72)))
            {
                foreach (Vector3 side in (Vector3[])[Vector3.Back, Vector3.Forward])
                {
                    // The valley corner at (0.16, 0.22) lies 36 degrees off the point's axis, half
                    // of the 72-degree step, so neighbouring points meet there without a gap. The
                    // middle is raised 0.2 towards each side, which makes the ridge.
                    model.FaceTowards(side, Colour.Hex(0xFFEB6B), side * 0.2f, Vector3.Up * 0.54f, new Vector3(-0.16f, 0.22f, 0));
                    model.FaceTowards(side, Palette.Gold, side * 0.2f, Vector3.Up * 0.54f, new Vector3(0.16f, 0.22f, 0));
                }
            }
        }

        return model.ToMesh("Star");
    }
}
