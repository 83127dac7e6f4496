/*
 * Turns the economy's text tables into one ShopStore component. The cards are read first, because
 * the collectable players come from them and ChestTable chooses its prizes among them; growth,
 * shop items and chests follow. A faulty card name throws and stops the build.
 */
namespace Fieldora.Scenes;

/// <summary>Builds the shop's catalogue from the tables in "data/economy".</summary>
public static class Catalogue
{
    public const string Folder = "data/economy/";

    private const int StatCount = 6;
    private const int StatScale = 1000;

    public static ShopStore Build(Transform parent)
    {
        // Kept as an array because Zip later pairs each card with its row by position, so neither
        // list may be filtered or sorted alone.
        TableRow[] cardRows = [.. TableRow.ReadAll(Folder + "cards.txt")];
        Card[] cards = [.. cardRows.Select(row => Card.Read(row, $"{row.Text(0)}:{row.Text(1)}"))];

        ShopStore store = new SceneObject("ShopStore", parent).AddComponent<ShopStore>();
        store.collectablePlayers = [.. cards.Zip(cardRows, ReadCollectable)];
        store.statIncrements = [.. TableRow.ReadAll(Folder + "growth.txt").Select(ReadGrowth)];
        store.items = [.. TableRow.ReadAll(Folder + "shop.txt").Select(ReadItem)];
        store.gacha2s = new ChestTable(cards).ReadAll();
        return store;
    }

    /// <summary>
    /// Tables hold stats as whole thousandths: 750 becomes 0.75, and 1000 becomes 1.
    /// </summary>
    private static float Stat(TableRow row, int cell) => (float)row.Number(cell, 1, StatScale) / StatScale;

    private static CollectablePlayerData ReadCollectable(Card card, TableRow row) => new()
    {
        teamIndex = card.Team,
        playerIndex = card.Slot,
        startingStats = [.. Enumerable.Range(2, StatCount).Select(cell => Stat(row, cell))],
    };

    /// <summary>
    /// One cell supplies the same starting value for all six stats, unlike a card's row, which has
    /// a cell for each.
    /// </summary>
    private static PlayerSetup.StatIncrementData ReadGrowth(TableRow row) => new()
    {
        rarity = row.Name<Stickers.Rarity>(0),
        startingStats = [.. Enumerable.Repeat(Stat(row, 1), StatCount)],
        percentPerRank = row.Number(2, 0, 100),
    };

    private static ShopItem ReadItem(TableRow row) => new()
    {
        uid = row.Number(0, 0, int.MaxValue),
        type = row.Name<ShopItem.Type>(1),
        refName = row.Text(2),
        displayName = row.Text(3),
        image = row.Text(4),
        duration = row.Number(5, 0, int.MaxValue),
        contents = [.. Card.ReadList(row, 6).Select(card => ShopItem.EncodeContentVal(card.Code, card.Slot, 0))],
    };
}
