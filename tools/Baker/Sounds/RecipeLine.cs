namespace Fieldora.Baker;

/// <summary>One line of a sound recipe: words, "name=value" settings, and after " : " a score.</summary>
internal sealed class RecipeLine
{
    private readonly Dictionary<string, string> settings;

    public RecipeLine(string text)
    {
        string[] halves = text.Split(" : ");
        string[] words = Split(halves[0]);
        Words = [.. words.Where(word => !word.Contains('='))];
        settings = words.Except(Words).Select(word => word.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        Score = [.. halves.Skip(1).SelectMany(Split)];
    }

    public string[] Words { get; }

    public List<string> Score { get; }

    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool Has(string name) => settings.ContainsKey(name);

    public float Number(string name, float fallback) => Has(name) ? float.Parse(settings[name]) : fallback;

    /// <summary>A list written "1,2,3", or a glide written "400>800>300"; empty when not set.</summary>
    public float[] Numbers(string name) => Has(name) ? [.. settings[name].Split(',', '>').Select(float.Parse)] : [];
}
