/*
 * Defines the body motions for playing the ball as lists of key poses. Each key pairs a share of
 * the motion's length, from 0 to 1, with a pose, and the pose is made by adjusting a named one
 * such as Stand or Dip. Once describes a motion that plays through, Cycle the waiting sway before
 * a throw-in. Most motions return to Stand so that the next can follow on, but Slide ends on the
 * ground.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>
/// Kicks, headers, slides and throw-ins, right-footed. A kicked ball leaves at once, so kicks are all follow-through.
/// </summary>
internal static class BallSkills
{
    /// <summary>
    /// The base of both ThrowReady and the first keys of Throw, so that the throw starts out of the
    /// waiting pose; a change here affects both.
    /// </summary>
    private static readonly Pose BallOverhead = Stand.Arms(182, 0, 14, reach: 1.4f).Look(4).LeftLeg(14, 10).RightLeg(-14, 8);

    public static Motion Shoot
    {
        get
        {
            Pose struck = Stand.Tip(-16, -14, -8).Bend(16, 26).Look(12).LeftArm(65, 55, 25).RightArm(-55, 45, 20)
                .RightLeg(88, 4, toe: 40).LeftLeg(-16, 10, toe: 20);
            // The first key already has the right leg drawn back at -55. It swings to 88 by 0.07,
            // where the ball is struck, and on to 104 at 0.28 while the body is off the ground.
            return Once(
                (0, Stand.Tip(4, 14, -8).Bend(-6, -20).Look(22).LeftArm(20, 80).RightArm(25, 25, 40).RightLeg(-55, 85, toe: 30)
                    .LeftLeg(26, 30)),
                (0.07, struck),
                (0.28, struck.Tip(-22, -24, -8).RightLeg(104, 6, -10, toe: 40).LeftLeg(-24, 45, toe: 30).Hop(0.24f)),
                (0.55, Stand.Tip(6, -12).Bend(16, 10).Arms(10, 40, 35).RightLeg(40, 48).LeftLeg(-14, 70)),
                (0.75, Stand.Crouch(16).Bend(10).Arms(5, 20, 30)),
                (1, Stand));
        }
    }

    public static Motion Pass
    {
        get
        {
            // The pose at the moment of contact, from which the backswing and the follow-through
            // are derived. The wide splay turns the foot outwards, to meet the ball with its
            // inside.
            Pose struck = Stand.Tip(-7, 8, -6).Bend(14, 14).Look(14).LeftArm(40, 45, 30).RightArm(-35, 30, 25)
                .RightLeg(58, 10, -8, splay: 60).LeftLeg(6, 24);
            return Once(
                (0, struck.Tip(4, 16, -6).Bend(10, -10).RightLeg(-32, 50, 10, splay: 45).LeftLeg(22, 30)),
                (0.12, struck),
                (0.45, struck.RightLeg(72, 16, -14, splay: 55).Hop(0.05f)),
                (1, Stand));
        }
    }

    /// <summary>
    /// The legs change over in the air: the left one rises first, to 85, and then drops while the
    /// right one comes up to 75 for the kick. He lands on his back and gets up through a squat.
    /// </summary>
    public static Motion OverheadKick => Once(
        (0, Dip),
        (0.15, Stand.Tip(-60).LeftLeg(85, 30).RightLeg(0, 45).Arms(-20, 70).Hop(0.45f)),
        (0.33, Stand.Tip(-125).RightLeg(75, 0, toe: 40).LeftLeg(-10, 50).Arms(-30, 75).Look(20).Hop(0.6f)),
        (0.58, OnBack.Legs(45, 40)),
        (0.8, Squat),
        (1, Stand));

    public static Motion Slide
    {
        get
        {
            Pose sliding = Stand.Tip(-62, 0, -16).Bend(20, 12).Look(30).RightLeg(29, 0, toe: 25).LeftLeg(38, 105, 22, splay: 55)
                .LeftArm(-35, 45, 15).RightArm(125, 40, 25, reach: 0.5f).Shift(0, -0.15f);
            // The last key is still leaning back at -44 with the legs out, so whatever plays next
            // has to bring him to his feet.
            return Once(
                (0, Stand.Tip(-22).RightLeg(50, 25).LeftLeg(10, 70).Arms(40, 45, 30).Hop(0.1f)),
                (0.12, sliding.Tip(-68, 0, -18)),
                (0.45, sliding.RightArm(150, 30, 15, reach: 0.7f)),
                (1, sliding.Tip(-44, 0, -10).RightLeg(48, 14).LeftLeg(55, 110, 22, splay: 55).RightArm(60, 30, 40)));
        }
    }

    /// <summary>
    /// The height is the same 0.5 at 0.27 and 0.46, so the trunk's snap from -28 to 30 takes place
    /// at the top of the jump.
    /// </summary>
    public static Motion Header => Once(
        (0, Dip),
        (0.27, Stand.Tip(-10).Bend(-28).Look(-24).Arms(75, 55, 60).Legs(-18, 75, toe: 30).Hop(0.5f)),
        (0.46, Stand.Tip(14).Bend(30).Look(20).Arms(-55, 35, 45).Legs(38, 25, toe: 30).Hop(0.5f)),
        (0.76, Dip.Arms(10, 40, 30)),
        (1, Stand));

    /// <summary>
    /// The dive is over by 0.36; the rest is spent on getting up by way of all fours and a squat.
    /// </summary>
    public static Motion DivingHeader => Once(
        (0, Dip.Tip(20)),
        (0.15, OnFront.Tip(76).Arms(-30, 35).Hop(0.5f)),
        (0.36, OnFront.Legs(-15, 60, toe: 40)),
        (0.5, OnFront),
        (0.68, AllFours),
        (0.84, Squat),
        (1, Stand));

    public static Motion ThrowReady => Cycle(
        BallOverhead.Bend(-5, 5), BallOverhead.Bend(-11, -5).LeftLeg(20, 22).RightLeg(-10, 18));

    /// <summary>
    /// The arms go back from 182 to 195, then forward through 150 to 85, while the trunk swings
    /// from -30 to 30 and drives them.
    /// </summary>
    public static Motion Throw => Once(
        (0, BallOverhead.Bend(-10)),
        (0.09, BallOverhead.Bend(-30).Arms(195, 0, 45, reach: 1.4f).LeftLeg(24, 30).RightLeg(-12, 30)),
        (0.2, BallOverhead.Bend(16).Arms(150, 0, 4, reach: 1)),
        (0.42, Stand.Tip(12).Bend(30).Look(-28).Arms(85, 4, 4).LeftLeg(36, 28).RightLeg(-22, 25, toe: 35)),
        (1, Stand));
}
