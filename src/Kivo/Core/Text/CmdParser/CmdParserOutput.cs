/*
 * Keeps parsed commands in two parallel lists: prams[i] belongs to cmds[i], so code that fills
 * them must add to both together. The readers compare an index with the upper end only and return
 * the caller's fallback beyond it, so an index must not be negative.
 */
namespace Kivo;

public static partial class CmdParser
{
    /// <summary>Parsed commands. One written without parameters has a single null parameter.</summary>
    public sealed class Output
    {
        public readonly List<string> cmds = [];
        public readonly List<string?[]> prams = [];

        /// <summary>The commands whose parameters may hold commas inside double quotes.</summary>
        public string[]? QuoteCmds { get; set; }

        public int NumCmds => cmds.Count;

        public string? Cmd(int ind, string? error = null) => ind < NumCmds ? cmds[ind] : error;

        public string?[]? Prams(int ind, string?[]? error = null) => ind < NumCmds ? prams[ind] : error;

        /// <summary>
        /// The fallback covers missing positions only: for a command written without parameters,
        /// Pram(0, 0, "x") returns the stored null.
        /// </summary>
        public string? Pram(int ind, int ind2, string? error = null) =>
            ind < NumCmds && ind2 < prams[ind].Length ? prams[ind][ind2] : error;

        public int ParsePramInt(int ind, int ind2, int defaultVal = 0) => ParseInt(Pram(ind, ind2), defaultVal);

        public float ParsePramFloat(int ind, int ind2, float defaultVal = 0f) => ParseFloat(Pram(ind, ind2), defaultVal);

        public void WritePrams(int ind, string?[] val) => prams[ind] = val;

        public void Reset(bool inclQuoteCmds)
        {
            cmds.Clear();
            prams.Clear();
            // QuoteCmds is set from outside rather than collected, so it survives a reset unless
            // asked for.
            if (inclQuoteCmds)
            {
                QuoteCmds = null;
            }
        }

        public string PramsLogStr(int ind) => string.Join(", ", (Prams(ind) ?? []).Select((pram, i) => $"[{i}]={pram}"));
    }
}
