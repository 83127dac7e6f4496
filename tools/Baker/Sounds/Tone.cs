namespace Fieldora.Baker;

/// <summary>The shape of an oscillator's cycle.</summary>
internal enum Wave
{
    Sine,
    Triangle,
    Square,
    Pulse,
    Saw,

    /// <summary>Noise through a band-pass filter at the tone's pitch.</summary>
    Noise,
}

/// <summary>One sound of one oscillator. The pitch glides evenly through its values; times are seconds.</summary>
internal sealed record Tone(Wave Wave, float Start, float Length, float[] Pitch, float Gain)
{
    public float Attack { get; init; } = 0.003f;

    /// <summary>With a release the tone holds its level until then; without, it dies away from the start.</summary>
    public float? Release { get; init; }

    public float Resonance { get; init; } = 1f;

    /// <summary>Rate in hertz and depth as a fraction, or empty.</summary>
    public float[] Vibrato { get; init; } = [];

    public float[] Tremolo { get; init; } = [];

    public float PitchAt(float time)
    {
        float place = time / Length * (Pitch.Length - 1);
        int index = Math.Min((int)place, Pitch.Length - 1);
        float next = Pitch[Math.Min(index + 1, Pitch.Length - 1)];
        return Pitch[index] * MathF.Pow(next / Pitch[index], place - index) * (1f + Wobble(Vibrato, time));
    }

    // Quarter-sine ramps keep the power even where a loop's release overlaps its attack.
    public float LevelAt(float time)
    {
        float left = Length - time;
        float fall = Release is { } release ? Ramp(left / release) : MathF.Pow(MathF.Min(left / (Length - Attack), 1f), 2f);
        return Gain * Ramp(time / Attack) * fall * (1f + Wobble(Tremolo, time));
    }

    private static float Ramp(float share) => MathF.Sin(MathF.Min(share, 1f) * MathF.PI / 2f);

    private static float Wobble(float[] wobble, float time) =>
        wobble is [var rate, var depth] ? depth * MathF.Sin(MathF.Tau * rate * time) : 0f;
}
