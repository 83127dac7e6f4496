/*
 * Builds a screen of UI kit controls for tests to work on. Open brings the game to its main menu,
 * hides that, and loads the sheet beside it as a scene of its own. Layout then creates the named
 * controls, OnStart finds them by those names and attaches their behaviour, and OnFrame drives the
 * two parts that need updating. Tests find the controls by the same names, so a renamed one has to
 * change in each place.
 */
using Fieldora.Playtest;
using Fieldora.Scenes;
using Kivo;
using static Fieldora.Scenes.Kit;

namespace Fieldora.Desktop.Tests;

/// <summary>One screen that shows every part of the UI kit, wired up as a menu would wire it.</summary>
internal sealed class KitSheet : Behaviour
{
    private const string Letters = "ÀÁÂÃÄÇÈÉÊËÌÍÎÏÑÒÓÔÕÖÙÚÛÜŒĞİŞ ¡¿ºª";
    private const string SmallLetters = "àáâãäçèéêëìíîïñòóôõöùúûüœğışß Quick brown fox, 0123456789!";

    public int Taps { get; private set; }

    public XUIOption Option { get; } = new();

    public XUITextOption Field { get; } = new();

    public XUIHSVWheel Wheel { get; } = new();

    /// <summary>Buttons obey the front end's input gate, so the sheet takes the place of the running main menu.</summary>
    public static KitSheet Open(Driver game)
    {
        game.ReachMainMenu();
        // The menu is hidden but stays loaded, and the sheet is added to it rather than replacing
        // it.
        FEManager.CurrentMenu!.Scene.Activate(false);
        Dialog_ClaimPrize.Hide(checkState: false);
        game.Wait(0.5f);
        // The builder runs when the scene is loaded. With puts the KitSheet component on the
        // screen, which is what FindComponent looks for afterwards.
        SceneLoader.Register(nameof(KitSheet), () =>
            Kit.Screen(new SceneObject("Sheet").Transform, "UIRoot:Sheet", DrawOrder.Menu, Layers.KivoUI, Layout())
                .With(out KitSheet _));
        SceneLoader.LoadNow(nameof(KitSheet), additive: true);
        return SceneObject.FindComponent<KitSheet>()!;
    }

    protected override void OnStart()
    {
        this.Part<XUIButton>("Button:Play").SetTapHandler(_ => Taps++);
        // Index 0 starts the option at SMALL, so one step back has to wrap round to LARGE.
        Option.Bind(this.Part<UIGrid>("Option:Size").SceneObject, 0, ["SMALL", "MEDIUM", "LARGE"]);
        Field.Bind(this.Part<UIGrid>("Field:Name").SceneObject, "CLUB");
        // SetText is passed for both callbacks, so text from either one lands in the field.
        Field.SetPressEditHandler(_ => OSKHelper.Instance.BeginEdit("", "CLUB", true, false, 10, Field.SetText, Field.SetText));
        Wheel.Bind(SceneObject);
        Wheel.SetColour(Palette.Blue);
        UIHelp.SetTextWithCurrency(this.Part<UITextBlock>("TextBlock:Price"), "@250 *3");
    }

    protected override void OnFrame()
    {
        Option.Update();
        Wheel.Update();
    }

    /// <summary>
    /// Each null fills a 16-unit gap track, so the children line up with the track list: "auto 16
    /// auto 16 *" takes five entries, two of them null. The list holds 20 rows of 44, 880 units in
    /// all, which gives it something to scroll.
    /// </summary>
    private static UIGrid Layout() => Page(
        Header("UI KIT", trailing: Well("Border:Price", Title("TextBlock:Price").WithGoldOverlay()).Sized(176, 56)),
        Rows("Grid:Body", "auto 16 auto 16 *",
            Panel("Border:Controls", Stack("Stack:Controls", SmallGap,
                Title("TextBlock:Capitals", Letters).High(40),
                Paragraph("TextBlock:Small", SmallLetters),
                Selector("Option:Size"),
                TextField("Field:Name"),
                Meter("Border:Meter", "Image:Meter", Palette.Gold, 0.6f)), Gap),
            null,
            Columns("Grid:Widgets", "* 80 *", ColourWheel("Grid:Wheel", 160), Slider("Drag:Slider"),
                Panel("Border:View", Cube(), SmallGap)),
            null,
            Panel("Border:List", ScrollList("Scroll:List", Stack("Stack:Rows", 0, Enumerable.Range(0, 20).Select(Row))), Gap)),
        Columns("Grid:Buttons", "* 16 auto 16 *",
            Button("Button:Play", "PLAY", Palette.Green, "Play"),
            null,
            IconButton("Button:Gift", "Gift", Palette.Gold, ButtonHeight),
            null,
            Button("Button:Long", "MANNSCHAFT", icon: "Shirt")));

    /// <summary>
    /// The index gives the row its name, its flag and its points: row 0 has 40 and row 19 has 21.
    /// Tests look rows up as "Row:1" and the like.
    /// </summary>
    private static UIBorder Row(int index) => TableRow($"Row:{index}", index,
        Columns("Grid:Cells", "56 * 64",
            FramedFlag("Image:Flag", 42, index % 2 == 0 ? "BRA" : "WAL"),
            Text("TextBlock:Name", $"Team number {index + 1}").FlushLeft().Spaced(left: SmallGap),
            Title("TextBlock:Points", $"{40 - index}", 0.75f)),
        highlighted: index == 1).High(44);

    private static UIViewport3D Cube()
    {
        // View3D hands back the stage along with the view; the cube goes under that stage to
        // appear in it.
        UIViewport3D view = View3D("View:Cube", out Transform stage, Vector3.Zero, height: 2);
        new BoxModel().Bevelled(Vector3.Zero, Vector3.One, 0.1f, Palette.Red, new Vector3(20, 35, 0)).Show("Cube", stage);
        return view;
    }
}
