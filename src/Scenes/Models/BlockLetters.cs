/*
 * Turns words into separate letter objects, using glyphs read once from a JSON file as rows of
 * text in which '#' marks a filled cell. Build sizes the cells to fit the wanted width, and for
 * each letter has Extrude make a model that is centred on itself, shows it and moves it into
 * place. Gilded takes the same path through Extrude but stops at a mesh. A character without a
 * glyph throws.
 */
namespace Fieldora.Scenes;

/// <summary>A word of the display face, extruded into blocks: one object to a letter, so that each can move.</summary>
public static class BlockLetters
{
    private const float DepthInCells = 2.5f;
    private const float OutlineInCells = 0.55f;
    private const float GapInCells = 1.3f;

    private static readonly (Colour Top, Colour Bottom) Gold = (Colour.Hex(0xFFF3A0), Colour.Hex(0xFFA51F));

    private static Dictionary<string, string[]> Glyphs =>
        field ??= AssetFiles.ReadJson<Dictionary<string, string[]>>("baked/fonts/Display.cells.json");

    /// <summary>Centres the word on its parent, to be read from -z. Its colour runs from the top row to the bottom one.</summary>
    public static Transform[] Build(Transform parent, string word, float width, Func<int, (Colour Top, Colour Bottom)> colours)
    {
        string[][] glyphs = [.. word.Select(letter => Glyphs[letter.ToString()])];
        // The gap after the last letter is taken off again. Glyphs 5 and 3 cells wide at width 9.3
        // give 9.3 cells, so a cell is 1 and the letters centre on -2.15 and 3.15.
        float cell = width / (glyphs.Sum(glyph => glyph[0].Length + GapInCells) - GapInCells);
        float left = -width / 2;
        return [.. glyphs.Select((glyph, index) =>
        {
            Transform letter = Extrude(glyph, cell, colours(index))
                .Show($"Letter:{word[index]}", parent, new Material("Kivo/Unlit/Opaque")).Transform;
            letter.LocalPosition = Vector3.Right * (left + glyph[0].Length * cell / 2);
            // This running edge is changed inside the Select, so the letters must be made in order
            // and just once, as the enclosing collection expression does.
            left += (glyph[0].Length + GapInCells) * cell;
            return letter;
        })];
    }

    /// <summary>The game's name in gold.</summary>
    public static Transform[] GameTitle(Transform parent, float width) =>
        Build(parent, "FIELDORA", width, _ => Gold);

    public static int CellsAcross(char letter) => Glyphs[letter.ToString()][0].Length;

    /// <summary>One letter in gold, centred on the origin.</summary>
    public static Mesh Gilded(char letter, float cell) => Extrude(Glyphs[letter.ToString()], cell, Gold).ToMesh($"Letter:{letter}");

    private static BoxModel Extrude(string[] glyph, float cell, (Colour Top, Colour Bottom) colours)
    {
        var model = new BoxModel();
        // The scale lets AddBlock work in whole cells, whatever size the letter ends up.
        using (model.At(Vector3.Zero, scale: new Vector3(cell)))
        {
            foreach ((int row, string cells) in glyph.Index())
            {
                Colour face = Maths.Lerp(colours.Top, colours.Bottom, row / (glyph.Length - 1f));
                foreach ((int column, _) in cells.Index().Where(each => each.Item == '#'))
                {
                    AddBlock(model, new Vector3(column - (cells.Length - 1) / 2f, (glyph.Length - 1) / 2f - row, 0),
                        face, colours.Bottom);
                }
            }
        }

        return model;
    }

    private static void AddBlock(BoxModel model, Vector3 front, Colour face, Colour side)
    {
        // The slab behind each block sticks out by 0.55 on every side and so shows as an outline.
        // Two outlines take 1.1 of the 1.3 gap, which leaves 0.2 clear between letters.
        const float outlined = 1 + 2 * OutlineInCells;
        // The face floats just in front of the box, whose own front would otherwise lie in the
        // same plane and flicker through.
        model.Panel(front + Vector3.Back * 0.02f, Vector3.Right / 2, Vector3.Up / 2, Vector3.Back, face);
        model.Box(front + Vector3.Forward * DepthInCells / 2, new Vector3(1, 1, DepthInCells), side.Shaded(0.62f));
        model.Box(front + Vector3.Forward * (DepthInCells + 0.5f), new Vector3(outlined, outlined, 1), Palette.Ink);
    }
}
