namespace Fieldora.Scenes;

/// <summary>Repeatable variety for models, which leaves the game's shared random source alone.</summary>
internal sealed class Scatter(uint seed)
{
    private uint state = seed;

    /// <summary>The first draw from a seed, for things that vary by their number.</summary>
    public static float At(int index) => new Scatter((uint)index).Next();

    /// <summary>From 0 up to, but not reaching, 1.</summary>
    public float Next()
    {
        state += 0x9E3779B9;
        uint mixed = (state ^ (state >> 16)) * 0x21F0AAAD;
        mixed = (mixed ^ (mixed >> 15)) * 0x735A2D97;
        return (mixed >> 8) / (float)(1 << 24);
    }

    public float Within(float reach) => ((2 * Next()) - 1) * reach;

    public Colour Pick(int[] palette) => Colour.Hex(palette[(int)(Next() * palette.Length)]);
}
