/*
 * Decides whether a video may play at a given moment and leads the player through it. checkShowAd
 * asks the policy and the network, then either offers a paid pause through a Skerrow speech or
 * starts the video at once. The caller's callback waits in onAdShown until doOnAdShown releases
 * it, and the two showing flags keep a second request from starting meanwhile. Init must have set
 * Instance before CheckShowAd is called.
 */
namespace Fieldora;

/// <summary>
/// Plays rewarded videos at the moments that the policy allows, first offering a paid pause to those who can afford it.
/// </summary>
public sealed partial class AdManager : Component
{
    /// <summary>The minutes without adverts that <see cref="RemoveAdsCoinCost"/> buys.</summary>
    public const int RemoveAdsDuration = 30;

    public const int RemoveAdsCoinCost = 100;

    private const string Placement = "";

    private Action? onAdShown;

    public static AdManager Instance { get; private set; } = null!;

    /// <summary>
    /// Counts finished videos, including those reported as not shown.
    /// </summary>
    public static int AdsShownInSession { get; private set; }

    public static bool AdShowing { get; private set; }

    public static bool SkerrowShowing { get; private set; }

    public static bool AdOrSkerrowShowing => AdShowing || SkerrowShowing;

    public static void Init(AdManager inst) => Instance = inst;

    /// <summary>
    /// True when an advert or the offer to skip it is now under way; only then is the callback called, once, afterwards.
    /// </summary>
    public static bool CheckShowAd(Zone zone, Action? adShownCB) => Instance.checkShowAd(zone, adShownCB);

    public void doOnAdShown()
    {
        // The field is emptied before the call, so a callback that starts another advert can store
        // its own, and a second call here does nothing.
        Action? callback = onAdShown;
        onAdShown = null;
        callback?.Invoke();
    }

    protected override void OnCreate()
    {
        if (Instance != null && Instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        LoadCooldown();
    }

    private static bool Speak(Skerrow.Speeches speech, Action<Skerrow.Speeches> onFinished)
    {
        Skerrow.ClrSpeechShown(speech);
        // The flag takes the answer of Show, so a speech that does not appear leaves nothing
        // blocked.
        return SkerrowShowing = Skerrow.Show(true, speech, onFinished, null, null, false);
    }

    private static void ClosePauseScreen()
    {
        if (!GameManager.ValidInstance() || !GameManager.IsPaused())
        {
            return;
        }

        if (GameManager.Instance.IsTutorial)
        {
            GameMenu.OnTutorialTapCancel?.Invoke();
        }
        else
        {
            GameMenu.Exit();
        }
    }

    private bool checkShowAd(Zone zone, Action? adShownCB)
    {
        if (AdOrSkerrowShowing || !IsAdvertDue(zone) || !KivoAdManager.Instance.IsVideoAvailable(Placement))
        {
            return false;
        }

        // Falls through to the video both when the coins are short and when the speech does not
        // appear.
        if (Currency.CanAfford(Currency.Denom.Coin, RemoveAdsCoinCost) && Speak(Skerrow.Speeches.RemoveAds, onSkerrowFinished))
        {
            onAdShown = adShownCB;
            return true;
        }

        return playVideo(adShownCB);
    }

    private bool playVideo(Action? adShownCB)
    {
        // The handler must be in place before the video starts; a refusal empties the slot again.
        KivoAdManager.OnVideoFinished = onVideoFinished;
        if (!KivoAdManager.Instance.ShowVideoAd(Placement))
        {
            KivoAdManager.OnVideoFinished = null;
            return false;
        }

        AdShowing = true;
        onAdShown = adShownCB;
        SoundGroups.Post(AudioAction.Pause);
        return true;
    }

    private void onVideoFinished(bool shown)
    {
        KivoAdManager.OnVideoFinished = null;
        KivoAdManager.Instance.CacheVideoAd(Placement);
        SoundGroups.Post(AudioAction.Unpause);
        GameCameraManager.MenuScreenOrientation();
        // The rest begins even if the video was not shown, only shorter: a MidTerm player by
        // default waits 5 minutes, or 7.5 after watching.
        startCooldown(PolicyOf(GetUserCategory()).CooldownMinutes * (shown ? watchedAdCooldownMult : 1.0));
        if (ScreenWiper.IsPaused)
        {
            ScreenWiper.PauseWipe(false);
        }

        AdsShownInSession++;
        // Lowered before the callback runs, so that the callback no longer finds an advert
        // showing.
        AdShowing = false;
        doOnAdShown();
        if (Speak(Skerrow.Speeches.RemoveAds_No, onLastSpeechFinished))
        {
            ClosePauseScreen();
        }
    }

    private void onSkerrowFinished(Skerrow.Speeches speech)
    {
        SkerrowShowing = false;
        // CheckShowAd has already answered true here, so if neither the purchase speech nor the
        // video goes on, the callback must still be released below.
        bool goesOn = Skerrow.ExitMethod == Skerrow.ExitMethods.Yes ? BuyPause() : playVideo(onAdShown);
        if (!goesOn)
        {
            doOnAdShown();
        }
    }

    private bool BuyPause()
    {
        // The two go to different files, so the pause is written first: a kill in between must not cost the player.
        startCooldown(RemoveAdsDuration);
        Currency.Debit(Currency.Denom.Coin, RemoveAdsCoinCost, "Remove Ads", true);
        return Speak(Skerrow.Speeches.RemoveAds_Yes, onLastSpeechFinished);
    }

    /// <summary>
    /// After a purchase this releases the waiting callback. After a video onVideoFinished has
    /// already done so, and the field is normally empty.
    /// </summary>
    private void onLastSpeechFinished(Skerrow.Speeches speech)
    {
        SkerrowShowing = false;
        doOnAdShown();
    }
}
