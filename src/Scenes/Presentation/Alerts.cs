/*
 * Builds the alerts shown over a match as elements with their own one-shot timelines. Card puts a
 * tilted plate before a glow and scripts its whole stay, from sliding in to flying off; Countdown
 * stacks its digits in one place and lets the timeline show them in turn. Both take their times
 * from seconds since the start of their script.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The referee's cards and the countdown.</summary>
public static class Alerts
{
    private const int CountFrom = 5;

    public static UIElement Card(string name, Colour colour)
    {
        const float raised = 0.4f;
        UIElement shine = Solid("Border:Shine", Colour.White.WithAlpha(0.35f)).Wide(14).At(Anchor.Left).Spaced(12, 12, 0, 60);
        UIElement card = Plate("Border:Edge", Palette.Ink, Plate("Border:Card", colour, shine), padding: 6)
            .Sized(144, 200).At(Anchor.Centre).Set(held => held.Angle = 8);
        UIElement glow = Festive.StarGlow("Grid:Glow", 250, colour);
        UIGrid alert = Layered(name, Layered("Grid:Card", glow, card).Shifted(0, -200));
        // The card lands at 0.4 s, and the wave takes over from there, swinging between its
        // resting angle of 8 and -4 until 1.8 s. Its start must match the end of the arrival, or
        // two tracks would drive the angle at once.
        Timeline.Once(alert.SceneObject, Prompts.Seconds - 0.05f, script => script
            .SlideIn(card, new Vector2(-480, 160), 0, raised, EaseType.BackEaseOut)
            .Arrive(Track.Angle(card), -70f, 0, raised, EaseType.BackEaseOut)
            .Wave(Track.Angle(card), card.Angle, -card.Angle / 2, cycles: 2, at: raised, seconds: 1.4f)
            .PopIn(glow, 0.25f, 0.3f).PopOut(glow, Hud.PromptExitTime, 0.2f)
            .SlideOut(card, new Vector2(0, -440), Hud.PromptExitTime, 0.25f, EaseType.BackEaseIn));
        // Handed over switched off, so the card stays unseen until its object is activated.
        return alert.Inactive();
    }

    /// <summary>It runs on match time, and its clock is on its first child, where the match sets it.</summary>
    public static UIElement Countdown()
    {
        // Item 0 is the 5 and item 4 the 1, so an index is also the second at which its digit
        // appears.
        UIGrid[] digits = [.. Enumerable.Range(0, CountFrom).Select(passed => Digit(CountFrom - passed))];
        UIGrid rows = Rows("Timeline", "* *", Layered("Grid:Positioner", digits));
        Timeline.Once(rows.SceneObject, CountFrom + 0.5f, clock: TimeModifier.DeltaTimeModes.Default, script: script =>
        {
            foreach ((int second, UIGrid digit) in digits.Index())
            {
                // A digit is gone by second + 1, just as the next pops in: the 5 leaves from 0.8
                // to 1, and the 1 is gone at 5, within the script's 5.5 seconds.
                script.PopIn(digit, second, 0.25f).PopOut(digit, second + 0.8f, 0.2f);
            }
        });
        return Layered("HUD_TextPrompt_54321", rows);
    }

    private static UIGrid Digit(int number) => Layered($"Grid:Digit{number}",
        Image("Image:Disc", "Disc", Palette.Ink.WithAlpha(0.7f)),
        Image("Image:Ring", "Ring", number > 3 ? Palette.Gold : Palette.Red),
        Title($"TextBlock:{number}", number.Digits(), 2.67f))
            .Sized(144, 144).At(Anchor.Centre).Shifted(0, -36);
}
