namespace Fieldora;

// Which of the extra buttons a panel shows, and which of them can be used.
public abstract partial class Dlg_AwardBase
{
    private static readonly Config[] DrawnConfigs =
        [Config.CoinDoubler, Config.Earn_Spend, Config.GetCoins, Config.RemoveAds, Config.UpgradeTeam];

    private static Config config = Config.None;
    private static Config sessionLastConfig = Config.None;

    public XUIButton packBtn = null!;
    public XUIButton coinDoublerBtn = null!;
    public XUIButton earnBtn = null!;
    public XUIButton freeGiftBtn = null!;
    public XUIButton spendBtn = null!;
    public XUIButton getCoinsBtn = null!;
    public XUIButton offerBtn = null!;
    public XUIButton removeAdsBtn = null!;
    public XUIButton upgradeTeamBtn = null!;

    /// <summary>Holds the extra buttons, and takes no room when there are none.</summary>
    public UIGrid offersGrid = null!;

    private readonly ShopButtons shopButtons = new();
    private (XUIButton Button, Config Config)[] extraButtons = [];
    private bool btnsEnablingOrDisabling;

    public void enableConfig(Config cfg)
    {
        shopButtons.InitCoinCoinDoubler();
        shopButtons.InitPack();
        config = sessionLastConfig = cfg != Config.Auto && IsInStock(cfg) ? cfg : ChooseConfig();
        if (config == Config.Offer)
        {
            shopButtons.InitOffer();
        }

        Anal.Post(Anal.Event.CoinAward_Show, "Config", config.ToString());
        updateConfig();
    }

    private static bool IsOnOffer(Config cfg) => cfg switch
    {
        Config.Earn_Spend => CoinDisplay.CheckCanEarn(),
        Config.CoinDoubler => ShopManager.ShouldShopButtonBeEnabled() && !Currency.HasCoinDoubler,
        Config.GetCoins => ShopManager.ShouldShopButtonBeEnabled(),
        Config.Offer => OfferManager.ActiveUid != 0,
        Config.RemoveAds => ShopManager.ShouldShopButtonBeEnabled() && !GameOptions.HasPurchased,
        Config.UpgradeTeam => GameMenuSquad.IsAnyUpgradeAvailable(),
        Config.FreeGift => GameMenuGacha2.IsFreePackAvailable(false),
        _ => false,
    };

    private static void Enable(XUIButton button, bool enable)
    {
        if (button.IsHandlerEnabled != enable)
        {
            Misc.EnableShopTypeButton(button, enable);
        }
    }

    private bool IsInStock(Config cfg) => cfg switch
    {
        Config.TeamPack => shopButtons.PackShopItem != null,
        Config.CoinDoubler => shopButtons.CoinDoublerShopItem != null,
        _ => true,
    };

    private Config ChooseConfig()
    {
        if (GameManager.ValidInstance() && GameManager.Instance.IsTutorial)
        {
            return Config.None;
        }

        // The pack screen's own clock stands still during a match.
        return GameMenuGacha2.IsFreePackAvailable(true) ? Config.FreeGift : IsOnOffer(Config.Offer) ? Config.Offer : DrawConfig();
    }

    private Config DrawConfig()
    {
        List<Config> candidates = [.. DrawnConfigs.Where(cfg => IsInStock(cfg) && IsOnOffer(cfg)).DefaultIfEmpty(Config.Earn_Spend)];
        if (candidates.Count > 1)
        {
            candidates.Remove(sessionLastConfig);
        }

        return candidates[Rng.Range(0, candidates.Count)];
    }

    private void updateConfig()
    {
        offersGrid.SetIncluded(config != Config.None);
        foreach ((XUIButton button, Config shownFor) in extraButtons)
        {
            button.SetVisible(shownFor == config);
        }

        enableBtns(true);
    }

    private void enableBtns(bool enable)
    {
        btnsEnablingOrDisabling = true;
        foreach ((XUIButton button, Config shownFor) in extraButtons)
        {
            bool usable =
                button == spendBtn || (IsOnOffer(shownFor) && (button != earnBtn || KivoAdManager.Instance.IsVideoAvailable("")));
            Enable(button, enable && usable);
        }

        Enable(continueBtn, enable);
        btnsEnablingOrDisabling = false;
    }
}
