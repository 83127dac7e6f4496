/*
 * Pictures the card packs, the coin shop and the offers, then a chest filled with a prize of each
 * kind. The steps share one game, and each leaves it on the screen where the next begins:
 * BrowsePacks ends on the pack menu, BrowseCoinShop goes back to the main menu, and SeeOffers
 * returns there after each offer.
 */
namespace Fieldora.Playtest;

/// <summary>Chests with every kind of prize, the card packs, the coin shop and the offers.</summary>
internal sealed class EconomyLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        BrowsePacks(game, picture);
        BrowseCoinShop(game, picture);
        SeeOffers(game, picture);
        OpenEveryPrize(game, picture);
    }

    private static void BrowsePacks(Driver game, Action<string> picture)
    {
        game.Open("Button:GetPlayers", FEManager.CardPackMenuName);
        game.ScrollToPack(Gacha2.Types.PlayerChance);
        picture("packs");
        game.ScrollToPack(Gacha2.Types.PlayerBoost);
        picture("packs-value");
        game.ScrollToPack(Gacha2.Types.FreePack);
        picture("packs-free");
        game.BuyPack(Gacha2.Types.FreePack);
        game.ClickThroughChest();
        game.Wait(0.5f);
        picture("packs-waiting");
        // The picture relies on the new profile having too few coins for this pack, so nothing
        // earlier in the leg may credit any.
        game.BuyPack(Gacha2.Types.ValuePack);
        game.Wait(0.6f);
        picture("packs-not-enough-coins");
    }

    private static void BrowseCoinShop(Driver game, Action<string> picture)
    {
        game.Open("Button:Left", GameMenuGacha.SceneName);
        game.Wait(1);
        picture("coin-shop");
        game.Swipe(new Vector2(320, 200), new Vector2(320, 700));
        game.Wait(2);
        picture("coin-shop-end");
        game.Open("Button:Back", FEManager.CardPackMenuName);
        game.Open("Button:Back", FEManager.MainMenuName);
    }

    private static void SeeOffers(Driver game, Action<string> picture)
    {
        foreach (ShopItem offer in ShopManager.Store!.items.Where(item => item.type == ShopItem.Type.Offer))
        {
            OfferManager.Debug_ForceOffer((uint)offer.uid);
            game.WaitUntil(() => Dlg_Offer.IsVisible);
            game.Wait(1);
            picture("offer-" + offer.displayName.ToLowerInvariant());
            game.Open("Button:OfferBack", FEManager.MainMenuName);
        }

        picture("main-with-offer");
    }

    private static void OpenEveryPrize(Driver game, Action<string> picture)
    {
        // DistinctBy keeps the first card of each rarity, so the chest shows every rarity in the
        // store once.
        int[] cards = [.. ShopManager.Store!.collectablePlayers
            .DistinctBy(card => card.GetPlayerSetup()!.stickerRarity)
            .Select(card => Gacha2.EncodeReward(card.teamIndex, card.playerIndex))];
        (string Name, int Reward, int Amount)[] prizes =
        [
            .. cards.Select(card => ($"{Gacha2.DecodeRewardPlr(card)!.stickerRarity}", card, 1)),
            ("copies", cards[0], 8),
            .. Enum.GetValues<Gacha2.NonPlayerTypes>().Select(type => ($"{type}", Gacha2.EncodeReward(type), 5000)),
        ];
        // The pulls keep the order of the prizes: one card per rarity, then eight copies of the
        // first card, then 5000 of each other type. The picture names below depend on that order.
        Gacha2ChestOpen.Show(new Gacha2
        {
            RefName = "Tour",
            Type = Gacha2.Types.Unlock,
            ObtainedFrom = Gacha2.ObtainedFroms.Gift,
            Pulls = [.. prizes.Select(prize => Gacha2.Pull.Certain(prize.Reward, prize.Amount))],
        }, false);

        // The waits add up: the ball is pictured 0.85 seconds after the chest is shown, the burst
        // at about 1.3.
        game.Wait(0.85f);
        picture("chest-ball");
        game.Wait(0.45f);
        picture("chest-burst");
        // Pairs each call of the callback with the next prize, so it must run once per pull and in
        // their order.
        int pull = 0;
        game.ClickThroughChest(() =>
        {
            game.Wait(0.9f);
            picture("chest-" + prizes[pull++].Name.ToLowerInvariant());
        });
    }
}
