using System.Collections;

namespace Fieldora;

/// <summary>Offers coins for watching a video, plays it, and hands over the chest of coins.</summary>
public sealed class Dialog_ClaimPrize : Behaviour
{
    private const string AnyZone = "";
    private const float NoVideoSeconds = 1f;
    private const uint VideoCoins = (uint)Currency.CoinsEarned.WatchAdvert;

    /// <summary>Set by a screen that is asking for the banner.</summary>
    public static bool checkShowYes;

    private bool adFinished;
    private bool adShown;

    /// <summary>The states from Prize to StickerInspect and the last one belong to a card reveal that videos no longer pay.</summary>
    public enum State
    {
        Unset,
        Hidden,
        PreTapWatchVideo,
        TapWatchVideo,
        VideoPlaying,
        Prize,
        PostPrizeWiped,
        ApplySticker,
        StickerInspect,
        Coins = 10,
        StickerInspect_TeamBuy,
    }

    public static Dialog_ClaimPrize? Instance { get; private set; }

    public static bool IsHidden => Instance?.state is null or State.Hidden;

    public static bool HasFocus => Instance?.state >= State.VideoPlaying;

    public static bool FromInGameTutorial =>
        (GameManager.ValidInstance() && GameManager.Instance.IsTutorial)
        || FEManager.CurrentSceneName == ChallengeManager.MenuName
        || Dlg_Offer.IsVisible;

    public State state { get; private set; }

    /// <summary>Whether a banner advert had to make way for the video.</summary>
    public bool bannerAdWasVisible { get; private set; }

    public static void Init(Dialog_ClaimPrize inst)
    {
        (Instance, inst.state) = (inst, State.Unset);
        inst.SceneObject.SetActive(true);
    }

    /// <summary>Brings up the banner if a video is ready and nothing else wants the player's attention.</summary>
    public static void CheckShow(bool stateChange)
    {
        if (Instance?.state == State.Hidden
            && KivoAdManager.Instance.IsVideoAvailable(AnyZone)
            && !_Global.IsAnyDlgActive
            && Skerrow.SpeechShown(Skerrow.Speeches.new_Introduction)
            && !Gacha2ChestOpen.Active)
        {
            Instance.Enter(stateChange ? State.PreTapWatchVideo : State.TapWatchVideo);
        }
    }

    public static void Show(bool visible)
    {
        if (visible || Instance?.state != State.VideoPlaying)
        {
            Instance?.Enter(visible ? State.TapWatchVideo : State.Hidden);
        }
    }

    /// <summary>With <paramref name="checkState"/>, a video that is playing is left alone.</summary>
    public static void Hide(bool checkState)
    {
        if (Instance != null && (!checkState || Instance.state is State.Hidden or State.PreTapWatchVideo or State.TapWatchVideo))
        {
            Instance.Enter(State.Hidden);
            Instance.bannerAdWasVisible = checkShowYes = false;
        }
    }

    public static void CancelPreTapWatchAndTapWatch()
    {
        if (Instance?.state is State.PreTapWatchVideo or State.TapWatchVideo)
        {
            Hide(false);
        }
    }

    public void WatchVideoForCoins() => StartRoutine(PlayVideo(State.Coins));

    public IEnumerator PlayVideo(State outcomeState)
    {
        Enter(State.VideoPlaying);
        while (_Global.IsTapWatchVideoHideInProgress)
        {
            yield return null;
        }

        adFinished = adShown = false;
        yield return KivoAdManager.Instance.IsVideoAvailable(AnyZone) ? RunVideo() : Wait.Seconds(NoVideoSeconds);
        if (!adShown)
        {
            Enter(State.Hidden);
            ReportNoVideo();
            yield break;
        }

        do
        {
            yield return null;
        }
        while (Gacha2ChestOpen.Active);

        // The chest gave input back, so the player may have started another video by now.
        if (adFinished)
        {
            Enter(outcomeState);
        }
    }

    protected override void OnStart()
    {
        if (Instance != this)
        {
            SceneObject.Destroy();
            return;
        }

        this.Part<XUIButton>("Button:WatchVideo").SetTapHandler(OnTapWatchVideo);
        if (state == State.Unset)
        {
            Enter(State.Hidden);
        }
    }

    protected override void OnFrame() => _Global.Instance.DialogCam.SceneObject.SetActive(
        state > State.Hidden || (state == State.Hidden && _Global.IsTapWatchVideoHideInProgress));

    protected override void OnDestroy() => Instance = Instance == this ? null : Instance;

    private static void EnableInput(bool enable)
    {
        if (UIManager.ValidInstance())
        {
            UIManager.Instance.Enabled = enable;
        }
    }

    private static void ReportNoVideo() => _Global.GetDlg(Dlg.ID.ClaimPrize_NoVideoAvailable).Enqueue(
        Dlg.ID.ClaimPrize_NoVideoAvailable,
        Dlg.Type.Cancel,
        "TXT_Dlg_[NO VIDEO AVAILABLE]",
        "TXT_Dlg_[PLEASE ENSURE YOU ARE CONNECTED TO THE INTERNET]",
        replaceGroupRoot: true);

    private void Enter(State next)
    {
        state = next;
        switch (next)
        {
            case State.Hidden:
                _Global.ShowTapWatchVideo(false);
                EnableInput(true);
                break;
            case State.PreTapWatchVideo:
                _Global.ShowTapWatchVideo(true);
                StartRoutine(WriteOffer());
                break;
            case State.TapWatchVideo:
                _Global.ShowTapWatchVideo(true);
                break;
            case State.VideoPlaying:
                EnableInput(false);
                break;
            case State.Coins:
                Enter(State.Hidden);
                break;
        }
    }

    private IEnumerator WriteOffer()
    {
        yield return null;
        UIHelp.SetTextWithCurrency(
            this.Part<UITextBlock>("TextBlock:EarnCoins"),
                _Global.TextMsg("TXT_ClaimPrize_[GET STICKER]", VideoCoins));
        checkShowYes = false;

        // A match or a menu switch begun in that frame has withdrawn the offer.
        if (state == State.PreTapWatchVideo)
        {
            Show(true);
        }
    }

    private void OnTapWatchVideo(UIControl control)
    {
        _Global.ShowTapWatchVideo(false);
        if (state == State.TapWatchVideo)
        {
            WatchVideoForCoins();
        }
    }

    private IEnumerator RunVideo()
    {
        KivoAdManager adverts = KivoAdManager.Instance;
        KivoAdManager.OnVideoFinished = onVideoFinished;
        bannerAdWasVisible = adverts.BannerVisible();
        adverts.HideBanner();

        // A video that is over already has switched the sound back on, and nothing would do so again.
        if (adverts.ShowVideoAd(AnyZone) && !adFinished)
        {
            SoundGroups.Post(AudioAction.Pause);
            while (!adFinished)
            {
                yield return null;
            }
        }

        GameCameraManager.MenuScreenOrientation();
    }

    /// <summary>Input stays off until the outcome is on screen: the chest, or the box that says there was no video.</summary>
    private void onVideoFinished(bool shown)
    {
        (adFinished, adShown) = (true, shown);
        KivoAdManager.Instance.CacheVideoAd(AnyZone);
        SoundGroups.Post(AudioAction.Unpause);
        GameCameraManager.MenuScreenOrientation();
        if (shown)
        {
            Gacha2ChestOpen.Show(Gacha2.GenerateCoinPack("Advert:Coins", VideoCoins, Gacha2.ObtainedFroms.Advert), false);
        }

        KivoAdManager.OnVideoFinished = null;
    }
}
