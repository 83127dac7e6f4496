namespace Fieldora.Scenes;

/// <summary>The footballer's bones at rest: standing at the origin with his arms down, facing +z, his right towards +x.</summary>
internal static class Rig
{
    public const float ShoulderX = 0.385f;
    public const float HipX = 0.135f;

    /// <summary>A wrist's y runs along the fingers and its z towards -x, which is where play expects the palms.</summary>
    private static readonly Quaternion WristRest = Quaternion.LookRotation(Vector3.Left, Vector3.Down);

    /// <summary>Parents come before their children.</summary>
    public static readonly Bone[] Bones =
    [
        new("Gameroot", null, Vector3.Zero),
        new("Root", "Gameroot", new(0, 1, 0)),
        new("Spine", "Root", new(0, 0.76f, 0)),
        new("Spine_1", "Spine", new(0, 0.9f, 0)),
        new("Shoulders", "Spine_1", new(0, 1.18f, 0)),
        new("Neck", "Shoulders", new(0, 1.25f, 0)),
        new("Head", "Neck", new(0, 1.28f, 0)),
        .. Limbs("L", -1),
        .. Limbs("R", 1),
    ];

    public static int IndexOf(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    /// <summary>Makes the bones below a model's object, in the order of <see cref="Bones"/>.</summary>
    public static Transform[] Build(Transform model)
    {
        var made = new Transform[Bones.Length];
        foreach ((int index, Bone bone) in Bones.Index())
        {
            made[index] = new SceneObject(bone.Name, bone.Parent is null ? model : made[IndexOf(bone.Parent)]).Transform;
            made[index].SetLocalPose(bone.Offset, bone.Rest);
        }

        return made;
    }

    private static Bone[] Limbs(string side, float sign) =>
    [
        new($"{side}_Arm", "Shoulders", new(sign * 0.25f, 1.17f, 0)),
        new($"{side}_Arm_Upper", $"{side}_Arm", new(sign * ShoulderX, 1.17f, 0)),
        new($"{side}_Arm_Lower", $"{side}_Arm_Upper", new(sign * ShoulderX, 0.94f, 0)),
        new($"{side}_Wrist", $"{side}_Arm_Lower", new(sign * ShoulderX, 0.75f, 0)) { Rest = WristRest },
        new($"{side}_Leg_Upper", "Root", new(sign * HipX, 0.66f, 0)),
        new($"{side}_Leg_Lower", $"{side}_Leg_Upper", new(sign * HipX, 0.39f, 0)),
        new($"{side}_Foot", $"{side}_Leg_Lower", new(sign * HipX, 0.12f, 0)),
    ];

    /// <summary>A bone and its joint's place in the model.</summary>
    internal sealed record Bone(string Name, string? Parent, Vector3 Joint)
    {
        public Quaternion Rest { get; init; } = Quaternion.Identity;

        public Vector3 Offset => Parent is null ? Joint : Joint - Bones[IndexOf(Parent)].Joint;

        public Matrix4x4 BindPose => Matrix4x4.CreateTranslation(-Joint) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rest));
    }
}
