/*
 * Turns pictures made of characters into shallow painted boxes on the front of the head. Body
 * draws the plain face into its own figure through DrawPlain, while All makes a separate figure
 * for each named face. Both go through Draw, which splits each row into runs of one character, and
 * Emboss, which makes a box of a run. Where marks overlap, the higher one shows, so the relief
 * constants have to keep their order.
 */
namespace Fieldora.Scenes;

/// <summary>
/// Faces, drawn as pictures on the front of the head: w is white, e the eye colour, k black, s skin, b a brow,
/// h a beard and : stubble. A face is laid over the plain one, which has the eyes.
/// </summary>
internal static class Faces
{
    private const float Cell = 0.05f;
    /// <summary>
    /// Half the 0.56 depth of the skin box in Body, and has to change with it.
    /// </summary>
    private const float HeadFront = 0.28f;
    private const float PlainRelief = 0.006f;
    /// <summary>
    /// Even the outline of a white mark, at 0.013 - 0.003 = 0.01, stands above the plain face's
    /// 0.006.
    /// </summary>
    private const float FaceRelief = 0.013f;
    private const float BeardRelief = 0.035f;

    /// <summary>Whites are outlined, or they would vanish on a pale face.</summary>
    private const float Outline = 0.011f;
    private const float OutlineSetBack = 0.003f;

    private const string Plain = """
        ...........
        ...........
        ...........
        .www...www.
        .wek...kew.
        .wkk...kkw.
        ...........
        ...k...k...
        ....kkk....
        ...........
        """;

    /// <summary>
    /// In the order of the columns of Gallery, which All looks up by index.
    /// </summary>
    private static readonly string[] Names = ["Grin", "Stern", "Smirk", "Shout", "Stubble", "Moustache", "Goatee", "Beard"];

    /// <summary>
    /// Cells line up with those of Plain, so an s covers a plain feature with skin, as at the
    /// corners of the stern mouth, while a dot lets it show. Exactly one space parts the columns,
    /// as a second would shift the split.
    /// </summary>
    private const string Gallery = """
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        .bbb...bbb. .bb.....bb. .......bbb. bbb.....bbb ........... .bbb...bbb. ..bb...bb.. bbbb...bbbb
        ........... .bbbb.bbbb. .bbb....... ...b...b... .bbb...bbb. ........... .b.......b. ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... h.........h
        ..wwwwwww.. ...s...s... ...s...sk.. ...wwwww... :..s...s..: ..hhhhhhh.. ...hhhhh... hhhhhhhhhhh
        ...wwwww... ...kkkkk... ....kkkk... ...kkkkk... :::wwwww::: .hh.www.hh. ...hwwwh... hhhhwwwhhhh
        ........... ........... ........... ....kkk.... .:::::::::. ........... ...hhhhh... hhhhhhhhhhh
        """;

    public static IEnumerable<(string Name, Figure Figure)> All() => Names.Select((name, column) =>
    {
        var figure = new Figure();
        using BoxModel.Placement head = figure.Model.At(Body.HeadCentre);
        Draw(figure, [.. Rows(Gallery).Select(row => row.Split(' ')[column])], FaceRelief);
        // The picture reaches only the front of the head, so the cheeks and the chin need boxes of
        // their own.
        if (name == "Beard")
        {
            figure.Pair(Paint.Hair(1), (0.3, -0.13, 0.18), (0.08, 0.3, 0.22), 0.02f)
                .Box(Paint.Hair(1), (0, -0.29, 0.2), (0.52, 0.12, 0.26), 0.04f);
        }

        return (name, figure);
    });

    public static void DrawPlain(Figure figure) => Draw(figure, Rows(Plain), PlainRelief);

    /// <summary>
    /// Trimming also drops the carriage return that Windows line endings in the source would leave
    /// on a row.
    /// </summary>
    private static string[] Rows(string picture) => picture.Split('\n', StringSplitOptions.TrimEntries);

    private static void Draw(Figure figure, string[] rows, float relief)
    {
        foreach ((int y, string row) in rows.Index())
        {
            for (int from = 0, to; from < row.Length; from = to)
            {
                to = row.Length - row.AsSpan(from).TrimStart(row[from]).Length;
                if (PaintOf(row[from]) is { } paint)
                {
                    // The first column lies towards +x, his right, as for a viewer facing him:
                    // cells 1 to 3 of row 3 centre on (3, 1.5) cells, which is (0.15, 0.075).
                    var centre = new Vector2((row.Length - from - to) / 2f, (rows.Length - 1) / 2f - y) * Cell;
                    var size = new Vector2(to - from, 1) * Cell;
                    Emboss(figure, paint, centre, size, row[from] == 'h' ? BeardRelief : relief);
                    // The ink is 0.011 larger on each side but 0.003 lower, so it shows only as a
                    // rim.
                    if (paint == Paint.White)
                    {
                        Emboss(figure, Paint.Ink, centre, size + new Vector2(2 * Outline), relief - OutlineSetBack);
                    }
                }
            }
        }
    }

    // The higher a mark stands the more it spreads, so that its sides never flicker against those of the mark below.
    private static void Emboss(Figure figure, Paint paint, Vector2 centre, Vector2 size, float depth) =>
        figure.Box(paint, (centre.X, centre.Y, HeadFront + depth / 2), (size.X + depth / 4, size.Y + depth / 4, depth));

    private static Paint? PaintOf(char cell) => cell switch
    {
        'w' => Paint.White,
        'e' => Paint.Iris,
        'k' => Paint.Ink,
        's' => Paint.Skin,
        'b' => Paint.Hair(0),
        'h' => Paint.Hair(1),
        ':' => Paint.Hair(2),
        _ => null,
    };
}
