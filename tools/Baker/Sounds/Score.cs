namespace Fieldora.Baker;

/// <summary>Reads the notes, chords and drum strokes of a recipe line. Time counts in steps, sixteen to the bar.</summary>
internal static class Score
{
    public const int StepsPerBar = 16;

    private const string NoteNames = "C D EF G A B";
    private const int DefaultSteps = 2;

    /// <summary>"C#5:4" is a note of four steps, "-" a rest, and "|" must fall between bars.</summary>
    public static IEnumerable<(int Step, int Steps, string Symbol)> Read(IEnumerable<string> score, int defaultSteps = DefaultSteps)
    {
        int step = 0;
        foreach (string[] word in score.Select(word => word.Split(':')))
        {
            if (word[0] != "|")
            {
                int steps = word.Length > 1 ? int.Parse(word[1]) : defaultSteps;
                yield return (step, steps, word[0]);
                step += steps;
            }
            else if (step % StepsPerBar != 0)
            {
                throw new FormatException($"bar {step / StepsPerBar + 1} is not {StepsPerBar} steps long");
            }
        }
    }

    /// <summary>Spells out chords such as "Am3", one to the bar, as a figure of their degrees 1, 3, 5 and 8; 0 rests.</summary>
    public static IEnumerable<(int Step, int Steps, int Key)> Arpeggiate(IEnumerable<string> chords, float[] figure)
    {
        int steps = StepsPerBar / figure.Length;
        return chords.SelectMany((chord, bar) => figure.Index().Where(degree => degree.Item > 0).Select(degree =>
            (bar * StepsPerBar + degree.Index * steps, steps, KeyOf(chord) + Interval((int)degree.Item, minor: chord.Contains('m')))));
    }

    /// <summary>Semitones above C0.</summary>
    public static int KeyOf(string note) => NoteNames.IndexOf(note[0]) is >= 0 and var key && char.IsDigit(note[^1])
        ? key + (note[1] == '#' ? 1 : note[1] == 'b' ? -1 : 0) + 12 * (note[^1] - '0')
        : throw new FormatException($"'{note}' is not a note");

    public static float Hertz(int key) => 440f * MathF.Pow(2f, (key - KeyOf("A4")) / 12f);

    public static Tone[] Drum(string stroke, float start, float gain) => stroke switch
    {
        "k" => [new(Wave.Sine, start, 0.14f, [150, 60, 45], 1.5f * gain)],
        "s" => [new(Wave.Noise, start, 0.13f, [3200, 1800], 0.7f * gain), new(Wave.Triangle, start, 0.07f, [240, 160], 0.7f * gain)],
        "h" => [new(Wave.Noise, start, 0.035f, [9000], 0.3f * gain)],
        "c" => [new(Wave.Noise, start, 0.8f, [7000, 5000], 0.4f * gain)],
        "t" => [new(Wave.Sine, start, 0.18f, [210, 110], gain)],
        "-" => [],
        _ => throw new FormatException($"'{stroke}' is not a drum"),
    };

    private static int Interval(int degree, bool minor) => degree switch
    {
        3 => minor ? 3 : 4,
        5 => 7,
        8 => 12,
        _ => 0,
    };
}
