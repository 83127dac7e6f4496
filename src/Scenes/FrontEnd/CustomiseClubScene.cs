/*
 * Registers and builds the club customising menu. Page elements and 3D footballers are made
 * separately and matched by index: tap area 0, 1 or 2 belongs to the preview of the same number,
 * and both follow the order of Strips. The screen is made first, then the camera and previews, and
 * the scene's animation is set up last.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_CustomiseClub": the name fields, a footballer in each of the three strips, and the colour panel.</summary>
public sealed class CustomiseClubScene : IContentModule
{
    private const int SwatchColumns = 5;

    /// <summary>
    /// The order fixes which footballer stands behind which tap area, and the names become part of
    /// the modal names.
    /// </summary>
    private static readonly string[] Strips = ["Home", "Goal", "Away"];

    public void Register() => SceneLoader.Register(GameMenuCustomiseClub.SceneName, Build);

    private static void Build()
    {
        var scene = new MenuScene(GameMenuCustomiseClub.SceneName);
        UIBorder names = Panel("Border:Names", Columns("Grid:Names", "* 16 200",
            NameField("Option:ClubName", "CLUB NAME"), null, NameField("Option:ShortName", "SHORT NAME")), padding: Gap);
        // Bare tap areas with no look of their own, laid over the footballers who show through.
        UIGrid previews =
            Columns("Grid:Previews", "* * *", Strips.Select((_, index) => TapArea($"Button:Player{index}"))).Spaced(40, 0, 40, 0);
        UIBorder colours = Panel("UI:Colours", Rows("Grid:Colours", "auto 12 216",
            Selector("Grid:Strip"), null, Layered("Grid:Pickers", Swatches(), ColourWheel("Grid:Wheel", 216).At(Anchor.Centre))),
                padding: Gap);

        // The player field sits beside the page, not in it, and starts inactive.
        GameMenuCustomiseClub menu = scene.Screen<GameMenuCustomiseClub>(
            Page(Header("TXT_Menus_[CUSTOMISE]"), Rows("Grid:Club", "auto * 48 auto", names, previews, null, colours)),
            TextField("Option:Player").Inactive());
        menu.plrScale = 1.1f;

        // A narrow lens from far off keeps perspective slight, so the three footballers look alike
        // in size and angle. At 60 away, 10 degrees take in a height of about 10.5.
        scene.WorldCamera(new Vector3(0, 0, -60), fieldOfView: 10);
        foreach ((int index, string strip) in Strips.Index())
        {
            // The turns come out as -18, 0 and 18. The tilt goes on the "Depth" child, which
            // leaves the outer object's own rotation free.
            Preview(scene.World.Place($"Preview:Player{index}").Place("Depth"), strip, turn: (index - 1) * 18);
        }

        scene.Animate();
    }

    private static UIGrid NameField(string name, string caption) => Rows("Grid:Field", "32 auto",
        Title("TextBlock:Caption", $"TXT_Menus_CustomiseClub_[{caption}]", 0.67f).Coloured(Palette.Sky).FlushLeft(),
        TextField(name));

    /// <summary>
    /// Three rows of SwatchColumns cells hold 15 swatches; a longer list needs more rows here.
    /// </summary>
    private static UIGrid Swatches() => Grid("Grid:Swatch", "* * *", "* * * * *", GameMenuCustomiseClub.GetSwatches().Select(Swatch));

    /// <summary>
    /// The index gives both the button's name and its cell: 7 lands in row 1, column 2.
    /// </summary>
    private static UIButton Swatch(Colour32 colour, int index) =>
        PlainButton(GameMenuCustomiseClub.SwatchName(index),
            Frame("Border:Frame", "StickerUncommon", Plate("Border", colour), padding: 6))
            .Spaced(6).InCell(index / SwatchColumns, index % SwatchColumns);

    /// <summary>The camera is level, so the stand is tipped towards it to show the ground under the footballer.</summary>
    private static void Preview(Transform stand, string strip, float turn)
    {
        stand.LocalEulerAngles = new Vector3(-10, 0, 0);
        Footballer(stand, FEPlayer.Usage.Modal, turn, $"Modal:Player{strip}");
    }
}
