/*
 * Names the common moves and reduces them to two primitives: Tween, for fades, slides, pops and
 * spins, and Wave, for pulses and bobs. Positions, scales and angles are read from the target when
 * the move is added, so it must have its authored pose by then. A move without a length fills what
 * is left: at 0.1 in a stretch of 0.35 s, it takes 0.25 s. One that overruns the stretch throws.
 * Each returns the stretch, so that calls can be chained.
 */
using static Kivo.EasingFunctions;

namespace Fieldora.Scenes;

// The everyday moves. Each goes to or from the pose that its target was authored with.
public sealed partial class Stretch
{
    public Stretch FadeIn(SceneObject target, float at = 0f, float? seconds = null) => Fade(target, 0f, 1f, at, seconds);

    public Stretch FadeOut(SceneObject target, float at = 0f, float? seconds = null) => Fade(target, 1f, 0f, at, seconds);

    /// <summary>
    /// Fades the component's whole object and what lies below it, not the component alone.
    /// </summary>
    public Stretch FadeIn(Component target, float at = 0f, float? seconds = null) => FadeIn(target.SceneObject, at, seconds);

    public Stretch FadeOut(Component target, float at = 0f, float? seconds = null) => FadeOut(target.SceneObject, at, seconds);

    /// <summary>Fades all that has been built on or below an object, between two shares of its authored alpha.</summary>
    public Stretch Fade(SceneObject target, float from, float to, float at = 0f, float? seconds = null)
    {
        foreach (Track<float> alpha in Track.Alphas(target))
        {
            // Scaling by the authored alpha keeps translucent parts in proportion: at a rest of
            // 0.8, a fade from 0 to 0.5 runs from 0 to 0.4.
            Tween(alpha, alpha.Rest * from, alpha.Rest * to, at, seconds, EaseType.Linear);
        }

        return this;
    }

    /// <summary>
    /// The distance is relative to the authored offset: with an offset of (10, 0), a from of (0,
    /// -200) starts at (10, -200).
    /// </summary>
    public Stretch SlideIn(
        UIElement element, Vector2 from, float at = 0f, float? seconds = null, EaseType ease = EaseType.CubicEaseOut) =>
        Arrive(Track.Offset(element), element.Offset + from, at, seconds, ease);

    public Stretch SlideOut(
        UIElement element, Vector2 to, float at = 0f, float? seconds = null, EaseType ease = EaseType.CubicEaseIn) =>
        Leave(Track.Offset(element), element.Offset + to, at, seconds, ease);

    public Stretch SlideIn(
        Transform model, Vector3 from, float at = 0f, float? seconds = null, EaseType ease = EaseType.CubicEaseOut) =>
        Arrive(Track.Position(model), model.LocalPosition + from, at, seconds, ease);

    public Stretch SlideOut(
        Transform model, Vector3 to, float at = 0f, float? seconds = null, EaseType ease = EaseType.CubicEaseIn) =>
        Leave(Track.Position(model), model.LocalPosition + to, at, seconds, ease);

    /// <summary>
    /// This ease overshoots, so the element grows a little past its authored size before it
    /// settles.
    /// </summary>
    public Stretch PopIn(UIElement element, float at = 0f, float? seconds = null) =>
        Arrive(Track.Scale(element), Vector2.Zero, at, seconds, EaseType.BackEaseOut);

    /// <summary>
    /// The ease first dips below 0, so the element swells before it shrinks: a weight of -0.1 gives
    /// 1.1 times its size.
    /// </summary>
    public Stretch PopOut(UIElement element, float at = 0f, float? seconds = null) =>
        Leave(Track.Scale(element), Vector2.Zero, at, seconds, EaseType.BackEaseIn);

    public Stretch PopIn(Transform model, float at = 0f, float? seconds = null) =>
        Arrive(Track.Scale(model), Vector3.Zero, at, seconds, EaseType.BackEaseOut);

    public Stretch PopOut(Transform model, float at = 0f, float? seconds = null) =>
        Leave(Track.Scale(model), Vector3.Zero, at, seconds, EaseType.BackEaseIn);

    /// <summary>
    /// Peaks halfway through each cycle and ends at the authored scale. The cycles share the whole
    /// stretch, so two in 2 s take 1 s each; zero cycles add nothing.
    /// </summary>
    public Stretch Pulse(UIElement element, float scale = 1.08f, int cycles = 1) =>
        Wave(Track.Scale(element), element.Scale, element.Scale * scale, cycles);

    public Stretch Pulse(Transform model, float scale = 1.08f, int cycles = 1) =>
        Wave(Track.Scale(model), model.LocalScale, model.LocalScale * scale, cycles);

    /// <summary>
    /// Swings out by the full distance and back, without crossing to the other side of the authored
    /// offset.
    /// </summary>
    public Stretch Bob(UIElement element, Vector2 by, int cycles = 1) =>
        Wave(Track.Offset(element), element.Offset, element.Offset + by, cycles);

    public Stretch Bob(Transform model, Vector3 by, int cycles = 1) =>
        Wave(Track.Position(model), model.LocalPosition, model.LocalPosition + by, cycles);

    /// <summary>
    /// Turns at an even speed, so whole turns loop without a seam: from 30 degrees, the default
    /// ends at -330, which looks the same.
    /// </summary>
    public Stretch Spin(UIElement element, float degrees = -360f, float at = 0f, float? seconds = null) =>
        Leave(Track.Angle(element), element.Angle + degrees, at, seconds, EaseType.Linear);

    /// <summary>
    /// Adds the degrees axis by axis to the authored angles without wrapping them, so 360 on an
    /// axis is a full turn and not a standstill.
    /// </summary>
    public Stretch Spin(Transform model, Vector3 degrees, float at = 0f, float? seconds = null) =>
        Leave(Track.Angles(model), model.LocalEulerAngles + degrees, at, seconds, EaseType.Linear);

    /// <summary>Moves from a value to the authored one.</summary>
    public Stretch Arrive<T>(Track<T> track, T from, float at = 0f, float? seconds = null, EaseType ease = EaseType.QuadEaseOut)
        where T : struct => Tween(track, from, track.Rest, at, seconds, ease);

    /// <summary>Moves from the authored value to another.</summary>
    public Stretch Leave<T>(Track<T> track, T to, float at = 0f, float? seconds = null, EaseType ease = EaseType.QuadEaseIn)
        where T : struct => Tween(track, track.Rest, to, at, seconds, ease);
}
