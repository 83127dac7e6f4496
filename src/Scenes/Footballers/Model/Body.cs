/*
 * Models the plain footballer as one cached figure made of boxes, placed where they lie on the
 * resting rig. Build adds the trunk, the head and then the limbs of each side; On picks the bone
 * that the boxes after it follow, and its choice lasts until the next On. Centres are given in the
 * model's space, not the bone's, except on the head, where they are measured from HeadCentre.
 */
using static Fieldora.Scenes.Paint;

namespace Fieldora.Scenes;

/// <summary>The body that all footballers share: chunky, big-headed, and presentable even with no hair or face fitted.</summary>
internal static class Body
{
    /// <summary>The middle of the head, seen from the head bone; hair and faces are modelled around it.</summary>
    public static readonly Vector3 HeadCentre = new(0, 0.29f, 0.01f);

    public static Figure Figure => field ??= Build();

    private static Figure Build()
    {
        var figure = new Figure();
        // Position alone decides the mapping: a point at height 1.06 gets v = (1.06 - 0.72) /
        // 0.55, about 0.62, and points below the hem are held at 0.01.
        figure.Model.Mapping = (point, _) => KitPatterns.UvOf(point);
        AddTrunk(figure);
        AddHead(figure);
        foreach ((string side, int sign) in new[] { ("L", -1), ("R", 1) })
        {
            AddArm(figure, side, sign * Rig.ShoulderX);
            AddLeg(figure, side, sign * Rig.HipX);
        }

        return figure;
    }

    /// <summary>
    /// The name has to be one of the rig's, since IndexOf gives -1 for any other.
    /// </summary>
    private static Figure On(this Figure figure, string bone)
    {
        figure.Model.Bone = Rig.IndexOf(bone);
        return figure;
    }

    /// <summary>
    /// The badge is two thin boxes whose fronts, at 0.213 and 0.218, clear the chest's 0.205 in
    /// turn, so that neither is swallowed.
    /// </summary>
    private static void AddTrunk(Figure figure) => figure
        .On("Root").Box(Shorts, (0, 0.69, 0), (0.52, 0.2, 0.35), 0.03f)
        .On("Spine").Box(Shirt, (0, 0.83, 0), (0.55, 0.22, 0.38), 0.03f)
        .On("Spine_1").Box(Shirt, (0, 1.06, 0), (0.59, 0.4, 0.41), 0.04f)
        .Box(White, (-0.15, 1.11, 0.205), (0.09, 0.1, 0.016))
        .Box(Shorts, (-0.15, 1.11, 0.21), (0.05, 0.06, 0.016))
        .On("Neck").Box(Skin, (0, 1.27, 0), (0.22, 0.14, 0.2));

    /// <summary>
    /// The head joint's 1.28 plus HeadCentre puts the origin at (0, 1.57, 0.01) until this method
    /// returns, so the plain face has to be drawn before then.
    /// </summary>
    private static void AddHead(Figure figure)
    {
        using BoxModel.Placement head = figure.Model.At(Rig.Bones[Rig.IndexOf("Head")].Joint + HeadCentre);
        figure.On("Head")
            .Box(Skin, (0, 0, 0), (0.64, 0.58, 0.56), 0.04f)
            .Pair(Skin, (0.335, -0.04, 0.01), (0.06, 0.14, 0.1))
            .Box(Skin, (0, -0.075, 0.3), (0.08, 0.07, 0.07))
            .Box(Hair(2), (0, 0.25, -0.01), (0.655, 0.11, 0.565), 0.04f)
            .Box(Hair(1), (0, 0.08, -0.18), (0.655, 0.36, 0.225), 0.03f);
        Faces.DrawPlain(figure);
    }

    // The forearm and the hand reach up into the part above, so that a stretched arm shows no gaps.
    private static void AddArm(Figure figure, string side, float x) => figure
        .On($"{side}_Arm_Upper").Box(Shirt, (x * 0.98, 1.11, 0), (0.21, 0.27, 0.23), 0.035f)
        .Box(Skin, (x, 0.96, 0), (0.13, 0.12, 0.14))
        .On($"{side}_Arm_Lower").Box(Skin, (x, 0.86, 0), (0.14, 0.27, 0.15), 0.02f)
        .On($"{side}_Wrist").Box(Skin, (x, 0.77, 0), (0.11, 0.12, 0.12))
        .Box(Skin, (x, 0.68, 0), (0.17, 0.17, 0.19), 0.03f);

    /// <summary>
    /// The sole's centre height and half its thickness are both 0.018, so it rests exactly on the
    /// ground.
    /// </summary>
    private static void AddLeg(Figure figure, string side, float x) => figure
        .On($"{side}_Leg_Upper").Box(Shorts, (x * 1.05, 0.585, 0), (0.26, 0.25, 0.31), 0.03f)
        .Box(Skin, (x, 0.42, 0), (0.17, 0.16, 0.18), 0.02f)
        .On($"{side}_Leg_Lower").Box(Socks, (x, 0.23, 0), (0.18, 0.24, 0.19), 0.02f)
        .Box(Socks.Darkened(0.75f), (x, 0.335, 0), (0.2, 0.06, 0.21))
        .On($"{side}_Foot").Box(Leather, (x, 0.085, 0.06), (0.22, 0.13, 0.37), 0.035f)
        .Box(Leather.Darkened(0.35f), (x, 0.018, 0.06), (0.21, 0.036, 0.35))
        .Box(White, (x, 0.145, 0.15), (0.1, 0.02, 0.09));
}
