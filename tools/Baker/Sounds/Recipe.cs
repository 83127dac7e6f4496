/*
 * Turns recipe text into timed tones for the synthesiser. ReadAll groups lines into recipes with
 * their layers; Tones then expands the layers, with Played making one pass and Repeated adding
 * echo, offset and repeats. Step lengths come from the head's tempo, so layers share one clock.
 * Scores and numbers are parsed when Tones runs, so their errors surface there rather than in
 * ReadAll.
 */
namespace Fieldora.Baker;

/// <summary>A "sound" or "music" line and the layers below it. assets/sounds/README.md describes the notation.</summary>
internal sealed class Recipe(RecipeLine head)
{
    private const float SoundingShare = 0.92f;
    private const float NoteRelease = 0.04f;
    private const int EchoSteps = 3;

    public RecipeLine Head => head;

    public string Name => head.Words[1];

    public List<RecipeLine> Layers { get; } = [];

    /// <summary>
    /// Bars take precedence over seconds, and null means no loop. Four bars at tempo 120 last 4 *
    /// 16 * 0.125 = 8 seconds.
    /// </summary>
    public float? LoopSeconds => head.Has("bars") ? head.Number("bars", 0) * Score.StepsPerBar * StepSeconds
        : head.Has("loop") ? head.Number("loop", 0)
        : null;

    /// <summary>
    /// A beat lasts 60 / tempo seconds and holds four steps, so tempo 120 gives 0.125.
    /// </summary>
    private float StepSeconds => 15f / head.Number("tempo", 240);

    public static List<Recipe> ReadAll(string path)
    {
        List<Recipe> recipes = [];
        foreach (string text in File.ReadLines(path).Select(line => line.Trim()).Where(line => line.Length > 0 && line[0] != '#'))
        {
            var line = new RecipeLine(text);
            if (line.Words is ["sound" or "music", _])
            {
                recipes.Add(new Recipe(line));
            }
            else if (text[0] == '|')
            {
                // A line that starts with a bar sign continues the score of the layer above, so a
                // layer must precede it.
                recipes[^1].Layers[^1].Score.AddRange(RecipeLine.Split(text));
            }
            else
            {
                recipes[^1].Layers.Add(line);
            }
        }

        return recipes;
    }

    public List<Tone> Tones() => [.. Layers.SelectMany(Repeated)];

    private static Tone Voice(RecipeLine layer, float start, float length, float[] pitch, float? release = null) =>
        new(Enum.Parse<Wave>(layer.Words[0], ignoreCase: true), start, length, pitch, layer.Number("gain", 1))
        {
            Attack = layer.Number("attack", 0.003f),
            Release = layer.Has("release") ? layer.Number("release", 0) : release,
            Resonance = layer.Number("q", 1),
            Vibrato = layer.Numbers("vibrato"),
            Tremolo = layer.Numbers("tremolo"),
        };

    private IEnumerable<Tone> Repeated(RecipeLine layer)
    {
        List<Tone> once = [.. Played(layer)];
        if (layer.Has("echo"))
        {
            once.AddRange([.. once.Select(
                tone => tone with { Start = tone.Start + EchoSteps * StepSeconds, Gain = tone.Gain * layer.Number("echo", 0) })]);
        }

        int scoreSteps = Score.Read(layer.Score, layer.Has("figure") ? Score.StepsPerBar : 2).Sum(note => note.Steps);
        float period = layer.Number("every", scoreSteps * StepSeconds);
        return Enumerable.Range(0, (int)layer.Number("times", 1))
            .SelectMany(turn => once.Select(tone => tone with { Start = tone.Start + layer.Number("at", 0) + turn * period }));
    }

    private IEnumerable<Tone> Played(RecipeLine layer)
    {
        if (layer.Words[0] == "drums")
        {
            return Score.Read(layer.Score)
                .SelectMany(stroke => Score.Drum(stroke.Symbol, stroke.Step * StepSeconds, layer.Number("gain", 1)));
        }

        if (layer.Score.Count == 0)
        {
            return [Voice(layer, 0, layer.Number("for", 0.1f), layer.Numbers("hz"))];
        }

        IEnumerable<(int Step, int Steps, int Key)> notes = layer.Has("figure")
            ? Score.Arpeggiate(layer.Score, layer.Numbers("figure"))
            : Score.Read(layer.Score).Where(note => note.Symbol != "-")
                .Select(note => (note.Step, note.Steps, Score.KeyOf(note.Symbol)));
        return notes.Select(note => Voice(
            layer,
            note.Step * StepSeconds,
            layer.Number("ring", 0) + note.Steps * StepSeconds * SoundingShare,
            [Score.Hertz(note.Key)],
            layer.Has("ring") ? null : NoteRelease));
    }
}
