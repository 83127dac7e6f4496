namespace Kivo;

/// <summary>Knows the game's languages, the device's locale and the language the game is played in.</summary>
public sealed partial class LanguageManager : MonoSingletonAuto<LanguageManager>
{
    private const string English = "en";
    private const string BackupFontKey = "Backup";
    private const int AsianFontIndex = 1;

    private readonly Dictionary<string, SystemLanguageInfo> systemLanguageMap = [];
    private string defaultLanguage = "";

    public string GameLanguage { get; private set; } = "";

    public string SystemLanguage { get; private set; } = "";

    public string SystemCountryCode { get; private set; } = "";

    public Dictionary<string, LanguageInfo> LanguageDic { get; private set; } = [];

    public bool GameIsAsianLanguage => GameLanguageInfo?.fontIndex == AsianFontIndex;

    private LanguageInfo? GameLanguageInfo => LanguageDic.GetValueOrDefault(GameLanguage);

    public void SetLanguageDic(Dictionary<string, LanguageInfo> dic) => LanguageDic = dic;

    public void SetDefaultLanguage(string lang) => defaultLanguage = lang;

    public string GetLanguageCode(string language) => LanguageDic.GetValueOrDefault(language)?.languageCode ?? English;

    /// <summary>Makes a supported language the game's. One that is known but unsupported selects the default.</summary>
    public bool SetLanguage(string newLanguage, bool forceUKToUS = true)
    {
        if (!LanguageDic.TryGetValue(newLanguage, out var info))
        {
            return false;
        }

        GameLanguage = info.isSupported ? newLanguage : defaultLanguage;
        return info.isSupported;
    }

    /// <summary>Reads the device's locale: its language in lower case and its country in upper case.</summary>
    public void GetSystemLanguageAndCountry(string? fallbackLanguage, out string systemLanguage, out string systemCountry)
    {
        systemCountry = SystemCountryCode = Device.Country.ToUpperInvariant();
        systemLanguage = (Device.Language.ToLowerInvariant(), systemCountry) switch
        {
            ("zh", "CN") => "zh-hans",
            ("zh", "TW") => "zh-hant",
            ("pt", "BR") => "pt-br",
            ("posix" or { Length: < 2 }, _) => GetLanguageCode(fallbackLanguage ?? English),
            var (language, _) => language,
        };
    }

    public string LanguageFromSystemLanguage(string sysLanguage, string sysCountryCode)
    {
        if (systemLanguageMap.TryGetValue(sysLanguage, out var mapping))
        {
            return mapping.LanguageFor(sysCountryCode);
        }

        int lastDash = sysLanguage.LastIndexOf('-');
        return lastDash < 0 ? defaultLanguage : LanguageFromSystemLanguage(sysLanguage[..lastDash], sysCountryCode);
    }

    /// <summary>Loads the font style that a table of resource names gives for the game language.</summary>
    public UIFontStyle? getBestFont(string inLanguage, IReadOnlyDictionary<string, string> inFontDic)
    {
        string? resource = inFontDic.GetValueOrDefault(GameLanguage) ?? inFontDic.GetValueOrDefault(BackupFontKey);
        return resource == null ? null : Resources.TryLoad<UIFontStyle>(resource);
    }

    protected override void OnSingletonCreated()
    {
        GetSystemLanguageAndCountry(null, out string language, out _);
        SystemLanguage = language;
    }

    /// <summary>One language that the game knows.</summary>
    public sealed record LanguageInfo(
        string languageType, string languageCode, string cultureCode, bool isDefault, bool isSupported, int fontIndex);

    /// <summary>Maps a device language to a game language, with "country:language" exceptions.</summary>
    public sealed record SystemLanguageInfo(string systemLanguage, string languageType, string[] countryCodeOverrides)
    {
        public string LanguageFor(string countryCode) => countryCodeOverrides
            .Select(entry => entry.Split(':'))
            .LastOrDefault(parts => parts.Length == 2 && parts[0] == countryCode)?[1] ?? languageType;
    }
}
