/*
 * Holds the live collection in two arrays: ranks, with the copies of each card, and rank2s, with
 * the upgrade level of each collectable player. Init must size both before anything is loaded or
 * counted. The public queries and increments first pass their indexes through
 * RemapUserStickerIndexes, which lets a card of the custom club stand for the card it was
 * recruited from. Unset markers mean "no value" and differ from 0, so they are filtered out before
 * any arithmetic. Gains in collectable cards also feed TotalRank.
 */
namespace Fieldora;

/// <summary>The player's card collection: copies held (rank), upgrade levels (rank2) and the custom club's line-up.</summary>
public static partial class Stickers
{
    public const int numStickersPerTeam = 14;
    /// <summary>
    /// Cards 0 to 10 of a team are its players, so the badge comes next at index 11.
    /// </summary>
    public const int NumPlayerStickers = 11;
    public const int BadgeSticker = 11;
    public const int maxRank = (int)RankVal.Max;
    public const int maxBadgeRank = 250;
    public const ushort unsetUserRank = (ushort)RankVal.Unset;
    public const int maxRank2 = (int)RankVal.Max2;
    public const byte unsetUserRank2 = (byte)RankVal.Unset2;
    public const int maxCalcRank = (int)RankVal.MaxCalc;
    public const int maxCalcRank2 = (int)RankVal.MaxCalc2;

    /// <summary>
    /// The least number of levels kept, even when the store is absent or lists fewer players.
    /// </summary>
    private const int MinLevelCount = 88;
    private const int Held = 0;
    private const int Purchased = 1;

    /// <summary>
    /// Indexed by team, card and column. Two rows after the nations' name the card in each slot of the custom club.
    /// </summary>
    private static ushort[,,] ranks = new ushort[0, numStickersPerTeam, 2];

    /// <summary>The upgrade level of each collectable player, in the catalogue's order.</summary>
    private static byte[] rank2s = [];

    private static int totalRank;

    public static bool Initialised { get; private set; }

    /// <summary>The number of national teams.</summary>
    public static int numTeams { get; private set; }

    /// <summary>The card total for the leaderboard. It only rises.</summary>
    public static int TotalRank
    {
        get => totalRank;
        set
        {
            // A lower value is ignored without an error; an equal one is reported again.
            if (value >= totalRank)
            {
                totalRank = value;
                GameOptions.ReportLeaderboardScore((ulong)value, GameOptions.leaderboardID_totalstickerscollected);
            }
        }
    }

    private static int NumCollectables => ShopManager.Store?.NumCollectablePlayers ?? 0;

    public static void Init(int teamsNum, bool load)
    {
        if (Initialised)
        {
            return;
        }

        // The count passed in has one team more than there are nations: 33 teams give 32 nations.
        numTeams = teamsNum - 1;
        if (numTeams < 1)
        {
            Log.Error("Stickers.Init: Invalid numTeams " + numTeams);
            numTeams = Math.Max(numTeams, 0);
        }

        // Both arrays must exist before Load, which clones ranks and may keep rank2s.
        ranks = NewRankTable();
        rank2s = NewLevels(MinLevelCount);
        totalRank = 0;
        if (load)
        {
            Load();
        }

        // Ensures the club's own badge is held at least once. In a new table it is unset, which
        // reads as 0 here, and IncrementRank then makes it 1; a loaded count above 0 is left
        // alone.
        if (Rank(SourceTeamRow, BadgeSticker, false, true) == 0)
        {
            IncrementRank(SourceTeamRow, BadgeSticker, 1, false);
        }

        Initialised = true;
    }

    public static void Reset()
    {
        if (Initialised)
        {
            // Init returns at once while this is set. The + 1 below undoes the subtraction Init
            // makes.
            Initialised = false;
            Init(numTeams + 1, false);
            TeamsStore.RefreshTeamRanks();
        }
    }

    /// <summary>The number of copies held of a card.</summary>
    public static ushort Rank(int teamIndex, int stickerIndex, bool zeroIfRecruitedElsewhere, bool zeroIfUnset)
    {
        if (zeroIfRecruitedElsewhere && IsRecruitedElsewhere(teamIndex, stickerIndex))
        {
            return 0;
        }

        if (!RemapUserStickerIndexes(ref teamIndex, ref stickerIndex))
        {
            return zeroIfUnset ? (ushort)0 : unsetUserRank;
        }

        // CapRank turns a stored marker into 0, so callers get unsetUserRank only when the indexes
        // cannot be remapped.
        return HasRank(teamIndex, stickerIndex) ? (ushort)CapRank(ranks[teamIndex, stickerIndex, Held], stickerIndex) : (ushort)0;
    }

    /// <summary>The upgrade level of a card.</summary>
    public static byte Rank2(int teamIndex, int stickerIndex, bool zeroIfRecruitedElsewhere, bool zeroIfUnset)
    {
        if (zeroIfRecruitedElsewhere && IsRecruitedElsewhere(teamIndex, stickerIndex))
        {
            return 0;
        }

        int index = LevelIndex(teamIndex, stickerIndex);
        int level = index >= 0 ? CapRank2(rank2s[index]) : unsetUserRank2;
        // With zeroIfUnset a locked card cannot be told from one at level 0; pass false where that
        // matters.
        return (byte)(level == unsetUserRank2 && zeroIfUnset ? 0 : level);
    }

    /// <summary>
    /// The level is what marks a nation's card as owned: a card with 0 copies left still counts,
    /// because Rank gives 0 for it and not the marker.
    /// </summary>
    public static bool IsOwned(int teamIndex, int stickerIndex) =>
        Rank2(teamIndex, stickerIndex, false, false) != unsetUserRank2
            && Rank(teamIndex, stickerIndex, false, false) != unsetUserRank;

    public static bool IsRank2Displayable(int rank2) => rank2 != unsetUserRank2;

    /// <summary>
    /// Returns the new number of copies, or unsetUserRank if the card cannot hold any. A purchase
    /// is added to both columns, each capped on its own.
    /// </summary>
    public static int IncrementRank(int teamIndex, int stickerIndex, int incr, bool forPurchase)
    {
        if (!RemapUserStickerIndexes(ref teamIndex, ref stickerIndex) || !HasRank(teamIndex, stickerIndex))
        {
            return unsetUserRank;
        }

        if (forPurchase)
        {
            ref ushort purchased = ref ranks[teamIndex, stickerIndex, Purchased];
            purchased = AddCopies(purchased, incr, stickerIndex);
        }

        ref ushort held = ref ranks[teamIndex, stickerIndex, Held];
        // Adding nothing must not turn an unset card into one with 0 copies.
        if (held == unsetUserRank && incr == 0)
        {
            return unsetUserRank;
        }

        int before = held == unsetUserRank ? 0 : held;
        held = AddCopies(before, incr, stickerIndex);
        // Only collectable players count towards the total, and only copies kept under the cap.
        // Spending copies does not lower it.
        if (held > before && LevelIndex(teamIndex, stickerIndex) >= 0)
        {
            TotalRank += held - before;
        }

        return held;
    }

    /// <summary>Changes a card's upgrade level; the first step unlocks level 0.</summary>
    public static byte IncrementRank2(int teamIndex, int stickerIndex, int incr)
    {
        int index = LevelIndex(teamIndex, stickerIndex);
        if (index < 0 || (rank2s[index] == unsetUserRank2 && incr == 0))
        {
            return unsetUserRank2;
        }

        // Unset counts as -1, so that a first step of 1 gives level 0.
        int level = rank2s[index] == unsetUserRank2 ? -1 : rank2s[index];
        return rank2s[index] = (byte)Math.Clamp(level + incr, 0, maxRank2);
    }

    public static int CapRank(int rank, int stickerIndex) => rank == unsetUserRank ? 0 : AddCopies(rank, 0, stickerIndex);

    public static int CapRank2(int rank2) => rank2 == unsetUserRank2 ? rank2 : Math.Clamp(rank2, 0, maxRank2);

    /// <summary>Over a team's eleven players: the copies held, or the number of different cards.</summary>
    public static int TeamRank(int teamIndex, bool countPlrRanks)
    {
        int total = 0;
        for (int card = 0; card < NumPlayerStickers; card++)
        {
            int rank = Rank(teamIndex, card, false, true);
            // Sign turns any number of copies above 0 into 1, which counts different cards.
            total += countPlrRanks ? rank : Math.Sign(rank);
        }

        return total;
    }

    /// <summary>
    /// Counts up to 12 cards for each nation, its eleven players and its badge; the custom club is
    /// left out.
    /// </summary>
    public static int CountIndividualStickersCollected() =>
        Enumerable.Range(0, numTeams).Sum(team => TeamRank(team, false) + Math.Sign(Rank(team, BadgeSticker, false, true)));

    /// <summary>
    /// The sum is taken as a long so that it cannot overflow before the clamp. A badge at 248 with
    /// 5 more stops at 250, and a negative result becomes 0.
    /// </summary>
    private static ushort AddCopies(int copies, int incr, int stickerIndex) =>
        (ushort)Math.Clamp((long)copies + incr, 0, stickerIndex == BadgeSticker ? maxBadgeRank : maxRank);

    /// <summary>
    /// The casts to uint turn negative indexes into huge numbers, so one comparison covers both
    /// bounds. In the club's source row only the badge is a count; the player slots there hold team
    /// numbers.
    /// </summary>
    private static bool HasRank(int team, int card) =>
        HasTables && (team == SourceTeamRow ? card == BadgeSticker : (uint)team < numTeams && (uint)card < numStickersPerTeam);

    /// <summary>
    /// Gives -1 if the card cannot be remapped, if there is no store, or if the catalogue's index
    /// lies beyond the levels held. A -1 from the store passes through unchanged.
    /// </summary>
    private static int LevelIndex(int team, int card)
    {
        int index = RemapUserStickerIndexes(ref team, ref card) ? ShopManager.Store?.CollectablePlayerIndex(team, card) ?? -1 : -1;
        return index < rank2s.Length ? index : -1;
    }

    private static ushort[,,] NewRankTable()
    {
        var table = new ushort[numTeams + 2, numStickersPerTeam, 2];
        for (int card = 0; card < numStickersPerTeam; card++)
        {
            // In the two club rows 0 would name a real team or card, so empty slots need the
            // marker; the nations' rows start at 0 copies.
            table[SourceTeamRow, card, Held] = table[SourceCardRow, card, Held] = unsetUserRank;
        }

        return table;
    }

    /// <summary>
    /// Covers the whole catalogue even if minCount is smaller, with every level locked.
    /// </summary>
    private static byte[] NewLevels(int minCount) => [.. Enumerable.Repeat(unsetUserRank2, Math.Max(minCount, NumCollectables))];
}
