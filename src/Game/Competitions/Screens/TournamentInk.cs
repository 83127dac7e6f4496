/*
 * Gives the tournament screens one shared set of text colours, and a form for signed numbers.
 */
namespace Fieldora;

/// <summary>The colours and number forms that the tournament screens write in.</summary>
public static class TournamentInk
{
    public static readonly Colour Plain = Colour.White;
    public static readonly Colour User = UIHelp.PaletteEntry(UIHelp.TextColour.Green).Fill;
    public static readonly Colour Gold = UIHelp.PaletteEntry(UIHelp.TextColour.Gold).Fill;
    public static readonly Colour PlayingToday = Colour.Hex(0xFFEB04);
    public static readonly Colour Out = Colour.Hex(0x8A93A8);
    public static readonly Colour Loss = Colour.Hex(0xFF4A3D);

    /// <summary>
    /// Only the plus is added here: 5 becomes "+5", while 0 and below are left to Digits.
    /// </summary>
    public static string Signed(int value) => value > 0 ? "+" + value.Digits() : value.Digits();
}
