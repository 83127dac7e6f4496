using System.Text.Json;

namespace Fieldora.Playtest;

/// <summary>Damages one record or file of a veteran's profile. The game must start, lose nothing else, and be fit to play.</summary>
public sealed class DamageTrial
{
    private const int GarbledPlaces = 4;
    private const string Junk = "0123456789-,|:xZ\u00AC";

    private readonly int seed;
    private readonly Dictionary<string, string> files;

    public DamageTrial(int seed)
    {
        this.seed = seed;
        using var sandbox = new Sandbox();
        sandbox.Run(game => MakeProfile(game, seed));
        files = Directory.GetFiles(sandbox.DataFolder).ToDictionary(path => Path.GetFileName(path), File.ReadAllText);
    }

    /// <summary>How long the monkey plays on what is left; a damaged record that still reads may only fail in use.</summary>
    public float PlaySeconds { get; init; }

    /// <summary>The names of all records and files.</summary>
    public IEnumerable<string> Targets => SavedRecords.Slots.Concat(files.Keys.Order(StringComparer.Ordinal));

    /// <summary>Answers what went wrong, or null.</summary>
    public string? Run(string target, Harm harm)
    {
        Dictionary<string, string> slots = JsonSerializer.Deserialize<Dictionary<string, string>>(files[LocalCloudSave.SaveFile])!;
        Rand.RandomFastClass whim = Whims.From((long)seed * byte.MaxValue + Targets.ToList().IndexOf(target));
        using var sandbox = new Sandbox();
        Dictionary<string, string> harmed = new(files);
        if (slots.Remove(target, out string? record))
        {
            harmed[LocalCloudSave.SaveFile] =
                JsonSerializer.Serialize(slots.Append(new(target, Spoil(record, harm, whim, Junk))).ToDictionary());
        }
        else
        {
            harmed[target] = Spoil(files[target], harm, whim, "\0\u0001");
        }

        foreach ((string name, string text) in harmed)
        {
            File.WriteAllText(Path.Combine(sandbox.DataFolder, name), text);
        }

        return Check(sandbox, slots, seed, PlaySeconds) is { } problem ? $"With {target} {harm} (seed {seed}): {problem}" : null;
    }

    private static void MakeProfile(Driver game, int seed)
    {
        game.BecomeVeteran(Whims.From(seed));
        GameOptions.Totalgoalsscored++;
        KivoFacebookManager.Login(() => { });
        game.AnswerSystemDialog("OK");
        game.Wait(1);
        game.HearGuideOut();
        SavedRecords.Held();

        // Saving once more makes the last good copy as new as the file itself.
        PlatformServices.Cloud.MarkLocalValuesChanged();
        CloudPrefs.Save();
    }

    private static string Spoil(string text, Harm harm, Rand.RandomFastClass whim, string junk)
    {
        if (harm == Harm.CutShort)
        {
            return text[..whim.RandomInt(text.Length)];
        }

        char[] letters = [.. text];
        for (int place = 0; place < GarbledPlaces; place++)
        {
            letters[whim.RandomInt(letters.Length)] = junk[whim.RandomInt(junk.Length)];
        }

        return new string(letters);
    }

    private static string? Check(Sandbox sandbox, Dictionary<string, string> unharmed, int seed, float playSeconds)
    {
        string? problem = null;
        sandbox.Run(game =>
        {
            // An owner may complain of its record as it reads it, but must not raise an exception.
            game.ExpectError(".load: ");
            game.ExpectError("GameOptions.Init: The options record cannot be read");
            try
            {
                game.AwaitMainMenu();
                string[] lost = [.. unharmed.Except(SavedRecords.Held()).Select(slot => slot.Key)];
                problem = lost is [] ? null : $"the game has also lost {string.Join(", ", lost)}.";
                new Monkey(game, seed).Play(playSeconds);
            }
            catch (PlaytestFailure failure)
            {
                problem = failure.Message;
                game.Kill();
            }
        });
        return problem;
    }
}
