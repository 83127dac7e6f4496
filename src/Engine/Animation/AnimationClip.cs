namespace Engine;

/// <summary>
/// Bone movement over normalised time (0 to 1), relative to the rest pose. Bones are named by their object's name;
/// a bone that the clip leaves out rests.
/// </summary>
public sealed class AnimationClip : EngineObject
{
    public AnimationClip(string name, float length, bool loops = false)
    {
        Name = name;
        Length = length;
        Loops = loops;
    }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    internal Dictionary<string, Func<float, Quaternion>> Turns { get; } = [];

    internal Dictionary<string, Func<float, Vector3>> Shifts { get; } = [];

    /// <summary>Turns a bone by a function of normalised time.</summary>
    public AnimationClip Turn(string bone, Func<float, Quaternion> rotation)
    {
        Turns[bone] = rotation;
        return this;
    }

    /// <summary>Turns a bone by Euler angles that are a function of normalised time.</summary>
    public AnimationClip Turn(string bone, Func<float, Vector3> degrees) => Turn(bone, time => Quaternion.Euler(degrees(time)));

    /// <summary>Turns a bone through keyed Euler angles, easing between them.</summary>
    public AnimationClip Turn(string bone, params (float Time, Vector3 Degrees)[] keys) => Turn(bone, time => Ease(keys, time));

    /// <summary>Moves a bone away from its rest position by a function of normalised time.</summary>
    public AnimationClip Shift(string bone, Func<float, Vector3> offset)
    {
        Shifts[bone] = offset;
        return this;
    }

    public AnimationClip Shift(string bone, params (float Time, Vector3 Offset)[] keys) => Shift(bone, time => Ease(keys, time));

    private static Vector3 Ease((float Time, Vector3 Value)[] keys, float time)
    {
        int next = Array.FindIndex(keys, key => key.Time > time);
        if (next <= 0)
        {
            return next == 0 ? keys[0].Value : keys[^1].Value;
        }

        float progress = Maths.InverseLerp(keys[next - 1].Time, keys[next].Time, time);
        return Maths.Lerp(keys[next - 1].Value, keys[next].Value, Maths.SmoothStep(0, 1, progress));
    }
}
