/*
 * Builds the display motions, mostly through two helpers that supply the shared beginning and end.
 * FromStanding wraps a list of keys in Stand, so the clips made with it can follow one another,
 * while Reveal puts a spring in front of two alternating poses. Repeat lays a group of poses
 * several times between two shares of the clip, and its keys are spread into the list among the
 * others.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>What footballers do on cards and in menus.</summary>
internal static class Showing
{
    private static readonly Pose Dangling = Stand.Arms(10, 50, 20).Bend(10).Look(-6).Hop(0.25f);

    public static Motion Breathe => Cycle(
        Stand.Bend(-3).Look(1).Arms(0, 12, 12), Stand.Crouch(10, wide: 6).Bend(4).Look(-4).Arms(5, 8, 22));

    public static Motion LookAround => FromStanding(
        (0.18, HandsOnHips.Look(-4, 42)), (0.38, HandsOnHips.Bend(-4, 12).Look(-8, 42)),
        (0.55, HandsOnHips.Look(-4, -42)), (0.75, HandsOnHips.Bend(-4, -12).Look(-8, -42)));

    public static Motion SayHello => FromStanding(
        [.. Repeat(0.2, 0.72, 3, Stand.RightArm(0, 115, 65, inward: -90).Look(-4, 0, -8),
            Stand.RightArm(0, 125, 5, inward: -90).Bend(0, 0, -6))]);

    public static Motion TapFoot => FromStanding(
        [.. Repeat(0.18, 0.78, 4, ArmsFolded.RightLeg(16, 4, 12, toe: -30).Look(-6, 0, 6),
            ArmsFolded.RightLeg(14, 6, 12).Look(0, 0, 6))]);

    public static Motion Yawn => FromStanding(
        (0.14, Stand.Crouch(12).Arms(60, 15, 120).Bend(8)), (0.38, ArmsAloft.Legs(0, 0, toe: 25).Bend(-14, 0, 9)),
        (0.56, ArmsAloft.Legs(0, 0, toe: 25).Bend(-14, 0, -9)), (0.76, Slump.Bend(10).Look(8)));

    /// <summary>
    /// One round is four poses, a dip before each hop with the head tilted the other way the second
    /// time, and two rounds fit between 0.12 and 0.8.
    /// </summary>
    public static Motion Limber => FromStanding(
        [.. Repeat(0.12, 0.8, 2, Dip.Crouch(18), Stand.Look(0, 0, 16).Arms(0, 22).Hop(0.14f), Dip.Crouch(18),
            Stand.Look(0, 0, -16).Hop(0.14f))]);

    public static Motion Dangle => BothSides(
        Dangling.Tip(6, 0, 6).LeftLeg(45, 35, toe: 30).RightLeg(-25, 65, toe: 30).LeftArm(-20, 75, 25).RightArm(40, 55, 40))
            .Times(2);

    /// <summary>
    /// Starts at the height of Dangling, so that it can follow Dangle. No later key has a hop,
    /// which brings him down to the ground by 0.3, where the deep crouch takes the landing.
    /// </summary>
    public static Motion Drop => Once(
        (0, Dangling.Arms(0, 115)), (0.3, Dip.Crouch(42).Arms(20, 45, 20)), (0.7, Stand.Bend(-5)), (1, Stand));

    public static Motion LevelUp => FromStanding(
        (0.12, Dip), (0.3, FistUp.LeftLeg(80, 100).Hop(0.4f)), (0.48, Dip), (0.62, Flexing), (0.82, Flexing.Bend(-10)));

    public static Motion Nod => Reveal(HandsOnHips, HandsOnHips.Look(14));

    public static Motion Salute => Reveal(Stand.RightArm(0, 125, 5, inward: -90), Stand.RightArm(0, 115, 65, inward: -90));

    public static Motion Pump => Reveal(FistUp, FistPumped);

    public static Motion Swagger => Reveal(ArmsFolded.Spin(25).Look(-6, -25), ArmsFolded.Spin(25).Look(6, -25));

    public static Motion Flex => Reveal(Flexing.Bend(-6, 20), Flexing.Bend(-6, -20));

    public static Motion StarJump => Reveal(Star.Hop(0.35f), Dip.Arms(20, 40, 90));

    /// <summary>
    /// The tip keeps counting the same way, -20, -150, -290, -360, so that he goes right round
    /// backwards. The keys after the landing stay at -360, which looks the same as 0, because going
    /// back to 0 would ask for a whole turn the other way.
    /// </summary>
    public static Motion BackFlip => Once(
        (0, Squat), (0.12, ArmsAloft.Tip(-20).Hop(0.25f)), (0.25, Tuck.Tip(-150).Hop(0.7f)), (0.37, Tuck.Tip(-290).Hop(0.5f)),
        (0.48, Squat.Tip(-360)), (0.62, ArmsAloft.Tip(-360)), (0.82, ArmsAloft.Tip(-360).Bend(-16)), (1, Stand.Tip(-360)));

    /// <summary>
    /// Adds Stand at 0 and again at 0.94, so the keys given must rise and lie between those two.
    /// The last one in use here is at 0.82.
    /// </summary>
    private static Motion FromStanding(params PoseKey[] keys) => Once([(0, Stand), .. keys, (0.94, Stand)]);

    /// <summary>Springs up from a crouch and shows off between two poses.</summary>
    private static Motion Reveal(Pose first, Pose second) => Once(
        [(0, Squat), (0.13, ArmsAloft.Hop(0.3f)), (0.26, Dip), .. Repeat(0.4, 0.84, 2, first, second), (1, Stand)]);
}
