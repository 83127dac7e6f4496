namespace Fieldora;

/// <summary>The advert networks; only <see cref="VantorAds"/> has a provider.</summary>
public enum KivoAdNetworks
{
    None,
    Reserved1,
    VantorAds,
    Reserved3,
    Reserved4,
    Reserved5,
    Reserved6,
    Reserved7,
    Reserved8,
}

/// <summary>Whether a placement has an advert to show.</summary>
public enum KivoPlacementState
{
    Ready,
    NotAvailable,
    Disabled,
    Waiting,
    NoFill,
}

/// <summary>One advert network, as <see cref="KivoAdManager"/> drives it. A zone is a placement's identifier.</summary>
public interface KivoAdProvider
{
    void Initialize();

    void CacheVideoAd(string zone);

    void ShowVideoAd(string zone);

    KivoPlacementState CheckPlacementState(string zone);

    bool IsVideoAvailable(string zone);

    void CacheInterstitialAd(string zone);

    void ShowInterstitialAd(string zone);

    bool IsInterstitialAvailable(string zone);

    void SetConsent(bool granted);

    void SetDebug(bool enabled);
}
