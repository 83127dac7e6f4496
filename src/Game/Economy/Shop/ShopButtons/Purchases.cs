/*
 * Sells the strip's team pack and coin doubler. BuyPack and BuyCoinDoubler check that there is
 * something to sell and ask the owner, and buy then picks the cards, checks the funds, takes the
 * price and hands over to GameMenuGacha.OnBuy. onPackBought and onCoinDoublerBought add the goods
 * to the player's holdings before they tell the owner.
 */
using GachaCard = Fieldora.GameMenuGacha.GachaCard;

namespace Fieldora;

public sealed partial class ShopButtons
{
    public void BuyPack(GachaCard.Type gachaCardType)
    {
        if (PackShopItem == null)
        {
            return;
        }

        // On an award panel, an item whose refName has a known team's name after its first dot is
        // not sold: the panel just closes, and OnBuyPack is not asked.
        if (Owner is Dlg_AwardBase panel && TeamsStore.GetTeamByTeamName(PackShopItem.refName.Split('.')[1]) != null)
        {
            panel.exit();
        }
        else if (Owner.OnBuyPack())
        {
            buy(PackShopItem, gachaCardType);
        }
    }

    public void BuyCoinDoubler(GachaCard.Type gachaCardType)
    {
        if (CoinDoublerShopItem == null || CostOf(CoinDoublerShopItem) <= 0)
        {
            return;
        }

        // A full screen leads to the shop instead; other owners can sell the doubler on the spot.
        if (Owner is FEMenu)
        {
            GoTo(GameMenuGacha.SceneName);
        }
        else if (Owner.OnBuyCoinDoubler())
        {
            buy(CoinDoublerShopItem, gachaCardType);
        }
    }

    public void onPackBought(GachaCard gachaCard, List<PlayerSetup> purchase)
    {
        // A player who is in the list twice is collected twice; one save after the loop covers
        // them all.
        purchase.ForEach(player => PulledCard.Collect(player, 1));
        Stickers.Save();
        Owner.OnPackBought(gachaCard);
    }

    public void onCoinDoublerBought(GachaCard gachaCard)
    {
        Currency.Credit(Currency.Denom.CoinDoubler, 1, "onCoinDoublerBought", true);
        Anal.Post(Anal.Event.Coin_Spend, "Buff", "CoinDoubler");
        Owner.OnCoinDoublerBought(gachaCard);
    }

    private static int CostOf(ShopItem item) => ShopItem.DecodeCostPer(item.costPerA).Cost;

    private void buy(ShopItem shopItem, GachaCard.Type gachaCardType)
    {
        // Buy only picks cards and charges nothing, so leaving on an empty list costs the player
        // nothing.
        List<PlayerSetup> purchase = shopItem.Buy(shopItem.costPerA, 0);
        if (purchase.Count == 0)
        {
            return;
        }

        uint cost = (uint)CostOf(shopItem);
        BuyGachaCard = new GachaCard(null, -1, null, null, null, gachaCardType) { shopItem = shopItem };
        if (Currency.CanAfford(shopItem.currencyDenom, cost))
        {
            // The debit and the handover share one callback, so that the price and the goods are
            // saved together.
            CloudPrefs.SaveTogether(() =>
            {
                Currency.Debit(shopItem.currencyDenom, cost, "ShopButtons buy", true);
                GameMenuGacha.OnBuy(BuyGachaCard, purchase);
            });
        }
        else
        {
            OfferWaysToCoins();
        }
    }

    /// <summary>
    /// The three actions go to the shop, play a video for coins and close the award panel. With a
    /// screen as owner the last does nothing.
    /// </summary>
    private void OfferWaysToCoins() => _Global.GetDlg(Dlg.ID.Purchase_Sticker_NotEnoughCoins).Enqueue(
        Dlg.ID.Purchase_Sticker_NotEnoughCoins,
        Dlg.Type.Null_Null_NotNow,
        "TXT_Dlg_[NOT ENOUGH COINS]",
        "TXT_Dlg_[NOT ENOUGH COINS DETAIL]",
        () => GoTo(GameMenuGacha.SceneName),
        () => Dialog_ClaimPrize.Instance?.WatchVideoForCoins(),
        () => (Owner as Dlg_AwardBase)?.exit());
}
