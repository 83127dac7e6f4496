/*
 * Samples a clip's turn and shift functions once, on construction, into one array that holds a row
 * of bones for each frame. AddTo then mixes the two frames nearest to a time into a pose. That
 * pose must be as long as the bones given to the constructor, because its length serves as the row
 * width.
 */
namespace Engine;

/// <summary>A clip tabulated for the bones of one graph, which makes posing a look-up.</summary>
internal sealed class SampledClip
{
    private const float SamplesPerSecond = 60;

    private readonly BonePose[] samples;
    private readonly int intervals;
    private readonly bool loops;

    public SampledClip(AnimationClip clip, string[] bones)
    {
        loops = clip.Loops;
        intervals = Math.Max(1, Maths.CeilToInt(clip.Length * SamplesPerSecond));
        // Both ends are sampled: 0.5 s gives 30 intervals and so 31 rows.
        samples = new BonePose[(intervals + 1) * bones.Length];
        for (int bone = 0; bone < bones.Length; bone++)
        {
            Func<float, Quaternion>? turn = clip.Turns.GetValueOrDefault(bones[bone]);
            Func<float, Vector3>? shift = clip.Shifts.GetValueOrDefault(bones[bone]);
            for (int frame = 0; frame <= intervals; frame++)
            {
                float time = (float)frame / intervals;
                samples[(frame * bones.Length) + bone] = new BonePose
                {
                    Turn = (turn?.Invoke(time) ?? Quaternion.Identity).AsVector4(),
                    Shift = shift?.Invoke(time) ?? Vector3.Zero,
                };
            }
        }
    }

    public void AddTo(Span<BonePose> pose, float time, float weight)
    {
        if (weight <= 0)
        {
            return;
        }

        float position = (loops ? time - MathF.Floor(time) : Maths.Clamp01(time)) * intervals;
        // At the end of a clip that does not loop, position equals intervals; the cap keeps a
        // following row in range, and that row then gets the whole weight.
        int frame = Math.Min((int)position, intervals - 1);
        float later = (position - frame) * weight;
        ReadOnlySpan<BonePose> pair = samples.AsSpan(frame * pose.Length, 2 * pose.Length);
        for (int bone = 0; bone < pose.Length; bone++)
        {
            pose[bone].Add(pair[bone], weight - later);
            pose[bone].Add(pair[pose.Length + bone], later);
        }
    }
}
