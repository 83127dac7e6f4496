/*
 * Describes each exercise once, leaving MatchAnimator to repeat the short ones within a clip.
 * BothSides is given the poses for one side and adds the mirrored ones, so only one leg or arm is
 * written out; OpenChest moves both arms alike and uses Cycle.
 */
using static Fieldora.Scenes.Motion;
using static Fieldora.Scenes.Poses;

namespace Fieldora.Scenes;

/// <summary>One repetition of each exercise.</summary>
internal static class WarmUps
{
    public static Motion AnkleStretch
    {
        get
        {
            // The first hold. The second is made from it with a deeper tip and a higher left arm,
            // 98 after 80, so adjusting this pose moves both.
            Pose heelUp = Stand.Tip(6, 0, -5).RightLeg(-18, 135, toe: 50).RightArm(-42, 2, 0).LeftArm(10, 80).Bend(-8);
            return BothSides(Stand, heelUp, heelUp.Tip(14, 0, -8).RightLeg(-26, 142, toe: 50).LeftLeg(18, 10).LeftArm(10, 98));
        }
    }

    public static Motion ButtKicks => BothSides(
        Stand.Tip(7).Arms(-28, 16, 30).RightLeg(-8, 138, toe: 40).LeftLeg(8, 4, toe: 20).Hop(0.08f),
        Stand.Tip(7).Arms(-22, 16, 35).Crouch(16, wide: 3));

    public static Motion HighKnees => BothSides(
        Stand.Tip(-4).RightLeg(100, 105).LeftLeg(-4, 2, toe: 25).LeftArm(55, 12, 85).RightArm(-40, 12, 85).Hop(0.1f),
        Stand.Arms(5, 12, 85).Crouch(15, wide: 3));

    public static Motion OpenChest => Cycle(
        Stand.Crouch(12, wide: 12).Arms(82, -12, 45, inward: 70).Bend(10).Look(6),
        Stand.Crouch(0, wide: 12).Arms(-75, 72, 0, reach: 0.3f).Bend(-14).Look(-14));

    public static Motion Stretching
    {
        get
        {
            // The shared reach over the head. Only the sideways bend differs between the two keys,
            // 26 and then 38, so he leans and then stretches further.
            Pose over = HandsOnHips.Crouch(4, wide: 18).LeftArm(178, 4, 35, inward: 80, reach: 1).Shift(-0.06f);
            return BothSides(HandsOnHips.Crouch(10, wide: 18), over.Bend(0, 0, 26), over.Bend(0, 0, 38));
        }
    }
}
