/*
 * Maps a palette name to the three colours that a text block is drawn with. SetTextColour writes
 * fill, outline and shadow in one assignment from PaletteEntry, so no colour of an earlier entry
 * remains on the block. Solid and Faint build colours from bytes and differ in their alpha alone.
 */
namespace Fieldora;

public static partial class UIHelp
{
    /// <summary>The text palette; each entry sets a block's fill, outline and shadow together.</summary>
    public enum TextColour
    {
        /// <summary>
        /// Has no arm of its own in PaletteEntry and gets its colours from the default one, as
        /// would a value outside the enum.
        /// </summary>
        White,
        Red,
        Gold,
        Blue,
        Green,
        Grey,
        Black,
        Rarity_Common,
        Rarity_Uncommon,
        Rarity_Rare,
        Rarity_Epic,
        Rarity_Legendary,
    }

    public static void SetTextColour(UITextBlock textBl, TextColour colour) =>
        (textBl.FontColour, textBl.FontSecondaryColour, textBl.FontTertiaryColour) = PaletteEntry(colour);

    public static (Colour Fill, Colour Outline, Colour Shadow) PaletteEntry(TextColour colour) => colour switch
    {
        TextColour.Red => (Solid(255, 0, 0), Colour.Black, Faint(170, 0, 0)),
        TextColour.Gold => (Solid(255, 234, 0), Colour.Black, Faint(255, 128, 0)),
        TextColour.Blue => (Solid(0, 100, 255), Colour.Black, Faint(0, 0, 255)),
        TextColour.Green => (Solid(0, 255, 100), Colour.Black, Faint(0, 100, 0)),
        TextColour.Grey => (Solid(128, 128, 128), Faint(28, 28, 28), Faint(28, 28, 28)),
        TextColour.Black => (Colour.Black, Faint(221, 221, 221), Faint(221, 221, 221)),
        TextColour.Rarity_Common => (Solid(245, 71, 28), Colour.Black, Faint(111, 38, 24)),
        TextColour.Rarity_Uncommon => (Solid(136, 136, 136), Colour.Black, Faint(68, 68, 68)),
        TextColour.Rarity_Rare => (Solid(168, 255, 255), Colour.Black, Faint(100, 150, 171)),
        TextColour.Rarity_Epic => (Solid(255, 228, 10), Colour.Black, Faint(204, 134, 6)),
        TextColour.Rarity_Legendary => (Solid(195, 95, 255), Colour.Black, Faint(92, 45, 176)),
        _ => (Colour.White, Colour.Black, Faint(128, 128, 255)),
    };

    private static Colour Solid(byte red, byte green, byte blue) => new Colour32(red, green, blue, 255);

    /// <summary>
    /// An alpha of 128 out of 255 is about half opaque.
    /// </summary>
    private static Colour Faint(byte red, byte green, byte blue) => new Colour32(red, green, blue, 128);
}
