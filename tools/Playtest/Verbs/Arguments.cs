using System.Globalization;
using System.Text.RegularExpressions;

namespace Fieldora.Playtest;

/// <summary>Options of the form "--name value" and "--flag". Only those that the verb's usage line shows are taken.</summary>
internal sealed partial class Arguments
{
    private readonly Dictionary<string, string> given = [];

    /// <exception cref="FormatException">A word is no option of the verb, or an option is repeated or lacks its value.</exception>
    public Arguments(string usage, string[] words)
    {
        Dictionary<string, bool> takesValue = OptionInUsage().Matches(usage)
            .ToDictionary(option => option.Groups["name"].Value, option => option.Groups["value"].Success);
        for (var rest = new Queue<string>(words); rest.TryDequeue(out string? option);)
        {
            if (!takesValue.TryGetValue(option, out bool hasValue))
            {
                throw new FormatException($"There is no option '{option}'.");
            }

            if (!given.TryAdd(option[2..], hasValue ? TakeValue(rest, option) : ""))
            {
                throw new FormatException($"{option} is given twice.");
            }
        }
    }

    public bool Flag(string name) => given.ContainsKey(name);

    public string? Text(string name) => given.GetValueOrDefault(name);

    public string Required(string name) => Text(name) ?? throw new FormatException($"--{name} is missing.");

    /// <summary>The choice that the option names, in whichever case; null when the option is left out.</summary>
    public string? OneOf(string name, IEnumerable<string> choices) => Text(name) is not { } text
        ? null
        : choices.FirstOrDefault(choice => choice.Equals(text, StringComparison.OrdinalIgnoreCase))
            ?? throw new FormatException($"--{name} must be one of: {string.Join(", ", choices)}.");

    public int Number(string name, int fallback) =>
        Text(name) is not { } text ? fallback
        : int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number
        : throw new FormatException($"--{name} must be a whole number.");

    public int Count(string name, int fallback, int least = 1) =>
        Number(name, fallback) is var count && count >= least
            ? count
            : throw new FormatException($"--{name} must be at least {least}.");

    private static string TakeValue(Queue<string> rest, string option) =>
        rest.TryDequeue(out string? value) && !value.StartsWith("--", StringComparison.Ordinal)
            ? value
            : throw new FormatException($"{option} needs a value.");

    [GeneratedRegex(@"(?<name>--[\w-]+)(?<value> \w)?")]
    private static partial Regex OptionInUsage();
}
