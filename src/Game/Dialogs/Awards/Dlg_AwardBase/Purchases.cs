/*
 * Carries a purchase or gift from payment to the panel's next state. OnBought passes a paid card
 * to the active panel's shopButtons, and the panel, as their owner, answers the purchase
 * callbacks. Both kinds of purchase end in EndPurchase, which chooses a new offer if the panel is
 * still up. Gifts and watched adverts close the panel instead.
 */
using GachaCard = Fieldora.GameMenuGacha.GachaCard;

namespace Fieldora;

// Purchases made through the shop strip, and gifts.
public abstract partial class Dlg_AwardBase : IShopButtonsOwner
{
    /// <summary>Called by the coin purchase flow once a purchase begun on an award panel has been paid for.</summary>
    public static void OnBought(GachaCard card, List<PlayerSetup> purchase)
    {
        // Other card types are ignored, and so is a purchase that finds no award panel active.
        if (card.type == GachaCard.Type.FullTeamFromCoinAward)
        {
            ActiveInstance?.shopButtons.onPackBought(card, purchase);
        }
        else if (card.type == GachaCard.Type.CoinDoublerFromCoinAward)
        {
            ActiveInstance?.shopButtons.onCoinDoublerBought(card);
        }
    }

    /// <summary>
    /// Switches off the extra buttons and Continue as the purchase begins.
    /// </summary>
    public bool OnBuyPack()
    {
        enableBtns(false);
        return true;
    }

    public bool OnBuyCoinDoubler() => OnBuyPack();

    public void OnPackBought(GachaCard gachaCard)
    {
        // Cleared before EndPurchase, whose call to enableConfig initialises the shop items again.
        shopButtons.PackShopItem = null;
        if (isActive)
        {
            // The purchase ends only when the player taps the notice away; with the panel gone it
            // ends at once and without a notice.
            ShowNotice("TXT_[TEAM PURCHASED]", "TXT_[TEAM PURCHASED DETAIL]", EndPurchase);
        }
        else
        {
            EndPurchase();
        }
    }

    public void OnCoinDoublerBought(GachaCard gachaCard)
    {
        shopButtons.CoinDoublerShopItem = null;
        _Global.GetDlg(Dlg.ID.CoinDoubler_Purchased).Enqueue(
            Dlg.ID.CoinDoubler_Purchased,
            Dlg.Type.Sweet,
            "TXT_CoinReward_[DOUBLER ACTIVE]",
            "TXT_CoinReward_[DOUBLER ACTIVE DETAIL]");
        // Unlike a pack, the doubler does not wait for its notice to be tapped.
        EndPurchase();
    }

    public void awardFreeGift()
    {
        const Currency.CoinsEarned gift = Currency.CoinsEarned.FreeGift;
        // Credited first, because the notice shows the new balance. Tapping the notice then closes
        // the panel.
        uint balance = Currency.CreditCoins(gift, true);
        onAwardFreeGift(gift);
        ShowNotice("TXT_CoinReward_[FREE GIFT]", _Global.TextMsg("TXT_[FREE GIFT DETAIL]", gift.ToInt(true), balance), exit);
    }

    /// <summary>Closes the panel and leaves the coins to be paid on the next menu.</summary>
    public void OnWatchAdvertComplete(uint coinsCredit)
    {
        if (isActive)
        {
            // Stored before exit, so the amount is already there when OnExit runs. If the panel is
            // no longer active, nothing is stored.
            pendingCoinsAward = coinsCredit;
            exit();
        }
    }

    protected virtual void onAwardFreeGift(Currency.CoinsEarned gift)
    {
    }

    private static void ShowNotice(string title, string text, Action then) =>
        _Global.GetDlg(Dlg.ID.CoinAward).Enqueue(
            Dlg.ID.CoinAward, Dlg.Type.Okay, title, text, tapMidHandler: then, replaceGroupRoot: true);

    private void EndPurchase()
    {
        shopButtons.BuyGachaCard = null;
        // Asked again here, since the panel may have closed while the notice was up.
        if (isActive)
        {
            enableConfig(Config.Auto);
        }
    }
}
