/*
 * Chooses one shop offer for the strip and shows its button. enableConfig refreshes the stock,
 * settles config, then lets updateConfig show the match and enableShopBtns set whether it can be
 * tapped. Taps go to ShopButtons, which has this menu as its owner; a finished purchase enters
 * through OnBought and ends in EndPurchase, which chooses again. The Config values double as
 * indexes into stripButtons, so both must keep the same order.
 */
using GachaCard = Fieldora.GameMenuGacha.GachaCard;

namespace Fieldora;

public sealed partial class GameMenuMatchTypes : IShopButtonsOwner
{
    /// <summary>The offer that the strip shows.</summary>
    public enum Config
    {
        /// <summary>
        /// Starting at -2 makes None -1 and CoinDoubler 0, so the real offers run from 0 to 6 and
        /// _Max is 7.
        /// </summary>
        Auto = -2,
        None,
        CoinDoubler,
        TeamPack,
        GetCoins,
        Offer,
        RemoveAds,
        FreeGift,
        UpgradeTeam,
        _Max,
    }

    /// <summary>
    /// TeamPack is missing here, so Auto does not arrive at it; it appears only when enableConfig
    /// is asked for it by name.
    /// </summary>
    private static readonly Config[] Fallbacks = [Config.CoinDoubler, Config.GetCoins, Config.RemoveAds, Config.UpgradeTeam];

    public XUIButton packBtn = null!;
    public XUIButton coinDoublerBtn = null!;
    public XUIButton getCoinsBtn = null!;
    public XUIButton offerBtn = null!;
    public XUIButton removeAdsBtn = null!;
    public XUIButton freeGiftBtn = null!;
    public XUIButton upgradeTeamBtn = null!;

    private ShopButtons shopButtons = null!;

    /// <summary>In the order of <see cref="Config"/>.</summary>
    private XUIButton[] stripButtons = [];

    public Config config { get; private set; } = Config.None;

    /// <summary>Called by the coin purchase flow once a purchase begun on this screen has been paid for.</summary>
    public static void OnBought(GachaCard gachaCard, List<PlayerSetup> purchase)
    {
        if (gachaCard.type == GachaCard.Type.FullTeamFromMatchTypes)
        {
            Instance?.shopButtons.onPackBought(gachaCard, purchase);
        }
        else if (gachaCard.type == GachaCard.Type.CoinDoublerFromMatchTypes)
        {
            Instance?.shopButtons.onCoinDoublerBought(gachaCard);
        }
    }

    public bool OnBuyPack()
    {
        enableShopBtns(false);
        return true;
    }

    public bool OnBuyCoinDoubler() => OnBuyPack();

    public void OnPackBought(GachaCard gachaCard)
    {
        // Cleared before EndPurchase, whose enableConfig call runs InitPack again.
        shopButtons.PackShopItem = null;
        if (IsCurrentMenu)
        {
            // EndPurchase is handed to the notice as its callback, so the strip is not chosen
            // again at this point; with another menu in front there is no notice and it runs at
            // once.
            ShowNotice(Dlg.ID.MatchTypes, _Global.TextMsg("TXT_[TEAM PURCHASED]"), _Global.TextMsg("TXT_[TEAM PURCHASED DETAIL]"),
                EndPurchase);
        }
        else
        {
            EndPurchase();
        }
    }

    public void OnCoinDoublerBought(GachaCard gachaCard)
    {
        shopButtons.CoinDoublerShopItem = null;
        EndPurchase();
    }

    public void enableConfig(Config cfg)
    {
        shopButtons.InitCoinCoinDoubler();
        shopButtons.InitPack();
        // A requested offer that is out of stock is treated like Auto, and ChooseOffer decides.
        config = cfg != Config.Auto && shopButtons.IsInStock(OfferOf(cfg)) ? cfg : ChooseOffer();
        if (config == Config.Offer)
        {
            shopButtons.InitOffer();
        }

        updateConfig();
        enableShopBtns(true);
    }

    private static ShopOffer OfferOf(Config cfg) => cfg switch
    {
        Config.CoinDoubler => ShopOffer.CoinDoubler,
        Config.TeamPack => ShopOffer.TeamPack,
        Config.GetCoins => ShopOffer.GetCoins,
        Config.Offer => ShopOffer.SpecialOffer,
        Config.RemoveAds => ShopOffer.RemoveAds,
        Config.UpgradeTeam => ShopOffer.UpgradeTeam,
        Config.FreeGift => ShopOffer.FreeGift,
        _ => ShopOffer.None,
    };

    private Config ChooseOffer()
    {
        // The free gift beats the special offer, and both beat the random draw among the fallbacks
        // that ShopButtons allows. If none is allowed the answer is None, which hides the whole
        // strip.
        if (ShopButtons.IsOpen(ShopOffer.FreeGift))
        {
            return Config.FreeGift;
        }

        if (ShopButtons.IsOpen(ShopOffer.SpecialOffer))
        {
            return Config.Offer;
        }

        Config[] candidates = Array.FindAll(Fallbacks, cfg => shopButtons.MayBeDrawn(OfferOf(cfg)));
        return candidates.Length > 0 ? candidates[Rng.Range(0, candidates.Length)] : Config.None;
    }

    private void BindShopStrip()
    {
        // Entry i belongs to the Config value i: Offer is 3, and offerBtn is entry 3. A new offer
        // needs the same place in both.
        stripButtons = [coinDoublerBtn, packBtn, getCoinsBtn, offerBtn, removeAdsBtn, freeGiftBtn, upgradeTeamBtn];
        // A new object on each activation leaves behind the items of the last visit. The tap
        // handlers read the field when tapped, so they use the current object.
        shopButtons = new ShopButtons();
        shopButtons.Init(this, packBtn, coinDoublerBtn, getCoinsBtn, offerBtn);
        packBtn.SetTapHandler(_ => shopButtons.BuyPack(GachaCard.Type.FullTeamFromMatchTypes));
        coinDoublerBtn.SetTapHandler(_ => shopButtons.GetCoins());
        getCoinsBtn.SetTapHandler(_ => shopButtons.GetCoins());
        removeAdsBtn.SetTapHandler(_ => shopButtons.GetCoins());
        offerBtn.SetTapHandler(_ => shopButtons.GotoOffer());
        freeGiftBtn.SetTapHandler(_ => shopButtons.GetGacha2());
        upgradeTeamBtn.SetTapHandler(_ => shopButtons.GotoUpgradeTeam());
    }

    private void EndPurchase()
    {
        shopButtons.BuyGachaCard = null;
        // Away from this screen nothing is chosen, because the next OnActivateMenu does that
        // anyway.
        if (IsCurrentMenu)
        {
            enableConfig(Config.Auto);
        }
    }

    private void updateConfig()
    {
        for (int i = 0; i < stripButtons.Length; i++)
        {
            stripButtons[i].SetVisible((Config)i == config);
        }
    }

    /// <summary>Runs every frame, so only the button on show is touched, and only when its state changes.</summary>
    private void enableShopBtns(bool enable)
    {
        // Guards the index below. config starts as None, so a frame before the first activation
        // stops here while stripButtons is still empty.
        if (config is <= Config.None or >= Config._Max)
        {
            return;
        }

        XUIButton shown = stripButtons[(int)config];
        // The team pack is not asked whether it is open; for it, enable alone decides.
        bool usable = enable && (config == Config.TeamPack || ShopButtons.IsOpen(OfferOf(config)));
        if (usable != shown.IsHandlerEnabled)
        {
            Misc.EnableShopTypeButton(shown, usable);
        }
    }
}
