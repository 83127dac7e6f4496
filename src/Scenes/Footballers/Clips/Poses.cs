/*
 * Holds the shared poses that the motion classes adjust for their own keys. Each one is built from
 * Stand, so a change to Stand reaches all of them and the clips made from them. Calls such as
 * Stand.Bend give a new pose and leave the shared one as it was.
 */
namespace Fieldora.Scenes;

/// <summary>The poses that many motions start from, pass through or end in.</summary>
internal static class Poses
{
    /// <summary>
    /// Must stay first: static fields are set in the order they are written, and a pose placed
    /// above this one would start from an empty Pose instead.
    /// </summary>
    public static readonly Pose Stand = default(Pose).Arms(2, 9, 14).Crouch(5, wide: 5);
    public static readonly Pose Dip = Stand.Crouch(32).Bend(20).Look(-10).Arms(-35, 18, 30);
    public static readonly Pose Squat = Stand.Crouch(58, wide: 12).Bend(38).Look(-22).Arms(40, 15, 30);
    public static readonly Pose KeeperReady = Stand.Crouch(28, wide: 17).Bend(20).Look(-22).Arms(32, 42, 50);

    public static readonly Pose HandsOnHips = Stand.Arms(-12, 48, 95, inward: 80).Crouch(3, wide: 9).Bend(-4);
    public static readonly Pose HandsOnHead = Stand.Arms(165, 42, 80, inward: 75, reach: 1);
    public static readonly Pose HandsOnFace = Stand.Arms(95, 0, 70, inward: 25, reach: 0.3f);
    /// <summary>
    /// The arms are set one by one, 48 on the left and 68 on the right, so that one forearm lies
    /// above the other.
    /// </summary>
    public static readonly Pose ArmsFolded =
        Stand.LeftArm(48, 0, 88, inward: 72).RightArm(68, 0, 88, inward: 78).Bend(-7).Crouch(2, wide: 11);
    public static readonly Pose ArmsAloft = Stand.Arms(175, 32, 4, reach: 1).Bend(-10).Look(-16);
    public static readonly Pose Flexing = Stand.Arms(0, 88, 95, inward: -90).Crouch(14, wide: 17).Bend(-6).Look(-8);
    public static readonly Pose FistUp = Stand.RightArm(178, 34, 0, reach: 1.2f).LeftArm(-25, 25, 85).Bend(-8, -8, -14).Look(-18);
    public static readonly Pose FistPumped = Stand.Crouch(26, wide: 12).RightArm(15, 18, 115).LeftArm(-25, 25, 70).Bend(20, 16);
    public static readonly Pose Star = Stand.Arms(0, 135, 0, reach: 0.7f).Legs(0, 0, wide: 32, toe: 25).Look(-12);
    public static readonly Pose Tuck = Stand.Legs(105, 125).Bend(30).Look(12).Arms(55, 12, 50);
    public static readonly Pose Slump = Stand.Bend(24).Look(28).Arms(20, 3, 4).Crouch(9);

    /// <summary>
    /// From here down the poses are on or near the ground. A tip of -88 puts him on his back and 86
    /// on his front, and motions that turn him over count on from such angles.
    /// </summary>
    public static readonly Pose Kneel = Stand.Legs(0, 92, wide: 9, toe: 60);
    public static readonly Pose OneKnee = Stand.LeftLeg(-5, 90, toe: 30).RightLeg(82, 88).Bend(22).Arms(35, 10, 40);
    public static readonly Pose Sit = Stand.Tip(-18).Legs(95, 50, wide: 12).Bend(18).Arms(-35, 22, 5);
    public static readonly Pose OnBack = Stand.Tip(-88).Legs(8, 18, wide: 12).Look(14).Arms(0, 55, 15);
    public static readonly Pose OnFront =
        Stand.Tip(86).Legs(-4, 20, wide: 9, toe: 50).Bend(-10).Look(-48).Arms(170, 25, 5, reach: 0.5f);
    public static readonly Pose AllFours = Stand.Tip(72).Legs(75, 95, toe: 50).Look(-35).Arms(78, 10, 12);
}
