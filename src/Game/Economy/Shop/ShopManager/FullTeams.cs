/*
 * Finds the shop item that sells a whole team and prices it at the moment of asking. Lookups go by
 * team or by world ranking into the two tables of ShopStore, and each hit passes through Priced,
 * which rewrites the item's cost before the cost text is read. A miss gives null with an empty
 * text, as does every lookup made before those tables are filled.
 */
namespace Fieldora;

public sealed partial class ShopManager
{
    private const int MaxPackedCost = 0x7FFF;

    public static ShopItem? GetFullTeamShopItem(Team? team, out string costText) =>
        GetFullTeamShopItem(team != null ? team.kitIndex : -1, out costText);

    /// <summary>
    /// Takes the lowest upgrade level that has an item, since the row is scanned from column 0 up.
    /// A negative index, as passed for a null team, fails HasRow.
    /// </summary>
    public static ShopItem? GetFullTeamShopItem(int teamIndex, out string costText)
    {
        ShopItem?[,] table = ShopStore.fullTeamItems;
        ShopItem? item = HasRow(table, teamIndex)
            ? Enumerable.Range(0, table.GetLength(1)).Select(level => table[teamIndex, level])
                .FirstOrDefault(found => found != null)
            : null;
        return Priced(item, out costText);
    }

    /// <summary>
    /// The index is the world ranking less one, and only the first level's column is read. An item
    /// without a team is dropped before pricing.
    /// </summary>
    public static ShopItem? GetFullTeamShopItemFromWorldRanking(int rankingIndex, out string costText)
    {
        ShopItem?[,] table = ShopStore.fullTeamItemsWorldRankingOrder;
        ShopItem? item = HasRow(table, rankingIndex) ? table[rankingIndex, 0] : null;
        return Priced(item?.FullTeamTeam != null ? item : null, out costText);
    }

    /// <summary>
    /// Sorting by random keys shuffles the rankings, so each is tried at most once.
    /// </summary>
    public static ShopItem? GetRandomFullTeamShopItem(out string costText) =>
        FirstFullTeamItem(Enumerable.Range(0, Countries.customTeamIndex).OrderBy(_ => Rng.Value), out _, out costText);

    /// <summary>
    /// The search includes startIndex and doesn't wrap round to better rankings.
    /// </summary>
    public static ShopItem? GetFullTeamShopItemFromBestWorldRanking(int startIndex, out int foundIndex, out string costText) =>
        FirstFullTeamItem(Enumerable.Range(0, Countries.customTeamIndex).Skip(startIndex), out foundIndex, out costText);

    /// <summary>Prices a full-team item at the sum of its players who can still be upgraded.</summary>
    public static void dynamicallySetFullPackCost(ShopItem item)
    {
        if (item.FullTeamTeam is not { } team)
        {
            return;
        }

        // Players at maxRank2 add nothing: if two others remain, costing 100 and 250, the pack
        // costs 350.
        int cost = Enumerable.Range(0, Stickers.NumPlayerStickers)
            .Where(slot => Stickers.Rank2(team.kitIndex, slot, false, true) < Stickers.maxRank2)
            .Sum(slot => Stickers.StickerCoinCost(team.allPlayers[slot].setup.stickerRarity));
        item.costPerA = ShopItem.EncodeCostPer(cost & MaxPackedCost, Stickers.NumPlayerStickers);
    }

    private static bool HasRow(ShopItem?[,] table, int row) => row >= 0 && row < table.GetLength(0);

    private static ShopItem? FirstFullTeamItem(IEnumerable<int> rankingIndexes, out int foundIndex, out string costText)
    {
        foreach (int index in rankingIndexes)
        {
            if (GetFullTeamShopItemFromWorldRanking(index, out costText) is { } item)
            {
                foundIndex = index;
                return item;
            }
        }

        (foundIndex, costText) = (0, "");
        // Index 0 is also a real ranking, so callers must test the item, not foundIndex.
        return null;
    }

    private static ShopItem? Priced(ShopItem? item, out string costText)
    {
        costText = "";
        if (item != null)
        {
            dynamicallySetFullPackCost(item);
            costText = item.CalcDisplayAmountAndCost(0).Cost;
        }

        return item;
    }
}
