namespace Fieldora.Baker;

/// <summary>Each recipe becomes a levelled WAV file and an entry in the table of audio events.</summary>
internal sealed class SoundBaker() : BakeStep("sounds", "sounds")
{
    protected override void Bake(string source, string output) => WriteJson(
        Path.Combine(output, "events.json"),
        InOrder(Directory.GetFiles(source, "*.txt"))
            .SelectMany(path => Recipe.ReadAll(path).Select(recipe => (path, recipe)))
            .Select(each => BakeSound(each.path, each.recipe, output))
            .ToArray());

    private static object BakeSound(string path, Recipe recipe, string output)
    {
        string? file = recipe.Layers.Count == 0 ? null : $"{recipe.Name.Replace('/', '-')}.wav";
        try
        {
            if (file is not null)
            {
                WriteWave(
                    Path.Combine(output, file),
                    new Synthesiser().Render(recipe.Tones(), recipe.LoopSeconds),
                    recipe.Head.Number("level", 0.5f));
            }
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            throw new InvalidDataException($"{path}, {recipe.Name}: {error.Message}");
        }

        return new
        {
            recipe.Name,
            File = file,
            Music = recipe.Head.Words[0] == "music",
            Loop = recipe.LoopSeconds is not null,
            PitchSpread = recipe.Head.Number("spread", 0),
        };
    }

    private static void WriteWave(string path, float[] samples, float peak)
    {
        const short pcm = 1;
        const short channels = 1;
        float scale = peak * short.MaxValue / samples.Max(MathF.Abs);
        int length = samples.Length * sizeof(short);

        using var wave = new BinaryWriter(File.Create(path));
        wave.Write("RIFF"u8);
        wave.Write(36 + length);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        wave.Write(pcm);
        wave.Write(channels);
        wave.Write(Synthesiser.SampleRate);
        wave.Write(Synthesiser.SampleRate * sizeof(short));
        wave.Write((short)sizeof(short));
        wave.Write((short)16);
        wave.Write("data"u8);
        wave.Write(length);
        Array.ForEach(samples, sample => wave.Write((short)(sample * scale)));
    }
}
