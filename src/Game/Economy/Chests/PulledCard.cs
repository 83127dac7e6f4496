namespace Fieldora;

/// <summary>Copies of a card that have just joined the collection, and how near they bring its next level.</summary>
public sealed class PulledCard
{
    private readonly int teamIndex;
    private readonly int plrIndex;
    private readonly int upgradeRankCost = Stickers.UnreachableCost;
    private readonly int upgradeCoinCost = Stickers.UnreachableCost;

    private PulledCard(PlayerSetup player, int copies)
    {
        PlayerSetup.GetTeamAndPlayerIndex(player, out teamIndex, out plrIndex);
        (plrSetup, cardCount) = (player, copies);
        collectable = ShopManager.Store!.IsCollectablePlayer(teamIndex, plrIndex);
        newCard = !Stickers.IsOwned(teamIndex, plrIndex);
        origRank = Stickers.Rank(teamIndex, plrIndex, false, true);
        rank2 = Stickers.Rank2(teamIndex, plrIndex, false, true);
        if (collectable)
        {
            Stickers.Rank2UpgradeCost(player.stickerRarity, rank2 + 1, out upgradeRankCost, out upgradeCoinCost);
        }

        upgradeAvail = !newCard && newRank >= upgradeRankCost;
    }

    public PlayerSetup plrSetup { get; }

    public int cardCount { get; }

    public bool collectable { get; }

    /// <summary>Whether this pull unlocked the player.</summary>
    public bool newCard { get; }

    public int origRank { get; }

    public int newRank => origRank + cardCount;

    public int rank2 { get; }

    public bool upgradeAvail { get; private set; }

    public bool maxLevelled => upgradeRankCost == Stickers.UnreachableCost;

    public bool canAffordCoins => Currency.CanAfford(Currency.Denom.Coin, (uint)upgradeCoinCost);

    public string upgradeRankCostStr => maxLevelled ? _Global.TextMsg("TXT_Menus_Stickers_[MAX]") : $"{upgradeRankCost}";

    /// <summary>Adds the copies, unlocking the player if need be. A negative amount stands for one copy.</summary>
    public static PulledCard Collect(PlayerSetup player, int amount)
    {
        var card = new PulledCard(player, amount < 0 ? 1 : amount);
        if (card.newCard)
        {
            Stickers.IncrementRank2(card.teamIndex, card.plrIndex, 1);
        }

        Stickers.IncrementRank(card.teamIndex, card.plrIndex, card.cardCount, false);
        return card;
    }

    public float ShareOfUpgrade(int copies) => Maths.Clamp01((float)copies / upgradeRankCost);

    public void TryUpgrade()
    {
        // Another pull of the same chest may have been upgraded since this one was drawn.
        if (!upgradeAvail || !canAffordCoins || Stickers.Rank2(teamIndex, plrIndex, false, true) != rank2)
        {
            return;
        }

        CloudPrefs.SaveTogether(() =>
        {
            Currency.Debit(Currency.Denom.Coin, (uint)upgradeCoinCost, "Gacha pull", true);
            Stickers.IncrementRank2(teamIndex, plrIndex, 1);
            Stickers.IncrementRank(teamIndex, plrIndex, -upgradeRankCost, false);
            Stickers.Save();
        });
        upgradeAvail = false;
    }
}
