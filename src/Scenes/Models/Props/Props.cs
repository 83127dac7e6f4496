/*
 * Builds the cups and the footballer's stand as vertex-coloured meshes, each made on its first
 * read and then shared, so a change to one shows wherever it is used. The cups start from
 * Pedestal, stack Lathe outlines on its top at y = 0.2, and then get Handles and a star from
 * Emboss. Emboss, Sides and Star also serve the coins and treasure. Each Lathe outline starts
 * where the last one ended, so a changed end point needs the same change in the next, or a gap
 * opens.
 */
namespace Fieldora.Scenes;

/// <summary>Show pieces for the menus. Each is about one unit high, stands on y = 0 and faces -z.</summary>
public static partial class Props
{
    private static readonly Colour DeepGold = Colour.Hex(0xE8961C);
    private static readonly Colour PaleGold = Colour.Hex(0xFFEB99);
    private static readonly Colour Silver = Colour.Hex(0xDCE6F5);
    private static readonly Colour Navy = Colour.Hex(0x35539C);

    private static readonly float[] Sides = [-1, 1];
    private static readonly string[] Star = ["...#...", "..###..", "#######", ".#####.", "..###..", ".##.##.", ".#...#."];

    /// <summary>The world trophy: a wide golden cup with a star.</summary>
    public static Mesh Trophy => field ??= BuildTrophy();

    /// <summary>A tall silver cup with a lid and ribbons.</summary>
    public static Mesh LeagueCup => field ??= BuildLeagueCup();

    /// <summary>A grass-topped stand for a footballer, 1.6 wide. Its top is at y = 0.</summary>
    public static Mesh Plinth => field ??= BuildPlinth();

    /// <summary>
    /// Only '#' is in the palette, so Voxels leaves any other character of the picture empty.
    /// </summary>
    private static void Emboss(BoxModel model, string[] picture, Vector3 centre, float cell, float depth, Colour colour)
    {
        using BoxModel.Placement placed = model.At(centre);
        model.Voxels(picture, cell, depth, new Dictionary<char, Colour> { ['#'] = colour });
    }

    /// <summary>
    /// The plaque is centred on the front of the upper block, at z = 0.04 - width / 2, so half of
    /// its 0.02 depth stands out.
    /// </summary>
    private static BoxModel Pedestal(float width, Colour plaque) => new BoxModel()
        .Bevelled(new(0, 0.035f, 0), new(width, 0.07f, width), 0.015f, Navy.Shaded(0.8f))
        .Bevelled(new(0, 0.13f, 0), new(width - 0.08f, 0.14f, width - 0.08f), 0.015f, Navy)
        .Box(new(0, 0.13f, 0.04f - (width / 2)), new(width / 2, 0.07f, 0.02f), plaque);

    /// <summary>
    /// The path describes the handle on the +x side.
    /// </summary>
    private static void Handles(BoxModel model, Colour colour, params Vector3[] path)
    {
        foreach (float side in Sides)
        {
            using BoxModel.Placement mirrored = model.At(Vector3.Zero, scale: new(side, 1, 1));
            for (int i = 1; i < path.Length; i++)
            {
                // Each block hides the joint at the end of its rod; the first point of the path
                // gets none.
                model.Rod(path[i - 1], path[i], 0.04f, colour).Bevelled(path[i], new(0.075f), 0.015f, colour);
            }
        }
    }

    private static Mesh BuildTrophy()
    {
        BoxModel model = Pedestal(0.5f, Palette.Gold)
            .Lathe(8, DeepGold, (0.18f, 0.2f), (0.18f, 0.24f), (0.06f, 0.31f), (0.05f, 0.38f), (0.1f, 0.41f), (0.06f, 0.45f))
            .Lathe(8, Palette.Gold, (0.06f, 0.45f), (0.21f, 0.53f), (0.29f, 0.66f), (0.3f, 0.93f))
            .Lathe(8, PaleGold, (0.3f, 0.93f), (0.34f, 0.95f), (0.34f, 1), (0.27f, 1))
            .Lathe(8, DeepGold.Shaded(0.8f), (0.27f, 1), (0.22f, 0.8f), (0, 0.8f));
        Handles(model, Palette.Gold, new(0.28f, 0.87f, 0), new(0.46f, 0.89f, 0), new(0.45f, 0.7f, 0), new(0.2f, 0.56f, 0));
        // At y = 0.78 the cup's radius is about 0.294, and the flat side of the octagon lies at
        // 0.294 * cos 22.5°, about 0.272. The star is centred close to that, so about half its
        // depth shows.
        Emboss(model, Star, new(0, 0.78f, -0.275f), 0.029f, 0.04f, Colour.White);
        return model.ToMesh("Trophy");
    }

    private static Mesh BuildLeagueCup()
    {
        BoxModel model = Pedestal(0.44f, Silver)
            .Lathe(8, Silver.Shaded(0.85f), (0.16f, 0.2f), (0.15f, 0.23f), (0.05f, 0.29f), (0.05f, 0.34f))
            .Lathe(8, Silver, (0.05f, 0.34f), (0.14f, 0.4f), (0.22f, 0.54f), (0.23f, 0.74f))
            .Lathe(8, Palette.Gold, (0.23f, 0.74f), (0.26f, 0.75f), (0.26f, 0.8f), (0.21f, 0.81f))
            .Lathe(8, Silver, (0.21f, 0.81f), (0.13f, 0.88f), (0.03f, 0.91f))
            .Bevelled(new(0, 0.955f, 0), new(0.11f), 0.03f, Palette.Gold);
        Handles(model, Silver, new(0.22f, 0.7f, 0), new(0.37f, 0.79f, 0), new(0.37f, 0.6f, 0), new(0.15f, 0.45f, 0));
        Emboss(model, Star, new(0, 0.635f, -0.21f), 0.022f, 0.03f, Palette.Blue);
        foreach (float side in Sides)
        {
            model.Box(new(side * 0.42f, 0.45f, -0.03f), new(0.06f, 0.32f, 0.015f), Palette.Blue, new(0, 0, side * 12));
            // The red ribbon sits 0.01 nearer the viewer than the blue one, so it wins where they
            // overlap.
            model.Box(new(side * 0.36f, 0.46f, -0.04f), new(0.06f, 0.27f, 0.015f), Palette.Red, new(0, 0, side * -4));
        }

        return model.ToMesh("LeagueCup");
    }

    /// <summary>
    /// The top is three rings in one plane that meet edge to edge and never overlap, so their
    /// colours cannot flicker.
    /// </summary>
    private static Mesh BuildPlinth() => new BoxModel()
        .Lathe(12, Navy, (0, -0.3f), (0.84f, -0.3f), (0.84f, -0.24f), (0.78f, -0.2f), (0.78f, -0.1f))
        .Lathe(12, Palette.Gold, (0.78f, -0.1f), (0.82f, -0.09f), (0.82f, -0.03f), (0.76f, 0))
        .Lathe(12, Colour.Hex(0x4DBE45), (0.76f, 0), (0.62f, 0))
        .Lathe(12, Colour.White, (0.62f, 0), (0.57f, 0))
        .Lathe(12, Colour.Hex(0x5CCC4E), (0.57f, 0), (0, 0))
        .ToMesh("Plinth");
}
