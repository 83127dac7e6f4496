/*
 * Registers a template that plays the logo as one timed sequence. A 3D stage holds the letters and
 * a coloured bar, and a black curtain on a screen above it fades out at the start and back in at
 * the end. Once the curtain is fully black, the sequence raises Boot.FadedDownEvent and stays
 * black for its last second.
 */
using static Fieldora.Scenes.Kit;
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

/// <summary>The maker's logo: four coloured letters drop into line. It ends in black, behind which the game starts up.</summary>
public sealed class MakerLogo : IContentModule
{
    private const float Seconds = 3f;
    private const float FadedDownAt = 2f;
    private const float FadeSeconds = 0.5f;

    /// <summary>
    /// Shades looks up a colour by letter number, so a name longer than this list would run out of
    /// range.
    /// </summary>
    private static readonly Colour[] LetterColours = [Palette.Red, Palette.Gold, Palette.Green, Palette.Blue];

    public void Register() => Resources.RegisterTemplate(Boot.LogoResource, Build);

    private static void Build(SceneObject root)
    {
        Transform stage = new SceneObject("Stage", root.Transform) { Layer = Layers.UI3D }.Transform;
        Camera camera = new SceneObject("Camera", stage).AddComponent<Camera>();
        (camera.Transform.LocalPosition, camera.FieldOfView) = (new Vector3(0.15f, -0.4f, -22), 30);
        (camera.Background, camera.Scope, camera.Depth) = (Palette.Ink, stage, DrawOrder.Menu);

        Transform word = new SceneObject("Word", stage).Transform;
        word.LocalEulerAngles = new Vector3(-10, 14, 0);
        Transform[] letters = BlockLetters.Build(word, ProjectGlobals.CompanyName.ToUpperInvariant(), 5.2f, Shades);
        Transform bar = ColourBar().Show("Bar", word, new Material("Kivo/Unlit/Opaque")).Transform;
        bar.LocalPosition = Vector3.Down * 1.3f;

        UIBorder curtain = Solid("Border:Curtain", Colour.Black);
        Screen(root.Transform, "UIRoot:Logo", DrawOrder.Menu + 1, Layers.KivoUI, curtain);
        Timeline.Sequence(root, Seconds, script =>
        {
            // The curtain opens from 0.1 to 0.6 and closes from 1.5 to 2, so the event at
            // FadedDownAt comes when nothing can be seen behind it.
            script.Fade(curtain.SceneObject, 1, 0, at: 0.1f, FadeSeconds)
                .Fade(curtain.SceneObject, 0, 1, FadedDownAt - FadeSeconds, FadeSeconds);
            foreach ((int index, Transform letter) in letters.Index())
            {
                // The fourth letter starts at 0.4 and lands at 1.05, the moment the bar reaches
                // full width.
                script.SlideIn(letter, Vector3.Up * 8, at: 0.1f + index * 0.1f, 0.65f, EaseType.BounceEaseOut);
            }

            script.Arrive(Track.Scale(bar), new Vector3(0, 1, 1), at: 0.7f, 0.35f).Event(Boot.FadedDownEvent, FadedDownAt);
        });
    }

    private static (Colour Top, Colour Bottom) Shades(int letter) =>
        (Maths.Lerp(LetterColours[letter], Colour.White, 0.35f), LetterColours[letter]);

    private static BoxModel ColourBar()
    {
        var bar = new BoxModel();
        foreach ((int index, Colour colour) in LetterColours.Index())
        {
            // Subtracting 1.5 centres four pieces, at -1.98, -0.66, 0.66 and 1.98. A different
            // number of colours needs a different offset.
            bar.Box(Vector3.Right * (index - 1.5f) * 1.32f, new Vector3(1.2f, 0.16f, 0.16f), colour);
        }

        return bar;
    }
}
