namespace Engine;

/// <summary>Holds the playing voices and sums them for the sound device, on whichever thread that asks.</summary>
public static class AudioMixer
{
    public const int SampleRate = 44100;
    public const int Channels = 2;

    private const float LingerSeconds = 0.25f;
    private const float LimiterKnee = 0.8f;

    private static readonly Stack<Voice> spare = new();

    /// <summary>Set by a host that will ask for the mix. Without one no sound file is read.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>Held while mixing, and by whoever changes the list of voices or a voice's place in its clip.</summary>
    internal static Lock Gate { get; } = new();

    internal static List<Voice> Voices { get; } = [];

    /// <summary>Fills interleaved stereo samples.</summary>
    public static void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
        {
            foreach (Voice voice in Voices)
            {
                voice.MixInto(stereo);
            }
        }

        foreach (ref float sample in stereo)
        {
            sample = Limit(sample);
        }
    }

    internal static Voice Start(AudioEvent sound, AudioClip clip, float pitch)
    {
        clip.Load();
        Voice voice = spare.TryPop(out Voice? used) ? used : new Voice();
        voice.Begin(sound, clip, pitch);
        lock (Gate)
        {
            Voices.Add(voice);
        }

        return voice;
    }

    internal static void RetireFinished(bool all = false)
    {
        lock (Gate)
        {
            for (int i = Voices.Count - 1; i >= 0; i--)
            {
                if (all || Voices[i].SecondsSinceEnd > LingerSeconds)
                {
                    spare.Push(Voices[i]);
                    Voices.RemoveAt(i);
                }
            }
        }
    }

    // Bends loud sums under full scale rather than clipping them.
    private static float Limit(float sample)
    {
        const float headroom = 1f - LimiterKnee;
        float excess = MathF.Abs(sample) - LimiterKnee;
        return excess <= 0f ? sample : MathF.CopySign(LimiterKnee + headroom * MathF.Tanh(excess / headroom), sample);
    }
}
