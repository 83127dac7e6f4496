/*
 * Lists the build settings and works out which of them the current build should use. Each stored
 * property reads and writes the SettingsAsset dictionary under its own name, and the first read of
 * a missing entry stores the default there. The properties ending in Selected hold nothing: they
 * look at ChinaBuild, and some on iOS also at EnterpriseBuild, whenever they are read, so changing
 * a flag changes their answer at once.
 */
namespace Fieldora;

public sealed partial class KivoBuildSettings
{
    /// <summary>
    /// These defaults show through for whatever neither the asset nor a setter has supplied, so a
    /// build without values of its own is named Game at version 0.0.
    /// </summary>
    private const string DefaultName = "Game";
    private const string DefaultIdentifier = "com.zuv.*";
    private const string DefaultVersion = "0.0";

    /// <summary>
    /// The compiler passes the property's name as the key, so renaming a property orphans its entry
    /// in the asset and the setting falls back to its default without an error.
    /// </summary>
    public static bool IsEnabled { get => Get(false); set => Set(value); }

    public static string iOSProductName { get => Get(DefaultName); set => Set(value); }
    public static string iOSProductNameChina { get => Get(DefaultName); set => Set(value); }
    public static string iOSBundleIdentifier { get => Get(DefaultIdentifier); set => Set(value); }
    public static string iOSBundleIdentifierChina { get => Get(DefaultIdentifier); set => Set(value); }
    /// <summary>
    /// The enterprise and Chinese variants are separate entries with no fallback to the ordinary
    /// one: setting only iOSBundleVersion to 1.2 leaves iOSBundleVersionChina at 0.0.
    /// </summary>
    public static string iOSBundleVersion { get => Get(DefaultVersion); set => Set(value); }
    public static string iOSBuild { get => Get(DefaultVersion); set => Set(value); }
    public static string iOSEnterpriseBundleVersion { get => Get(DefaultVersion); set => Set(value); }
    public static string iOSEnterpriseBuild { get => Get(DefaultVersion); set => Set(value); }
    public static string iOSBuildChina { get => Get(DefaultVersion); set => Set(value); }
    public static string iOSBundleVersionChina { get => Get(DefaultVersion); set => Set(value); }
    public static string AppleDeveloperTeamID { get => Get(""); set => Set(value); }
    public static string EnterpriseAppleDeveloperTeamID { get => Get(""); set => Set(value); }
    public static bool EnableBitcode { get => Get(false); set => Set(value); }
    public static bool EnableXcodeCompressPNGFiles { get => Get(false); set => Set(value); }

    public static string AndroidProductName { get => Get(DefaultName); set => Set(value); }
    public static string AndroidProductNameChina { get => Get(DefaultName); set => Set(value); }
    public static string AndroidBundleIdentifier { get => Get(DefaultIdentifier); set => Set(value); }
    public static string AndroidBundleIdentifierChina { get => Get(DefaultIdentifier); set => Set(value); }
    public static string AndroidBundleVersion { get => Get(DefaultVersion); set => Set(value); }
    public static string AndroidBundleVersionChina { get => Get(DefaultVersion); set => Set(value); }
    /// <summary>
    /// Stored as a boxed int and cast straight back, so an asset entry of another numeric type,
    /// such as a long, would throw on reading.
    /// </summary>
    public static int AndroidBundleVersionCode { get => Get(1); set => Set(value); }
    public static int AndroidBundleVersionCodeChina { get => Get(1); set => Set(value); }
    public static bool UseAPKExpansionFiles { get => Get(false); set => Set(value); }
    public static bool AmazonBuild { get => Get(false); set => Set(value); }
    public static bool AndroidRelease { get => Get(false); set => Set(value); }
    public static string AndroidKeystore { get => Get(""); set => Set(value); }
    public static string AndroidAlias { get => Get(""); set => Set(value); }

    public static string AmazonProductName { get => Get(DefaultName); set => Set(value); }
    public static string AmazonProductNameChina { get => Get(DefaultName); set => Set(value); }
    public static string AmazonBundleIdentifier { get => Get(DefaultIdentifier); set => Set(value); }
    public static string AmazonBundleIdentifierChina { get => Get(DefaultIdentifier); set => Set(value); }
    public static string AmazonBundleVersion { get => Get(DefaultVersion); set => Set(value); }
    public static string AmazonBundleVersionChina { get => Get(DefaultVersion); set => Set(value); }
    public static int AmazonBundleVersionCode { get => Get(1); set => Set(value); }
    public static int AmazonBundleVersionCodeChina { get => Get(1); set => Set(value); }

    public static bool VREnable { get => Get(false); set => Set(value); }
    /// <summary>
    /// Assigning a different BuildTypeIndex from 0 to 4 overwrites FinalBuild, RetailBuild, QABuild
    /// and AnalyticsProduction; the other switches of this group stay untouched.
    /// </summary>
    public static bool FinalBuild { get => Get(false); set => Set(value); }
    public static bool RetailBuild { get => Get(false); set => Set(value); }
    public static bool QABuild { get => Get(false); set => Set(value); }
    public static bool DebugDefine { get => Get(false); set => Set(value); }
    public static bool ChinaBuild { get => Get(false); set => Set(value); }
    public static bool EnterpriseBuild { get => Get(false); set => Set(value); }
    public static bool AnalyticsProduction { get => Get(false); set => Set(value); }

    /// <summary>
    /// A change of BuildTypeIndex turns this on, and turns DevelopmentBuild, ScriptDebugging and
    /// AutoConnectProfiler off, whatever they held before.
    /// </summary>
    public static bool AutoRunPlayer { get => Get(true); set => Set(value); }
    public static bool DeletePreviousAPK { get => Get(false); set => Set(value); }
    public static bool DevelopmentBuild { get => Get(false); set => Set(value); }
    public static bool ScriptDebugging { get => Get(false); set => Set(value); }
    public static bool AutoConnectProfiler { get => Get(false); set => Set(value); }
    public static bool CleanData { get => Get(true); set => Set(value); }
    public static bool IgnoreDependencies { get => Get(false); set => Set(value); }
    public static bool CreateBuildReport { get => Get(true); set => Set(value); }
    public static bool GlobalCompress { get => Get(true); set => Set(value); }
    public static bool PatchBuildDefine { get => Get(false); set => Set(value); }

    /// <summary>
    /// The getter hands out the stored list itself, so adding to the result edits the setting
    /// without a call to the setter.
    /// </summary>
    public static List<string> ProjectDefines { get => Get<List<string>>(["YOUR_DEFINE_HERE"]); set => Set(value); }
    public static List<DefineFlags> ProjectDefinesProps
    {
        get => Get<List<DefineFlags>>([DefineFlags.AllPlatforms]);
        set => Set(value);
    }
    public static List<string> ProjectLanguages { get => Get<List<string>>([]); set => Set(value); }
    public static List<string> ProjectNames { get => Get<List<string>>([]); set => Set(value); }

    public static string iOSProductNameSelected => ChinaBuild ? iOSProductNameChina : iOSProductName;
    /// <summary>
    /// Follows ChinaBuild too: with the flag off this gives the ordinary name, not the Chinese one.
    /// </summary>
    public static string iOSProductNameChinaSelected => iOSProductNameSelected;
    /// <summary>
    /// EnterpriseBuild is tested first, so a build with both flags uses iOSEnterpriseBuild and
    /// ignores the Chinese number.
    /// </summary>
    public static string iOSBuildSelected => EnterpriseBuild ? iOSEnterpriseBuild : ChinaBuild ? iOSBuildChina : iOSBuild;

    /// <summary>
    /// Here the two flags combine instead of competing: with both set and a Chinese identifier of
    /// com.zuv.*, the result is com.zuv.*.ent.
    /// </summary>
    public static string iOSBundleIdentifierSelected =>
        (ChinaBuild ? iOSBundleIdentifierChina : iOSBundleIdentifier) + (EnterpriseBuild ? ".ent" : "");

    public static string iOSBundleVersionSelected =>
        EnterpriseBuild ? iOSEnterpriseBundleVersion : ChinaBuild ? iOSBundleVersionChina : iOSBundleVersion;

    /// <summary>
    /// EnterpriseBuild has no effect on the Android and Amazon choices.
    /// </summary>
    public static string AndroidProductNameSelected => ChinaBuild ? AndroidProductNameChina : AndroidProductName;
    public static string AndroidBundleIdentifierSelected => ChinaBuild ? AndroidBundleIdentifierChina : AndroidBundleIdentifier;
    public static string AndroidBundleVersionSelected => ChinaBuild ? AndroidBundleVersionChina : AndroidBundleVersion;
    public static int AndroidBundleVersionCodeSelected => ChinaBuild ? AndroidBundleVersionCodeChina : AndroidBundleVersionCode;
    /// <summary>
    /// AmazonBuild is not consulted, so the caller must itself pick between the Android and Amazon
    /// properties.
    /// </summary>
    public static string AmazonProductNameSelected => ChinaBuild ? AmazonProductNameChina : AmazonProductName;
    public static string AmazonBundleIdentifierSelected => ChinaBuild ? AmazonBundleIdentifierChina : AmazonBundleIdentifier;
    public static string AmazonBundleVersionSelected => ChinaBuild ? AmazonBundleVersionChina : AmazonBundleVersion;
    public static int AmazonBundleVersionCodeSelected => ChinaBuild ? AmazonBundleVersionCodeChina : AmazonBundleVersionCode;
}
