using System.Globalization;

namespace Fieldora.Playtest;

/// <summary>Options of the form "--name value" and "--flag".</summary>
internal sealed class Arguments(string[] words)
{
    public bool Flag(string name) => words.Contains($"--{name}");

    public string? Text(string name) => words.SkipWhile(word => word != $"--{name}").ElementAtOrDefault(1);

    public string Required(string name) => Text(name) ?? throw new FormatException($"--{name} is missing.");

    public int Number(string name, int fallback) => Text(name) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : fallback;

    public int Count(string name, int fallback, int least = 1) =>
        Number(name, fallback) is var count && count >= least
            ? count
            : throw new FormatException($"--{name} must be at least {least}.");
}
