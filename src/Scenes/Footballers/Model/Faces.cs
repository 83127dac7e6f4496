namespace Fieldora.Scenes;

/// <summary>
/// Faces, drawn as pictures on the front of the head: w is white, e the eye colour, k black, s skin, b a brow,
/// h a beard and : stubble. A face is laid over the plain one, which has the eyes.
/// </summary>
internal static class Faces
{
    private const float Cell = 0.05f;
    private const float HeadFront = 0.28f;
    private const float PlainRelief = 0.006f;
    private const float FaceRelief = 0.014f;
    private const float BeardRelief = 0.05f;

    private const string Plain = """
        ...........
        ...........
        ...........
        ...........
        .wkk...kkw.
        .wee...eew.
        ...........
        ...........
        ....kkk....
        ...........
        """;

    private static readonly string[] Names = ["Grin", "Stern", "Smirk", "Shout", "Stubble", "Moustache", "Goatee", "Beard"];

    private const string Gallery = """
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        .bbb...bbb. .bb.....bb. .......bbb. .bb.....bb. ........... .bbb...bbb. ..bb...bb.. bbbb...bbbb
        .www...www. ..bbb.bbb.. .bbb...www. .wwb...bww. .bbb...bbb. ........... .b.......b. ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... ...........
        ........... ........... ........... ........... ........... ........... ........... h.........h
        ..kwwwwwk.. ........... ........k.. ...kwwwk... :.:::::::.: ..hhhhhhh.. ...hhhhh... hhhhhhhhhhh
        ...kwwwk... ...kkkkk... ....kkkk... ...kkkkk... :::kwwwk::: ..h.kkk.h.. ...hkkkh... hhhkwwwkhhh
        ........... ...k...k... ........... ....kkk.... .:::::::::. ........... ...hhhhh... hhhhhhhhhhh
        """;

    public static IEnumerable<(string Name, Figure Figure)> All() => Names.Select((name, column) =>
    {
        var figure = new Figure();
        using BoxModel.Placement head = figure.Model.At(Body.HeadCentre);
        Draw(figure, [.. Rows(Gallery).Select(row => row.Split(' ')[column])], FaceRelief);
        if (name == "Beard")
        {
            figure.Pair(Paint.Hair(1), (0.3, -0.13, 0.18), (0.08, 0.3, 0.22), 0.02f)
                .Box(Paint.Hair(1), (0, -0.29, 0.2), (0.52, 0.12, 0.26), 0.04f);
        }

        return (name, figure);
    });

    public static void DrawPlain(Figure figure) => Draw(figure, Rows(Plain), PlainRelief);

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
                    float depth = row[from] == 'h' ? BeardRelief : relief;
                    figure.Box(
                        paint,
                        ((row.Length - from - to) * Cell / 2, ((rows.Length - 1) / 2f - y) * Cell, HeadFront + depth / 2),
                        ((to - from) * Cell, Cell, depth));
                }
            }
        }
    }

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
