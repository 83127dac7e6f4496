/*
 * Assembles the user interface of a match and wires it to the components that drive it. Build
 * makes the Hud, the Radar and the InGameUI, then fills two roots below the InGameUI: the game
 * screen, from the private methods here, CardWarning and Prompts, and the alerts, which have their
 * own draw order. Parts that code must reach later are stored in fields of the InGameUI or the Hud
 * on the way; others carry names, such as "Score" or "Time".
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The two screens over a match: the HUD with its prompts, and the alerts above them.</summary>
public static class MatchHud
{
    private const float HiddenOffset = -220;
    private const int Edge = 12;
    private const int BarHeight = 56;

    /// <summary>Answers the camera of the alerts.</summary>
    public static Camera Build()
    {
        Hud hud = new SceneObject("Hud").AddComponent<Hud>();

        // These count, not the fallbacks in Hud/StatusSlide.cs.
        hud.statusHudsVisibiltyYOffsetHide = HiddenOffset;
        hud.statusHudsVisiblityLerpIncrPerSec = 0.2f;

        new SceneObject("Radar").AddComponent<Radar>();

        InGameUI ui = new SceneObject("InGameUI").AddComponent<InGameUI>();
        ui.SceneObject.AddComponent<GameMenu>();
        // Has to exist before the screen is built, as it goes in there as one of the layers.
        ui.canvas = Element<UICanvas>("Canvas:Game");
        // CardWarning.Build and TutorialTexts do more than return a layer: they also fill fields
        // of ui, so leaving one out leaves those fields unset.
        Kit.Screen(ui.Transform, "UIRoot:Game", DrawOrder.Hud, Layers.KivoUI, Layered("Grid:Game",
        [
            CardWarning.Build(ui), ReplayDressing(), StatusBar(), ChallengeStars(), EventBanner(),
            PlayerInfo(), TutorialTexts(ui), ui.canvas,
            .. Prompts.All(),
        ]));

        // Keep hands out both cards as they are added, because the Hud needs their objects to
        // switch them on.
        UIRoot alerts = Kit.Screen(ui.Transform, "UIRoot:Alerts", DrawOrder.Alerts, Layers.KivoUI,
            Alerts.Card("HUD_Alert_YellowCard", Palette.Gold).Keep(out UIElement yellow),
            Alerts.Card("HUD_Alert_RedCard", Palette.Red).Keep(out UIElement red),
            Alerts.Countdown(), ResultAlerts.FinalScore(), ResultAlerts.TournamentWon());
        (hud.alertFirstYellow, hud.alertRedCard) = (yellow.SceneObject, red.SceneObject);
        return alerts.CameraUI!;
    }

    /// <summary>
    /// Nine columns take nine entries in order, and a null holds each of the two star columns that
    /// push the score to the middle. Adding or removing an entry means changing the column text
    /// too. The score is 4 wider on either side than its column and raised, so that it overlaps the
    /// team chips.
    /// </summary>
    private static UIGrid StatusBar() => Columns("Grid:Status", "64 * 116 140 116 * 84 auto auto",
        IconButton("Button:Pause", "Pause", size: 64),
        null,
        TeamChip("Team01"),
        Chip("BorderScore", Palette.Navy, Title("Score", scale: 1.34f).Tabular()).High(64).Spaced(-4, 0, -4, 0).Raised(3),
        TeamChip("Team02"),
        null,
        Chip("BorderTime", Colour.Black, Title("Time").Coloured(Palette.Gold).Tabular()),
        Chip("BorderExtraTime", Colour.Black, Title("ExtraTime")),
        Chip("BorderExtraTimeUnits", Colour.Black, Text("ExtraTimeUnits"))).High(64).At(Anchor.Top).Spaced(Edge);

    /// <summary>
    /// The negative space above and below lets the line of text be taller than the chip would
    /// otherwise allow.
    /// </summary>
    private static UIBorder Chip(string name, Colour colour, UITextBlock text) =>
        Face(name, text.Spaced(0, -6, 0, -6), colour).High(BarHeight).At(Anchor.CentreY);

    // The face takes the shirt's colour, which may be as light as the letters.
    private static UIBorder TeamChip(string name) =>
        Face($"Border{name}", Plate("Border:Inset", Palette.Navy, Title(name, scale: 0.84f).Spaced(4, 0, 4, 0)).Spaced(0, -2, 0, -4))
            .High(BarHeight).At(Anchor.CentreY);

    /// <summary>
    /// The status bar ends at 12 + 64 = 76, so 80 from the top is just clear of it.
    /// </summary>
    private static UIBorder ChallengeStars() => Plate("Border:ChallengeStars", Palette.Ink.WithAlpha(0.7f),
            Columns("Grid:Stars", "* * *", Enumerable.Range(0, 3).Select(index => Title($"Star:{index}", "*"))), padding: 4)
        .Sized(120, 44).At(Anchor.Top | Anchor.Right).Spaced(top: 80, right: Edge);

    private static UIGrid EventBanner() =>
        Nameplate("MatchEvent", Title("MatchEvent:Text", scale: 0.84f)).At(Anchor.Top | Anchor.CentreX).Spaced(top: 84);

    private static UIGrid PlayerInfo() => Nameplate("PlayerInfo", Text("PlayerInfo:Text"), Text("PlayerInfo:Text.Alt"))
        .At(Anchor.Bottom | Anchor.Left).Spaced(Edge);

    /// <summary>A flag and a text on a plate as wide as they need.</summary>
    private static UIGrid Nameplate(string name, UITextBlock text, UITextBlock? overlay = null)
    {
        UIBorder plate = Plate($"{name}:Plate", Palette.Ink.WithAlpha(0.78f));
        UIImage flag = Flag($"{name}:Flag", 42).Spaced(SmallGap, 0, SmallGap, 0);
        text.MaxWidth = 300;
        UIGrid line = Columns("Grid:Line", "auto auto", flag, Layered("Grid:Words", text, overlay).Spaced(right: Edge));
        // TextBacking ties the plate and the flag to the text, since they have no use without
        // words.
        return Layered($"Grid:{name}", plate, line).High(46).Set(whole => TextBacking.Add(whole, text, plate, flag));
    }

    private static UIGrid ReplayDressing()
    {
        UITextBlock label = Title("Replay:Text", "TXT_HUD_[REPLAY]", 1.67f)
            .Coloured(Palette.Gold).At(Anchor.Top | Anchor.CentreX).Spaced(top: 14);
        UIBorder top = Solid("Border:ReplayTop", Palette.Ink.WithAlpha(0.85f)).High(88).At(Anchor.Top);
        // Takes the colour of the top bar, so the two always match.
        UIBorder bottom = Solid("Border:ReplayBottom", top.Colour, Text("TextBlock:Skip", "TXT_HUD_[CLICK TO SKIP]"))
            .High(64).At(Anchor.Bottom);
        UITextBlock tag = Title("TextBlock:#FIELDORA", "#FIELDORA", 0.67f).At(Anchor.Bottom | Anchor.Right).Spaced(Edge);
        // The sign sits on a grid of its own around the label, so what it does to that grid leaves
        // the bars and the tag alone.
        UIGrid spinner = Layered("Grid:Sign", label).With(out TwoSidedSign sign);
        sign.label = label;
        return Layered("Grid:Replay", top, bottom, spinner, tag).Set(whole => TextBacking.Add(whole, label, top, bottom));
    }

    private static UIGrid TutorialTexts(InGameUI ui)
    {
        ui.textBlockTutorialInstruct = Paragraph("TextBlock:TutorialInstruct", scale: 1).Spaced(Margin, Gap, Margin, Gap);
        // Shares the scale and the margins of the instruction, so that both wrap alike, and lies 2
        // lower as its shadow. It comes before the instruction in the grid below, to be drawn
        // behind it.
        ui.textBlockTutorialInstructShadow = Paragraph("TextBlock:TutorialInstructShadow", scale: 1)
            .Coloured(Palette.Ink).Spaced(Margin, Gap, Margin, Gap).Shifted(0, 2);
        ui.textBlockTutorialInstructBorder = Panel("Border:TutorialInstruct");
        ui.textBlockTutorialTop = Title("TextBlock:TutorialTop", scale: 1.34f);
        // The pause button takes 12 + 64 = 76 from the left, and a margin of 88 leaves a gap of 12
        // beside it. The right side has the same margin to keep the text centred.
        UIGrid top = ui.textBlockTutorialTop.WithGoldOverlay().High(64).At(Anchor.Top).Spaced(88, Edge, 88, 0);
        // Asked for after WithGoldOverlay has run, as the field is taken to be filled from here
        // on.
        ui.textBlockTutorialTopAlt = UIHelp.GetAltTextBlock(ui.textBlockTutorialTop)!;
        UIGrid instruction = Layered("Grid:TutorialInstruct",
            ui.textBlockTutorialInstructBorder, ui.textBlockTutorialInstructShadow, ui.textBlockTutorialInstruct);
        return Layered("Grid:Tutorial", top, instruction.At(Anchor.Bottom).Spaced(Margin));
    }
}
