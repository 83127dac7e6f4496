namespace Fieldora.Playtest;

/// <summary>Chests with every kind of prize, the card packs, the coin shop and the offers.</summary>
internal sealed class EconomyLeg : ITourLeg
{
    public void Play(Driver game, Action<string> picture)
    {
        game.ReachMainMenu();
        OpenEveryPrize(game, picture);
    }

    private static void OpenEveryPrize(Driver game, Action<string> picture)
    {
        int[] cards = [.. ShopManager.Store!.collectablePlayers
            .DistinctBy(card => card.GetPlayerSetup()!.stickerRarity)
            .Select(card => Gacha2.EncodeReward(card.teamIndex, card.playerIndex))];
        (string Name, int Reward, int Amount)[] prizes =
        [
            .. cards.Select(card => ($"{Gacha2.DecodeRewardPlr(card)!.stickerRarity}", card, 1)),
            ("copies", cards[0], 8),
            .. Enum.GetValues<Gacha2.NonPlayerTypes>().Select(type => ($"{type}", Gacha2.EncodeReward(type), 5000)),
        ];
        Gacha2ChestOpen.Show(new Gacha2
        {
            RefName = "Tour",
            Type = Gacha2.Types.Unlock,
            ObtainedFrom = Gacha2.ObtainedFroms.Gift,
            Pulls = [.. prizes.Select(prize => Gacha2.Pull.Certain(prize.Reward, prize.Amount))],
        }, false);

        game.Wait(0.85f);
        picture("chest-ball");
        game.Wait(0.45f);
        picture("chest-burst");
        int pull = 0;
        game.ClickThroughChest(() =>
        {
            game.Wait(0.9f);
            picture("chest-" + prizes[pull++].Name.ToLowerInvariant());
        });
    }
}
