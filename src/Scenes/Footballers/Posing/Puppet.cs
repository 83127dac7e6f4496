/*
 * Samples a Motion into an AnimationClip, one turn curve for each bone in Turns, plus shifts that
 * lengthen the arms and set the body on the ground. ToClip drives it: the curves ask the motion
 * for its pose at a given time, and the helpers turn that pose's angles into bone rotations.
 * Grounded rebuilds the skeleton from the same Turns table, so a changed turn alters both the clip
 * and the height at which the body rests.
 */
namespace Fieldora.Scenes;

/// <summary>Turns motions into clips for the footballer's rig.</summary>
internal static class Puppet
{
    private const float AnkleRange = 35;
    private const float ShoulderReach = 0.11f;
    private const float JointReach = 0.075f;

    private static readonly (string Bone, Func<Pose, Quaternion> Turn)[] Turns =
    [
        ("Root", pose => pose.Whole.Rotation),
        ("Spine", pose => pose.Spine.Rotation),
        ("Neck", pose => pose.Neck.Rotation),

        // Head tracking turns these two after each frame; the clips straighten them for the moments when it does not.
        ("Spine_1", _ => Quaternion.Identity),
        ("Head", _ => Quaternion.Identity),
        .. LimbTurns("L", -1, pose => pose.ArmL, pose => pose.LegL),
        .. LimbTurns("R", 1, pose => pose.ArmR, pose => pose.LegR),
    ];

    /// <summary>The boxes, around their bones' joints, that can come to rest on the ground.</summary>
    private static readonly (string Bone, Vector3 Centre, Vector3 HalfSize)[] Supports =
    [
        ("Root", new(0, -0.31f, 0), new(0.25f, 0.09f, 0.16f)),
        ("Spine_1", new(0, 0.16f, 0), new(0.29f, 0.18f, 0.19f)),
        ("Head", Body.HeadCentre, new(0.29f, 0.26f, 0.25f)),
        .. LimbSupports("L"),
        .. LimbSupports("R"),
    ];

    public static AnimationClip ToClip(this Motion motion, string name, float seconds)
    {
        var clip = new AnimationClip(name, seconds, motion.Loops);
        foreach ((string bone, Func<Pose, Quaternion> turn) in Turns)
        {
            clip.Turn(bone, time => turn(motion.At(time)));
        }

        Stretch(clip, "L", time => motion.At(time).ArmL.Reach);
        Stretch(clip, "R", time => motion.At(time).ArmR.Reach);
        return clip.Shift("Root", time => Grounded(motion.At(time)));
    }

    /// <summary>
    /// A reach of 0 leaves the joints where they are; a reach of 1 moves the upper arm up by 0.11
    /// and the lower arm and wrist down by 0.075 each.
    /// </summary>
    private static void Stretch(AnimationClip clip, string side, Func<float, float> reach) => clip
        .Shift($"{side}_Arm_Upper", time => Vector3.Up * ShoulderReach * reach(time))
        .Shift($"{side}_Arm_Lower", time => Vector3.Down * JointReach * reach(time))
        .Shift($"{side}_Wrist", time => Vector3.Down * JointReach * reach(time));

    /// <summary>
    /// The sign mirrors the limbs: Swing raises towards +x, so a Wide of 20 becomes 20 on the right
    /// and -20 on the left. Inward and Splay twist opposite ways for the same sign.
    /// </summary>
    private static (string, Func<Pose, Quaternion>)[] LimbTurns(string side, float sign, Func<Pose, Pose.Arm> arm, Func<Pose,
        Pose.Leg> leg) =>
    [
        ($"{side}_Arm_Upper", pose => Swing(arm(pose).Forward, sign * arm(pose).Wide, -sign * arm(pose).Inward)),
        ($"{side}_Arm_Lower", pose => Swing(arm(pose).Elbow)),
        ($"{side}_Leg_Upper", pose => Swing(leg(pose).Forward, sign * leg(pose).Wide, sign * leg(pose).Splay)),
        ($"{side}_Leg_Lower", pose => Swing(-leg(pose).Knee)),
        ($"{side}_Foot", pose => Ankle(pose.Whole.Forward, leg(pose))),
    ];

    private static (string, Vector3, Vector3)[] LimbSupports(string side) =>
    [
        ($"{side}_Foot", new(0, -0.045f, 0.06f), new(0.08f, 0.075f, 0.17f)),
        ($"{side}_Leg_Lower", Vector3.Zero, new(0.08f, 0.05f, 0.09f)),
    ];

    /// <summary>Moves a hanging limb: twisted about itself, then raised towards +x, then swung forward.</summary>
    private static Quaternion Swing(float forward, float sideways = 0, float twist = 0) =>
        Quaternion.Euler(new Vector3(-forward, 0, sideways)) * Quaternion.AngleAxis(twist, Vector3.Up);

    private static Quaternion Ankle(float bodyTip, Pose.Leg leg)
    {
        // Body, thigh and knee angles add up to the foot's pitch, which the ankle then cancels.
        // With the thigh 30 forward and the knee bent 60, the sum is 30 and the sine gives 28.6
        // degrees back; a sum of 90 would give 57.3 and is held at 35. Toe comes off after the
        // clamp, so it can pass that range.
        float toesDown = (bodyTip - leg.Forward + leg.Knee) * Maths.Deg2Rad;
        return Swing(Maths.Clamp(MathF.Sin(toesDown) * Maths.Rad2Deg, -AnkleRange, AnkleRange) - leg.Toe);
    }

    private static Vector3 Grounded(Pose pose)
    {
        var placed = new Dictionary<string, Matrix4x4>();
        // Parents must come before their children in Rig.Bones, or the lookup of the parent's
        // matrix throws.
        foreach (Rig.Bone bone in Rig.Bones)
        {
            // A bone with no entry in Turns yields a default tuple whose Turn is null, and so
            // stays unturned.
            Quaternion turn = Array.Find(Turns, entry => entry.Bone == bone.Name).Turn?.Invoke(pose) ?? Quaternion.Identity;
            placed[bone.Name] = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(bone.Offset)
                * (bone.Parent is null ? Matrix4x4.Identity : placed[bone.Parent]);
        }

        // Cancels the height of the lowest support, then adds the pose's own offset: a lowest
        // point of -0.05 lifts the root by 0.05.
        return pose.Offset + Vector3.Down * Supports.Min(box => LowestPoint(placed[box.Bone], box.Centre, box.HalfSize));
    }

    /// <summary>
    /// Finds the box's lowest corner without visiting all eight: the absolute Y parts of the bone's
    /// axes, weighted by the half sizes, give its reach below the centre. An unturned foot reaches
    /// 0.045 + 0.075 = 0.12 below its joint.
    /// </summary>
    private static float LowestPoint(Matrix4x4 bone, Vector3 centre, Vector3 halfSize) =>
        Vector3.Transform(centre, bone).Y - Vector3.Dot(Vector3.Abs(new Vector3(bone.M12, bone.M22, bone.M32)), halfSize);
}
