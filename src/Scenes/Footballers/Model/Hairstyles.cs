/*
 * Builds one figure per hairstyle by running each function of the Styles table on an empty figure.
 * All first opens a placement at the middle of the head, so a style measures its boxes from there
 * and has to add them before that placement ends. Many styles build on Cap; the others cover the
 * plain head's short hair themselves or leave some of it showing. Curls and Dreads open turned
 * placements inside the first to work their way round the head.
 */
using static Fieldora.Scenes.Paint;

namespace Fieldora.Scenes;

/// <summary>The hairstyles, modelled around the middle of the head; each has an outline that shows from the match camera.</summary>
internal static class Hairstyles
{
    private static readonly (string Name, Action<Figure> Style)[] Styles =
    [
        ("Crop", Crop), ("Buzz", Buzz), ("Spiky", Spiky), ("Quiff", Quiff), ("Curly", Curly), ("Afro", Afro),
        ("Mohawk", Mohawk), ("Long", Long), ("Ponytail", Ponytail), ("Parting", Parting), ("Dreads", Dreads), ("Balding", Balding),
    ];

    /// <summary>
    /// The query is lazy, so each enumeration builds new figures. HeadCentre is used without the
    /// head joint that Body adds, because hair is placed from the head bone.
    /// </summary>
    public static IEnumerable<(string Name, Figure Figure)> All() => Styles.Select(entry =>
    {
        var figure = new Figure();
        using BoxModel.Placement head = figure.Model.At(Body.HeadCentre);
        entry.Style(figure);
        return (entry.Name, figure);
    });

    /// <summary>The top, back and sideburns that most styles start from.</summary>
    private static Figure Cap(this Figure hair) => hair
        .Box(Hair(3), (0, 0.275, -0.005), (0.7, 0.17, 0.63), 0.045f)
        .Box(Hair(2), (0, 0.04, -0.19), (0.69, 0.42, 0.26), 0.04f)
        .Pair(Hair(2), (0.325, 0.12, 0.04), (0.045, 0.18, 0.24))
        .Pair(Hair(1), (0.322, 0, 0.12), (0.035, 0.1, 0.07));

    private static void Crop(Figure hair) => hair.Cap()
        .Box(Hair(4), (0, 0.365, 0.03), (0.54, 0.06, 0.48), 0.025f)
        .Pair(Hair(3), (0.21, 0.185, 0.3), (0.15, 0.07, 0.05))
        .Box(Hair(4), (0, 0.2, 0.31), (0.17, 0.09, 0.06));

    /// <summary>
    /// Without Cap, the plain head's own hair still shows at the back and sides below 0.14, where
    /// these wider boxes stop.
    /// </summary>
    private static void Buzz(Figure hair) => hair
        .Box(Hair(1), (0, 0.19, -0.02), (0.675, 0.1, 0.56), 0.02f)
        .Box(Hair(2), (0, 0.3, 0), (0.67, 0.17, 0.59), 0.015f)
        .Box(Hair(4), (0, 0.39, 0), (0.63, 0.02, 0.55));

    private static void Spiky(Figure hair)
    {
        hair.Cap();
        for (int spike = 0; spike < 9; spike++)
        {
            (int across, int along) = (spike % 3 - 1, spike / 3 - 1);
            // The spikes form a grid of three by three and lean away from its middle: spike 5 has
            // across 1 and along 0, so it stands at x 0.23 and tilts -28 degrees about z, while
            // spike 4 is upright.
            hair.Box(
                Hair(4 + spike % 2), (across * 0.23, across == 0 ? 0.43 : 0.39, along * 0.21), (0.13, 0.24, 0.13),
                degrees: (along * 28, 0, across * -28));
        }
    }

    /// <summary>
    /// The negative angle lifts the front of the top slab towards the roll of hair, which leans
    /// forward over the brow.
    /// </summary>
    private static void Quiff(Figure hair) => hair.Cap()
        .Box(Hair(4), (0, 0.38, 0.08), (0.48, 0.17, 0.56), 0.05f, (-14, 0, 0))
        .Box(Hair(5), (0, 0.41, 0.32), (0.42, 0.24, 0.2), 0.06f, (20, 0, 0));

    private static void Curly(Figure hair)
    {
        hair.Cap();
        // The wide, low ring and the narrower, higher one after it together make a dome.
        Curls(hair, count: 10, radius: 0.3f, height: 0.27f, size: 0.19f);
        Curls(hair, count: 5, radius: 0.15f, height: 0.37f, size: 0.2f);
        hair.Pair(Hair(2), (0.3, 0.07, -0.2), (0.19, 0.2, 0.2), 0.05f).Pair(Hair(3), (0.11, 0.04, -0.3), (0.2, 0.2, 0.16), 0.05f);
    }

    private static void Afro(Figure hair)
    {
        // Both boxes are wider than the plain hair and so enclose it; the lower one ends at z
        // 0.07, which keeps it clear of the face.
        hair.Box(Hair(2), (0, 0.39, -0.04), (0.92, 0.46, 0.8), 0.14f).Box(Hair(1), (0, 0.13, -0.18), (0.9, 0.46, 0.5), 0.12f);
        Curls(hair, count: 6, radius: 0.22f, height: 0.55f, size: 0.2f);
    }

    private static void Mohawk(Figure hair)
    {
        hair.Box(Hair(1), (0, 0.2, -0.02), (0.665, 0.08, 0.55), 0.02f);
        for (int tuft = 0; tuft < 6; tuft++)
        {
            // The tufts follow an arc from 32 degrees, above the forehead, over the crown to -98
            // at the back of the head, where the last one sits at about y 0.01 and z -0.37.
            float tilt = 32 - tuft * 26;
            (float sin, float cos) = MathF.SinCos(tilt * Maths.Deg2Rad);
            // Odd tufts are 0.02 narrower, so the sides of overlapping neighbours do not share a
            // plane.
            hair.Box(
                Hair(4 + tuft % 2), (0, 0.06 + cos * 0.39, sin * 0.37), (0.19 - tuft % 2 * 0.02, 0.32, 0.18), 0.02f, (tilt, 0, 0));
        }
    }

    /// <summary>
    /// Pair negates the roll for the mirrored box, so the top slabs slope down on both sides and
    /// the side locks flare outwards at the bottom.
    /// </summary>
    private static void Long(Figure hair) => hair.Cap()
        .Box(Hair(2), (0, -0.08, -0.25), (0.72, 0.56, 0.2), 0.04f)
        .Pair(Hair(3), (0.355, -0.01, -0.03), (0.1, 0.52, 0.4), 0.035f, (0, 0, 4))
        .Pair(Hair(4), (0.18, 0.3, 0.04), (0.35, 0.14, 0.6), 0.04f, (0, 0, -13))
        .Box(White, (0, 0.19, 0), (0.735, 0.045, 0.675));

    private static void Ponytail(Figure hair) => hair.Cap()
        .Box(Hair(4), (0, 0.36, -0.02), (0.4, 0.06, 0.54), 0.02f)
        .Box(White, (0, 0.3, -0.35), (0.15, 0.15, 0.1), degrees: (25, 0, 0))
        .Box(Hair(4), (0, 0.33, -0.46), (0.22, 0.22, 0.2), 0.05f)
        .Box(Hair(3), (0, 0.1, -0.52), (0.17, 0.38, 0.15), 0.04f, (8, 0, 0));

    /// <summary>
    /// The two top slabs fall away from a line near x -0.18, which puts the parting on his left.
    /// </summary>
    private static void Parting(Figure hair) => hair.Cap()
        .Box(Hair(4), (0.1, 0.33, 0.04), (0.54, 0.15, 0.62), 0.04f, (0, 0, -9))
        .Box(Hair(4), (-0.27, 0.31, 0.02), (0.17, 0.14, 0.6), 0.04f, (0, 0, 14))
        .Box(Hair(5), (0.13, 0.22, 0.32), (0.42, 0.11, 0.08), 0.02f, (0, 0, -13));

    private static void Dreads(Figure hair)
    {
        hair.Cap();
        // The strands run from 68 to 292 degrees, evenly about 180, the back, which leaves 136
        // degrees open for the face.
        for (int strand = 0; strand < 9; strand++)
        {
            using BoxModel.Placement around = hair.Model.At(Vector3.Zero, Vector3.Up * (68 + strand * 28));
            hair.Box(Hair(3 + strand % 2), (0, 0.37, 0.21), (0.11, 0.1, 0.36), 0.025f, (12, 0, 0))
                .Box(Hair(2 + strand % 2), (0, 0.1, 0.43), (0.11, 0.52, 0.11), 0.025f, (-10, 0, 0))
                .Box(White, (0, -0.17, 0.477), (0.08, 0.05, 0.08));
        }
    }

    // The dome of skin hides the short hair of the plain head.
    private static void Balding(Figure hair) => hair
        .Box(Skin, (0, 0.245, -0.008), (0.668, 0.15, 0.585), 0.04f)
        .Box(Hair(3), (0, 0.06, -0.22), (0.71, 0.26, 0.22), 0.04f)
        .Pair(Hair(4), (0.345, 0.12, -0.03), (0.09, 0.16, 0.3), 0.03f);

    /// <summary>
    /// Spaces the curls evenly in a ring, 36 degrees apart for a count of 10, and raises the odd
    /// ones by 0.03. Each turned placement ends with its pass, so the angles do not add up. Shades
    /// alternate all the way round only for an even count; with 5, curls 4 and 0 are neighbours of
    /// the same shade and height.
    /// </summary>
    private static void Curls(Figure hair, int count, float radius, float height, float size)
    {
        for (int curl = 0; curl < count; curl++)
        {
            using BoxModel.Placement around = hair.Model.At(Vector3.Zero, Vector3.Up * (curl * 360f / count));
            hair.Box(Hair(3 + curl % 2), (0, height + curl % 2 * 0.03, radius), (size, size, size), size / 4);
        }
    }
}
