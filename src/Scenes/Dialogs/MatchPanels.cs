/*
 * Builds the start banner, tutorial slide, elimination dialog and recording prompt under one
 * "Panels" object, beside the award panels, and fills the fields of each panel's component with
 * the controls it will need. A panel first comes from New, which gives it the content object that
 * everything else hangs on. Its builder then lays out the elements, and Present, called directly
 * or through PopUp, sets them over a scrim and makes the show and hide timelines. The content is
 * left switched off, so a panel stays out of sight until it is shown.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The panels that open, interrupt and close a match.</summary>
public static class MatchPanels
{
    /// <summary>
    /// Serves as both the row height and the panel width of the tutorial picture, which keeps its
    /// frame square; padding of 12 on each side leaves 504 inside.
    /// </summary>
    private const int PictureSize = 528;

    /// <summary>Each name lies over its side's own half, and the teams walk on between the two.</summary>
    private const int BandOffset = 340;

    public static void Build()
    {
        Transform parent = new SceneObject("Panels").Transform;
        AwardPanels.Build(parent);
        StartMatch(New<Dlg_StartMatch>(parent));
        TutorialSlide(New<Dlg_TutorialSlide>(parent));
        Eliminated(New<Dlg_Eliminated>(parent));
        RecordReplay(New<Dlg_RecordReplay>(parent));
    }

    /// <summary>The panel's own object stays active; only its content is switched.</summary>
    public static T New<T>(Transform parent) where T : TimelinePanel, new()
    {
        // Present uses contentGo as the parent of its screen and timelines, so a panel has to pass
        // through here before it is presented.
        T panel = new SceneObject(typeof(T).Name, parent).AddComponent<T>();
        panel.contentGo = new SceneObject("Content", panel.Transform);
        return panel;
    }

    /// <summary>Gives a panel a dialog that pops up over a scrim, with whatever else lies between the two.</summary>
    public static void PopUp(this TimelinePanel panel, UIElement dialog, params IEnumerable<UIElement> behind) =>
        panel.Present(0.72f, [.. behind, dialog], show => show.PopIn(dialog), hide => hide.PopOut(dialog));

    /// <summary>
    /// The layers are drawn in array order above the scrim, so the last one lies on top. The
    /// scrim's fade is added to the stretch before the caller's own moves, and show and hide
    /// therefore handle only the layers.
    /// </summary>
    private static void Present(this TimelinePanel panel, float dim, UIElement[] layers, Action<Stretch> show, Action<Stretch> hide)
    {
        // The dimming sets how much of the match stays visible: 0.12 barely tints it behind the
        // start banner, 0.72 sets off a dialog, and 0.95 all but hides it behind a tutorial slide.
        UIBorder scrim = Scrim(alpha: dim);
        ModalScreen(panel.contentGo.Transform, "UIRoot:Panel", DrawOrder.Panels, [scrim, .. layers]);
        (panel.timelineController, panel.timelineJumpThread) = Timeline.Panel(
            panel.contentGo, stretch => show(stretch.FadeIn(scrim, seconds: 0.2f)), stretch => hide(stretch.FadeOut(scrim)));
        // Comes last, once the screen and both timelines have been built on the content.
        panel.contentGo.SetActive(false);
    }

    /// <summary>
    /// The tap area is the last layer, above the bands, so a tap on a band reaches it too.
    /// </summary>
    private static void StartMatch(Dlg_StartMatch panel)
    {
        UIGrid upper = TeamBand("Team1", Palette.Blue, out panel.team1TxtBl, out panel.team1Flag).Shifted(0, -BandOffset);
        UIGrid lower = TeamBand("Team2", Palette.Red, out panel.team2TxtBl, out panel.team2Flag).Shifted(0, BandOffset);
        // The badge's centre is at 92 - 340 = -248 and its top at -286, while the upper band, 144
        // high around -340, ends at -268. The badge thus overlaps the band's lower edge by 18.
        UIBorder versus = Face("Border:Versus", Title("TextBlock:Versus", "TXT_StartMatch_[VS]", 1.34f), Palette.Gold)
            .Sized(112, 76).At(Anchor.Centre).Shifted(0, 92 - BandOffset);
        // Each band leaves on the side opposite to the one it came from, so it crosses the screen
        // in one direction, and the two bands move against each other.
        var aside = new Vector2(720, 0);
        panel.Present(0.12f, [upper, lower, versus, TapArea("Button:SkipBanner").KeepGame(out panel.skipBtn)],
            show => show.SlideIn(upper, -aside, seconds: 0.3f).SlideIn(lower, aside, seconds: 0.3f).PopIn(versus, at: 0.15f),
            hide => hide.SlideOut(upper, aside).SlideOut(lower, -aside).PopOut(versus));
    }

    /// <summary>
    /// The strips nest by their spacing: 144 of ink holds 136 of trim, which holds 120 of navy, so
    /// the 112 flag keeps 4 clear above and below.
    /// </summary>
    private static UIGrid TeamBand(string team, Colour trim, out UITextBlock name, out UIImage flag)
    {
        UIBorder framed = FramedFlag($"Image:{team}", 112);
        // The flag is looked up inside the finished frame, so FramedFlag must go on containing a
        // UIImage.
        flag = framed.GetComponentInChildren<UIImage>(true)!;
        return Layered($"Grid:{team}",
            Solid("Border:Edge", Palette.Ink,
                Solid("Border:Trim", trim, Solid("Border:Band", Palette.Navy).Spaced(0, 8, 0, 8)).Spaced(0, 4, 0, 4)),
            Columns("Grid:Team", "auto *", framed, Title($"TextBlock:{team}", "", 1.67f).Keep(out name).Spaced(left: Gap))
                .At(Anchor.Centre).Spaced(Margin, 0, Margin, 0)).High(144).At(Anchor.CentreY);
    }

    private static void TutorialSlide(Dlg_TutorialSlide panel)
    {
        // The image gets a material of its own, so changing the slide's texture affects no other
        // image.
        panel.image = Element<UIImage>("Image:Slide").Raised(1);
        panel.image.Type = UIImage.ImageType.Material;
        panel.image.ImageMaterial = new Material(UIMaterialManager.TransparentShaderName) { MainTexture = new Texture(1, 1) };
        // The two star rows share the height that is left, which holds the picture midway between
        // the upper and lower texts; the hint has the last 48.
        UIGrid slide = Rows("Grid:Slide", $"* {PictureSize} * 48",
            Title("TextBlock:Top", "", 1.34f).Wrapped().Toned(UIHelp.TextColour.Gold).Keep(out panel.topTxtBl),
            Panel("Border:Slide", Layered("Grid:Picture", panel.image, PinchHint()), padding: 12).Wide(PictureSize).At(Anchor.CentreX),
            Title("TextBlock:Bottom").Wrapped().Keep(out panel.bottomTxtBl),
            Caption(Text("TextBlock:Hint", "TXT_TutorialSlide_[CLICK TO CONTINUE]"), "Hand", 40)
                .Keep(out UIElement hint)).Spaced(Margin);
        // The pulse loops on the hint's own object, apart from the panel's show and hide
        // timelines.
        Timeline.Loop(hint.SceneObject, 1.2f, beat => beat.Pulse(hint));
        panel.Present(0.95f, [slide, TapArea("Button:SkipSlide").KeepGame(out panel.skipBtn)], show => show.PopIn(slide),
            hide => hide.PopOut(slide));
    }

    /// <summary>Two arrows that the pinch effect moves apart and together, by widening the margins of their grid.</summary>
    private static UIGrid PinchHint() => Layered("Grid:PinchArea",
        Layered("Grid:PinchControl",
            Icon("Left", 64).At(Anchor.Left | Anchor.CentreY).Shifted(-32, 0),
            Icon("Right", 64).At(Anchor.Right | Anchor.CentreY).Shifted(32, 0))
            .Set(grid => grid.MarginMode = UIElement.MarginModeType.FloatingPoint).With(out HUD_Pinch _).Hidden())
        .Sized(64, 64).At(Anchor.Centre);

    /// <summary>
    /// The tap area goes in as a layer behind the dialog, so the dialog's buttons are hit first and
    /// only a tap beside them reaches it.
    /// </summary>
    private static void Eliminated(Dlg_Eliminated panel) => panel.PopUp(
        Dialog("Grid:Eliminated", Title("TextBlock:Title", "TXT_Eliminated_[ELIMINATED]", 1.34f),
            Stack("Stack:Body", Gap,
                Icon("Whistle", 96),
                Title("TextBlock:Team", "", 1.34f).Keep(out panel.teamTxtBl),
                Paragraph("TextBlock:Detail", "TXT_Eliminated_[WHAT NEXT]"),
                Button("Button:ReplayMatch", "TXT_Eliminated_[REPLAY MATCH]", Palette.Green, "Play").KeepGame(out panel.replayBtn),
                Button("Button:ContinueSim", "TXT_Eliminated_[SIMULATE THE REST]", icon: "FastForward")
                    .KeepGame(out panel.continueBtn),
                Button("Button:CollectPrize", "TXT_Eliminated_[COLLECT PRIZE]", icon: "Chest").KeepGame(out panel.prizeBtn),
                Button("Button:RestartTournament", "TXT_Eliminated_[START AGAIN]", icon: "Restart").KeepGame(out panel.restartBtn),
                Button("Button:ExitTournament", "TXT_Eliminated_[LEAVE]", Palette.Red, "Exit").KeepGame(out panel.exitBtn)),
            Palette.Red),
        TapArea("Button:Outside", sound: XUIButton.SoundType._None_).KeepGame(out panel.skipBtn));

    /// <summary>
    /// The null fills the middle column, which is the gap between the two buttons.
    /// </summary>
    private static void RecordReplay(Dlg_RecordReplay panel) => panel.PopUp(
        Dialog("Grid:RecordReplay", Title("TextBlock:Title", "TXT_RecordReplay_[RECORD THE REPLAY?]"),
            Columns("Grid:Buttons", $"* {Gap} *",
                Button("Button:Record", "TXT_RecordReplay_[RECORD]", Palette.Green, "Video").KeepGame(out panel.recordBtn),
                null,
                Button("Button:SkipRecording", "TXT_Dlg_[SKIP]").KeepGame(out panel.skipBtn)).High(ButtonHeight)));
}
