/*
 * Plays adverts through the platform's advert client and passes the outcome to the static
 * callbacks of KivoAdManager. ShowVideoAd checks that the zone is ready, raises the analytics
 * start and hands HandleShowResult to the client, which later turns the result into the finish and
 * failure callbacks. Interstitials use one fixed placement whatever zone is asked for, and their
 * result is just logged.
 */
namespace Fieldora;

/// <summary>Drives the platform's video-advert client, which fetches its adverts by itself.</summary>
public sealed class KivoAdProviderVantorAds : KivoAdProvider
{
    private const string Tag = "KivoAdProviderVantorAds: ";
    private const string InterstitialPlacement = "defaultVideoAndPictureZone";

    private static IVideoAdClient Client => PlatformServices.Adverts;

    /// <summary>
    /// An empty id is turned into null, so the client gets either a non-empty id or none.
    /// </summary>
    private static string? GamerId => KivoAdManager.Instance.CustomID is { Length: > 0 } id ? id : null;

    public void Initialize()
    {
        if (KivoPluginSettings.VantorAdsAndroidGameID is { Length: > 0 } gameId)
        {
            Log.Info(Tag + "Init VantorAds");
            Client.Initialize(gameId);
        }
    }

    /// <summary>
    /// A number that the enum does not define, such as 7, is answered as NotAvailable, so callers
    /// need to handle just the named states.
    /// </summary>
    public KivoPlacementState CheckPlacementState(string zone) =>
        Client.GetPlacementState(zone) is var state && Enum.IsDefined(state) ? state : KivoPlacementState.NotAvailable;

    public bool IsVideoAvailable(string zone) => Client.GetPlacementState(zone) == KivoPlacementState.Ready;

    public void ShowVideoAd(string zone)
    {
        // With no advert ready the caller still gets OnVideoFinished with false, but neither the
        // analytics callbacks nor OnVideoFailed are raised.
        if (!IsVideoAvailable(zone))
        {
            Log.Info(Tag + "ShowVideoAd: No ads " + zone);
            KivoAdManager.OnVideoFinished?.Invoke(false);
            return;
        }

        Log.Info(Tag + "ShowVideoAd: " + zone);
        KivoAdManager.OnVideoAnalyticsStart?.Invoke(zone);
        Client.Show(zone, GamerId, HandleShowResult);
        KivoAdManager.OnVideoStarted?.Invoke();
    }

    public void ShowInterstitialAd(string zone) =>
        Client.Show(InterstitialPlacement, GamerId, result => Log.Info("Vantor ad result: " + result));

    public bool IsInterstitialAvailable(string zone) => IsVideoAvailable(InterstitialPlacement);

    public void SetConsent(bool granted) => Client.SetMetaData("gdpr", "consent", granted ? "true" : "false");

    public void SetDebug(bool enabled) => Client.DebugMode = enabled;

    public void CacheVideoAd(string zone) { }

    public void CacheInterstitialAd(string zone) { }

    private static void HandleShowResult(IVideoAdClient.ShowResult result)
    {
        Log.Info(Tag + "HandleShowResult");
        // Raised ahead of the outcome callbacks, with the result's name as text, such as
        // "Skipped".
        KivoAdManager.OnVideoAnalyticsEnd?.Invoke(result.ToString());
        switch (result)
        {
            case IVideoAdClient.ShowResult.Finished:
                Log.Info(Tag + "The ad was successfully shown.");
                KivoAdManager.OnVideoFinished?.Invoke(true);
                break;
            case IVideoAdClient.ShowResult.Skipped:
                Log.Info(Tag + "The ad was skipped before reaching the end.");
                ReportUnfinished();
                break;
            case IVideoAdClient.ShowResult.Failed:
                Log.Error(Tag + "The ad failed to be shown.");
                ReportUnfinished();
                break;
        }
    }

    /// <summary>
    /// A skip and a failure look the same to listeners: first finished with false, then failed.
    /// </summary>
    private static void ReportUnfinished()
    {
        KivoAdManager.OnVideoFinished?.Invoke(false);
        KivoAdManager.OnVideoFailed?.Invoke();
    }
}
