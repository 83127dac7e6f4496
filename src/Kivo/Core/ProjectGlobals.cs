/*
 * Holds the fixed settings and start-up hooks that this game supplies to the framework.
 * CreateManagers does the real work: it turns the Languages table into a dictionary for the
 * LanguageManager, creates the TextManager, loads the text named by TextDBName and then
 * instantiates the audio resource, in that order. PersistentPartitions and HidePartitions build a
 * new list on each call.
 */
namespace Kivo;

/// <summary>The constants and hooks through which this game sets the framework up.</summary>
public static class ProjectGlobals
{
    public const string CompanyName = "Kivo";
    public const string ProjectName = "Vivizoda";
    public const string TextDBName = "Loc_Text";
    public const float uiReferenceWidth = 640f;
    public const float uiReferenceHeight = 960f;
    public const KivoJson.JsonLib defaultJson = KivoJson.JsonLib.TypedJson;

    /// <summary>Devices slower than this one get blob shadows in place of real ones.</summary>
    public const Hardware.iDevice minShadowPerf = Hardware.iDevice.iPhone5;

    public static readonly string[] PrefabLinkGlobalStrings = [];

    public static string GlobalScenesPrefabPath() => "";

    public static string GlobalScenesObjectName() => "";

    public static void OnGlobalScenesLoaded()
    {
    }

    public static List<PartitionID> PersistentPartitions() => [PartitionID.SceneGroups];

    public static List<PartitionID> HidePartitions() => [];

    public static void CreateManagers()
    {
        // ToDictionary throws on a repeated key, so each languageCode in the table has to be
        // unique.
        LanguageManager.Instance.SetLanguageDic(Languages().ToDictionary(language => language.languageCode));
        TextManager.Create();
        TextManager.LoadFromNamedResource(TextDBName);
        Resources.Instantiate("Audio");
    }

    private static LanguageManager.LanguageInfo[] Languages() =>
    [
        new("American", "us", "en-US", false, false, 0),
        Supported("English", "en", "en-GB"),
        Supported("French", "fr", "fr-FR"),
        Supported("Italian", "it", "it-IT"),
        Supported("German", "de", "de-DE"),
        Supported("Spanish", "es", "es-ES"),
        Supported("Brazilian", "pt-br", "pt-BR"),
        Supported("Dutch", "nl", "nl-NL"),
        Supported("Turkish", "tr", "tr-TR"),
    ];

    /// <summary>
    /// Passes true for both flags; the American entry is built directly because it needs false for
    /// both.
    /// </summary>
    private static LanguageManager.LanguageInfo Supported(string type, string code, string culture) =>
        new(type, code, culture, true, true, 0);
}
