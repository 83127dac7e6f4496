/*
 * Turns a picture made of characters into a flat mesh of coloured squares, built once and shared
 * by the gloves that Show places. The picture's height is scaled to one unit, so the height given
 * to Show is the hand's real height in its parent's space.
 */
namespace Fieldora.Scenes;

/// <summary>
/// The pointing hand that the guide and the lessons use: flat, facing -z, pointing up with its fingertip at the origin.
/// </summary>
public static class Glove
{
    /// <summary>
    /// Columns 5 and 6 hold the fingertip in the top row, so x = 6 is the line between them, and
    /// that line lands on the origin.
    /// </summary>
    private const float FingertipColumn = 6;

    /// <summary>
    /// One character is one cell, and the number of rows sets the cell size: adding a row makes the
    /// cells smaller instead of the hand taller.
    /// </summary>
    private static readonly string[] Picture =
    [
        ".....##..........",
        "....#ww#.........",
        "....#ww#.........",
        "....#ww#.........",
        "....#ww###.......",
        "....#ww#ww###....",
        "....#ww#ww#ww##..",
        ".##.#ww#ww#ww#w#.",
        "#ww##wwwwwwww#ww#",
        "#www#wwwwwwwwwws#",
        ".#wwwwwwwwwwwwws#",
        "..#wwwwwwwwwwwws#",
        "..#wwwwwwwwwwwss#",
        "...#wwwwwwwwwws#.",
        "....#swwwwwwsss#.",
        "....############.",
        "....#ggggggggoo#.",
        "....#ggggggggoo#.",
        "....############.",
    ];

    /// <summary>
    /// A character without an entry here, such as the dot, leaves its cell empty.
    /// </summary>
    private static readonly Dictionary<char, Colour> Colours = new()
    {
        ['#'] = Palette.Ink,
        ['w'] = Colour.White,
        ['s'] = Palette.Mist,
        ['g'] = Palette.Gold,
        ['o'] = Colour.Hex(0xF29A1F),
    };

    private static Mesh Mesh => field ??= Model();

    /// <summary>It is drawn over everything that its camera sees.</summary>
    public static Transform Show(Transform parent, float height)
    {
        Transform glove = Shapes.Show("Glove", parent, Mesh, Materials.Overlay(Colour.White)).Transform;
        glove.LocalScale = new Vector3(height);
        return glove;
    }

    private static Mesh Model()
    {
        float cell = 1f / Picture.Length;
        var model = new BoxModel();
        for (int row = 0; row < Picture.Length; row++)
        {
            foreach ((int column, char pixel) in Picture[row].Index().Where(entry => Colours.ContainsKey(entry.Item)))
            {
                // Row 0, column 5 has its centre at (-0.5, -0.5) cells, so its top edge lies on y
                // = 0 and later rows go down from there.
                Vector3 centre = new Vector3(column + 0.5f - FingertipColumn, -row - 0.5f, 0) * cell;
                model.Panel(centre, Vector3.Right * cell / 2, Vector3.Up * cell / 2, Vector3.Back, Colours[pixel]);
            }
        }

        return model.ToMesh("Glove");
    }
}
