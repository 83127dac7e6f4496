using static Fieldora.UIHelp;

namespace Fieldora;

/// <summary>
/// The strip of shop offers on a screen or an award panel: it writes their texts, sells them and leads to the shops.
/// </summary>
public sealed partial class ShopButtons
{
    private XUIButton packBtn = null!;
    private XUIButton coinDoublerBtn = null!;
    private XUIButton? offerBtn;

    public IShopButtonsOwner Owner { get; private set; } = null!;

    public XUIButton getCoinsBtn { get; private set; } = null!;

    /// <summary>The coin doubler on offer, if any.</summary>
    public ShopItem? CoinDoublerShopItem { get; set; }

    /// <summary>The team pack on offer, if any.</summary>
    public ShopItem? PackShopItem { get; set; }

    /// <summary>The latest purchase, until the owner has shown its result.</summary>
    public GameMenuGacha.GachaCard? BuyGachaCard { get; set; }

    /// <summary>Where a shop that is entered from a match leads back to, unless that is its usual place.</summary>
    public static string? FromGameExitMenuName() =>
        GameManager.ValidInstance() && GameManager.Instance.IsChallenge ? ChallengeManager.MenuName : null;

    public void Init(IShopButtonsOwner owner, XUIButton btnPack, XUIButton btnCoinDoubler, XUIButton btnGetCoins,
        XUIButton? btnOffer) =>
        (Owner, packBtn, coinDoublerBtn, getCoinsBtn, offerBtn) = (owner, btnPack, btnCoinDoubler, btnGetCoins, btnOffer);

    public void InitCoinCoinDoubler()
    {
        ShopItem? item = CoinDoublerShopItem ?? ShopStore.CoinDoublerShopItem;
        CoinDoublerShopItem = item is { IsOwned: false } && !Currency.HasCoinDoubler ? item : null;
        if (CoinDoublerShopItem != null)
        {
            // Only a price in coins is known here; for any other the tag says what the doubler does.
            bool soldForCoins = CoinDoublerShopItem.currencyDenom == Currency.Denom.Coin;
            SetTextWithCurrency(Label(coinDoublerBtn, "CDPrice"),
                soldForCoins ? CoinDoublerShopItem.CalcDisplayAmountAndCost(0).Cost : "@ x2");
        }
    }

    public void InitPack()
    {
        ShopItem? item = ShopManager.GetFullTeamShopItem(_Global.Instance.gameOptions.teamIndex, out string cost)
            ?? ShopManager.GetRandomFullTeamShopItem(out cost);
        PackShopItem = item is { IsOwned: false } ? item : null;
        if (PackShopItem?.FullTeamTeam is { } team)
        {
            string country = Countries.GetData(team.countryIndex).DisplayName;
            SetText(Label(packBtn, "Pack"), _Global.TextMsg("TXT_CoinReward_[TEAM PACK]", country));
            SetText(Label(packBtn, "PackDescription"), _Global.TextMsg("TXT_CoinReward_[UPGRADE YOUR COLLECTION WITH]", country));
            SetTextWithCurrency(Label(packBtn, "PackPrice"), cost);
        }
    }

    public void InitOffer()
    {
        if (OfferManager.ActiveShopItem is not { } item || offerBtn == null)
        {
            return;
        }

        string rarity = Stickers.RarityPluralStr(item.GetPlayerSetup(0)!.stickerRarity);
        string details = OfferManager.InclCoinDoubler
            ? _Global.TextMsg("TXT_Menus_[OFFER DETAILS COIN DOUBLER]", item.NumContents, rarity)
            : _Global.TextMsg("TXT_Menus_[OFFER DETAILS]", OfferManager.CoinAmount, item.NumContents, rarity);
        SetTextWithCurrency(Label(offerBtn, "OfferDescr"), details);
        SetText(Label(offerBtn, "Discount"), _Global.TextMsg("TXT_Menu_Offer_[SAVE OVER X PERCENT]", OfferManager.Discount));
        SetText(Label(offerBtn, "Offer"), item.DisplayName);
    }

    public void GetCoins() => Visit(GameMenuGacha.SceneName, back => GameMenuGacha.exitMenuName = back);

    public void GetGacha2() => Visit(FEManager.CardPackMenuName, back => GameMenuGacha2.exitMenuName = back);

    public void GotoUpgradeTeam() => Visit(GameMenuSquad.SceneName, back => GameMenuSquad.exitMenuName = back);

    public void GotoOffer()
    {
        if (OfferManager.ActiveUid == 0)
        {
            return;
        }

        if (Owner is FEMenu screen)
        {
            GameMenuOffer.DestMenuName = screen.MenuName;
        }

        GoTo(FEManager.OfferMenuName);
    }

    private static UITextBlock Label(XUIButton button, string name) => button.Part<UITextBlock>("TextBlock:" + name);

    private void Visit(string menuName, Action<string> setWayBack)
    {
        setWayBack(Owner is FEMenu ? FEManager.CurrentSceneName : FromGameExitMenuName() ?? FEManager.MainMenuName);
        GoTo(menuName);
    }

    /// <summary>A screen goes there now; a panel closes, and the match ends there.</summary>
    private void GoTo(string menuName)
    {
        if (Owner is FEMenu)
        {
            FEMenu.GotoMenu(menuName);
        }
        else if (Owner is Dlg_AwardBase panel)
        {
            GameManager.matchCompleteExitMenuName = menuName;
            panel.exit();
        }
    }
}
