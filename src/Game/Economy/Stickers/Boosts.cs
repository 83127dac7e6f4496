/*
 * Finds the weaker players of a line-up who are lifted towards the best player of their type.
 * CalcTeamBoostedStatsEligibilty gathers each slot's player and raw total, then runs three steps
 * on a new BoostedStatsInfo that must keep their order: find the best players, assign boosts
 * against them, and clear boosters that nobody uses. The outcome lies in that object and also in
 * BoostableToStatsTotal on the players' own setups, so a preview writes to the setups it is given.
 */
namespace Fieldora;

public static partial class Stickers
{
    /// <summary>
    /// Works out which of a team's weaker players are lifted by the best player of their type, and tells each how far.
    /// Up to two slots can be overridden, to preview a swap.
    /// </summary>
    public static BoostedStatsInfo CalcTeamBoostedStatsEligibilty(
        int teamIndex,
        int overrPlrInd1 = -1,
        PlayerSetup? overrPlrSetup1 = null,
        int overrPlrInd2 = -1,
        PlayerSetup? overrPlrSetup2 = null,
        bool log = false)
    {
        var info = new BoostedStatsInfo();
        var totals = new float[NumPlayerStickers];
        Team team = TeamsStore.GetTeam(teamIndex)!;
        for (int slot = 0; slot < NumPlayerStickers; slot++)
        {
            // The default of -1 matches no slot. If both overrides name the same slot the second
            // wins, and an override with a null setup empties the slot.
            PlayerSetup? player = slot == overrPlrInd2 ? overrPlrSetup2
                : slot == overrPlrInd1 ? overrPlrSetup1
                : PlayerSetup.GetPlayerSetupForTeam(team, slot, true);
            info.plrSetups[slot] = player;
            if (player != null)
            {
                // Clears the result of an earlier run; only Boost sets a new target. An empty slot
                // keeps a total of 0.
                player.BoostableToStatsTotal = -1f;
                totals[slot] = player.CalcCardStatsTotalRaw(Rank2(player.plr.teamThis.kitIndex, player.index, false, false), false);
            }
        }

        info.FindBestPlayers(totals, StickerAttribs.Instance);
        info.AssignBoosts(totals, StickerAttribs.Instance);
        info.ClearIdleBoosters();
        return info;
    }

    /// <summary>Who boosts whom in a team's line-up.</summary>
    public sealed class BoostedStatsInfo
    {
        /// <summary>The entry of a slot that neither boosts nor is boosted.</summary>
        public const int NotBoosted = int.MinValue;

        private const int PlayerTypeCount = 4;
        /// <summary>
        /// Brings the tuning difference to the scale of the totals: 50 becomes 0.05.
        /// </summary>
        private const float StatScale = 1000f;

        /// <summary>
        /// Stays -1 for a type with no player whose total is above 0.
        /// </summary>
        public readonly int[] bestPlrIndPerType = [.. Enumerable.Repeat(-1, PlayerTypeCount)];
        public readonly float[] boostableToPerType = new float[PlayerTypeCount];

        /// <summary>
        /// Per slot: the slot of its booster, its own slot's complement if it boosts, or <see cref="NotBoosted"/>.
        /// </summary>
        public readonly int[] boostedByPlrInds = [.. Enumerable.Repeat(NotBoosted, NumPlayerStickers)];

        public readonly PlayerSetup?[] plrSetups = new PlayerSetup?[NumPlayerStickers];
        public int bestPlrInd = -1;

        internal void FindBestPlayers(float[] totals, StickerAttribs tuning)
        {
            var bestPerType = new float[PlayerTypeCount];
            for (int slot = 0; slot < totals.Length; slot++)
            {
                if (plrSetups[slot] is not { } player)
                {
                    continue;
                }

                int type = TypeOf(player);
                // On equal totals the earlier slot stays the best.
                if (totals[slot] > bestPerType[type])
                {
                    bestPerType[type] = totals[slot];
                    bestPlrIndPerType[type] = slot;
                }

                // The best player overall is singled out only when best players may not be
                // boosted; otherwise bestPlrInd stays -1.
                if (!tuning.boostBestPlayers && (bestPlrInd < 0 || totals[slot] > totals[bestPlrInd]))
                {
                    bestPlrInd = slot;
                }
            }

            for (int type = 0; type < PlayerTypeCount; type++)
            {
                // The target lies below the best total: with a best of 0.80 and a difference of 50
                // it is 0.75, so a player at 0.70 can be lifted and one at 0.77 can't.
                boostableToPerType[type] = bestPerType[type] - (tuning.boostBelowStatsTotalDiff / StatScale);
            }
        }

        internal void AssignBoosts(float[] totals, StickerAttribs tuning)
        {
            // The average is taken over all slots, so empty ones count as 0.
            float threshold = totals.Sum() / totals.Length * tuning.boostTeamAvgMult;
            for (int slot = 0; slot < totals.Length; slot++)
            {
                if (slot == bestPlrInd)
                {
                    // The complement is negative for every slot, 0 giving -1 and 3 giving -4, so
                    // it can't be mistaken for the slot of a booster.
                    boostedByPlrInds[slot] = ~slot;
                }
                else if (totals[slot] < threshold && plrSetups[slot] is { } player)
                {
                    Boost(player, slot, totals[slot], tuning.boostBestPlayers);
                }
            }
        }

        internal void ClearIdleBoosters()
        {
            for (int slot = 0; slot < boostedByPlrInds.Length; slot++)
            {
                // Must run after all boosts are assigned, since a booster counts as idle only if
                // no entry names its slot.
                if (boostedByPlrInds[slot] == ~slot && !boostedByPlrInds.Contains(slot))
                {
                    boostedByPlrInds[slot] = NotBoosted;
                }
            }
        }

        private static int TypeOf(PlayerSetup player) => (int)player.PlayerType(goalieIsDefender: true);

        private void Boost(PlayerSetup player, int slot, float total, bool boostBestPlayers)
        {
            int type = TypeOf(player);
            bool isBestOfType = slot == bestPlrIndPerType[type];
            if (isBestOfType)
            {
                boostedByPlrInds[slot] = ~slot;
            }

            // Any player lifted here has the entry overwritten with the booster's slot, even if it
            // was marked as a booster just above.
            if ((boostBestPlayers || !isBestOfType) && total < boostableToPerType[type])
            {
                player.BoostableToStatsTotal = boostableToPerType[type];
                boostedByPlrInds[slot] = bestPlrIndPerType[type];
            }
        }
    }
}
