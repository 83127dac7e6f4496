/*
 * Builds the animator graph for the figure that CoachModel makes, finding its parts by the names
 * declared there. The entrance leads on into the looping chatter, while no transition here leads
 * to the exit, which has to be played by name. Clip lengths are in seconds, but key times and the
 * time given to each function run from 0 to 1 over the clip. The small helpers at the end turn
 * that time into swings, and single numbers into vectors.
 */
using static Fieldora.Scenes.CoachModel;

namespace Fieldora.Scenes;

/// <summary>The guide's movement: he flaps in and lands, chatters and gestures, and flaps off again.</summary>
public static class CoachClips
{
    /// <summary>
    /// Enter ends with the waving wing at this roll and Chatter swings around it, so the wing
    /// doesn't jump between the two.
    /// </summary>
    private const float WingRaised = 118;
    /// <summary>
    /// A fraction of the two-second chatter: the lids are forward from 1.24 s to 1.36 s.
    /// </summary>
    private const float BlinkAt = 0.62f;
    private const float BlinkLength = 0.06f;

    public static AnimatorGraph Graph()
    {
        var graph = new AnimatorGraph();
        string loop = Skerrow.AnimStateName(Skerrow.animStates.Loop);
        graph.Add(Skerrow.AnimStateName(Skerrow.animStates.Enter), Enter()).ExitTo(loop, 0.1f);
        graph.Add(loop, Chatter());
        graph.Add(Skerrow.AnimStateName(Skerrow.animStates.Exit), Exit()).SettleSeconds = 0.08f;
        return graph;
    }

    /// <summary>
    /// The body dips at 0.78, after the root has landed at 0.68. Squared time hands the wings over
    /// late: halfway through, the waving wing has gone only a quarter of the way from flapping to
    /// raised.
    /// </summary>
    private static AnimationClip Enter() => new AnimationClip("Enter", 0.6f)
        .Shift(Root, (0, new(-2.6f, 0.2f, 0)), (0.42f, new(-0.4f, 0.6f, 0)), (0.68f, Vector3.Zero))
        .Turn(Root, (0, new(0, -50, -25)), (0.45f, new(0, -20, 8)), (0.75f, Vector3.Zero))
        .Shift(Trunk, (0.62f, Vector3.Zero), (0.78f, Rise(-0.16f)), (1, Vector3.Zero))
        .Turn(Head, (0.6f, Nod(10)), (0.8f, Nod(-12)), (1, Vector3.Zero))
        .Shift(Cap, (0.4f, Vector3.Zero), (0.7f, Rise(0.3f)), (0.92f, Vector3.Zero))
        .Turn(Whistle, (0.4f, Roll(-30)), (0.75f, Roll(35)), (1, Vector3.Zero))
        .Turn(WavingWing, time => Roll(Maths.Lerp(Flap(time), WingRaised, time * time)))
        .Turn(ClipboardWing, time => Roll(-Flap(time) * (1 - time * time)));

    /// <summary>
    /// Swings make whole cycles, so the last pose meets the first. The jaw opens six times, and its
    /// swing is back at zero at 0.75, where it falls still without a snap.
    /// </summary>
    private static AnimationClip Chatter() => new AnimationClip("Chatter", 2f, loops: true)
        .Shift(Trunk, time => Rise(0.025f * Swing(time, 2)))
        .Turn(Trunk, time => new Vector3(0, 5 * Swing(time, 1), 2 * Swing(time, 1)))
        .Turn(Head, time => new Vector3(3 * Swing(time, 3), -7 * Swing(time - 0.1f, 1), -4 * Swing(time, 1)))
        .Turn(Jaw, time => Nod(time < 0.75f ? -26 * MathF.Abs(Swing(time, 4)) : 0))
        .Shift(Brows, (0.1f, Vector3.Zero), (0.2f, Rise(0.06f)), (0.45f, Rise(0.06f)), (0.55f, Vector3.Zero))
        .Shift(Eyelids, time => time is > BlinkAt and < BlinkAt + BlinkLength ? Vector3.Back * 0.135f : Vector3.Zero)
        .Turn(Whistle, time => Roll(10 * Swing(time - 0.15f, 2)))
        .Turn(WavingWing, time => new Vector3(-12, 0, WingRaised + 16 * Swing(time, 2)))
        .Turn(ClipboardWing, time => new Vector3(14, 0, -6 + 3 * Swing(time, 2)))
        .Turn(TappingFoot, time => Nod(20 * MathF.Max(0, Swing(time, 4))));

    /// <summary>
    /// The crouch is deepest at 0.2, just as the root starts to leave.
    /// </summary>
    private static AnimationClip Exit() => new AnimationClip("Exit", 0.4f)
        .Shift(Trunk, (0, Vector3.Zero), (0.2f, Rise(-0.16f)), (0.4f, Vector3.Zero))
        .Shift(Root, (0.2f, Vector3.Zero), (1, new(-2.8f, 1.1f, 0)))
        .Turn(Root, (0.1f, Vector3.Zero), (0.6f, new(0, 80, 20)))
        .Shift(Cap, (0.2f, Vector3.Zero), (0.6f, Rise(0.2f)))
        .Turn(WavingWing, time => Roll(Flap(time)))
        .Turn(ClipboardWing, time => Roll(-Flap(time)));

    /// <summary>
    /// Three beats a clip, between 25 and 135 degrees. The clipboard wing takes the negative, as it
    /// hangs on the other side.
    /// </summary>
    private static float Flap(float time) => 80 + 55 * Swing(time, 3);

    private static float Swing(float time, int cycles) => MathF.Sin(time * cycles * MathF.Tau);

    private static Vector3 Rise(float height) => Vector3.Up * height;

    private static Vector3 Nod(float degrees) => new(degrees, 0, 0);

    private static Vector3 Roll(float degrees) => new(0, 0, degrees);
}
