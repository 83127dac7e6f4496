/*
 * Holds a colour as four floats and does its arithmetic through Vector4: the operators convert
 * their operands, let the vector type compute and convert back implicitly. Alpha therefore takes
 * part like any other channel, and no result is clamped. Shaded and WithAlpha change brightness
 * and opacity separately.
 */
namespace Engine;

/// <summary>A colour with float channels, 0..1 by convention but not clamped.</summary>
public record struct Colour(float R, float G, float B, float A = 1f)
{
    public static Colour White => new(1f, 1f, 1f);

    public static Colour Black => new(0f, 0f, 0f);

    /// <summary>
    /// The struct default zeroes alpha too, whereas a constructor call without alpha gives 1.
    /// </summary>
    public static Colour Clear => default;

    public static Colour Grey => new(0.5f, 0.5f, 0.5f);

    public static Colour Red => new(1f, 0f, 0f);

    public static Colour Green => new(0f, 1f, 0f);

    public static Colour Blue => new(0f, 0f, 1f);

    public static Colour Yellow => new(1f, 0.92f, 0.016f);

    public static Colour Cyan => new(0f, 1f, 1f);

    /// <summary>
    /// The weights add up to 1, so white gives 1; alpha is left out.
    /// </summary>
    public readonly float Luminance => 0.299f * R + 0.587f * G + 0.114f * B;

    public static implicit operator Vector4(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);

    public static implicit operator Colour(Vector4 vector) => new(vector.X, vector.Y, vector.Z, vector.W);

    public static Colour operator +(Colour a, Colour b) => (Vector4)a + (Vector4)b;

    public static Colour operator -(Colour a, Colour b) => (Vector4)a - (Vector4)b;

    public static Colour operator *(Colour a, Colour b) => (Vector4)a * (Vector4)b;

    /// <summary>
    /// Scales alpha as well: White * 0.5f is (0.5, 0.5, 0.5, 0.5), while Shaded(0.5f) keeps alpha
    /// at 1.
    /// </summary>
    public static Colour operator *(Colour colour, float factor) => (Vector4)colour * factor;

    public static Colour operator *(float factor, Colour colour) => colour * factor;

    public static Colour operator /(Colour colour, float divisor) => (Vector4)colour / divisor;

    /// <summary>From 0xRRGGBB.</summary>
    public static Colour Hex(int rgb, float alpha = 1f) =>
        new((rgb >> 16 & 0xFF) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f, alpha);

    public readonly Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Darker or lighter by a factor, with the same alpha.</summary>
    public readonly Colour Shaded(float factor) => new(R * factor, G * factor, B * factor, A);

    public readonly bool Approximately(Colour other) => ((Vector4)this).Approximately(other);
}
