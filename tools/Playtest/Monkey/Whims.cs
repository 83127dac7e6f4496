/*
 * Adds weighted and unweighted picks to a generator that the caller owns and seeds.
 */
namespace Fieldora.Playtest;

/// <summary>Random choices that leave the game's own generators alone.</summary>
internal static class Whims
{
    extension(Rand.RandomFastClass whim)
    {
        public bool Chance(float share) => whim.RandomFloat() < share;

        public T OneOf<T>(IReadOnlyList<T> choices) => choices[whim.RandomInt(choices.Count)];

        public T OneOf<T>(IReadOnlyList<T> choices, Func<T, float> weightOf)
        {
            // With weights 4, 1 and 0.25 and a draw of 4.5, the first leaves 0.5 and the second
            // goes below zero, so it is picked. The last choice is the fallback, so rounding
            // cannot leave none.
            float left = whim.RandomFloat(choices.Sum(weightOf));
            return choices.SkipLast(1).FirstOrDefault(choice => (left -= weightOf(choice)) < 0, choices[^1]);
        }
    }

    /// <summary>Neighbouring seeds give unrelated choices.</summary>
    public static Rand.RandomFastClass From(long seed) => new((uint)((ulong)(seed + 1) * 0x9E3779B97F4A7C15 >> 32));
}
