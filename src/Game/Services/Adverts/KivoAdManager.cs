/*
 * Passes the game's advert calls on to the provider that Initialize chooses. While there is no
 * provider, questions are answered with false and commands do nothing, so callers need no check of
 * their own. Results come back through static callback slots. The last placement state and zone
 * are remembered so that only changes are logged.
 */
namespace Fieldora;

/// <summary>The one front through which the game talks to an advert network.</summary>
public sealed class KivoAdManager : MonoSingletonAuto<KivoAdManager>
{
    private string LastZone = "";

    /// <summary>A single slot, not an event: whoever starts a video sets it first and clears it when it fires.</summary>
    public static Action<bool>? OnVideoFinished { get; set; }

    public static Action<string>? OnVideoAnalyticsStart { get; set; }
    public static Action<string>? OnVideoAnalyticsEnd { get; set; }
    public static Action? OnVideoStarted { get; set; }
    public static Action? OnVideoFailed { get; set; }
    public static Action? OnInterstitialFinished { get; set; }
    public static Action<bool>? OnInterstitialAvailable { get; set; }
    public static Action? OnInterstitialClicked { get; set; }

    public KivoAdProvider? AdProvider { get; private set; }
    public KivoAdNetworks adNetwork { get; private set; }
    public string CustomID { get; private set; } = "";
    public string UID { get; private set; } = "";
    public string ZID { get; private set; } = "";
    public KivoPlacementState LastPlacementState { get; private set; } = KivoPlacementState.NotAvailable;

    public void Initialize(KivoAdNetworks network, string ID)
    {
        (LastPlacementState, LastZone) = (KivoPlacementState.NotAvailable, "");
        adNetwork = network;
        // The ids are set before the provider is created and initialised, so it can already read
        // them.
        SetID(ID);
        if (network == KivoAdNetworks.VantorAds)
        {
            AdProvider = new KivoAdProviderVantorAds();
        }
        else
        {
            Log.Info("KivoAdManager.Initialize No AdProvider");
        }

        AdProvider?.Initialize();
    }

    /// <summary>
    /// Expects "uid:zid" and puts a fixed word in place of an empty or missing part: "7:shop" gives
    /// 7 and shop, "7" gives 7 and ZID, ":shop" gives UID and shop. Further parts are ignored, and
    /// the ID must not be null.
    /// </summary>
    public void SetID(string ID)
    {
        CustomID = ID;
        string[] parts = ID.Split(':');
        UID = parts[0].Length > 0 ? parts[0] : "UID";
        ZID = parts is [_, { Length: > 0 } zone, ..] ? zone : "ZID";
    }

    public void CheckPlacementState(string zone)
    {
        // Returns without logging when there is no provider or state, or when state and zone both
        // match the last check. Availability is asked for often, and this keeps repeats out of the
        // log.
        if (AdProvider?.CheckPlacementState(zone) is not { } state || (state == LastPlacementState && zone == LastZone))
        {
            return;
        }

        LanguageManager language = LanguageManager.Instance;
        Log.Info(
            $"KivoAdManager: CheckPlacementState:{zone} Placement state:{state} "
            + $"C: {language.SystemCountryCode} L:{language.SystemLanguage}");
        (LastPlacementState, LastZone) = (state, zone);
    }

    public bool IsVideoAvailable(string zone)
    {
        if (AdProvider == null)
        {
            Log.Info("KivoAdManager.IsVideoAvailable NULL AdProvider");
            return false;
        }

        // Only logs and updates LastPlacementState; the answer comes from the provider's own test
        // below.
        CheckPlacementState(zone);
        return AdProvider.IsVideoAvailable(zone);
    }

    /// <summary>True only when a video has started, and <see cref="OnVideoFinished"/> will therefore follow.</summary>
    public bool ShowVideoAd(string zone)
    {
        if (AdProvider == null)
        {
            Log.Info("KivoAdManager.ShowVideoAd NULL AdProvider");
            return false;
        }

        // Asked again even if the caller has just done so, because the video may have gone in the
        // meantime. This answer is also the result, as nothing is read back from the provider's
        // start.
        bool available = IsVideoAvailable(zone);
        if (available)
        {
            AdProvider.ShowVideoAd(zone);
        }

        return available;
    }

    /// <summary>
    /// True means that a provider received the request, not that an interstitial appeared.
    /// </summary>
    public bool ShowInterstitialAd(string zone)
    {
        AdProvider?.ShowInterstitialAd(zone);
        return AdProvider != null;
    }

    public void CacheVideoAd(string zone) => AdProvider?.CacheVideoAd(zone);

    public void CacheInterstitialAd(string zone) => AdProvider?.CacheInterstitialAd(zone);

    /// <summary>
    /// Without a provider the choice is dropped and not kept for later, so call this after
    /// Initialize; the same holds for SetDebug.
    /// </summary>
    public void SetConsent(bool granted) => AdProvider?.SetConsent(granted);

    public void SetDebug(bool enabled) => AdProvider?.SetDebug(enabled);

    public void IsInterstitialAvailable(string zone) { }

    public void ShowBanner() { }

    public void HideBanner() { }

    public bool BannerVisible() => false;
}
