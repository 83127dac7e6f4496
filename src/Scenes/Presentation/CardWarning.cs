/*
 * Lays out the foul warning: four strips that frame the screen and a sign at its foot with a
 * swinging card. Build hands the tinted elements to the InGameUI and returns the whole as one
 * grid, in which HUD_CardPulse sits on the frame alone.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>What the player sees of the foul meter: a throbbing frame and a sign, in the colour of the card at stake.</summary>
public static class CardWarning
{
    private const float SwingSeconds = 0.8f;
    /// <summary>
    /// The player's nameplate is 46 high and 12 from the bottom, so it ends at 58, below the sign.
    /// </summary>
    private const int AbovePlayerName = 72;

    public static UIGrid Build(InGameUI ui)
    {
        // Top and bottom span all three columns and the side strips take the middle row alone, so
        // no two overlap in a corner.
        UIBorder[] sides = [Side("Top", 0, 0, 1, 3), Side("Bottom", 2, 0, 1, 3), Side("Left", 1, 0, 1, 1), Side("Right", 1, 2, 1, 1)];
        UIBorder card = Solid("Border:CardAtStake", Colour.White).Sized(26, 36).At(Anchor.Centre);
        UIBorder sign = Sign(card);
        ui.cardBorder = [.. sides.Append(sign).Append(card).Select(tinted => tinted.SceneObject)];
        return Layered("Grid:CardWarning", Grid("Grid:CardBorder", "13 * 13", "13 * 13", sides).With(out HUD_CardPulse _), sign);
    }

    private static UIBorder Side(string name, int row, int column, int rows, int columns) =>
        Solid($"Border:Card{name}", Colour.White).InCell(row, column, rows, columns);

    private static UIBorder Sign(UIBorder card)
    {
        UITextBlock words = Title("TextBlock:CardWarning", "TXT_HUD_[CARD WARNING]", 0.67f).Spaced(right: Gap);
        words.MaxWidth = 480;
        UIGrid line = Columns("Grid:Line", "56 auto", card, words).High(52);
        // At 12 degrees the 26 by 36 card is about 33 wide and 41 high, which still fits its
        // column of 56 and the line of 52.
        Timeline.Loop(line.SceneObject, SwingSeconds, script => script.Wave(Track.Angle(card), -12f, 12f));
        return Plate("Border:CardSign", Colour.White, Plate("Border:Inner", Palette.Ink, line), padding: 4)
            .At(Anchor.Bottom | Anchor.CentreX).Spaced(bottom: AbovePlayerName);
    }
}
