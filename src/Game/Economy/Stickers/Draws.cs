/*
 * Draws random cards, either by weighted frequency class or by rarity. InitFreqs must run first,
 * once the teams are loaded, because it builds both draw tables from their players. The caller
 * supplies the random numbers, so the same numbers and tables give the same card.
 */
namespace Fieldora;

public static partial class Stickers
{
    /// <summary>
    /// Must equal the number of weights below, since both are indexed by class.
    /// </summary>
    public const int maxFreq = 10;

    /// <summary>How often each frequency class is drawn; class 0 never is.</summary>
    private static readonly uint[] freqWeights = [0, 10, 20, 50, 100, 200, 400, 1000, 3000, 15000];

    /// <summary>
    /// Static fields are initialised in the order they are written, so this must stay below
    /// freqWeights.
    /// </summary>
    private static readonly uint freqWeightTotal = (uint)freqWeights.Sum(weight => weight);

    private static (int Team, int Card)[][] cardsByFreq = [];
    private static (int Team, int Card)[][] cardsByRarity = [];

    /// <summary>Sorts every national player into the draw tables.</summary>
    public static void InitFreqs()
    {
        var players = (from team in Enumerable.Range(0, numTeams)
                       from slot in Enumerable.Range(0, NumPlayerStickers)
                       select (Card: (team, slot), TeamsStore.GetTeam(team)!.allPlayers[slot].setup)).ToList();

        (int, int)[][] SortBy(int classCount, Func<PlayerSetup, int> classOf) =>
            [.. Enumerable.Range(0, classCount)
                .Select(i => players.Where(p => classOf(p.setup) == i).Select(p => p.Card).ToArray())];

        cardsByFreq = SortBy(maxFreq, setup => setup.freq);
        cardsByRarity = SortBy((int)Rarity._Max_, setup => (int)setup.stickerRarity);
    }

    /// <summary>Draws a class by weight and a card from it; an empty class passes the draw on to the next.</summary>
    public static void RandomFreqSticker(ulong r64a, ulong r64b, ref int teamIndex, ref int stickerIndex)
    {
        // The weights add up to 19780. A roll of 100 passes the running sums 10, 30 and 80 and
        // stops at 180, which is class 4.
        ulong roll = r64a % freqWeightTotal;
        ulong weightSoFar = 0;
        for (int freq = 0; freq < cardsByFreq.Length; freq++)
        {
            weightSoFar += freqWeights[freq];
            if (roll < weightSoFar && cardsByFreq[freq].Length > 0)
            {
                (teamIndex, stickerIndex) = Pick(cardsByFreq[freq], r64b);
                return;
            }
        }

        // Reached when the rolled class and all those after it are empty, as they are before
        // InitFreqs.
        Log.Error("Stickers.RandomFreqSticker: No team and player found for rand64=" + r64a);
        (teamIndex, stickerIndex) = (0, 0);
    }

    public static void RandomStickerForRarity(Rarity rarity, ulong r64, ref int teamIndex, ref int stickerIndex)
    {
        // None and Any are negative, so they find no table and fall back to the weighted draw, as
        // does a rarity without cards.
        if (cardsByRarity.ElementAtOrDefault((int)rarity) is { Length: > 0 } cards)
        {
            (teamIndex, stickerIndex) = Pick(cards, r64);
        }
        else
        {
            RandomFreqSticker(r64, r64, ref teamIndex, ref stickerIndex);
        }
    }

    public static void RandomPrizeSticker(ref int teamIndex, ref int stickerIndex) =>
        Bestow.RandomPrizeSticker(ref teamIndex, ref stickerIndex);

    private static (int Team, int Card) Pick((int Team, int Card)[] cards, ulong roll) => cards[roll % (ulong)cards.Length];
}
