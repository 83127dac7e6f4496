/*
 * Equips a HUD_CharCreate with what it needs to spell a word: a template and a width for each
 * character it knows. Spell builds both lists and sets the word; Letter makes the templates from
 * BlockLetters meshes, and CellsAcross gives the widths.
 */
namespace Fieldora.Scenes;

/// <summary>The letter templates from which <see cref="HUD_CharCreate"/> spells.</summary>
public static class LetterSet
{
    /// <summary>
    /// Widths are whole hundredths of a unit, while meshes take units, so Letter divides by 100: a
    /// cell is 0.04.
    /// </summary>
    private const int CellHundredths = 4;
    private const int GapInCells = 1;
    private const int SpaceInCells = 2;

    /// <summary>A word in gold capitals 0.32 high, centred on a new object.</summary>
    public static HUD_CharCreate Spell(Transform parent, string word)
    {
        Material material = Materials.LitFading(Colour.White);
        HUD_CharCreate speller = new SceneObject($"Letters:{word}", parent).AddComponent<HUD_CharCreate>();
        speller.LetterPrefabs = [.. HUD_CharCreate.Characters.Select(character => Letter(character, material))];
        // Must run over the same characters in the same order as the prefabs, since the two lists
        // are matched by position. A space comes to (2 + 1) * 4 = 12.
        speller.CharWidth = [.. HUD_CharCreate.Characters.Select(character => (CellsAcross(character) + GapInCells) * CellHundredths)];
        (speller.CharText, speller.UseText, speller.Justify, speller.Layer) = (word, true, -0.5f, parent.SceneObject.Layer);
        return speller;
    }

    private static int CellsAcross(char character) => character == ' ' ? SpaceInCells : BlockLetters.CellsAcross(character);

    /// <summary>
    /// A space gets an empty template, which keeps its place in the list.
    /// </summary>
    private static SceneObject Letter(char character, Material material) => Template.Build($"Letter:{character}", letter =>
    {
        if (character != ' ')
        {
            MeshRenderer.AddTo(letter, BlockLetters.Gilded(character, CellHundredths / 100f), material);
        }
    });
}
