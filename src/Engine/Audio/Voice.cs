/*
 * Keeps two clocks for one sound: Time, which Advance moves by frame time, and cursor, a place in
 * the samples that MixInto moves as the device asks for more. Begin readies a new or reused voice
 * and Seek sets both clocks together. Advance works out the wanted Gain, and MixInto glides
 * mixedGain towards it, sample by sample. Seek writes cursor under AudioMixer.Gate, which the
 * mixer also holds around MixInto.
 */
namespace Engine;

/// <summary>One playing sound. Frames advance its time and level, so play is the same with no device; the mixer follows.</summary>
internal sealed class Voice
{
    private const float ClickFreeRampSeconds = 0.01f;

    private double cursor;
    /// <summary>
    /// Below zero until the first Advance after Begin, and MixInto adds nothing while it is. That
    /// Advance copies Gain here, so a sound opens at its level and does not ramp up from silence.
    /// </summary>
    private float mixedGain;

    public AudioEvent Event { get; private set; } = null!;

    public AudioClip Clip { get; private set; } = null!;

    public float Pitch { get; set; }

    public float Time { get; private set; }

    public bool IsPaused { get; set; }

    public bool IsStopped { get; set; }

    public float Fade { get; set; }

    /// <summary>Change of <see cref="Fade"/> per second.</summary>
    public float FadeRate { get; set; }

    public float Gain { get; private set; }

    public bool IsPlaying => !IsStopped && (Event.Loop || Time < Clip.Length);

    /// <summary>A voice outlives its end by a little, as the device runs behind the frames.</summary>
    public float SecondsSinceEnd { get; private set; }

    public void Begin(AudioEvent sound, AudioClip clip, float pitch)
    {
        (Event, Clip, Pitch) = (sound, clip, pitch);
        (IsPaused, IsStopped, Fade, FadeRate, Gain, SecondsSinceEnd, mixedGain) = (false, false, 1f, 0f, 0f, 0f, -1f);
        Seek(0f);
    }

    public void Seek(float time)
    {
        Time = time > 0f ? time : 0f;
        lock (AudioMixer.Gate)
        {
            cursor = (double)Time * Clip.SampleRate;
        }
    }

    public void Advance(float groupVolume)
    {
        // A voice stopped while paused still counts time, or SecondsSinceEnd would stay put and
        // the voice would never be retired.
        float step = IsPaused && !IsStopped ? 0f : Clock.FrameTime;
        Time += step * Pitch;
        Fade = Maths.Clamp01(Fade + FadeRate * step);
        IsStopped |= FadeRate < 0f && Fade == 0f;
        SecondsSinceEnd += IsPlaying ? 0f : step;
        Gain = IsStopped || IsPaused ? 0f : Event.Volume * Fade * groupVolume;
        mixedGain = mixedGain < 0f ? Gain : mixedGain;
    }

    public void MixInto(Span<float> stereo)
    {
        ReadOnlySpan<short> samples = Clip.Samples;
        if (samples.IsEmpty || mixedGain < 0f || (mixedGain == 0f && (IsPaused || IsStopped)))
        {
            return;
        }

        // The largest change of gain per stereo frame: 0.01 s at 44100 Hz is 441 frames from
        // silence to full.
        const float ramp = 1f / (ClickFreeRampSeconds * AudioMixer.SampleRate);
        // A 22050 Hz clip at pitch 1 moves half a sample per output frame, which is why neighbours
        // are blended.
        double stride = (double)Pitch * Clip.SampleRate / AudioMixer.SampleRate;
        for (int i = 0; i < stereo.Length && (Event.Loop || cursor < samples.Length); i += AudioMixer.Channels)
        {
            cursor %= samples.Length;
            int index = (int)cursor;
            float following = index + 1 < samples.Length ? samples[index + 1] : Event.Loop ? samples[0] : 0f;
            mixedGain = Maths.MoveTowards(mixedGain, Gain, ramp);
            float value = Maths.LerpUnclamped(samples[index], following, (float)(cursor - index)) * mixedGain / short.MaxValue;
            stereo[i] += value;
            stereo[i + 1] += value;
            cursor += stride;
        }
    }
}
