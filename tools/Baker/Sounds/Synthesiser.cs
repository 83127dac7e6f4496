namespace Fieldora.Baker;

/// <summary>Sums tones into samples.</summary>
internal sealed class Synthesiser
{
    public const int SampleRate = 44100;

    private readonly Random noise = new(1);
    private float lowPassed;
    private float bandPassed;

    /// <summary>Whatever runs past the end of a loop is added to its start, which leaves no seam.</summary>
    public float[] Render(IReadOnlyList<Tone> tones, float? loopSeconds)
    {
        float[] samples = new float[(int)MathF.Ceiling((loopSeconds ?? tones.Max(tone => tone.Start + tone.Length)) * SampleRate)];
        foreach (Tone tone in tones)
        {
            Add(tone, samples);
        }

        return samples;
    }

    private static float Pulse(float phase, float step, float duty) => (Saw(phase, step) - Saw((phase + duty) % 1f, step)) * 0.6f;

    // The jump is rounded over two samples, or its harmonics would fold back as a whine.
    private static float Saw(float phase, float step)
    {
        float rounding = phase < step ? -MathF.Pow(1f - phase / step, 2f)
            : phase > 1f - step ? MathF.Pow(1f + (phase - 1f) / step, 2f)
            : 0f;
        return 2f * phase - 1f - rounding;
    }

    private void Add(Tone tone, float[] samples)
    {
        int first = (int)(tone.Start * SampleRate);
        float phase = lowPassed = bandPassed = 0f;
        for (int i = 0; i < (int)(tone.Length * SampleRate); i++)
        {
            float time = (float)i / SampleRate;
            float step = tone.PitchAt(time) / SampleRate;
            samples[(first + i) % samples.Length] += Sample(tone, phase, step) * tone.LevelAt(time);
            phase = (phase + step) % 1f;
        }
    }

    private float Sample(Tone tone, float phase, float step) => tone.Wave switch
    {
        Wave.Sine => MathF.Sin(MathF.Tau * phase),
        Wave.Triangle => 4f * MathF.Abs((phase + 0.75f) % 1f - 0.5f) - 1f,
        Wave.Square => Pulse(phase, step, 0.5f),
        Wave.Pulse => Pulse(phase, step, 0.25f),
        Wave.Saw => Saw(phase, step) * 0.7f,
        _ => FilteredNoise(step, tone.Resonance),
    };

    // Scaled so that narrow and wide bands come out about equally loud.
    private float FilteredNoise(float step, float resonance)
    {
        float tangent = MathF.Tan(MathF.PI * step);
        float band = (bandPassed + tangent * (noise.NextSingle() * 2f - 1f - lowPassed)) / (1f + tangent * (tangent + 1f / resonance));
        bandPassed = 2f * band - bandPassed;
        lowPassed += 2f * tangent * band;
        return band * 0.45f / MathF.Sqrt(resonance * step);
    }
}
