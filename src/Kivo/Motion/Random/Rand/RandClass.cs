namespace Kivo;

public static partial class Rand
{
    /// <summary>A 64-bit xorshift generator. Saves replay its draws, so each must take exactly one step.</summary>
    public sealed class RandClass
    {
        private const ulong SeedMask = 4101842887655102017;
        private const ulong OutputMultiplier = 2685821657736338717;

        private float laststate;
        private bool uselast;

        public RandClass(ulong seed) => SetSeed(seed);

        public ulong curstate { get; private set; }

        public void SetSeed(ulong seed)
        {
            curstate = seed ^ SeedMask;
            curstate = Random64();
        }

        public void SetState(RandClass state) =>
            (curstate, laststate, uselast) = (state.curstate, state.laststate, state.uselast);

        public RandClass GetState() => this;

        public ulong Random64()
        {
            curstate ^= curstate >> 21;
            curstate ^= curstate << 35;
            curstate ^= curstate >> 4;
            return curstate * OutputMultiplier;
        }

        public uint Random32() => (uint)Random64();

        public int Random31() => (int)(Random32() >> 1);

        public int RandomInt(int maxval) => maxval == 0 ? 0 : (int)(Random32() % (uint)maxval);

        public int RandomInt(int minval, int maxval) => minval + RandomInt(maxval - minval);

        public float RandomFloat() => Random31() / RandMaxFloat;

        public float RandomFloat(float maxval) => RandomFloat() * maxval;

        public float RandomFloat(float minval, float maxval) => RandomFloat(maxval - minval) + minval;

        /// <summary>A normal draw by the polar method, which makes two values and keeps the second for the next call.</summary>
        public float RandomFloatNormal(float mean, float standardDeviation)
        {
            if (uselast)
            {
                uselast = false;
                return laststate * standardDeviation + mean;
            }

            float x, y, radiusSquared;
            do
            {
                x = 2f * RandomFloat() - 1f;
                y = 2f * RandomFloat() - 1f;
                radiusSquared = x * x + y * y;
            }
            while (radiusSquared is <= 0f or >= 1f);

            float scale = MathF.Sqrt(-2f * MathF.Log(radiusSquared) / radiusSquared);
            laststate = y * scale;
            uselast = true;
            return x * scale * standardDeviation + mean;
        }

        public void RandomFloatill(byte[] buffer, uint count)
        {
            for (int i = 0; i < count; i++)
            {
                buffer[i] = (byte)Random32();
            }
        }
    }
}
