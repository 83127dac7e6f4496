namespace Fieldora;

public static partial class Stickers
{
    /// <summary>The cost of a level that cannot be reached.</summary>
    public const int UnreachableCost = int.MaxValue;

    private static readonly int[] CardsPerLevel = [1, 2, 4, 10, 20, 50, 100, 200, 400, 1000];

    /// <summary>Coins to reach each level, for Common and Uncommon, Rare, Epic and Legendary. Rarer cards stop sooner.</summary>
    private static readonly int[][] CoinsPerLevel =
    [
        [0, 20, 50, 100, 150, 200, 500, 1000, 2000, 4000],
        [0, 75, 150, 250, 500, 1000, 2000, 4000, 10000, 25000],
        [0, 400, 1000, 2000, 4000, 10000, 25000, 50000],
        [0, 2500, 10000, 25000, 50000],
    ];

    /// <summary>The cost of reaching a level from the one below; false only beyond the highest level of any card.</summary>
    public static bool Rank2UpgradeCost(Rarity rarity, int rank2, out int rankCost, out int coinCost)
    {
        int[] coins = CoinsPerLevelOf(rarity);
        (rankCost, coinCost) = rank2 < coins.Length ? (CardsPerLevel[rank2], coins[rank2]) : (UnreachableCost, UnreachableCost);
        return rank2 <= maxRank2;
    }

    /// <summary>The cards spent in raising a card from level 0 to a level.</summary>
    public static int Rank2ToRank(Rarity rarity, int rank2) =>
        rank2 == unsetUserRank2 ? 0 : CardsPerLevel.Take(CoinsPerLevelOf(rarity).Length).Skip(1).Take(rank2).Sum();

    public static int StickerCoinCost(Rarity rarity) => rarity switch
    {
        Rarity.Common => 60,
        Rarity.Uncommon => 100,
        Rarity.Rare => 225,
        Rarity.Epic => 450,
        Rarity.Legendary => 750,
        _ => -1,
    };

    private static int[] CoinsPerLevelOf(Rarity rarity) => CoinsPerLevel[Math.Max((int)rarity - 1, 0)];
}
