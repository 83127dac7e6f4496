/*
 * Builds the scrolling ladder menu when the scene loader calls for it. Build counts the
 * challenges, stacks a gate and a pitch for every fifteen, sets them between a header and a
 * footer, and gives the GameMenuChallenge the elements it drives. Each pitch draws its turf and
 * places its icons from one shared LadderPath, so the stops lie on the painted sand.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>"Menus_Challenge": pitches stacked one above another, with a gate at the top of each.</summary>
public sealed class LadderScene : IContentModule
{
    private const int IconsPerPitch = 15;
    /// <summary>
    /// LadderArt's scale assumes this height; changed alone, it would pull the painted path away
    /// from the icons.
    /// </summary>
    private const int PitchHeight = 1280;
    private const int GateHeight = 140;
    private const int FooterHeight = 88;

    /// <summary>
    /// Only hands over the delegate; nothing is built yet.
    /// </summary>
    public void Register() => SceneLoader.Register(ChallengeManager.MenuName, Build);

    private static void Build()
    {
        var scene = new MenuScene(ChallengeManager.MenuName);
        int numChallenges = ChallengeTable.Read().Length;
        // With 40 challenges there are 3 pitches and the last played is 2. With 45 there are 4,
        // the topmost beyond the last challenge, and the last played is still 2, so gates 2 and 3
        // both count as summits.
        int numPitches = numChallenges / IconsPerPitch + 1;
        int lastPlayedPitch = (numChallenges - 1) / IconsPerPitch;
        // The highest pitch comes first and each gate precedes its pitch, so the climb starts at
        // the foot of the list.
        UIScrollViewer map = ScrollList("ScrollViewer:Ladder",
            Stack("Stack:Pitches", 0, Enumerable.Range(0, numPitches)
                .Reverse().SelectMany(pitch => (UIElement[])[Gate(pitch, isSummit: pitch >= lastPlayedPitch), Pitch(pitch)])));
        UIButton logIn = TapArea("Button:Facebook", Portrait("Border:Portrait")).Sized(64, 64).At(Anchor.Left | Anchor.CentreY);
        UIGrid friend = Layered("Grid:Friend", Portrait("Border:Portrait", padding: 5)).Sized(44, 44).At(Anchor.Centre).Inactive();

        // Header and footer are raised far above the map's own layers, such as the 24 of a locked
        // pitch's scrim. The header's shadow falls outside its row, onto the map.
        GameMenuChallenge menu = scene.Screen<GameMenuChallenge>(Rows("Grid:Page", $"auto * {FooterHeight}",
            Header("TXT_MATCHTYPES_[CHALLENGES]", trailing: Counter("Grid:Stars", "Star", out UITextBlock stars)).Raised(80),
            map,
            Layered("Grid:Footer",
                Solid("Border:Footer", Palette.Slate, Solid("Border:FooterFace", Palette.Navy).Spaced(top: 4)),
                Columns("Grid:FooterRow", "auto * auto",
                    logIn,
                    Text("TextBlock:Friends", "TXT_Menu_Challenges_[FRIENDS]").FlushLeft().Spaced(Gap, 0, Gap, 0)
                        .Keep(out UITextBlock invitation),
                    CoinCounter().At(Anchor.Centre)).Spaced(Margin, 4, Margin, 0)).Raised(80)));
        // This inactive portrait belongs to no row of the page. It joins the root after the screen
        // is built, so its layer is set here by hand.
        friend.Transform.SetParent(scene.Root.Transform);
        friend.SceneObject.SetLayerRecursively(Layers.KivoUI);
        (menu.backBtn, menu.starAmountTxtBl, menu.scrollViewer, menu.iconsPerPitch) = (scene.BackButton, stars, map, IconsPerPitch);
        (menu.faceBookGrid, menu.fbBtn, menu.fbInviteTxtBl) = (friend, logIn.Game(), invitation);
        (menu.fbBtnBorder, menu.fbBtnImg) =
            (logIn.GetComponentInChildren<UIBorder>(true)!, logIn.GetComponentInChildren<UIImage>(true)!);
        scene.Animate();
    }

    private static UIBorder Portrait(string name, int padding = SmallGap) =>
        Frame(name, "StickerCommon", Image("Image:Portrait", "Facebook"), padding: padding);

    private static UIGrid Pitch(int pitch)
    {
        // Five bends end a path swinging the opposite way from its start. Mirroring every second
        // pitch therefore carries the curve smoothly on through the gate.
        var path = new LadderPath(PitchHeight, IconsPerPitch, mirrored: pitch % 2 == 1);
        // All pitches but the lowest start under a scrim, raised to cover the icons.
        return Layered($"Pitch:{pitch}",
            Painting("Image:Turf", LadderArt.Turf(pitch, path)),
            Grid("Grid:Icons", "*", "*", Enumerable.Range(0, IconsPerPitch).Select(place => LadderIcon.Build(path, place))),
            pitch == 0 ? null : Scrim("Border:PitchLocked", 0.6f).Raised(24)).High(PitchHeight);
    }

    /// <summary>
    /// The open, priced and locked faces are all built in the same place, and nothing here picks
    /// between them. A summit differs by its trophy and blue button.
    /// </summary>
    private static UIButton Gate(int pitch, bool isSummit) => PlainButton($"Lock:{pitch}", Layered("Grid:Gate",
        Painting("Image:Stand", LadderArt.Stand),
        Layered("Grid:States",
            Face("Border:Unlocked", Caption(Title("TextBlock:Open", "TXT_Menu_Challenges_[ONWARDS]"), "Up"), Palette.Green),
            Button("Button:Locked", Columns("Grid:Price", "auto * auto",
                Icon(isSummit ? "Trophy" : "Lock"),
                Title("TextBlock", "", 1.34f).Spaced(SmallGap, 0, SmallGap, 0),
                Title("TextBlock:Star", "*", 1.34f).Toned(UIHelp.TextColour.Gold)).At(Anchor.CentreX),
                isSummit ? Palette.Blue : Palette.Red),
            Button("Button:Locked_NoStar", "TXT_Menu_Challenges_[LOCKED]", Palette.Locked, "Lock"))
            .Sized(280, ButtonHeight).At(Anchor.Centre))).High(GateHeight);

    /// <summary>
    /// Shows a material in place of an atlas sprite, pulled out to fill the slot.
    /// </summary>
    private static UIImage Painting(string name, Material picture) => Element<UIImage>(name).Raised(1).Set(image =>
        (image.Type, image.ImageMaterial, image.Stretch) = (UIImage.ImageType.Material, picture, UIContent.Stretch.Fill));
}
