/*
 * Decides which extra offer a panel shows and keeps its buttons up to date. enableConfig settles
 * on one Config, by request or by ChooseConfig, and updateConfig then shows just the buttons
 * listed for it in extraButtons. Whether a button can be used is worked out anew on each update
 * from the state of the shop. The choice is static, so it carries over from panel to panel, which
 * lets DrawConfig avoid showing the same offer twice running.
 */
namespace Fieldora;

// Which of the extra buttons a panel shows, and which of them can be used.
public abstract partial class Dlg_AwardBase
{
    /// <summary>
    /// The offers left to chance. Free gifts and special offers go ahead of the draw, and a team
    /// pack is shown only on request.
    /// </summary>
    private static readonly Config[] DrawnConfigs =
        [Config.CoinDoubler, Config.Earn_Spend, Config.GetCoins, Config.RemoveAds, Config.UpgradeTeam];

    private static Config config = Config.None;
    /// <summary>
    /// Read by DrawConfig before enableConfig overwrites it, so at that point it still holds the
    /// previous panel's offer.
    /// </summary>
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
    /// <summary>
    /// Filled by BindButtons; until then the loops over it do nothing. Earn_Spend has two entries,
    /// so both its buttons appear together.
    /// </summary>
    private (XUIButton Button, Config Config)[] extraButtons = [];
    private bool btnsEnablingOrDisabling;

    public void enableConfig(Config cfg)
    {
        shopButtons.InitCoinCoinDoubler();
        shopButtons.InitPack();
        // A requested offer is used only if it is in stock. Auto, or one that is sold out, leads
        // to ChooseConfig.
        config = sessionLastConfig = cfg != Config.Auto && shopButtons.IsInStock(OfferOf(cfg)) ? cfg : ChooseConfig();
        if (config == Config.Offer)
        {
            shopButtons.InitOffer();
        }

        Anal.Post(Anal.Event.CoinAward_Show, "Config", config.ToString());
        updateConfig();
    }

    private static ShopOffer OfferOf(Config cfg) => cfg switch
    {
        Config.Earn_Spend => ShopOffer.EarnCoins,
        Config.CoinDoubler => ShopOffer.CoinDoubler,
        Config.TeamPack => ShopOffer.TeamPack,
        Config.GetCoins => ShopOffer.GetCoins,
        Config.Offer => ShopOffer.SpecialOffer,
        Config.RemoveAds => ShopOffer.RemoveAds,
        Config.UpgradeTeam => ShopOffer.UpgradeTeam,
        Config.FreeGift => ShopOffer.FreeGift,
        _ => ShopOffer.None,
    };

    private static void Enable(XUIButton button, bool enable)
    {
        // updateConfig comes through here every frame, so buttons already in the right state are
        // left alone.
        if (button.IsHandlerEnabled != enable)
        {
            Misc.EnableShopTypeButton(button, enable);
        }
    }

    /// <summary>
    /// The order is the priority: nothing during a tutorial, then a free pack, then an open special
    /// offer, and only then the draw.
    /// </summary>
    private Config ChooseConfig()
    {
        if (GameManager.ValidInstance() && GameManager.Instance.IsTutorial)
        {
            return Config.None;
        }

        // The pack screen's own clock stands still during a match.
        return GameMenuGacha2.IsFreePackAvailable(true) ? Config.FreeGift
            : ShopButtons.IsOpen(ShopOffer.SpecialOffer) ? Config.Offer
            : DrawConfig();
    }

    private Config DrawConfig()
    {
        // With nothing to draw, Earn_Spend stands in, so the list is never empty and the index
        // below is valid.
        List<Config> candidates =
            [.. DrawnConfigs.Where(cfg => shopButtons.MayBeDrawn(OfferOf(cfg))).DefaultIfEmpty(Config.Earn_Spend)];
        // The last offer is dropped only if another remains. After CoinDoubler, a list of
        // CoinDoubler and GetCoins leaves GetCoins; CoinDoubler alone is shown again.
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
        // Makes isInputAllowed false until the loop is through, so a tap raised by the switching
        // itself is ignored.
        btnsEnablingOrDisabling = true;
        foreach ((XUIButton button, Config shownFor) in extraButtons)
        {
            bool lacksVideo = button == earnBtn && !KivoAdManager.Instance.IsVideoAvailable("");
            // Spending needs no open offer, and earning also needs a video ready to play.
            // Everything else goes by whether its offer is open.
            bool usable = button == spendBtn || (ShopButtons.IsOpen(OfferOf(shownFor)) && !lacksVideo);
            Enable(button, enable && usable);
        }

        // Depends on the argument alone, so the state of the shop cannot block the way out.
        Enable(continueBtn, enable);
        btnsEnablingOrDisabling = false;
    }
}
