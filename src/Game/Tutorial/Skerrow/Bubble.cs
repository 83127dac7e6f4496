/*
 * Scales the bubble, its text and the answer buttons up when a page appears and down when it goes.
 * AnimatePage starts showSpeech, which picks a PageMotion, builds a Scaling for each moving group
 * and advances them once a frame until all have completed. CollapseBubble has to come first,
 * because it records the text scale that pages grow back to.
 */
using System.Collections;
using static Kivo.EasingFunctions;

namespace Fieldora;

// The growing and folding of the bubble, its text and the Yes and No buttons.
public sealed partial class Skerrow
{
    private const int NoPage = -1;
    private const float LaterPageSeconds = 0.5f;
    private const float FoldedScale = 1e-6f;

    /// <summary>
    /// The text starts after 0.2 s and ends at 0.67 s, while the buttons run from 0.5 s to 1 s.
    /// </summary>
    private static readonly PageMotion Growing = new(
        Bubble: new(EaseType.BounceEaseOut, 0.4f, 0),
        Text: new(EaseType.BackEaseOut, 0.47f, 0.2f),
        Buttons: new(EaseType.BounceEaseOut, 0.5f, 0.5f));

    /// <summary>
    /// Text and buttons are gone after 0.2 s, and only then does the bubble shrink around them.
    /// </summary>
    private static readonly PageMotion Folding = new(
        Bubble: new(EaseType.Linear, 0.25f, 0.2f),
        Text: new(EaseType.Linear, 0.2f, 0),
        Buttons: new(EaseType.Linear, 0.2f, 0));

    private Vector2 origSpeechTxtBlScl;
    private Routine? pageAnimation;

    /// <summary>
    /// Needs the buttons that WireButtons finds. A second run would record a text scale of zero,
    /// and the text could not grow again.
    /// </summary>
    private void CollapseBubble()
    {
        origSpeechTxtBlScl = speechTxtBl.Scale;
        speechInnerGrid.Scale = speechTxtBl.Scale = speechTxtBlAlt.Scale = uiBtnYes.Scale = uiBtnNo.Scale = Vector2.Zero;
    }

    /// <summary>
    /// Kept in pageAnimation so that showUI can stop it before another routine scales the same
    /// elements.
    /// </summary>
    private Routine? AnimatePage(bool visible, int step) => pageAnimation = StartRoutine(showSpeech(visible, step));

    private IEnumerator showSpeech(bool visible, int step)
    {
        PageMotion motion = visible ? Growing : Folding;
        motion = step > 0 ? motion.ForLaterPage() : motion;
        Vector2 textScale = visible ? origSpeechTxtBlScl : Vector2.Zero;
        List<Scaling> parts =
        [
            new(motion.Bubble, speechInnerGrid.Scale, visible ? Vector2.One : Vector2.Zero, [speechInnerGrid]),
            new(motion.Text, speechTxtBl.Scale, textScale, [speechTxtBl, speechTxtBlAlt]),
        ];
        if (visible ? shouldShowYesNo(currSpeech, step) : uiBtnYes.Scale.Length() > FoldedScale)
        {
            parts.Add(new Scaling(motion.Buttons, speechTxtBl.Scale, textScale, [uiBtnYes, uiBtnNo]));
        }

        if (visible)
        {
            AudioEvents.Post("UI/TextBoxAppear");
        }

        while (!parts.TrueForAll(part => part.Completed))
        {
            parts.ForEach(part => part.Advance());
            yield return null;
        }
    }

    private sealed record Motion(EaseType Ease, float Seconds, float Delay);

    private sealed record PageMotion(Motion Bubble, Motion Text, Motion Buttons)
    {
        /// <summary>
        /// Growing's bubble then takes 0.2 s instead of 0.4 s, after a wait of 0.5 s.
        /// </summary>
        public PageMotion ForLaterPage() => new(
            Bubble with { Seconds = Bubble.Seconds / 2, Delay = LaterPageSeconds },
            Text with { Seconds = Text.Seconds / 2, Delay = LaterPageSeconds },
            Buttons with { Seconds = LaterPageSeconds, Delay = LaterPageSeconds });
    }

    private sealed class Scaling(Motion motion, Vector2 from, Vector2 to, UIElement[] elements)
    {
        private readonly Easer easer = new(motion.Ease, 0, 1, motion.Seconds);
        private float delay = motion.Delay;

        public bool Completed => easer.completed;

        public void Advance()
        {
            // The easer is not updated during the delay, so the scale stays untouched until the
            // frame after it runs out.
            if (delay > 0)
            {
                delay -= Clock.DeltaTime;
                return;
            }

            Vector2 scale = from + (to - from) * easer.Update();
            foreach (UIElement element in elements)
            {
                element.Scale = scale;
            }
        }
    }
}
