using System.Runtime.InteropServices;

namespace Fieldora.Scenes;

/// <summary>Poses flowing into each other over normalised time, without overshooting any of them.</summary>
internal sealed class Motion(Func<float, Pose> poseAt, bool loops)
{
    public bool Loops => loops;

    public Motion Mirrored => With(pose => pose.Mirrored);

    public Motion Reversed => new(time => poseAt(1 - time), loops);

    public static Motion Once(params PoseKey[] keys) => new(time => Sample(keys, time), loops: false);

    /// <summary>A loop through keys from time 0 up to, but not including, 1.</summary>
    public static Motion Loop(params PoseKey[] keys)
    {
        PoseKey[] wrapped = [keys[^1].Later(-1), .. keys, keys[0].Later(1), keys[1].Later(1)];
        return new(time => Sample(wrapped, Maths.Repeat(time, 1)), loops: true);
    }

    /// <summary>A loop through evenly spaced poses.</summary>
    public static Motion Cycle(params Pose[] poses) => Loop(
        [.. poses.Select((pose, i) => new PoseKey((float)i / poses.Length, pose))]);

    /// <summary>A loop through poses and then through their mirror images.</summary>
    public static Motion BothSides(params Pose[] poses) => Cycle([.. poses, .. poses.Select(pose => pose.Mirrored)]);

    /// <summary>Keys that go through some poses a number of times, the first at one time and the last at another.</summary>
    public static IEnumerable<PoseKey> Repeat(double from, double to, int times, params Pose[] poses)
    {
        int count = times * poses.Length;
        return Enumerable.Range(0, count).Select(i => (PoseKey)(from + (to - from) * i / (count - 1), poses[i % poses.Length]));
    }

    public Pose At(float time) => poseAt(time);

    /// <summary>This loop, several times over in one.</summary>
    public Motion Times(int count) => new(time => poseAt(time * count), loops);

    public Motion With(Func<Pose, Pose> change) => new(time => change(poseAt(time)), loops);

    /// <summary>Changes each pose by a wave that swings between -1 and 1 once in the motion.</summary>
    public Motion Swaying(Func<Pose, float, Pose> change) => new(time => change(poseAt(time), MathF.Sin(time * MathF.Tau)), loops);

    private static Pose Sample(PoseKey[] keys, float time)
    {
        int next = Array.FindIndex(keys, key => key.Time > time);
        if (next <= 0)
        {
            return next == 0 ? keys[0].Pose : keys[^1].Pose;
        }

        (PoseKey from, PoseKey to) = (keys[next - 1], keys[next]);
        float span = to.Time - from.Time;
        Pose blended = default;
        Span<float> channels = MemoryMarshal.Cast<Pose, float>(new Span<Pose>(ref blended));
        for (int channel = 0; channel < channels.Length; channel++)
        {
            channels[channel] = Hermite(
                from[channel], Slope(keys, next - 1, channel) * span, to[channel], Slope(keys, next, channel) * span,
                (time - from.Time) / span);
        }

        return blended;
    }

    /// <summary>The harmonic mean of the slopes on either side, and 0 where the channel turns round or rests.</summary>
    private static float Slope(PoseKey[] keys, int index, int channel)
    {
        if (index == 0 || index == keys.Length - 1)
        {
            return 0;
        }

        (PoseKey before, PoseKey key, PoseKey after) = (keys[index - 1], keys[index], keys[index + 1]);
        float arriving = (key[channel] - before[channel]) / (key.Time - before.Time);
        float leaving = (after[channel] - key[channel]) / (after.Time - key.Time);
        return arriving * leaving > 0 ? 2 * arriving * leaving / (arriving + leaving) : 0;
    }

    private static float Hermite(float from, float fromSlope, float to, float toSlope, float t) =>
        from + t * (fromSlope + t * (3 * (to - from) - 2 * fromSlope - toSlope + t * (2 * (from - to) + fromSlope + toSlope)));

    /// <summary>A pose at a time, written as a plain tuple.</summary>
    internal readonly struct PoseKey(float time, Pose pose)
    {
        public readonly float Time = time;
        public readonly Pose Pose = pose;

        public float this[int channel] => MemoryMarshal.Cast<Pose, float>(new ReadOnlySpan<Pose>(in Pose))[channel];

        public static implicit operator PoseKey((double Time, Pose Pose) key) => new((float)key.Time, key.Pose);

        public PoseKey Later(float by) => new(Time + by, Pose);
    }
}
