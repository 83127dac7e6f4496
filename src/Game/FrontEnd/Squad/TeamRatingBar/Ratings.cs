/*
 * Adds up the card ratings of a line-up, with and without boosts, and averages them into the team
 * rating. Both CalcRatings overloads end in the same loop over the slots, which asks RatingOf
 * twice for each slot and collects the sums in a new Ratings. An empty slot counts with a fixed
 * rating instead of being left out, so the divisor stays the same.
 */
namespace Fieldora;

public sealed partial class TeamRatingBar
{
    public const int EmptySlotRating = 52;

    private const int SlotCount = Stickers.NumPlayerStickers;
    private const int GroupCount = 4;

    public static Ratings? CalcRatings(int teamInd, int selectedPlrInd, PlayerSetup?[]? plrSetups) =>
        CalcRatings(TeamsStore.GetTeam(teamInd), selectedPlrInd, plrSetups);

    /// <summary>
    /// Rates a team's line-up, or the eleven given in its place, with whatever boosts were last worked out for them.
    /// </summary>
    public static Ratings? CalcRatings(Team? team, int selectedPlrInd, PlayerSetup?[]? plrSetups)
    {
        if (team == null)
        {
            return null;
        }

        var ratings = new Ratings { TeamInd = team.countryIndex, SelectedPlrInd = selectedPlrInd };
        for (int slot = 0; slot < SlotCount; slot++)
        {
            // A given array replaces the team's line-up as a whole: it needs an entry for each
            // slot, and null there means an empty slot, not the team's own player.
            PlayerSetup? player = plrSetups != null ? plrSetups[slot] : PlayerSetup.GetPlayerSetupForTeam(team, slot, true);
            // The slot decides the group, whoever stands in it.
            int group = (int)PlayerSetup.PlayerTypeForPositionInd(slot);
            int boosted = RatingOf(player, applyBoost: true);
            ratings.ArchetypeTotals[group] += boosted;
            ratings.Total += boosted;
            ratings.UnboostedTotal += RatingOf(player, applyBoost: false);
            // An empty slot leaves the selected archetype at -1 and the selected total at 0.
            if (slot == selectedPlrInd && player != null)
            {
                (ratings.SelectedPlrArchetype, ratings.SelectedPlrTotal) = (group, boosted);
            }
        }

        // Ten players at 80 and one empty slot give 852 / 11 = 77.45, so 77. The cast keeps the
        // fraction for the rounding.
        ratings.AverageTotal = Maths.RoundToInt((float)ratings.Total / SlotCount);
        ratings.AverageUnboostedTotal = Maths.RoundToInt((float)ratings.UnboostedTotal / SlotCount);
        return ratings;
    }

    private static int RatingOf(PlayerSetup? player, bool applyBoost) => player == null
        ? EmptySlotRating
        : player.CalcCardStatsTotalDisplayOnly(
            Stickers.Rank2(player.plr.teamThis.countryIndex, player.index, false, false), applyBoost);

    /// <summary>A line-up's card ratings, summed by position group and averaged.</summary>
    public sealed class Ratings
    {
        public int TeamInd;
        public int Total;
        public int UnboostedTotal;
        public int[] ArchetypeTotals = new int[GroupCount];
        public int SelectedPlrInd = -1;
        public int SelectedPlrArchetype = -1;
        public float SelectedPlrTotal;

        /// <summary>The team rating.</summary>
        public int AverageTotal;

        public int AverageUnboostedTotal;

        public Ratings()
        {
        }

        public Ratings(Ratings src) => CopyFrom(src);

        /// <summary>
        /// The group totals go into a new array, so later changes to one object do not reach the
        /// other.
        /// </summary>
        public void CopyFrom(Ratings src)
        {
            (TeamInd, Total, UnboostedTotal, ArchetypeTotals) = (src.TeamInd, src.Total, src.UnboostedTotal, [.. src.ArchetypeTotals]);
            (SelectedPlrInd, SelectedPlrArchetype, SelectedPlrTotal) =
                (src.SelectedPlrInd, src.SelectedPlrArchetype, src.SelectedPlrTotal);
            (AverageTotal, AverageUnboostedTotal) = (src.AverageTotal, src.AverageUnboostedTotal);
        }
    }
}
