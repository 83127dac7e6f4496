/*
 * Converts colours to and from hue, saturation and value, and blends them in that form so that the
 * hue turns the short way round. The static Lerp for Colour converts both ends, blends and
 * converts back, while SetBlend does the same work in an existing object. Greys carry no hue and
 * black no useful saturation, so a blend borrows what is missing from the other colour.
 */
namespace Kivo;

/// <summary>A colour as hue in degrees (-1 for a grey), saturation, value and alpha.</summary>
public sealed class ColourHSV
{
    private const float NoHue = -1f;
    private const float SectorDegrees = 60f;
    private const float FullTurn = 360f;

    public float h;
    public float s;
    public float v;
    public float a = 1f;

    public ColourHSV()
    {
    }

    public ColourHSV(float h, float s, float v, float a = 1f) => (this.h, this.s, this.v, this.a) = (h, s, v, a);

    /// <summary>Takes red, green and blue only: the result is opaque.</summary>
    public ColourHSV(Colour colour) => FromColour(colour);

    public static ColourHSV Lerp(ColourHSV a, ColourHSV b, float t) => new ColourHSV().SetBlend(a, b, t);

    /// <summary>
    /// The result is opaque, because the conversion from Colour leaves alpha at 1.
    /// </summary>
    public static Colour Lerp(Colour colFrom, Colour colTo, float t) =>
        Lerp(new ColourHSV(colFrom), new ColourHSV(colTo), t).ToColour();

    /// <summary>Becomes the blend of two colours, for callers that blend every frame and keep one object.</summary>
    public ColourHSV SetBlend(ColourHSV from, ColourHSV to, float t)
    {
        (h, s) = from.v == 0f ? (to.h, to.s)
            : to.v == 0f ? (from.h, from.s)
            : (BlendHue(from, to, t), Maths.Lerp(from.s, to.s, t));
        // Each field is written only after its last read, so from or to may be this very object.
        v = Maths.Lerp(from.v, to.v, t);
        a = Maths.Lerp(from.a, to.a, t);
        return this;
    }

    /// <summary>
    /// Leaves alpha as it was.
    /// </summary>
    public void FromColour(Colour colour)
    {
        float max = MathF.Max(colour.R, MathF.Max(colour.G, colour.B));
        float min = MathF.Min(colour.R, MathF.Min(colour.G, colour.B));
        v = max;
        // Returning here also keeps the divisions by max and spread below away from zero.
        if (Maths.Approximately(max, 0f) || Maths.Approximately(min, max))
        {
            (h, s) = (NoHue, 0f);
            return;
        }

        float spread = max - min;
        // Red, green and blue sit at sectors 0, 2 and 4, and the other two channels shift the hue
        // by up to one sector. For (1, 0, 0.5) the sector is -0.5, so the hue is -30 + 360 = 330.
        float sector = colour.R == max ? (colour.G - colour.B) / spread
            : colour.G == max ? 2f + (colour.B - colour.R) / spread
            : 4f + (colour.R - colour.G) / spread;
        s = spread / max;
        h = sector * SectorDegrees + (sector < 0f ? FullTurn : 0f);
    }

    public void ToColour(out Colour colour) => colour = ToColour();

    public Colour ToColour()
    {
        // A grey needs no hue, which may be -1 here.
        if (s == 0f)
        {
            return new Colour(v, v, v, a);
        }

        // Corrects by one turn only, so the hue must lie from -360 up to but not including 720.
        float hue = h switch
        {
            < 0f => h + FullTurn,
            >= FullTurn => h - FullTurn,
            _ => h,
        };
        float saturation = Maths.Clamp01(s);
        float high = Maths.Clamp01(v);
        // Hue 90 gives sector 1 and within 0.5; at full saturation and value the result is (0.5,
        // 1, 0).
        int sector = Maths.FloorToInt(hue / SectorDegrees);
        float within = hue / SectorDegrees - sector;
        float low = high * (1f - saturation);
        float falling = high * (1f - saturation * within);
        float rising = high * (1f - saturation * (1f - within));
        return sector switch
        {
            0 => new Colour(high, rising, low, a),
            1 => new Colour(falling, high, low, a),
            2 => new Colour(low, high, rising, a),
            3 => new Colour(low, falling, high, a),
            4 => new Colour(rising, low, high, a),
            _ => new Colour(high, low, falling, a),
        };
    }

    private static float BlendHue(ColourHSV from, ColourHSV to, float t)
    {
        // The -1 of a grey must not enter the blend as if it were an angle.
        if (from.s == 0f)
        {
            return to.h;
        }

        if (to.s == 0f)
        {
            return from.h;
        }

        // From 350 with a delta of 30 and t at 0.5 the hue is 365, which wraps to 5.
        float hue = from.h + Maths.DeltaAngle(from.h, to.h) * Maths.Clamp01(t);
        return hue is < 0f or > FullTurn ? Math.Wrap(hue, 0f, FullTurn) : hue;
    }
}
