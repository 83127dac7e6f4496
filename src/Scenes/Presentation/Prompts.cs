using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The big words of a match: they slam together on a slanted band, stay a moment and fly off.</summary>
public static class Prompts
{
    public const float Seconds = 2.2f;

    private const float Impact = 0.3f;
    private const float Slant = 5;
    private const int Width = 600;

    // Below the aiming ring, which the camera centres, and above the near goal.
    private const float Middle = 600;

    // Between the places where the two goals are drawn, so that the bulging net stays in view.
    private const float GoalMiddle = 520;

    // Early, because the camera then turns to the scorer, who would run behind the band.
    private const float GoalExit = 1.2f;

    private static readonly Vector2 Aside = new(760, 0);

    public static UIElement[] All() =>
    [
        Goal(),
        OneWord(),
        Lines("HUD_TextPrompt_TwoLines", 2, 1.5f),
        Lines("HUD_TextPrompt_ThreeLines", 3, 1.17f),
    ];

    /// <summary>"TextBlock:" + name, over a twin that gives it depth.</summary>
    public static UIGrid Shadowed(string name, float scale, Colour colour, string text = "", float room = Width) =>
        Layered($"Grid:{name}",
            Title($"TextBlock:{name}Shadow", text, scale).Coloured(Palette.Ink).Shifted(0, 2 * scale)
                .Set(twin => twin.MaxWidth = room),
            Title($"TextBlock:{name}", text, scale).Coloured(colour).Set(face => face.MaxWidth = room));

    /// <summary>A jolt of the element and of the match camera.</summary>
    public static Stretch Slam(this Stretch script, UIElement element, float at, float strength = 1) => script
        .Wave(Track.Scale(element), Vector2.One, new Vector2(1 + (0.14f * strength)), at: at, seconds: 0.2f)
        .Event("Event:Slam", at, marker =>
            marker.AddComponent<ShakeParams>(shake => (shake.shakeId, shake.scale) = (CameraRig.SlamShake, strength)));

    private static UIGrid OneWord()
    {
        UIGrid[] halves = Halves(2.34f, Colour.White);
        return Prompt("HUD_TextPrompt_TwoHalves", Joined(halves), halves, 104);
    }

    private static UIGrid Lines(string name, int count, float scale)
    {
        float lineHeight = 31 * scale;
        UIGrid[] lines =
            [.. Enumerable.Range(1, count).Select(line => Shadowed($"{line}", scale, line == count ? Palette.Gold : Colour.White))];
        UIGrid words = Layered("Grid:Lines", lines.Select(
            (line, index) => line.At(Anchor.CentreY).Shifted(0, (index - ((count - 1) / 2f)) * lineHeight)));
        return Prompt(name, words, lines, (count * lineHeight) + 26);
    }

    private static UIGrid Prompt(string name, UIElement words, UIGrid[] parts, float height)
    {
        UIElement band = Band(Palette.Navy.WithAlpha(0.86f), Palette.Gold);
        UIGrid prompt = Layered(name, Slanted(Middle, height, band, words));
        Timeline.Once(prompt.SceneObject, Seconds, script => Sweep(script, band, parts, Hud.PromptExitTime).Slam(words, Impact, 0.7f));
        return prompt;
    }

    private static UIGrid Goal()
    {
        UIGrid[] halves = Halves(5, Palette.Gold);
        UIGrid[] names = [Shadowed("3", 1.34f, Colour.White, room: 280), Shadowed("4", 1.34f, Colour.White, room: 280)];
        UIElement word = Joined(halves);
        UIElement band = Band(Palette.Red, Colour.White);
        UIElement plate = Plate("Border:Scorer", Palette.Navy);
        UIElement scorer = Layered("Grid:Scorer", plate, Strip("Stack:Name", Gap, names).Spaced(Margin, 6, Margin, 6))
            .At(Anchor.Bottom | Anchor.CentreX).Shifted(0, 46);

        // A lesson's goal names no scorer.
        TextBacking.Add(scorer, scorer.Part<UITextBlock>("TextBlock:3"), plate);
        UIElement glow = Festive.StarGlow("Grid:Glow", 520, Colour.Hex(0xFFF3A0));
        UIElement confetti = Festive.Burst("Grid:Confetti");
        UIGrid prompt = Layered("HUD_Textrprompt_NewGoal", Slanted(GoalMiddle, 200, glow, band, confetti, word, scorer));
        Timeline.Once(prompt.SceneObject, Seconds, script => Sweep(script, band, halves, GoalExit)
            .Slam(word, Impact, 1.8f)
            .Wave(Track.Scale(word), Vector2.One, new Vector2(1.06f), cycles: 2, at: 0.55f, seconds: GoalExit - 0.55f)
            .Show(confetti.SceneObject, Impact)
            .PopIn(glow, Impact, 0.3f).PopOut(glow, GoalExit, 0.25f)
            .PopIn(scorer, Impact, 0.2f).PopOut(scorer, GoalExit, 0.2f));
        return prompt;
    }

    private static UIGrid[] Halves(float scale, Colour colour) =>
        [Shadowed("1", scale, colour, room: Width / 2), Shadowed("2", scale, colour, room: Width / 2)];

    // The halves overlap by an outline, or the word would have a gap in it.
    private static UIStackPanel Joined(UIGrid[] halves) =>
        Strip("Stack:Word", (int)(-3 * halves[0].Part<UITextBlock>("TextBlock:1").FontScale), halves).At(Anchor.Centre);

    private static UIGrid Band(Colour fill, Colour trim) => Layered("Grid:Band",
        Solid("Border:Band", fill),
        Solid("Border:TrimTop", trim).High(6).At(Anchor.Top),
        Solid("Border:TrimBottom", trim).High(6).At(Anchor.Bottom));

    // Wider than the screen, so that the slant leaves no corner bare.
    private static UIGrid Slanted(float middle, float height, params UIElement[] layers) => Layered("Grid:Slant", layers)
        .High(height).At(Anchor.Top).Spaced(-40, (int)(middle - (height / 2)), -40, 0).Set(slant => slant.Angle = -Slant);

    /// <summary>The band opens, the parts rush in from alternate sides, and in the end each goes back the way it came.</summary>
    private static Stretch Sweep(Stretch script, UIElement band, UIGrid[] parts, float exit)
    {
        script
            .Arrive(Track.Scale(band), Vector2.UnitX, 0, 0.2f, EaseType.BackEaseOut)
            .Leave(Track.Scale(band), Vector2.UnitX, exit + 0.15f, 0.15f);
        foreach ((int index, UIGrid part) in parts.Index())
        {
            Vector2 side = index % 2 == 0 ? -Aside : Aside;
            script.SlideIn(part, side, 0.05f, Impact - 0.05f, EaseType.QuadEaseIn).SlideOut(part, side, exit, 0.25f);
        }

        return script;
    }
}
