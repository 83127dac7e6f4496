/*
 * Works out what a footballer's card is worth in a match: Calc turns each stat into a factor
 * through the curve of his position group, scales the stat's base value by it, and keeps both
 * along with an overall total. StickerAttribs.Instance must be set first, since the curves and
 * base values come from it.
 */
using static Fieldora.PlayerSetup;

namespace Fieldora;

public partial class StickerAttribs
{
    /// <summary>One footballer's match attributes at one card level.</summary>
    public class PlayerAttrs
    {
        private const int FactorRow = 0;
        private const int ValueRow = 1;
        private const float StatPerTotalPoint = 0.035f;

        public readonly float[,] results = new float[2, (int)StickerStatType._Max_];
        public int rank2;
        public int statValsTotal;

        /// <summary>A negative <paramref name="forceRank2"/> uses the level of the card in the collection.</summary>
        public static PlayerAttrs Calc(int teamIndex, int playerIndex, PlayerSetup plrSetup, int forceRank2 = -1)
        {
            var attrs = new PlayerAttrs
            {
                rank2 = forceRank2 >= 0 ? Math.Min(forceRank2, maxRank2) : Stickers.Rank2(teamIndex, playerIndex, true, true),
            };

            float sum = 0;
            for (var type = StickerStatType.Def_StepSpeed; type < StickerStatType._Max_; type++)
            {
                float stat = plrSetup.CalcStickerStatVal_NEW(type, attrs.rank2, applyBoost: true);
                // A missing curve throws here, so each stat needs one for the footballer's group.
                float factor = Instance.GetCurve(type, plrSetup)!.Evaluate(stat);
                attrs.results[FactorRow, (int)type] = factor;
                attrs.results[ValueRow, (int)type] = factor * baseVal(type);
                sum += stat;
            }

            // The total comes from the stats themselves, not from the curve factors: a sum of 3.5
            // gives 100.
            attrs.statValsTotal = Maths.RoundToInt(sum / StatPerTotalPoint);
            return attrs;
        }

        public float Total(StickerStatType statType) => results[ValueRow, (int)statType];
    }
}
