/*
 * Builds the motions for a player who is hurt, defending a free kick or dismayed. An injury is a
 * chain of clips: Fall, then Writhe, a loop from Hurt, and GetUp. Writhe and GetUp take the loop
 * as a parameter and read its first pose, so each way of lying hurt gets an entry and an exit that
 * fit it. Hurt and Wall give their variants in a fixed order, and MatchAnimator uses the index to
 * choose between them.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>Being fouled, standing in a wall and conceding goals.</summary>
internal static class Suffering
{
    private static readonly Pose ClutchingShin = OnBack.RightLeg(105, 110).LeftLeg(22, 45).Bend(24).Look(16).Arms(52, -6, 35);
    /// <summary>
    /// Takes the raised hands from HandsOnFace and lays him down with the same -88 tip as OnBack,
    /// so Writhe can lead into it from OnBack.
    /// </summary>
    private static readonly Pose Howling = HandsOnFace.Tip(-88).Look(8).LeftLeg(55, 85).RightLeg(10, 15);
    private static readonly Pose Cowering = Stand.Arms(24, -14, 28, inward: 55).Crouch(8, wide: 0).Bend(8).Look(8);

    /// <summary>His legs are taken and he somersaults on to his back.</summary>
    public static Motion Fall => Once(
        (0, Stand.Tip(20).Bend(-18).Arms(60, 60).LeftLeg(-30, 50)),
        (0.22, Star.Tip(95).Legs(-20, 45, wide: 20).Hop(0.6f)),
        (0.45, Star.Tip(200).Legs(35, 50, wide: 24).Look(20).Hop(0.45f)),
        (0.62, OnBack.Tip(266).Legs(55, 20, wide: 18)),
        (0.76, OnBack.Tip(280).Legs(15, 20, wide: 18).Hop(0.1f)),
        (0.9, OnBack.Tip(272)));

    /// <summary>The two ways of lying hurt.</summary>
    public static Motion[] Hurt =>
    [
        Cycle(ClutchingShin.Tip(-84, 14).Bend(24, 30), ClutchingShin.Tip(-92, -14).Bend(30, -30)).Times(3),
        BothSides(Howling.Bend(0, 16)).Times(5),
    ];

    /// <summary>The two ways of standing in a wall.</summary>
    public static Motion[] Wall =>
    [
        Cycle(Cowering, Cowering.Crouch(16, wide: 0).Look(12, 25), Cowering, Cowering.Crouch(16, wide: 0).Look(12, -10)).Times(4),
        Cycle(Cowering.RightArm(100, 0, 85, inward: 65),
            Cowering.RightArm(110, 0, 85, inward: 65).Crouch(17, wide: 0).Look(16, -22)).Times(7),
    ];

    /// <summary>
    /// Three rounds of beating the ground fit between 0.36 and 0.68. The raised arm is the right
    /// one each time, since neither pose is mirrored.
    /// </summary>
    public static Motion SinkToGround => Once(
    [
        (0, Stand), (0.1, HandsOnHead.Bend(-14).Look(-25)), (0.22, HandsOnHead.Legs(0, 92, toe: 60).Bend(-18).Look(-28)),
        .. Repeat(0.36, 0.68, 3, AllFours.Look(10).RightArm(150, 20, 40), AllFours.Bend(12).Look(16)),
        (0.82, OneKnee.Look(25)), (1, Slump),
    ]);

    public static Motion Tantrum
    {
        get
        {
            // Stamps with the right leg. The mirrored copy in the repeated group gives the left,
            // with fume between the stamps so that he comes down before the next one.
            Pose stamp = Stand.RightLeg(80, 90, 14).Arms(50, 25, 110).Bend(-6, 0, -8).Look(-18).Hop(0.06f);
            Pose fume = Stand.Crouch(22, wide: 14).Arms(-15, 22, 5).Bend(22).Look(12);
            return Once(
            [
                (0, Stand), (0.1, ArmsAloft.Look(-32)),
                .. Repeat(0.2, 0.62, 2, stamp, fume, stamp.Mirrored, fume),
                (0.7, Tuck.Arms(150, 30, 60).Hop(0.45f)), (0.78, fume.Crouch(40, wide: 14)), (1, Slump),
            ]);
        }
    }

    public static Motion HeadInHands => Once(
    [
        (0, Stand), (0.1, HandsOnHead.Bend(-16).Look(-24)), (0.24, HandsOnHead.Bend(-12).Look(-20)),
        .. Repeat(0.34, 0.62, 2, HandsOnFace.Bend(22, 14).Look(18).Crouch(14), HandsOnFace.Bend(22, -14).Look(18).Crouch(14)),
        (0.74, HandsOnHips.Look(28, 18)), (0.86, HandsOnHips.Look(28, -18)), (1, Stand),
    ]);

    public static Motion SwipeAtAir => Once(
        (0, Stand), (0.22, Stand.Arms(150, 22, 70, reach: 0.6f).Bend(-16).Look(-25)), (0.36, Dip.Bend(38).Look(15)),
        (0.55, Slump.Look(26, 22)), (0.72, Slump.Look(26, -22)), (1, Stand));

    /// <summary>
    /// Begins on OnBack, where Fall ends: its last tip of 272 is -88 plus a full turn. The hurt
    /// pose is reached at 0.8, so he is already in it when the loop takes over.
    /// </summary>
    public static Motion Writhe(Motion hurt) => Once(
        (0, OnBack), (0.45, OnBack.Bend(28).Legs(50, 60).Arms(70, 30, 30)), (0.8, hurt.At(0)));

    /// <summary>
    /// Starts from the same pose as the loop it is given, so it must get the same variant that
    /// Writhe and the loop used.
    /// </summary>
    public static Motion GetUp(Motion hurt) => Once(
        (0, hurt.At(0)), (0.25, Sit), (0.48, Squat), (0.66, Slump.Look(10, 25)), (0.8, Stand.Look(5, -20)), (1, Stand));
}
