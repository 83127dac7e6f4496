/*
 * Registers a builder for each of three overlay scenes: the pause dialog, the formation screen and
 * the stats tweaks. Every builder starts from Overlay, which makes a root object with the pause
 * tag, and adds the menu component that runs the screen. The two larger builders lay out their
 * controls first and add that component last, when the named controls already exist.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The overlays that are loaded over a paused match.</summary>
public sealed class PauseScenes : IContentModule
{
    /// <summary>Layout units to the metre on the formation screen's pitch.</summary>
    private const float PitchScale = 4.4f;

    /// <summary>
    /// This only stores the builders under their scene names; nothing is built until a scene is
    /// loaded.
    /// </summary>
    public void Register()
    {
        SceneLoader.Register(GameMenuPause.SceneName, BuildPause);
        SceneLoader.Register(GameMenuPauseFormation.sceneName, BuildFormation);
        SceneLoader.Register(
            GameMenuPauseStatsTweaks.SceneName, () => Overlay(GameMenuPauseStatsTweaks.SceneName)
                .AddComponent<GameMenuPauseStatsTweaks>());
    }

    private static SceneObject Overlay(string name) => new(name) { Tag = GameMenu.PauseTag };

    private static void BuildPause()
    {
        UIStackPanel buttons = Stack("Stack:Buttons", Gap,
            MainButton("Button:Back", "TXT_Pause_[RESUME]"),
            Button("Button:Restart", "TXT_Pause_[RESTART]", icon: "Restart"),
            Button("Button:Quit", "TXT_Pause_[QUIT]", Palette.Red, "Exit"));
        UIStackPanel spare = Strip("Stack:Spare", SmallGap, GameMenuPause.HiddenButtons.Select(name => IconButton(name, "Gear")));
        UIGrid dialog = Dialog("Grid:Pause", Title("TextBlock:Title", "TXT_Pause_[PAUSED]", 1.34f), buttons, width: 480);

        var screen = new SceneObject("Screen", Overlay(GameMenuPause.SceneName).Transform);
        UIBorder scrim = Scrim();
        ModalScreen(screen.Transform, "UIRoot:Pause", DrawOrder.Pause, scrim, spare.At(Anchor.Bottom | Anchor.CentreX), dialog);
        // The entrance runs on real time, so it still plays while the match's own time is held.
        Timeline.Sequence(screen, 0.25f, entrance => entrance.FadeIn(scrim).PopIn(dialog), TimeModifier.DeltaTimeModes.Realtime);
        screen.AddComponent<GameMenuPause>();
    }

    private static void BuildFormation()
    {
        // A pitch of 60 by 109 metres becomes 264 by 479.6 layout units. BuildIcons scales its
        // icons by the same PitchScale, so the two must change together.
        UIGrid pitch = Layered("Grid:Formation", Solid("Border:Pitch", Colour.Hex(0x2E8B3D)))
            .Sized(60 * PitchScale, 109 * PitchScale).At(Anchor.Centre);
        UIGrid body = Rows("Grid:Body", "* auto",
            Columns("Grid:Tactics", "136 * 136", LabelledSlider("Depth"), pitch, LabelledSlider("Aggro")),
            Stack("Stack:Options", SmallGap, Selector("Grid:TeamBtn"), Selector("Grid:FormationBtn"), Selector("Grid:PlayerBtn"))
                .Spaced(top: Gap));

        SceneObject overlay = Overlay(GameMenuPauseFormation.sceneName);
        UIGrid page = Page(Header("TXT_Pause_[FORMATION]"), body);
        // One step above the pause dialog's draw order, so this screen covers the dialog if both
        // are loaded.
        ModalScreen(overlay.Transform, "UIRoot:Formation", DrawOrder.Pause + 1, Scrim(alpha: 0.9f), page);
        BuildIcons(new SceneObject("Players", pitch.Transform).Transform);
        overlay.AddComponent<GameMenuPauseFormation>();
    }

    /// <summary>
    /// The one name yields three: "Depth" gives "Grid:Depth", "TextBlock:Depth" and
    /// "DragControl:Depth".
    /// </summary>
    private static UIGrid LabelledSlider(string name) =>
        Rows($"Grid:{name}", "72 *", Paragraph($"TextBlock:{name}"), Slider($"DragControl:{name}").At(Anchor.CentreX));

    private static void BuildIcons(Transform players)
    {
        players.LocalPosition = Vector3.Back * 50;
        // Below this object x and y are in metres, so the dot's radius of 2 comes out as 8.8
        // layout units.
        players.LocalScale = new Vector3(PitchScale, PitchScale, 1);
        Material dotMaterial = Materials.Overlay(Colour.White);
        Mesh dot = new BoxModel().RimmedBand(FlatShapes.Circle, 0, 2, Colour.White).ToMesh("Dot");
        // One icon for each of a side's eleven players, named "0" to "10", which are also the slot
        // numbers in FormationLayouts.
        for (int i = 0; i < 11; i++)
        {
            Transform icon = Shapes.Show($"{i}", players, dot, dotMaterial).Transform;
            foreach (string drawer in (string[])["Clamp", "OuterArea", "InnerArea"])
            {
                new SceneObject(drawer, icon).AddComponent<LineDrawGR>().shader = dotMaterial.Shader;
            }
        }
    }
}
