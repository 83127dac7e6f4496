/*
 * Computes the ladder's textures pixel by pixel from formulas, with no image files. Turf and Stand
 * each pass a colour function to Picture, which wraps the result in a material. Turf lays the sand
 * of a LadderPath over TurfPixel's grass, markings and goals, and StandPixel draws the crowd. No
 * randomness is used, so the same input gives the same picture.
 */
namespace Fieldora.Scenes;

/// <summary>The ladder's pitches and stands, painted in chunky pixels.</summary>
public static class LadderArt
{
    private const int Width = 128;
    private const int Length = 256;
    private const int StandDepth = 28;
    private const int Touchline = 57;
    private const int GoalLine = 119;
    /// <summary>
    /// The turf's 128 by 256 pixels thus cover 640 by 1280 layout units, and the stand's 28 rows
    /// cover 140, the pitch and gate heights in LadderScene.
    /// </summary>
    private const float UnitsPerPixel = 5;
    private const float PathHalfWidth = 5.5f;

    private static readonly Colour Paint = Colour.Hex(0xF4FBEE);
    private static readonly Colour Sand = Colour.Hex(0xF6DE9C);
    private static readonly Colour[] Shirts =
        [Palette.Red, Palette.Blue, Palette.Gold, Colour.White, Palette.Green, Colour.Hex(0xFF8A3C)];
    private static readonly Colour[] Skins = [Colour.Hex(0xF2C299), Colour.Hex(0xC98E5E), Colour.Hex(0x7D4E2C)];

    /// <summary>Each pitch has its own grass, and a mower's pattern that numbers the stripe of a place.</summary>
    private static readonly (int Grass, Func<float, float, float> Stripe)[] Lawns =
    [
        (0x56C845, (x, y) => y / 17),
        (0x3FB863, (x, y) => MathF.Floor(x / 19) + MathF.Floor(y / 17)),
        (0x7CC83A, (x, y) => (x + y) / 20),
        (0x35AE7C, (x, y) => MathF.Sqrt(x * x + y * y) / 17),
        (0x45B53A, (x, y) => (y + MathF.Abs(x)) / 18),
    ];

    /// <summary>
    /// Painted on first use, then shared by all gates; Turf paints a new texture on each call.
    /// </summary>
    public static Material Stand => field ??= Picture(StandDepth, StandPixel);

    public static Material Turf(int pitch, LadderPath path) => Picture(Length, (column, row) =>
    {
        // The pixel's middle, measured from the pitch's centre: column 0 is at -63.5.
        var place = new Vector2(column + 0.5f - Width / 2f, row + 0.5f - Length / 2f);
        Colour turf = TurfPixel(place.X, place.Y, pitch % Lawns.Length);
        // The path measures in layout units, so the place is scaled up and the distance back down.
        // In pixels, sand reaches to 4.5, its dark rim to 5.5 and a shadow on the grass to 6.5.
        return (path.DistanceTo(place * UnitsPerPixel) / UnitsPerPixel) switch
        {
            < PathHalfWidth - 1 => (column * 7 + row * row * 3) % 23 == 0 ? Sand.Shaded(0.9f) : Sand,
            < PathHalfWidth => Sand.Shaded(0.8f),
            < PathHalfWidth + 1 => turf.Shaded(0.75f),
            _ => turf,
        };
    });

    private static Material Picture(int height, Func<int, int, Colour> pixel)
    {
        Texture texture = Texture.Painted(Width, height, pixel);
        // Keeps the enlarged pixels hard-edged.
        texture.Filter = TextureFilter.Point;
        return new Material(UIMaterialManager.TransparentShaderName) { MainTexture = texture };
    }

    private static Colour TurfPixel(float x, float y, int lawn)
    {
        (float across, float along) = (MathF.Abs(x), MathF.Abs(y));
        bool outside = across > Touchline || along > GoalLine;
        // Floor and the lowest bit keep stripes alternating below zero: on the first lawn y = -10
        // is stripe -1, dark, and y = -20 is stripe -2, light.
        bool dark = (Maths.FloorToInt(Lawns[lawn].Stripe(x, y)) & 1) == 1;
        Colour grass = Colour.Hex(Lawns[lawn].Grass).Shaded(outside ? 0.74f : dark ? 0.89f : 1f);
        return along > GoalLine && across < 12 && along < GoalLine + 7 ? GoalPixel(across, along, grass)
            : IsMarking(across, along) ? Maths.Lerp(grass, Paint, 0.6f)
            : grass;
    }

    /// <summary>
    /// Solid posts and back bar round a chequered net: 0.5 across and 119.5 along sum to 120, even,
    /// so the strong tone.
    /// </summary>
    private static Colour GoalPixel(float across, float along, Colour grass) =>
        Maths.Lerp(grass, Paint, across > 11 || along > GoalLine + 6 ? 1f : (int)(across + along) % 2 == 0 ? 0.6f : 0.15f);

    /// <summary>
    /// Works on absolute distances, so one quarter describes all four. The arc round the spot is
    /// drawn just where it leaves the large box, below 85 along.
    /// </summary>
    private static bool IsMarking(float across, float along)
    {
        const float boxEdge = GoalLine - 34;
        float fromGoal = GoalLine - along;
        float fromSpot = new Vector2(across, fromGoal - 23).Length();
        float fromCentre = new Vector2(across, along).Length();
        return across < Touchline && along < GoalLine && (
            across > Touchline - 1 || fromGoal < 1 || along < 1 || fromCentre is < 2 or (> 19 and < 20.2f)
            || OnBox(34, 34) || OnBox(18, 12) || fromSpot < 1.2f || (fromSpot is > 18 and < 19.2f && along < boxEdge)
            || new Vector2(Touchline - across, fromGoal).Length() is > 4 and < 5.2f);

        // Draws the box's side and front; the goal line closes it.
        bool OnBox(float halfWidth, float depth) =>
            across < halfWidth && fromGoal < depth && (across > halfWidth - 1 || fromGoal > depth - 1);
    }

    /// <summary>Rows of fans between two hoardings.</summary>
    private static Colour StandPixel(int column, int row)
    {
        const int hoarding = 4;
        // Folds the two hoardings into one case. The 20 rows between them make four tiers of five.
        int fromEdge = Math.Min(row, StandDepth - 1 - row);
        if (fromEdge < hoarding)
        {
            return fromEdge is 0 or hoarding - 1 ? Palette.Ink : column / 16 % 2 == 0 ? Palette.Blue : Palette.Gold;
        }

        (int tier, int height) = Math.DivRem(row - hoarding, 5);
        (int seat, int side) = Math.DivRem(column + tier % 2 * 2, 4);
        // Scatters colours by seat and tier, so all pixels of a fan agree. Seat 1 of tier 0 gives
        // 37 * 4 / 7 = 21: shirt 3, skin 1.
        int fan = (seat * 37 + tier * 101) * (seat + 3) / 7;
        return side == 3 || height == 4 ? Palette.Navy
            : Maths.Lerp(height < 2 ? Shirts[fan % Shirts.Length] : Skins[fan / 5 % Skins.Length], Palette.Navy, 0.25f);
    }
}
