/*
 * Gives access to the identifiers and keys of analytics, advertising, social, push and support
 * services, each kept in the SettingsAsset dictionary under its property's name. The base class is
 * generic, so this class has an Instance and a dictionary of its own, apart from those of
 * KivoBuildSettings. No property here looks at the platform or the kind of build: code that uses a
 * service must pick the matching variant. Assignments change the loaded instance, and nothing here
 * writes them back to the asset.
 */
namespace Fieldora;

/// <summary>The identifiers and keys of outside services, all empty unless the shipped asset sets them.</summary>
public sealed class KivoPluginSettings : SettingsAsset<KivoPluginSettings>
{
    /// <summary>
    /// Equals the name by which SettingsAsset looks up the resource, since both come from the class
    /// name; renaming the class therefore changes which asset is loaded.
    /// </summary>
    public const string PluginSettingsAssetName = nameof(KivoPluginSettings);
    public const string PluginSettingsPath = "Resources";
    public const string PluginSettingsAssetExtension = ".asset";

    /// <summary>
    /// Each environment has its own project identifier, write key and read key, so switching means
    /// changing all three together.
    /// </summary>
    public static string KeenSandboxProjectID { get => Get(""); set => Set(value); }
    public static string KeenSandboxProjectWriteKey { get => Get(""); set => Set(value); }
    public static string KeenSandboxProjectReadKey { get => Get(""); set => Set(value); }
    public static string KeenProductionProjectID { get => Get(""); set => Set(value); }
    public static string KeenProductionProjectWriteKey { get => Get(""); set => Set(value); }
    public static string KeenProductionProjectReadKey { get => Get(""); set => Set(value); }
    public static string VantorAdsAndroidGameID { get => Get(""); set => Set(value); }
    /// <summary>
    /// Keys are compared case-sensitively, and this class spells the platform Ios where
    /// KivoBuildSettings writes iOS; an asset entry spelled iOS would not be found.
    /// </summary>
    public static string VantorAdsIosGameID { get => Get(""); set => Set(value); }
    public static string AdColonyAndroidAppID { get => Get(""); set => Set(value); }
    public static string AdColonyAndroidZoneID { get => Get(""); set => Set(value); }
    public static string AdColonyAndroidV4VCSecret { get => Get(""); set => Set(value); }
    public static string AdColonyAmazonAppID { get => Get(""); set => Set(value); }
    public static string AdColonyAmazonZoneID { get => Get(""); set => Set(value); }
    public static string AdColonyAmazonV4VCSecret { get => Get(""); set => Set(value); }
    public static string AdColonyIosAppID { get => Get(""); set => Set(value); }
    public static string AdColonyIosZoneID { get => Get(""); set => Set(value); }
    public static string AdColonyIosV4VCSecret { get => Get(""); set => Set(value); }
    /// <summary>
    /// The sandbox set is not split by platform, unlike the three sets above.
    /// </summary>
    public static string AdColonySandboxAppID { get => Get(""); set => Set(value); }
    public static string AdColonySandboxZoneID { get => Get(""); set => Set(value); }
    public static string AdColonySandboxV4VCSecret { get => Get(""); set => Set(value); }
    public static string ChartboostAndroidAppID { get => Get(""); set => Set(value); }
    public static string ChartboostAndroidSecret { get => Get(""); set => Set(value); }
    public static string ChartboostAmazonAppID { get => Get(""); set => Set(value); }
    public static string ChartboostAmazonSecret { get => Get(""); set => Set(value); }
    public static string ChartboostIosAppID { get => Get(""); set => Set(value); }
    public static string ChartboostIosSecret { get => Get(""); set => Set(value); }
    /// <summary>
    /// From here to the Fuse zones there is no Amazon variant, so an Amazon build has no entry of
    /// its own to read.
    /// </summary>
    public static string VungleAndroidGameID { get => Get(""); set => Set(value); }
    public static string VungleIosGameID { get => Get(""); set => Set(value); }
    public static string LeadboltAndroidGameID { get => Get(""); set => Set(value); }
    public static string LeadboltIosGameID { get => Get(""); set => Set(value); }
    public static string FuseAndroidZoneID { get => Get(""); set => Set(value); }
    public static string FuseIosZoneID { get => Get(""); set => Set(value); }
    public static string TwitterKey { get => Get(""); set => Set(value); }
    public static string TwitterSecret { get => Get(""); set => Set(value); }
    public static string FacebookDisplayName { get => Get(""); set => Set(value); }
    public static string FlurryAndroidAPIKey { get => Get(""); set => Set(value); }
    public static string FlurryIosAPIKey { get => Get(""); set => Set(value); }
    public static string OneSignalGoogleProjectNumber { get => Get(""); set => Set(value); }
    public static string OneSignalAppID { get => Get(""); set => Set(value); }
    /// <summary>
    /// A retail build does not switch to these by itself: RetailBuild lives in KivoBuildSettings
    /// and is not read here.
    /// </summary>
    public static string OneSignalGoogleProjectNumberRetail { get => Get(""); set => Set(value); }
    public static string OneSignalAppIDRetail { get => Get(""); set => Set(value); }
    public static string AmplitudeAPIKeyDev { get => Get(""); set => Set(value); }
    public static string AmplitudeAPIKeyProd { get => Get(""); set => Set(value); }
    /// <summary>
    /// These three have a single value for all platforms and kinds of build.
    /// </summary>
    public static string ZendeskUrl { get => Get(""); set => Set(value); }
    public static string ZendeskApplicationId { get => Get(""); set => Set(value); }
    public static string ZendeskOauthClientId { get => Get(""); set => Set(value); }
}
