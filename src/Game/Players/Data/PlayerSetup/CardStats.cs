/*
 * Works out what a player card is worth. A player type, card stat and side select a stat through
 * StatTypesMap; CalcStickerStatVal_NEW finds that stat's slot on the card, takes the starting
 * value from the shop catalogue and grows it by the upgrade level. CalcCardStats pairs the defence
 * and attack values, and the totals average all six into a rating. Levels come from Stickers,
 * where an unset marker, distinct from level 0, stands for a card without a level.
 */
using static Fieldora.PlayerSetup.StickerStatType;

namespace Fieldora;

public partial class PlayerSetup
{
    /// <summary>
    /// Stats run from 0 to 1, so their mean times this gives a rating from 0 to 1000.
    /// </summary>
    public const int DisplayStatsTotalMax = 1000;
    private const float displayStatsTotalMult = DisplayStatsTotalMax;
    /// <summary>
    /// Three card stats with two sides each. It is also the divisor of the mean and the length of
    /// the starting values, so it must agree with StatTypesMap.
    /// </summary>
    private const int StatsPerCard = 6;

    /// <summary>The stat shown for each player type, card stat and side.</summary>
    public static readonly StickerStatType[,,] StatTypesMap =
    {
        { { Def_DiveChance, Att_ShotStrength }, { Def_CatchChance, Att_OnBallStrength }, { Def_StepSpeed, Att_OnBallSpeed } },
        { { Def_SafeSlide, Att_ShotStrength }, { Def_JostleTime, Att_OnBallStrength }, { Def_PursuitSpeed, Att_OnBallSpeed } },
        { { Def_SafeSlide, Att_ShotStrength }, { Def_JostleTime, Att_OnBallStrength }, { Def_PursuitSpeed, Att_OnBallSpeed } },
        { { Def_SafeSlide, Att_ShotStrength }, { Def_JostleTime, Att_OnBallStrength }, { Def_PursuitSpeed, Att_OnBallSpeed } },
    };

    /// <summary>The card's upgrade level, or the unset marker.</summary>
    public int RawStickerRank2 => Stickers.Rank2(plr.teamThis.countryIndex, plr.id, false, false);

    /// <summary>The level used in matches: only the user's own club can field a footballer without a card.</summary>
    public int InGameStickerRank2
    {
        get
        {
            int teamIndex = plr.teamThis.countryIndex;
            bool usersClub = teamIndex == _Global.Instance.gameOptions.teamIndex && teamIndex == Countries.customTeamIndex;
            // At the user's own custom club the unset marker is kept, so callers can tell a
            // missing card from level 0; elsewhere it becomes 0.
            return Stickers.Rank2(teamIndex, plr.id, false, zeroIfUnset: !usersClub);
        }
    }

    /// <summary>
    /// Unset is -1 and would index outside the table, so it is caught first; None then yields a
    /// value of 0.
    /// </summary>
    public static StickerStatType GetStickerStatType(PlayerTypes plrType, CardStatType cardStatType, int defAttInd) =>
        plrType == PlayerTypes.Unset ? None : StatTypesMap[(int)plrType, (int)cardStatType, defAttInd];

    /// <summary>
    /// The gap after TYPE is a no-break space, so a key typed with an ordinary space does not
    /// match.
    /// </summary>
    public static string StickerStatTypeStrKey(StickerStatType stickerStatType) => $"TXT_[STAT TYPE\u00A0{stickerStatType}]";

    /// <summary>An authoring aid: logs the strongest card of all teams at the top level.</summary>
    public static void Editor_CalcMaxPlayerStatsTotal()
    {
        // With no footballers MaxBy gives null, and the log then shows a total of 0.
        PlayerSetup? best = Enumerable.Range(0, TeamsStore.teamsCount)
            .SelectMany(teamIndex => TeamsStore.GetTeam(teamIndex)!.allPlayers.Take(SquadSlots))
            .Select(player => player.setup)
            .MaxBy(setup => setup.CalcCardStatsTotalRaw(Stickers.maxRank2, false));
        float total = best?.CalcCardStatsTotalRaw(Stickers.maxRank2, false) ?? 0;
        Log.Info(FormattableString.Invariant($"#<Stats># High player stats totals is {total} for {best?.plrName}"));
    }

    /// <summary>
    /// The level is read for the footballer's own team; the team passed in only decides whether an
    /// unset level stays unset (custom club) or becomes 0.
    /// </summary>
    public int StickerRank2ForTeam(Team team)
    {
        int level = RawStickerRank2;
        return level == Stickers.unsetUserRank2 && team.countryIndex != Countries.customTeamIndex ? 0 : level;
    }

    /// <summary>Whether the card has no higher level left to reach.</summary>
    public bool IsAtHighestLevel()
    {
        int level = RawStickerRank2;
        Stickers.Rank2UpgradeCost(stickerRarity, level + 1, out int cardsNeeded, out _);
        // The cost lookup for the next level marks the end with UnreachableCost. A card that is
        // unset is not at its highest level.
        return level != Stickers.unsetUserRank2 && cardsNeeded == Stickers.UnreachableCost;
    }

    /// <summary>Whether enough copies of the card are owned for its next level; coins play no part.</summary>
    public bool CanUpgrade()
    {
        int level = RawStickerRank2;
        // The order matters: an unset level has no next one, and cardsNeeded is compared only
        // after the cost lookup succeeds. Exactly the needed number is enough.
        return level != Stickers.unsetUserRank2
            && Stickers.Rank2UpgradeCost(stickerRarity, level + 1, out int cardsNeeded, out _)
            && Stickers.Rank(plr.teamThis.countryIndex, plr.id, false, true) >= cardsNeeded;
    }

    /// <summary>One card stat at an upgrade level, from 0 to 1; 0 for a stat the card does not carry.</summary>
    public float CalcStickerStatVal_NEW(StickerStatType type, int rank2, bool applyBoost = false)
    {
        // Searches the first six entries at most, and fewer on a shorter list, as the slot also
        // indexes the starting values.
        int slot = Array.IndexOf(stickerStats, type, 0, Math.Min(stickerStats.Length, StatsPerCard));
        // None is refused by name because an unfilled slot on the card could match it.
        if (type == None || slot < 0 || getStatIncrementData(stickerRarity) is not { } increments)
        {
            return 0;
        }

        // An unset card is valued as level 0, and levels above the maximum count as the maximum.
        int level = rank2 == Stickers.unsetUserRank2 ? 0 : Math.Min(rank2, Stickers.maxRank2);
        float growth = increments.percentPerRank / 100;
        float value = getStartingStats(increments)[slot];
        for (int i = 0; i < level; i++)
        {
            // Growth compounds: a start of 0.5 at 10 percent and level 2 gives 0.5 x 1.1 x 1.1 =
            // 0.605.
            value *= 1 + growth;
        }

        if (applyBoost && BoostableToStatsTotal > 0)
        {
            // The boost is worth a part of one more level. With a scale of 0.5, the 0.605 above is
            // multiplied by 1.05 and becomes about 0.635.
            value *= 1 + growth * StickerAttribs.Instance.boostPerRank2Scale;
        }

        // Clamped only at the end: 0.9 with two levels of 10 percent reaches 1.089 and is returned
        // as 1.
        return Maths.Clamp01(value);
    }

    /// <summary>
    /// The value is already between 0 and 1, so no further scaling is needed.
    /// </summary>
    public float CalcStickerStatValNorm(StickerStatType type, int rank2, bool applyBoost = false) =>
        CalcStickerStatVal_NEW(type, rank2, applyBoost);

    /// <summary>
    /// An Unset player type gives 0 on both sides. With displayOnly a goalkeeper's attack value is
    /// reported as 0.
    /// </summary>
    public void CalcCardStats(
        CardStatType type, int cardRank2, out float defVal, out float attVal, bool applyBoost = false, bool displayOnly = false)
    {
        PlayerTypes playerType = PlayerType();
        defVal = CalcStickerStatVal_NEW(GetStickerStatType(playerType, type, (int)CardStatSide.Defence), cardRank2, applyBoost);
        attVal = displayOnly && playerType == PlayerTypes.Goalie
            ? 0
            : CalcStickerStatVal_NEW(GetStickerStatType(playerType, type, (int)CardStatSide.Attack), cardRank2, applyBoost);
    }

    /// <summary>The mean of the card's six stats.</summary>
    public float CalcCardStatsTotalRaw(int cardRank2, bool applyBoost = false)
    {
        float sum = 0;
        for (var type = CardStatType.Skill; type <= CardStatType.Speed; type++)
        {
            // displayOnly is left out, so a goalkeeper's attack stats do count towards the rating.
            CalcCardStats(type, cardRank2, out float defence, out float attack, applyBoost);
            sum += defence + attack;
        }

        // A sum of 3.6 gives 0.6, which the card prints as 600.
        return sum / StatsPerCard;
    }

    /// <summary>The rating printed on the card.</summary>
    public int CalcCardStatsTotalDisplayOnly(int cardRank2, bool applyBoost = false) =>
        Math.Clamp(Maths.RoundToInt(CalcCardStatsTotalRaw(cardRank2, applyBoost) * displayStatsTotalMult), 0, DisplayStatsTotalMax);

    /// <summary>
    /// An exact rarity match wins wherever it stands in the catalogue. Failing that, the first
    /// record without a rarity is used; null, when there is neither, makes the stat 0.
    /// </summary>
    private static StatIncrementData? getStatIncrementData(Stickers.Rarity rarity)
    {
        ShopStore store = ShopManager.Store!;
        StatIncrementData? fallback = null;
        for (int i = 0; i < store.NumStatIncrementDatas; i++)
        {
            StatIncrementData increments = store.GetStatIncrementData(i);
            if (increments.rarity == rarity)
            {
                return increments;
            }

            if (increments.rarity == Stickers.Rarity.None)
            {
                fallback ??= increments;
            }
        }

        return fallback;
    }

    /// <summary>
    /// A collectable player brings his own starting values but still grows at his rarity's rate.
    /// Init must have set CollectablePlrIndex, or the rarity's values are used.
    /// </summary>
    private float[] getStartingStats(StatIncrementData increments) =>
        CollectablePlrIndex >= 0
            ? ShopManager.Store!.GetCollectablePlayer(CollectablePlrIndex).startingStats
            : increments.startingStats;

    /// <summary>How the cards of one rarity start and grow; the record without a rarity is the fallback.</summary>
    public class StatIncrementData
    {
        public Stickers.Rarity rarity = Stickers.Rarity.None;
        /// <summary>
        /// A percentage, not a fraction: 10 multiplies the value by 1.1 at each level.
        /// </summary>
        public float percentPerRank;
        /// <summary>
        /// Holds one value for each slot of stickerStats, in the same order.
        /// </summary>
        public float[] startingStats = new float[StatsPerCard];
    }
}
