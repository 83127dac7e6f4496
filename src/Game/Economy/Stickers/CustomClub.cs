/*
 * Maps the custom club's slots to national cards by means of two extra rows in the ranks table,
 * one for the source team and one for the card. CardInSlot reads the pair and FillSlot writes it;
 * recruiting, releasing and searching all go through these two. A slot whose pair is unsetUserRank
 * is empty.
 */
namespace Fieldora;

// The custom club has no cards of its own: each of its slots shows and changes the national card recruited into it.
public static partial class Stickers
{
    private const float EmptyClubRating = 52f;
    private const float BestClubRating = 333f;

    private static int SourceTeamRow => numTeams;

    private static int SourceCardRow => numTeams + 1;

    private static bool HasTables => ranks.Length > 0;

    /// <summary>Turns a slot of the custom club into the national card in it; false when the slot is empty.</summary>
    public static bool RemapUserStickerIndexes(ref int teamIndex, ref int stickerIndex)
    {
        // Other teams, and sticker indexes beyond the players, pass through unchanged and count as
        // success.
        if (teamIndex != Countries.customTeamIndex || stickerIndex >= NumPlayerStickers)
        {
            return true;
        }

        (teamIndex, stickerIndex) = CardInSlot(stickerIndex);
        // On false the two arguments have already been overwritten with the unset marker, so the
        // caller must not use them as indexes.
        return teamIndex != unsetUserRank && stickerIndex != unsetUserRank;
    }

    public static void RecruitUserSticker(int srcTeamIndex, int srcStickerIndex, int dstStickerIndex, bool save)
    {
        // A negative destination means the slot with the same number as the source card.
        int slot = dstStickerIndex < 0 ? srcStickerIndex : dstStickerIndex;
        if (srcStickerIndex < NumPlayerStickers && slot < NumPlayerStickers)
        {
            Log.Info($"#<Stickers># RecruitUserSticker: srcTeam={TeamLabel(srcTeamIndex)}, " +
                $"srcSticker={srcStickerIndex}, dstSticker={slot}");
            FillSlot(slot, srcTeamIndex, srcStickerIndex, save);
        }
    }

    public static void UnrecruitUserSticker(int stickerIndex, bool save)
    {
        if (stickerIndex < NumPlayerStickers)
        {
            Log.Info($"#<Stickers># UnrecruitUserSticker: srcTeam={TeamLabel(CardInSlot(stickerIndex).Team)}, sticker={stickerIndex}");
            FillSlot(stickerIndex, unsetUserRank, unsetUserRank, save);
        }
    }

    /// <summary>The custom club's slot that holds a card, or -1.</summary>
    public static int RecruitedStickerIndex(int teamIndex, int stickerIndex)
    {
        // The index given for the custom club is itself a slot, so it is returned without a check
        // that the slot is filled.
        if (teamIndex == Countries.customTeamIndex)
        {
            return stickerIndex;
        }

        for (int slot = 0; slot < NumPlayerStickers; slot++)
        {
            if (CardInSlot(slot) == (teamIndex, stickerIndex))
            {
                return slot;
            }
        }

        return -1;
    }

    /// <summary>
    /// The custom club is ruled out first, as its own slots would otherwise count as recruited.
    /// </summary>
    public static bool IsRecruitedElsewhere(int teamIndex, int stickerIndex) =>
        teamIndex != Countries.customTeamIndex && RecruitedStickerIndex(teamIndex, stickerIndex) >= 0;

    public static int[] UserStickerInfo(int stickerIndex)
    {
        (int team, int card) = CardInSlot(stickerIndex);
        return [team, card];
    }

    /// <summary>The places by which its cards lift the custom club in the world ranking.</summary>
    public static int TeamRankBoost(int teamIndex)
    {
        if (teamIndex != Countries.customTeamIndex
            || TeamRatingBar.CalcRatings(TeamsStore.GetTeam(teamIndex), -1, null) is not { } ratings)
        {
            return 0;
        }

        // An average of 52 gives 0 places and 333 gives CustomTeamBaseRank; 192.5, halfway, gives
        // half of it.
        return Maths.RoundToInt(
            Globals.CustomTeamBaseRank * Maths.InverseLerp(EmptyClubRating, BestClubRating, ratings.AverageTotal));
    }

    /// <summary>
    /// Reads as empty while the ranks table isn't loaded or when the slot is negative.
    /// </summary>
    private static (int Team, int Card) CardInSlot(int slot) =>
        HasTables && slot >= 0
            ? (ranks[SourceTeamRow, slot, Held], ranks[SourceCardRow, slot, Held])
            : (unsetUserRank, unsetUserRank);

    private static void FillSlot(int slot, int team, int card, bool save)
    {
        ranks[SourceTeamRow, slot, Held] = (ushort)team;
        ranks[SourceCardRow, slot, Held] = (ushort)card;
        // Without save the change is only in memory, which lets a caller make several and save
        // once.
        if (save)
        {
            Save();
        }
    }

    /// <summary>
    /// The name is looked up only for national teams; the unset marker of an empty slot is no valid
    /// team index.
    /// </summary>
    private static string TeamLabel(int team) => $"{team}/{(team < numTeams ? Countries.GetData(team).codeName : "")}";
}
