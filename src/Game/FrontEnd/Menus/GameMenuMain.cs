/*
 * Wires the main menu's buttons to the other screens and keeps their state in step with the teams,
 * the offer and the social login. OnStartMenu finds and connects the buttons once, and
 * OnActivateMenu clears what an earlier match or screen left behind and refreshes the balances.
 * OnFrame then polls whatever can change while the menu is open, since login and team loading are
 * read here as plain state. The guide's advice waits until the transition has ended. The banner is
 * hidden on exit and again on destruction.
 */
using static Fieldora.FBManager;

namespace Fieldora;

/// <summary>The hub of the front end: it leads to every other screen and shows the balances, the offer and the social login.</summary>
public sealed class GameMenuMain : FEMenu
{
    public const int MeterWidth = 400;

    public UITextBlock starAmountTxtBl = null!;
    public UITextBlock coinAmountTxtBl = null!;
    public XUIButton buttonFacebook = null!;
    public XUIButton buttonFacebookConnecting = null!;
    public XUIButton buttonFacebookConnected = null!;
    public XUIButton buttonFacebookNoReward = null!;
    public UIGrid gridCurrency = null!;
    public XUIButton buttonOffer = null!;
    public XUIButton buttonBroadcast = null!;
    public bool enableRK;

    private XUIButton buttonPlay = null!;
    private XUIButton[] teamButtons = [];
    private UIGrid gridFreeGift = null!;
    private CoinDisplay coinDisplay = null!;

    public static int btnStarCost(XUIButton btn) => 0;

    public static bool canAffordBtn(XUIButton btn) => true;

    public override void OnStartMenu()
    {
        Lead("Button:Options", GameMenuOptions_New.SceneName);
        buttonPlay = Lead("Button:Play", GameMenuMatchTypes.SceneName);
        XUIButton buttonGetPlayers = Lead("Button:GetPlayers", FEManager.CardPackMenuName);
        XUIButton buttonSquad = Lead("Button:Squad", GameMenuSquad.SceneName);
        // These screens need the teams, so OnFrame enables their buttons only while TeamsStore is
        // ready. Options is left out and stays usable.
        teamButtons = [buttonPlay, buttonGetPlayers, buttonSquad, Lead("Button:Customise", GameMenuCustomiseClub.SceneName)];
        // The gift mark is a child of the card pack button, and UpdateFreeGiftStatus shows it
        // while a free pack is available.
        gridFreeGift = buttonGetPlayers.Part<UIGrid>("Grid::Gift");
        // Stocks the shop only when it is empty.
        if (ShopManager.NumShopItems < 1)
        {
            ShopManager.StockRefresh(true);
        }

        buttonFacebook.SetTapHandler(OnTapFacebook);
        buttonFacebookNoReward.SetTapHandler(OnTapFacebook);
        buttonFacebookConnected.SetTapHandler(OnTapFacebookConnected);
        buttonOffer.SetTapHandler(onTapOffer);
        coinDisplay = Part<CoinDisplay>("Grid:Coins");
        enableRK = false;
        buttonBroadcast.SceneObject.SetActive(false);
    }

    public override void OnActivateMenu()
    {
        ChallengeManager.ActiveChallenge = null;
        AudioEvents.Post("Music");
        AudioEvents.Post("Crowd/Loop_Neutral");
        // Picks up a club that the editor has marked dirty. While the store is not ready OnFrame
        // keeps the team buttons disabled.
        TeamsStore.ResetDirtyTeams();
        // The flag is cleared only if there is a tournament.
        GameManager.tournament?.returningFromGame = false;
        GameMenuGacha.exitMenuName = GameMenuGacha2.exitMenuName = GameMenuSquad.exitMenuName = "";

        Part<UIBorder>("Border:Meter").Margin = new Inset(0, MeterWidth, 0, 0);
        starAmountTxtBl.ForceText = Currency.Balance(Currency.Denom.Star).Digits();
        coinAmountTxtBl.ForceText = Currency.Balance(Currency.Denom.Coin).Digits();
        fbUpdate();
        CheckShowOfferButton();
        // The hint about disabling ads waits until at least one has been shown in this session. It
        // points at the plus button, or at nothing if that is missing.
        if (AdManager.AdsShownInSession > 0)
        {
            Skerrow.Queue(Skerrow.Speeches.cond_DisableAds, null, coinDisplay.plusButton?.TintHandlerBorderOrButton, null);
        }
    }

    public override void OnTransitionLateUpdate(FEManager.Status status)
    {
        // What the guide has said before depends on which saved game the player chooses.
        if (status == FEManager.Status.Transition_Complete && IsCurrentMenu && !CloudPrefs.PendingRestoredFromCloud)
        {
            GiveAdvice();
        }
    }

    public override void OnExitMenu() => HideBannerAd();

    public override void OnChestOpen(bool show) => Transform.GetChild(0).GetComponent<UIGrid>()!.SetVisible(!show);

    public void CheckShowOfferButton()
    {
        // The offer and the currency grid are never shown together; a uid of 0 means there is no
        // offer.
        buttonOffer.SetVisible(OfferManager.ActiveUid != 0);
        gridCurrency.SetVisible(OfferManager.ActiveUid == 0);
    }

    public void GiveAdvice()
    {
        // Stays null if the match types menu has no instance yet, and the introduction is then
        // shown without it.
        UIBorder? ladder = GameMenuMatchTypes.Instance?.ladderModeBtn.FindInChildren<UIBorder>("Border:Unlocked");
        // The introduction is tried first, whatever the player has learnt. If it shows, or the
        // player has not yet learnt to play, the reminders below are not queued.
        if (Skerrow.Show(true, Skerrow.Speeches.new_Introduction, null, buttonPlay.TintHandlerBorderOrButton, ladder, false)
            || !GameMenuMatchTypes.HasLearntToPlay)
        {
            return;
        }

        Skerrow.Queue(Skerrow.Speeches.cond_FreeCardPackReminder, null, null, null);
        // No login reminder while a login is under way or done.
        if (ConnectStatus is not (eConnectStatus.Connecting or eConnectStatus.Connected))
        {
            Skerrow.Queue(Skerrow.Speeches.cond_FacebookLogin, null, buttonFacebook.TintHandlerBorderOrButton, null);
        }
    }

    public void UpdateFreeGiftStatus() => gridFreeGift.SetVisible(GameMenuGacha2.IsFreePackAvailable(true));

    protected override void OnFrame()
    {
        foreach (XUIButton button in teamButtons)
        {
            button.Enable(TeamsStore.isInit);
        }

        if (FEManager.TransitionStatus == FEManager.Status.None)
        {
            // Held back while a transition is running.
            OfferVideoBanner();
        }

        fbUpdate();
        UpdateFreeGiftStatus();
        _Global.Skerrow.CheckHideFacebookFinger();
    }

    protected override void OnAppFocus(bool focused)
    {
        // Brings the buttons up to date at once when the app regains focus. OnFrame uses objects
        // found in OnStartMenu, hence the test of Started.
        if (focused && Started)
        {
            OnFrame();
        }
    }

    protected override void OnDestroy()
    {
        // The menu can be destroyed without OnExitMenu having run, so the banner is hidden here
        // too. The video banner is withdrawn only at this point.
        HideBannerAd();
        WithdrawVideoBanner();
    }

    private static void HideBannerAd()
    {
        if (KivoAdManager.ValidInstance())
        {
            KivoAdManager.Instance.HideBanner();
        }
    }

    private static void OnTapFacebook(UIControl control) => AttemptLogIn();

    private static void OnTapFacebookConnected(UIControl control)
    {
        // The state is tested again at the tap, so a tap in any other state does nothing.
        if (ConnectStatus == eConnectStatus.Connected)
        {
            LogOut();
        }
    }

    private static void onTapOffer(UIControl control)
    {
        // Names the main menu as the destination before the offer screen opens.
        GameMenuOffer.DestMenuName = FEManager.MainMenuName;
        GotoMenu(FEManager.OfferMenuName);
    }

    /// <summary>
    /// A hidden button is always disabled as well, whatever the caller passes as usable.
    /// </summary>
    private static void Present(XUIButton button, bool visible, bool usable)
    {
        button.SetVisible(visible);
        button.Enable(visible && usable);
    }

    /// <summary>
    /// Finds the button by name, so the scene has to contain it, and returns it for callers that
    /// need it later.
    /// </summary>
    private XUIButton Lead(string buttonName, string menuName)
    {
        XUIButton button = Part<XUIButton>(buttonName);
        button.SetTapHandler(_ => GotoMenu(menuName));
        return button;
    }

    private void fbUpdate()
    {
        // Together the four conditions below leave exactly one button visible. When logged out,
        // for example, FacebookLoggedIn chooses between the ordinary button and the one without a
        // reward.
        bool loggedOut = ConnectStatus is not (eConnectStatus.Connecting or eConnectStatus.Connected);
        // Login needs a connection and waits until the introduction has been shown; until then the
        // button is visible but disabled.
        bool canLogIn = Misc.IsInternetReachable && Skerrow.SpeechShown(Skerrow.Speeches.new_Introduction);
        // Only informs the player, so it is never usable.
        Present(buttonFacebookConnecting, ConnectStatus == eConnectStatus.Connecting, false);
        Present(buttonFacebookConnected, ConnectStatus == eConnectStatus.Connected, true);
        Present(buttonFacebook, loggedOut && !GameOptions.FacebookLoggedIn, canLogIn);
        Present(buttonFacebookNoReward, loggedOut && GameOptions.FacebookLoggedIn, canLogIn);
    }
}
