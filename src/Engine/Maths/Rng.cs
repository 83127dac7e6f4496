namespace Engine;

/// <summary>The shared random source. A run repeats exactly from its seed.</summary>
public static class Rng
{
    private const int FloatSteps = (1 << 24) - 1;

    private static ulong state;

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => (Next() >> 40) / (float)FloatSteps;

    public static Vector3 OnUnitSphere
    {
        get
        {
            float y = Range(-1f, 1f);
            float radius = MathF.Sqrt(1f - y * y);
            (float sine, float cosine) = MathF.SinCos(Range(0f, MathF.Tau));
            return new Vector3(cosine * radius, y, sine * radius);
        }
    }

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static void Seed(long seed) => state = (ulong)seed;

    /// <summary>Includes both ends, which may come in either order.</summary>
    public static float Range(float from, float to) => Maths.LerpUnclamped(from, to, Value);

    /// <summary>Excludes <paramref name="to"/>, unless it equals <paramref name="from"/>.</summary>
    public static int Range(int from, int to)
    {
        long span = (long)to - from;
        return span == 0 ? from : (int)(from + Math.Sign(span) * (long)(Next() % (ulong)Math.Abs(span)));
    }

    private static ulong Next()
    {
        ulong mixed = state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return mixed ^ mixed >> 31;
    }
}
