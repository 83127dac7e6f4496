/*
 * Registers three templates that share one Build and differ in ribbon colour and in the function
 * that makes their buttons. Build creates the Dlg component first, since the layout code writes
 * the title, text and buttons straight into its fields. The panel then goes on a modal screen and
 * pops in.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The three message boxes: the general one, its twin for the coin display, and the one for a lack of coins.</summary>
public sealed class MessageBoxes : IContentModule
{
    private const float PopSeconds = 0.25f;

    public void Register()
    {
        Resources.RegisterTemplate("Dlg", root => Build(root, SideBySide, Palette.Blue));
        Resources.RegisterTemplate("DlgCoinDisplay", root => Build(root, SideBySide, Palette.Blue));
        Resources.RegisterTemplate("DlgNotEnoughCoins", root => Build(root, WaysToCoins, Palette.Red));
    }

    private static void Build(SceneObject root, Func<Dlg, UIElement> buttons, Colour ribbon)
    {
        Dlg box = root.AddComponent<Dlg>();
        // The buttons function runs while this expression is evaluated, so box already has its
        // button fields set when the next steps read them.
        UIGrid panel = Dialog("Grid:Dlg",
            Layered("Grid:Title", Title("TextBlock:Title", scale: 1.17f).Keep(out box.title), Icon("Info").Keep(out UIImage untitled)),
            Stack("Stack:Body", Margin,
                Paragraph("TextBlock:Descr", scale: 1f).Set(text => text.MinHeight = 96).Keep(out box.descr).WithGoldOverlay(),
                Layered("Grid:Footer", buttons(box), Spinner("Timeline:DlgBusy", 64).Keep(out UIGrid busy))),
            ribbon);
        (box.busyGo, box.untitledIcon) = (busy.SceneObject, untitled);
        // SideBySide makes a back button and WaysToCoins does not. It is added to the panel
        // itself, outside the grid of buttons, so that it can sit at the corner.
        if (box.btnBack != null)
        {
            panel.Holding(box.btnBack.GetComponent<UIButton>()!.Raised(10));
        }

        // The screen's camera also shows the AssignButton layer, so objects there stay visible
        // while a box is open.
        ModalScreen(root.Transform, "UIRoot:Dlg", DrawOrder.MessageBox, Scrim(), panel)
            .CameraUI!.CullingMask = Layers.Mask(Layers.Dialog) | Layers.Mask(Layers.AssignButton);
        Timeline.Once(root, PopSeconds, script => script.PopIn(panel));
    }

    private static UIElement SideBySide(Dlg box)
    {
        box.btnBack = IconButton("Button:DlgBack", "Close", Palette.Red, 64)
            .At(Anchor.Top | Anchor.Right).Shifted(Margin, SmallGap).Game();
        // Two sets of three buttons share the same cells, and the middle ones span both columns
        // and overlap their neighbours. The layout doesn't choose between them, so showing the
        // right ones is up to the user of the Dlg.
        return Grid("Grid:Buttons", "auto", "* *",
            Left(Button("Button:Left", "")).KeepGame(out box.btnLeft),
            Middle(Button("Button:Mid", "", Palette.Green)).KeepGame(out box.btnMid),
            Right(Button("Button:Right", "")).KeepGame(out box.btnRight),
            Left(Button("Button:DlgMyTeam", "TXT_Dlg_[MY TEAM]", icon: "Shirt", scale: 0.75f)).KeepGame(out box.btnMyTeam),
            Middle(Button("Button:DlgOverride", "", Palette.Green)).KeepGame(out box.btnOverrCentre),
            Right(Button("Button:DlgGetCards", "TXT_Dlg_[GET CARDS]", Palette.Gold, "Cards", 0.75f)).KeepGame(out box.btnGetCards));
    }

    /// <summary>
    /// The three choices go into the same left, middle and right fields as in the other boxes. The
    /// back, team, cards and override fields are not set here, so code that handles every kind of
    /// box must allow for that.
    /// </summary>
    private static UIElement WaysToCoins(Dlg box) => Stack("Stack:Buttons", Gap,
        Button("Button:Left", "TXT_Dlg_[GET COINS]", Palette.Gold, "Coin").KeepGame(out box.btnLeft),
        Button("Button:Mid", Columns("Grid:Video", "auto * auto auto",
            Icon("Video"),
            Title("TextBlock", "TXT_Dlg_[WATCH VIDEO]").Spaced(SmallGap, 0, SmallGap, 0),
            Title("TextBlock:Earn").Toned(UIHelp.TextColour.Gold),
            Icon("Coin", 40)), Palette.Green).High(ButtonHeight).KeepGame(out box.btnMid),
        Button("Button:Right", "TXT_Dlg_[NOT NOW]").KeepGame(out box.btnRight));

    /// <summary>
    /// Left and Right both keep SmallGap on their inner side, so the space between them is twice
    /// that.
    /// </summary>
    private static UIButton Left(UIButton button) => button.InCell(0, 0).Spaced(right: SmallGap);

    private static UIButton Right(UIButton button) => button.InCell(0, 1).Spaced(left: SmallGap);

    // Narrowed by margins, not by a width, because a special button takes over another's place margins and all.
    private static UIButton Middle(UIButton button) => button.InCell(0, 0, columnSpan: 2).Spaced(104, 0, 104, 0);
}
