/*
 * Defines the goal celebrations as key poses over a share of time from 0 to 1. Once describes
 * those that play through, while Loop, BothSides and the running stride serve those that go on.
 * Within a motion, Repeat fills a stretch of time with rounds of the same poses, and its keys are
 * spread into the list between the others, so its start and end must fit between the neighbouring
 * times. The private poses are shared between motions, so adjusting one changes several
 * celebrations.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>Goal celebrations.</summary>
internal static class Celebrating
{
    /// <summary>
    /// Used by both knee slides and by the kneeling solo of AirGuitar.
    /// </summary>
    private static readonly Pose KneeSlide = Kneel.Tip(-14).Legs(10, 116, wide: 14, toe: 60).Bend(-16).Look(-14);
    private static readonly Pose DiscoUp = Stand.Crouch(10, wide: 16).Tip(0, -12, -7).Bend(-4, 0, 10).Look(-18, 22).Shift(0.1f)
        .RightArm(170, 42, 0, reach: 1).LeftArm(-12, 48, 95, inward: 80);

    /// <summary>
    /// Derived from DiscoUp and so declared after it: static fields are set in the order in which
    /// they are written, and above it this one would start from a pose not yet set.
    /// </summary>
    private static readonly Pose DiscoDown =
        DiscoUp.Crouch(26, wide: 14).Tip(0, -20, 6).Bend(16, -18, -10).Look(10, -10).Shift(-0.1f)
        .RightArm(42, -28, 0);

    /// <summary>
    /// The bank scales the lean of body and trunk together: 0.5 leans them by 9 and 5, and a
    /// negative bank leans them to the other side.
    /// </summary>
    public static Motion Airplane => Running.Stride(0.9f).Times(4)
        .Swaying((pose, bank) => pose.Tip(14, 0, 18 * bank).Bend(8, 0, 10 * bank).Arms(-12, 90, 0, reach: 0.5f));

    /// <summary>
    /// The last key is at 0.85, which leaves the rest of the loop for sinking back into the dip at
    /// 0.
    /// </summary>
    public static Motion Cheer => Loop(
        (0, Dip.Arms(120, 35, 95).Bend(4)), (0.45, ArmsAloft.Legs(5, 50, wide: 12, toe: 30).Hop(0.42f)), (0.85, ArmsAloft));

    public static Motion Wave => BothSides(
        Stand.Bend(-4, 0, 14).Look(-12).LeftArm(172, 4, reach: 1).RightArm(172, 58, reach: 1).LeftLeg(5, 20, 14).Hop(0.06f),
        ArmsAloft.Crouch(16));

    /// <summary>
    /// Repeat plays two rounds of a left and then a right kick between 0.5 and 0.74, which makes
    /// four keys while he lies on his front.
    /// </summary>
    public static Motion BellyDive => Once(
    [
        (0, Dip.Tip(18)), (0.1, OnFront.Tip(70).Hop(0.55f)), (0.19, OnFront.Legs(-18, 55, 12)),
        (0.4, OnFront.Arms(0, 100, 0, reach: 0.6f)),
        .. Repeat(0.5, 0.74, 2, OnFront.Bend(-24).LeftLeg(0, 110), OnFront.Bend(-24).RightLeg(0, 110)),
        (0.84, AllFours), (0.92, Squat), (1, ArmsAloft),
    ]);

    /// <summary>
    /// The tip climbs through 150 and 290 to 360 and stays there to the end. Upright is 360 from
    /// then on: a last key at 0 would roll him all the way back.
    /// </summary>
    public static Motion Somersault => Once(
        (0, Stand), (0.1, Dip), (0.19, ArmsAloft.Tip(25).Hop(0.45f)), (0.31, Tuck.Tip(150).Hop(1.15f)),
        (0.43, Tuck.Tip(290).Hop(0.85f)),
        (0.54, Squat.Tip(360)), (0.7, ArmsAloft.Tip(360).Bend(-20)), (1, ArmsAloft.Tip(360)));

    public static Motion KneeSlideArmsWide => SlideInto(
        KneeSlide.Arms(-25, 100, 0, reach: 0.6f), KneeSlide.Bend(-30).Look(-24).Arms(-35, 125, 0, reach: 1));

    public static Motion KneeSlideFists => SlideInto(KneeSlide.Arms(150, 25, 50, reach: 0.7f), KneeSlide.Bend(14).Arms(5, 22, 115));

    /// <summary>Slides on his side and stays there, head propped on one hand.</summary>
    public static Motion LoungeSlide
    {
        get
        {
            Pose lounging = Stand.Tip(0, 70, 76).Bend(0, 0, -26).Look(0, 0, -14).RightArm(0, 110, 115, inward: -90)
                .LeftArm(-12, 48, 95, inward: 80).RightLeg(0, 5, -8).LeftLeg(25, 80, 35, splay: 50);
            // The raised left arm is all that changes during the three rounds from 0.42 to 0.76;
            // the body stays on its side until he gets up on one knee.
            return Once(
            [
                (0, Dip), (0.08, Star.Tip(0, 35, 40).Hop(0.3f)), (0.18, lounging),
                .. Repeat(0.42, 0.76, 3, lounging.LeftArm(0, 75, 10), lounging.LeftArm(0, 115, 40, inward: -90)),
                (0.9, OneKnee), (1, ArmsAloft),
            ]);
        }
    }

    /// <summary>
    /// Three pumps of the fist fill the time from 0.37 to 0.68. The equal poses at 0.86 and 1 hold
    /// him still at the end.
    /// </summary>
    public static Motion AirPunch => Once(
    [
        (0, Stand), (0.06, Dip), (0.16, FistUp.LeftLeg(85, 105).RightLeg(-20, 40, toe: 30).Hop(0.85f)),
        (0.27, FistPumped.Crouch(42, wide: 14)),
        .. Repeat(0.37, 0.68, 3, FistPumped.Bend(0, -10).RightArm(95, 20, 70), FistPumped),
        (0.78, FistUp.Hop(0.3f)), (0.86, FistUp), (1, FistUp),
    ]);

    /// <summary>Leaps, spins round and lands like a statue.</summary>
    public static Motion SpinAndFlex => Once(
    [
        (0, Stand), (0.08, Dip.Spin(-25)), (0.19, Stand.Arms(70, 0, 110).Legs(0, 20, 0, toe: 40).Spin(170).Hop(0.8f)),
        (0.3, Flexing.Crouch(38, wide: 22).Spin(360)),
        .. Repeat(0.42, 0.9, 2, Flexing.Spin(360).Bend(-8, 24).Look(-5, 30), Flexing.Spin(360).Bend(-8, -24).Look(-5, -30)),
        (1, Flexing.Spin(360)),
    ]);

    public static Motion Robot
    {
        get
        {
            Pose chop = Stand.Crouch(6, wide: 12).Bend(0, 32).Look(0, 25).RightArm(0, 6, 90).LeftArm(70, 6, 90);
            Pose puppet = Stand.Crouch(16, wide: 14).Look(0, 0, 16).RightArm(0, 90, 90, inward: -90).LeftArm(0, 90, 90, inward: 90);
            Pose stalled = chop.Bend(55).Look(15).Arms(55, 6, 0);
            // Each pose is given twice in a row, so he holds it for a beat and then jerks into the
            // next, as a machine would. The two stalled keys freeze him in the same way from 0.82
            // to 0.92.
            return Once(
            [
                (0, Stand), .. Repeat(0.06, 0.42, 2, chop, chop, chop.Mirrored, chop.Mirrored),
                .. Repeat(0.46, 0.76, 2, puppet, puppet, puppet.Mirrored, puppet.Mirrored), (0.82, stalled), (0.92, stalled),
                (1, ArmsAloft),
            ]);
        }
    }

    public static Motion AirGuitar
    {
        get
        {
            Pose rocking = Stand.LeftLeg(38, 42, 18).RightLeg(-14, 14, 18).LeftArm(55, 65, 30).RightArm(25, 5, 85, inward: 60);
            // One stroke of the strings: the right forearm goes from 85 to 35 while the trunk and
            // head nod forward.
            Pose strum = rocking.Bend(24).Look(22).RightArm(12, 5, 35, inward: 60);
            Pose solo = KneeSlide.Bend(-28).LeftArm(120, 55, 20, reach: 0.6f).RightArm(25, 5, 85, inward: 60);
            // Six strokes standing, a leap at 0.48, then six more on his knees.
            return Once(
            [
                (0, Stand), .. Repeat(0.05, 0.42, 6, rocking.Bend(-12).Look(-14), strum),
                (0.48, rocking.RightArm(180, 30, 0, reach: 1).LeftLeg(70, 10).RightLeg(-50, 60).Hop(0.65f)),
                .. Repeat(0.55, 0.84, 6, solo, solo.Bend(-18).RightArm(12, 5, 35, inward: 60)), (0.92, OneKnee), (1, FistUp),
            ]);
        }
    }

    public static Motion DanceIntro
    {
        get
        {
            Pose twist = Stand.Tip(0, 32).Crouch(30).Bend(10, -52).Arms(20, 40, 85);
            // The last key spins to 348, which is 360 less the 12 by which DiscoUp is turned. The
            // intro thus ends a full turn on, facing as Disco begins; a change to DiscoUp's turn
            // needs one here.
            return Once(
            [
                (0, Stand), .. Repeat(0.08, 0.62, 4, twist, twist.Crouch(16).Mirrored), (0.7, Dip),
                (0.8, Star.Spin(180).Hop(0.4f)), (0.9, Dip.Spin(360)), (1, DiscoUp.Spin(348)),
            ]);
        }
    }

    /// <summary>
    /// Four beats, up and down twice, are given for one side before the other side has its turn.
    /// </summary>
    public static Motion Disco => BothSides(DiscoUp, DiscoDown, DiscoUp, DiscoDown);

    /// <summary>
    /// The shared frame of the knee slides: a leap, two rounds of the given poses from 0.16 to
    /// 0.76, and up over one knee. Passing two poses that differ little gives a calm slide, and two
    /// that differ much a lively one.
    /// </summary>
    private static Motion SlideInto(Pose first, Pose second) => Once(
    [
        (0, Dip), (0.07, ArmsAloft.Legs(0, 70).Hop(0.25f)), .. Repeat(0.16, 0.76, 2, first, second), (0.88, OneKnee),
        (1, ArmsAloft),
    ]);
}
