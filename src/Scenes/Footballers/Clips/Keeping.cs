/*
 * Builds the keeper's motions out of keyed poses, which MatchAnimator turns into states. Each key
 * in Once pairs a share of the clip, from 0 to 1, with a pose. Dive, Leap and Block keep one
 * timetable: the save itself at 0.2, where MatchAnimator raises the contact event, and KeeperReady
 * at 0.95, where it raises the end event, so keys and events must move together. The distractions
 * pass their loops to Distraction, which derives a fitting way in and way out.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>The goalkeeper's motions. Dives go to his right and are at full stretch a fifth of the way in.</summary>
internal static class Keeping
{
    private static readonly Pose Boogie = Stand.Crouch(18, wide: 16).Tip(0, 0, -8).Bend(0, 14, 18).Look(0, 0, -12).Shift(0.14f)
        .LeftArm(0, 140, 0, reach: 0.7f).RightArm(-10, 45, 95, inward: 80);

    private static readonly Pose KneesIn = Stand.Legs(30, 58, wide: -2, splay: -32).Bend(8).Arms(10, 60, 70).Look(-10, 0, 10);
    private static readonly Pose KneesOut = Stand.Legs(22, 60, wide: 26, splay: 55).Bend(4).Arms(10, 35, 20).Look(-10, 0, -10);
    private static readonly Pose Waving =
        Stand.Crouch(8, wide: 16).Bend(0, 0, 16).LeftArm(175, 5, reach: 1).RightArm(175, 62, reach: 1);

    public static Motion Ready => Cycle(KeeperReady, KeeperReady.Crouch(36, wide: 17).Arms(38, 46, 44)).Times(2);

    public static (Motion Enter, Motion Loop, Motion Exit) Dance =>
        Distraction(BothSides(Boogie, Stand.Arms(30, 25, 100).Hop(0.12f)));

    /// <summary>
    /// The loop opens on KneesIn, so that is the pose where the entry ends and the exit begins.
    /// Swapping the two poses would move both seams with it.
    /// </summary>
    public static (Motion Enter, Motion Loop, Motion Exit) WobblyKnees => Distraction(Cycle(KneesIn, KneesOut).Times(3));

    public static (Motion Enter, Motion Loop, Motion Exit) Wave => Distraction(BothSides(Waving, Star.Hop(0.28f)).Times(2));

    public static Motion Dive
    {
        get
        {
            // The base for the four middle keys from 0.2 to 0.52, so a change here alters the
            // flight and the landing together.
            Pose stretched = Stand.Tip(0, 0, 80).Bend(-4, 0, 4).Look(-10, 0, -14).Arms(172, 2, 2, reach: 1.4f)
                .RightLeg(0, 8, 2, toe: 40).LeftLeg(12, 40, 20, toe: 40);
            // The sideways tip grows 14, 42, 80, 94 and then falls back through 86 and 24, so he
            // goes just past level as he lands before he gathers himself on one knee. The hop is
            // on the 0.2 key alone, which makes that the top of the flight.
            return Once(
                (0, KeeperReady.Tip(0, 0, 14)),
                (0.07, KeeperReady.Tip(0, 0, 42).Arms(110, 20, 40, reach: 0.5f).LeftLeg(0, 5, 20)),
                (0.2, stretched.Hop(0.22f)),
                (0.33, stretched.Tip(0, 0, 94).LeftLeg(5, 20, 38)),
                (0.52, stretched.Tip(0, 0, 86).Bend(20).Arms(125, 0, 25, reach: 0.5f).Legs(48, 75)),
                (0.74, OneKnee.Tip(8, 0, 24)),
                (0.95, KeeperReady));
        }
    }

    /// <summary>
    /// The squats at 0.06 and 0.48 are the take-off and the landing around the 0.6 hop at 0.2.
    /// </summary>
    public static Motion Leap => Once(
        (0, KeeperReady), (0.06, Squat), (0.2, ArmsAloft.Arms(172, 2, reach: 1).LeftLeg(70, 95).Hop(0.6f)), (0.48, Squat),
        (0.95, KeeperReady));

    /// <summary>He makes himself big, then smothers the ball.</summary>
    public static Motion Block => Once(
        (0, KeeperReady),
        (0.2, Stand.Arms(25, 105, 5, reach: 0.8f).Legs(25, 15, wide: 52, toe: 20).Bend(12).Look(-10).Hop(0.12f)),
        (0.36, Kneel.Legs(30, 118, wide: 22, toe: 60).Bend(35).Arms(60, 40, 25)),
        (0.56, Kneel.Legs(35, 122, wide: 16, toe: 60).Bend(42).Look(5).Arms(65, 0, 35)),
        (0.76, OneKnee),
        (0.95, KeeperReady));

    /// <summary>
    /// Ends in Stand at 1, not in KeeperReady, and MatchAnimator holds that last pose. The ball's
    /// release is given there in seconds, so it does not follow these keys if they are moved.
    /// </summary>
    public static Motion Throw => Once(
        (0, HoldingBall(Stand)),
        (0.28, Stand.Tip(-6, 35).Bend(-14, 25).Look(0, -50).RightArm(205, 35, 25, reach: 1).LeftArm(95, 35).LeftLeg(48, 40)
            .RightLeg(-8, 22)),
        (0.42, Stand.Tip(8, -8).Bend(14, -15).RightArm(150, 12, 0, reach: 1).LeftArm(-10, 30, 60).LeftLeg(38, 28)
            .RightLeg(-22, 12)),
        (0.62, Stand.Tip(18, -22).Bend(26, -20).Look(-30, 30).RightArm(50, -10).LeftArm(-45, 30, 30).LeftLeg(45, 35)
            .RightLeg(-30, 55)),
        (1, Stand));

    /// <summary>Side-steps to his right, as wide as the share given.</summary>
    public static Motion Shuffle(float width) => Cycle(
        KeeperReady.Crouch(28, wide: 17 - 13 * width).Hop(0.07f * width),
        KeeperReady.Crouch(34, wide: 17 + 14 * width).Tip(0, 0, 5 * width).Arms(36, 48, 44)).Times(2);

    /// <summary>
    /// Changes the bend and the arms but not the legs, so it can be laid over the standing, jogging
    /// and sprinting motions without disturbing their steps.
    /// </summary>
    public static Pose HoldingBall(Pose pose) => pose.Bend(2).Arms(48, -4, 36);

    /// <summary>
    /// Reads the loop's own opening pose for the end of the entry and the start of the exit, so the
    /// three clips meet without a jump whichever loop is given.
    /// </summary>
    private static (Motion, Motion, Motion) Distraction(Motion loop) =>
        (Once((0, KeeperReady), (0.4, Dip), (1, loop.At(0))), loop, Once((0, loop.At(0)), (1, KeeperReady)));
}
