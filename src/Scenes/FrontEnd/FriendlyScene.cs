/*
 * Registers and builds the friendly match menu. The page holds the captions, the opponent selector
 * and the play button, while two footballers with flags stand in the 3D world behind it.
 * References that the menu needs are passed to it once both halves exist. The two sides share one
 * parent, so the enter and exit animations move them as a pair, and the idle animation pulses the
 * page's own elements.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_PlayFriendly": two footballers face to face under their flags, the opponent selector and Play.</summary>
public sealed class FriendlyScene : IContentModule
{
    private const float FlagWidth = 1.26f;
    private const float FlagHeight = 0.9f;

    public void Register() => SceneLoader.Register(GameMenuPlayFriendly.SceneName, Build);

    private static void Build()
    {
        var scene = new MenuScene(GameMenuPlayFriendly.SceneName);
        UITextBlock versus = Title("TextBlock:Versus", "TXT_Menus_[VS]", 2f).Toned(UIHelp.TextColour.Gold).Wide(128).At(Anchor.Centre);
        // The rank text is kept in a local because it is handed to the menu further down.
        UIGrid captions = Columns("Grid:Captions", "* 64 *",
            Panel("Border:Club", Title("TextBlock:Team1").Toned(UIHelp.TextColour.Gold), padding: 12),
            null,
            Panel("Border:Rank", Text("TextBlock:Rank").Keep(out UITextBlock rank), padding: 12));
        UIBorder opponent = Panel("Border:Opponent", Selector("Grid:Team2", 1f), padding: Gap);
        UIButton play = MainButton("Button:Play", "TXT_Menus_[KICK OFF]").Wide(432);

        // Seven rows for six entries: the last row stays empty, and with the page margin it makes
        // up the banner's room.
        GameMenuPlayFriendly menu = scene.Screen<GameMenuPlayFriendly>(Page(
            Header("TXT_MATCHTYPES_[FRIENDLY]"),
            Rows("Grid:Friendly", $"* 56 8 auto 12 auto {MenuLayout.BannerRoom - Margin}",
                versus.Shifted(0, 96), captions, null, opponent, null, play)));

        scene.StageCamera();
        Transform sides = scene.World.Place("Sides");
        // Opposite turns make the two face each other. Neither side is given a position here; a
        // spacing goes to the menu as plrPos.
        Side(sides, 1, turn: -24);
        Side(sides, 2, turn: 24);
        (menu.plrPos, menu.uiAtlasFlags, menu.ui3DGo, menu.cpuRankTextBlock) =
            (new Vector3(1.3f, 0.24f, 0), BakedArt.FlagAtlas, scene.World.SceneObject, rank);
        scene.Animate(
            enter => enter.SlideIn(sides, Vector3.Right * MenuLayout.StageWidth),
            exit => exit.SlideOut(sides, Vector3.Left * MenuLayout.StageWidth),
            idle => idle.Pulse(versus, 1.15f, cycles: 2).Pulse(play, 1.03f, cycles: 2));
    }

    private static void Side(Transform sides, int number, float turn)
    {
        Transform side = sides.Place($"Side:{number}");
        Footballer(side, FEPlayer.Usage.Modal, turn, $"Modal:Player{number}");

        // The banner hangs on the side, not on the footballer, so his turn does not move it.
        Transform banner = side.Place("Banner", new Vector3(0, 2.7f, 0.4f));
        // The frame is 0.14 larger than the flag both ways, which leaves a border of 0.07. Its
        // centre is 0.07 back and it is 0.12 deep, so its front lies 0.01 behind the flag and the
        // two surfaces do not flicker.
        new BoxModel().Bevelled(Vector3.Forward * 0.07f, new Vector3(FlagWidth + 0.14f, FlagHeight + 0.14f, 0.12f), 0.03f,
            Palette.Navy).Show("Frame", banner);
        Shapes.Show("Flag", banner, Shapes.Quad).Transform.LocalScale = new Vector3(FlagWidth, FlagHeight, 1);
        // Half the footballer's turn sets the swing: side 1 sways from -12 to 12 degrees and side
        // 2 from 12 to -12, so the flags mirror each other.
        Timeline.Loop(banner.SceneObject, 3, sway =>
            sway.Wave(Track.Angles(banner), new Vector3(0, turn / 2, -2), new Vector3(0, -turn / 2, 2)));
    }
}
