using System.Globalization;

namespace Fieldora;

/// <summary>
/// One key of the options record. <c>Write</c> gives its text, or null to leave it out.
/// <c>Parse</c> checks a text and gives the change that it asks for, so that a damaged record can be refused before any is made.
/// </summary>
internal sealed record RecordField(string Key, Func<string?> Write, Func<string, Action> Parse, bool IsRequired = false)
{
    public RecordField Required() => this with { IsRequired = true };

    public static RecordField Of<T>(string key, Func<T> get, Action<T> set)
        where T : IParsable<T> =>
        Of(key, () => Convert.ToString(get(), CultureInfo.InvariantCulture), text => T.Parse(text, CultureInfo.InvariantCulture), set);

    public static RecordField Named<T>(string key, Func<T> get, Action<T> set)
        where T : struct, Enum =>
        Of(key, () => get().ToString(), text => Enum.IsDefined(typeof(T), text) ? Enum.Parse<T>(text) : throw Bad(key, text), set);

    public static RecordField Of<T>(string key, Func<string?> write, Func<string, T> parse, Action<T> set) => new(key, write, text =>
    {
        T value = parse(text);
        return () => set(value);
    });

    public static FormatException Bad(string key, string? text) =>
        new(text == null ? $"The key '{key}' is missing." : $"The key '{key}' cannot be '{text}'.");
}
