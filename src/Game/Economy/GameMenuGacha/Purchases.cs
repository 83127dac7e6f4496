/*
 * Routes a paid-for card to the screen that sold it, and walks the players of the gacha menu's own
 * cards past one at a time. OnBuy picks the route by card type. Present publishes the current
 * player through the static indices, waits for the claim dialog, then expires the shop item,
 * raises the sticker ranks and saves. While it runs, inspectBuy decides what StickerNormPos and
 * AllowSkipStickerInspect answer. The video advert routine raises the same purchase flag.
 */
using System.Collections;

namespace Fieldora;

public sealed partial class GameMenuGacha
{
    private static readonly Vector2 AboveScreen = new(0.5f, 1.5f);

    /// <summary>Holds the camera's <see cref="Shake"/>.</summary>
    public SceneObject? camParentGo;

    private bool inspectBuy;
    private bool purchaseInProgress;

    public static int inspectGachaCardIndex { get; private set; }

    public static int inspectButtonIndex { get; private set; } = -1;

    public static int purchaseTeamIndex { get; private set; }

    public static int purchaseStickerIndex { get; private set; }

    public static bool InspectingGachaSinglePlayer => inspectGachaCardIndex == singlePlayerGachaCardIndex;

    public static bool PurchaseInProgress => instance != null && instance.purchaseInProgress;

    /// <summary>Hands a card that has been paid for to whoever sold it.</summary>
    public static void OnBuy(GachaCard gachaCard, List<PlayerSetup> purchase)
    {
        switch (gachaCard.type)
        {
            case GachaCard.Type.CoinDoublerFromCoinAward or GachaCard.Type.FullTeamFromCoinAward:
                Dlg_AwardBase.OnBought(gachaCard, purchase);
                break;
            case GachaCard.Type.CoinDoublerFromMatchTypes or GachaCard.Type.FullTeamFromMatchTypes:
                GameMenuMatchTypes.OnBought(gachaCard, purchase);
                break;
            case GachaCard.Type.MultiPlayerPack or GachaCard.Type.SinglePlayer or GachaCard.Type.FullTeamFromCollection:
                instance?.StartRoutine(instance.Present(gachaCard, purchase));
                break;
        }
    }

    public static void InitSinglePlayerShopItem()
    {
    }

    public static void InitSinglePlayerShopItem(string teamCodeName, int plrIndex, int cost)
    {
    }

    public static void InitChanceCard(GachaCard card, int stickerIndex, bool setPlayerIdles)
    {
    }

    public override Vector2 StickerNormPos(int stickerIndex, bool forIn)
    {
        // A position exists only while a bought card is inspected and its index finds a card with
        // a pack grid. An index outside the list gives null here, not an exception, and so the
        // zero vector.
        if (!inspectBuy || gachaCards.ElementAtOrDefault(inspectGachaCardIndex)?.packGrid is not { } picture)
        {
            return Vector2.Zero;
        }

        // Adding the rectangle's points and dividing by 4 gives their centre, which holds only for
        // exactly four corners.
        return forIn ? AboveScreen : UIHelp.UIElementNormScreenRect(picture, false).Aggregate(Vector2.Add) / 4;
    }

    public override void PlayCamShake() => camParentGo?.GetComponent<Shake>()?.Play();

    public override bool AllowSkipStickerInspect() => !inspectBuy;

    public IEnumerator WatchVideoToChangeSingleSticker()
    {
        purchaseInProgress = true;
        bool? shown = null;
        // Set before the advert starts, so that a result that comes back at once still reaches the
        // variable. Null means no answer yet, and the loop below waits on that.
        KivoAdManager.OnVideoFinished = watched => shown = watched;
        KivoAdManager.Instance.HideBanner();
        if (KivoAdManager.Instance.ShowVideoAd(""))
        {
            SoundGroups.Post(AudioAction.Pause);
            while (shown == null)
            {
                yield return null;
            }

            SoundGroups.Post(AudioAction.Unpause);
        }

        KivoAdManager.OnVideoFinished = null;
        // Null (no advert started) and false (reported as not watched) both lead to the message.
        if (shown != true)
        {
            _Global.GetDlg(Dlg.ID.ClaimPrize_NoVideoAvailable).Enqueue(Dlg.ID.ClaimPrize_NoVideoAvailable, Dlg.Type.Cancel,
                "TXT_Dlg_[NO VIDEO AVAILABLE]", "TXT_Dlg_[PLEASE ENSURE YOU ARE CONNECTED TO THE INTERNET]",
                replaceGroupRoot: true);
        }

        purchaseInProgress = false;
    }

    private IEnumerator Present(GachaCard card, List<PlayerSetup> purchase)
    {
        purchaseInProgress = true;
        foreach (PlayerSetup player in purchase)
        {
            (purchaseTeamIndex, purchaseStickerIndex) = (player.plr.teamThis.kitIndex, player.index);
            (inspectBuy, inspectGachaCardIndex, inspectButtonIndex) = (true, card.index, -1);
            XUIButton.nextTapSound = "";
            while (Dialog_ClaimPrize.HasFocus)
            {
                yield return null;
            }
        }

        card.shopItem?.Expire();
        (purchaseInProgress, inspectBuy) = (false, false);
        // Called as a static method because purchase.Reverse() would pick the list's own method,
        // which reverses in place and returns nothing. Ranks rise only after the last player has
        // been shown.
        foreach (PlayerSetup player in Enumerable.Reverse(purchase))
        {
            Stickers.IncrementRank(player.plr.teamThis.kitIndex, player.index, 1, true);
        }

        Stickers.Save();
    }
}
