namespace Fieldora;

/// <summary>The device's language as one of the game's short codes.</summary>
internal static class DeviceLanguage
{
    public const string Default = "en";

    public static string Read()
    {
        LanguageManager.Instance.GetSystemLanguageAndCountry(Default, out string language, out _);
        return language;
    }

    public static string Shorten(string language) => language switch
    {
        "pt-br" => language,
        { Length: < 2 } => Default,
        _ => language[..2],
    };
}
