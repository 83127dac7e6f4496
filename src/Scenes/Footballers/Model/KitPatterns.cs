using static Fieldora.TeamSetup.StripPattern;

namespace Fieldora.Scenes;

/// <summary>The shirt patterns: pictures of the shirt seen from the front, white where it takes its second colour.</summary>
internal static class KitPatterns
{
    private const int Texels = 100;
    private const float Hem = 0.72f;
    private const float Height = 0.55f;
    private const float HalfChest = 0.3f;

    public static Vector2 UvOf(Vector3 point) => new(point.X + 0.5f, Maths.Clamp((point.Y - Hem) / Height, 0.01f, 0.99f));

    public static Texture Paint(TeamSetup.StripPattern pattern)
    {
        Texture texture = Texture.Painted(Texels, Texels, (column, row) =>
            IsSecondColour(pattern, (column + 0.5f) / Texels - 0.5f, (row + 0.5f) / Texels) ? Colour.White : Colour.Black);
        texture.Name = $"Kit_{pattern}";
        return texture;
    }

    /// <summary>
    /// <paramref name="x"/> is in metres from the middle of the chest, <paramref name="up"/> runs from hem to collar.
    /// </summary>
    private static bool IsSecondColour(TeamSetup.StripPattern pattern, float x, float up)
    {
        bool sleeve = MathF.Abs(x) > HalfChest;
        bool trim = sleeve ? up < 0.56f : up > 0.78f + MathF.Abs(x) * 1.3f;
        return pattern switch
        {
            Gunners => sleeve != trim,
            Halves => x > 0,
            Harlequin => !sleeve && IsOdd(x / 0.15f) != IsOdd(up * 4),
            Hoop => IsOdd(up * 5),
            Quarter => x > 0 != up > 0.5f,
            Stripe => sleeve ? trim : IsOdd((x + 0.06f) / 0.12f),
            Villains => sleeve || trim || up < 0.1f,
            EngM2 => trim || (!sleeve && MathF.Abs(up - 0.5f + x * 1.5f) < 0.2f),
            HalfTop => up > 0.6f,
            _ => trim,
        };
    }

    private static bool IsOdd(float band) => (Maths.FloorToInt(band) & 1) == 1;
}
