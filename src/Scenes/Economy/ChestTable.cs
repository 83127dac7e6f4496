/*
 * Turns the rows of the pool and chest tables into Gacha2 objects with their lists of pulls. The
 * constructor reads the pools, whose entries are chosen from the collectable cards; ReadAll then
 * reads the chests, whose pulls name a pool, a prize, coins or a card. Text that fits none of
 * these throws a fault on its row.
 */
using System.Globalization;
using static Fieldora.Gacha2;

namespace Fieldora.Scenes;

/// <summary>Reads the chests, and the pools of cards that their pulls draw from.</summary>
internal sealed class ChestTable
{
    private const int MaxWeight = 100;
    private const int MaxCopies = 1000;

    /// <summary>The amount of an entry that drops one copy, and only while its card is not owned.</summary>
    private const int FirstCopy = -1;

    private readonly Card[] collectables;
    private readonly Dictionary<string, Pull> pools;

    public ChestTable(Card[] collectables)
    {
        // Set before the pools are read, since ReadEntries searches these cards through Select.
        this.collectables = collectables;
        pools = TableRow.ReadAll(Catalogue.Folder + "pools.txt")
            .GroupBy(row => row.Text(0))
            .ToDictionary(pool => pool.Key, pool => new Pull([.. pool.SelectMany(ReadEntries)]));
    }

    public Gacha2[] ReadAll() => [.. TableRow.ReadAll(Catalogue.Folder + "chests.txt").Select(ReadChest)];

    private static int Count(TableRow row, string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int count) && count > 0
            ? count
            : throw row.Fault($"\"{text}\" is not a count");

    /// <summary>
    /// A card must match every word, so each further word narrows the choice. The result keeps the
    /// order of the card table and is never empty.
    /// </summary>
    private Card[] Select(TableRow row, string words) =>
        Array.FindAll(collectables, card => words.Split(' ').All(card.Matches)) is { Length: > 0 } cards
            ? cards
            : throw row.Fault($"no collectable card is \"{words}\"");

    /// <summary>
    /// A card weighs the same whether owned or not: its two amounts of copies share the weight of its first copy.
    /// </summary>
    private IEnumerable<Pull.Entry> ReadEntries(TableRow row)
    {
        // Weight 5 with 1 to 3 copies gives each card entries of weight 10 for the first copy, 5
        // for one copy and 5 for three; amounts in between get no entry. An amount of 0 is
        // filtered out.
        int weight = row.Number(2, 1, MaxWeight);
        int fewest = row.Number(3, 0, MaxCopies);
        int most = row.Number(4, fewest, MaxCopies);
        return Select(row, row.Text(1))
            .SelectMany(card => (Pull.Entry[])[new(2 * weight, card.Reward, FirstCopy), new(weight, card.Reward, fewest),
                new(weight, card.Reward, most)])
            .Where(entry => entry.amount != 0);
    }

    private Gacha2 ReadChest(TableRow row) => new()
    {
        RefName = row.Text(0),
        DisplayName = row.Text(0),
        Type = row.Name<Types>(1),
        ObtainedFrom = row.Name<ObtainedFroms>(2),
        Cost = row.Number(3, 0, int.MaxValue),
        Expire = row.Number(4, -1, int.MaxValue),
        ExampleRewards = [.. Card.ReadList(row, 5).Select(card => card.Reward)],
        Pulls = [.. row.Text(6).Split(',', StringSplitOptions.TrimEntries).SelectMany(text => ReadPulls(row, text))],
    };

    /// <summary>
    /// The order of the cases matters: a pool's name wins over a prize of the same name, and "50
    /// coins" is taken before the second word is tried as a card. "x3" after a pool repeats the
    /// same Pull three times. A card pull gives the first match.
    /// </summary>
    private IEnumerable<Pull> ReadPulls(TableRow row, string text) => text.Split(' ') switch
    {
        [string name] when pools.TryGetValue(name, out Pull? pool) => [pool],
        [string name, ['x', .. string times]] when pools.TryGetValue(name, out Pull? pool) =>
            Enumerable.Repeat(pool, Count(row, times)),
        [string name] when Enum.TryParse(name, out NonPlayerTypes prize) => [Pull.Certain(EncodeReward(prize), 0)],
        [string amount, "coins"] => [Pull.Certain(EncodeReward(NonPlayerTypes.Coins), Count(row, amount))],
        [string amount, string card] => [Pull.Certain(Select(row, card)[0].Reward, Count(row, amount))],
        _ => throw row.Fault($"\"{text}\" is not a pull"),
    };
}
