/*
 * Packs prices and cards into single integers and turns them back into players. Content reads a
 * raw value, GetPlayerSetup decodes it and looks up the team, and Buy and ContentGroups build on
 * these two. A raw value of 0 stands for no card, so an index past the end gives a null player,
 * which Buy and PlayersByLevel drop.
 */
namespace Fieldora;

public sealed partial class ShopItem
{
    public const int PlrContentsOff = 0;
    public const int MaxContents = 100;
    public const int MaxFreq = 0;

    public int NumContents => Math.Max(0, contents.Length - PlrContentsOff);

    /// <summary>
    /// A cost of 150 for 3 cards becomes 150 * 65536 + 3 = 9830403. The count must stay within 0 to
    /// 65535, or it runs into the cost.
    /// </summary>
    public static int EncodeCostPer(int cost, int count) => (cost << 16) | count;

    public static (int Cost, int Count) DecodeCostPer(int value) => (value >> 16, value & 0xFFFF);

    /// <summary>
    /// Takes the first three characters of the name, each below 256, and a player index and freq of
    /// 0 to 15 each. "ABC", 5 and 2 give 0x41424352.
    /// </summary>
    public static int EncodeContentVal(string codeName, int playerIndex, int freq) =>
        (codeName[0] << 24) | (codeName[1] << 16) | (codeName[2] << 8) | (playerIndex << 4) | freq;

    /// <summary>
    /// The unsigned shift keeps a first character of 128 or more from turning negative.
    /// </summary>
    public static (string CodeName, int PlayerIndex, int Freq) DecodeContentVal(int value) =>
        ($"{(char)(value >>> 24)}{(char)((value >> 16) & 0xFF)}{(char)((value >> 8) & 0xFF)}", (value >> 4) & 0xF, value & 0xF);

    public static PlayerSetup? GetPlayerSetupFromContent(int value) =>
        TeamOfContent(value)?.allPlayers[DecodeContentVal(value).PlayerIndex].setup;

    public int Content(int index) => index < NumContents ? contents[PlrContentsOff + index] : 0;

    /// <summary>The player of one content; a negative index picks one at random.</summary>
    public PlayerSetup? GetPlayerSetup(int index)
    {
        int value = Content(index < 0 ? Rng.Range(0, NumContents) : index);
        return value != 0 ? GetPlayerSetupFromContent(value) : null;
    }

    /// <summary>
    /// Keeps the nulls, so that positions match the contents.
    /// </summary>
    public List<PlayerSetup?> GetPlayerSetupsForShopChanceCards() => [.. Enumerable.Range(0, NumContents).Select(GetPlayerSetup)];

    /// <summary>
    /// Takes the first cards in their stored order, with no draw; the count in costPer says how
    /// many.
    /// </summary>
    public List<PlayerSetup> Buy(int costPer, int option) =>
        [.. Enumerable.Range(0, DecodeCostPer(costPer).Count).Select(GetPlayerSetup).OfType<PlayerSetup>()];

    /// <summary>Reads the contents as groups, each headed by its card count (high half) and its weight (low half).</summary>
    public IEnumerable<ContentGroup> ContentGroups()
    {
        // With a header for 2 cards, two cards, a header for 1 and one card, the groups start at
        // offsets 1 and 4. Each pass reads a header, so even a count of 0 moves on.
        for (int offset = 0; offset < NumContents;)
        {
            (int count, int weight) = DecodeCostPer(Content(offset++));
            // A count that is too large is cut to the cards that remain.
            count = Math.Clamp(count, 0, NumContents - offset);
            yield return new ContentGroup(this, offset, count, weight);
            offset += count;
        }
    }

    private static Team? TeamOfContent(int value) => TeamsStore.GetTeam(DecodeContentVal(value).CodeName);

    /// <summary>A run of an item's cards that share a draw weight.</summary>
    public readonly record struct ContentGroup(ShopItem Item, int Offset, int Count, int Weight)
    {
        public PlayerSetup? RandomPlayer() => Count > 0 ? Item.GetPlayerSetup(Offset + Rng.Range(0, Count)) : null;

        public List<PlayerSetup> PlayersByLevel() =>
        [
            .. Enumerable.Range(Offset, Count)
                .Select(Item.GetPlayerSetup)
                .OfType<PlayerSetup>()
                .OrderBy(player => Stickers.Rank2(player.plr.teamThis.kitIndex, player.index, false, true)),
        ];
    }
}
