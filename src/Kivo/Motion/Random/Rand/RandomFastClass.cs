namespace Kivo;

public static partial class Rand
{
    /// <summary>A 32-bit linear congruential generator.</summary>
    public sealed class RandomFastClass(uint seed)
    {
        private const uint Multiplier = 1664525;
        private const uint Increment = 1013904223;

        private uint seed = seed;

        public void SetSeed(uint seed) => this.seed = seed;

        public void SetState(RandomFastClass state) => seed = state.seed;

        public RandomFastClass GetState() => this;

        public uint Random32() => seed = seed * Multiplier + Increment;

        public int Random31() => (int)(Random32() >> 1);

        public ulong Random64() => ((ulong)Random32() << 32) | Random32();

        public int RandomInt(int maxval) => maxval == 0 ? 0 : (int)(Random32() % (long)maxval);

        public int RandomInt(int minval, int maxval) => minval + RandomInt(maxval - minval);

        public float RandomFloat() => Random31() / RandMaxFloat;

        public float RandomFloat(float maxval) => RandomFloat() * maxval;

        public float RandomFloat(float minval, float maxval) => RandomFloat(maxval - minval) + minval;
    }
}
