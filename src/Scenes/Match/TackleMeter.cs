/*
 * Builds the foul meter's bar from layered borders, then gives its HUD_TackleBar component the
 * pieces, colours and limits it works with. The bar is hidden, yet the tuning below still counts.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The foul meter and its tuning. Its bar stays hidden; the player sees the <see cref="CardWarning"/>.</summary>
public static class TackleMeter
{
    public static void Build()
    {
        UIBorder track = Solid("Border:Outer", Palette.Ink);
        UIBorder power = Solid("Border:Power", Palette.Green);
        UIBorder snapshot = Solid("Border:Snapshot", Palette.Green);
        UIGrid yellow = CardMark("Grid:YellowCard", Palette.Gold);
        UIGrid red = CardMark("Grid:RedCard", Palette.Red);
        // Later layers cover earlier ones, so the power bar lies over the snapshot and the card
        // marks over both.
        UIGrid bar = Layered("Grid:TackleBar", track, snapshot, power, yellow, red)
            .Sized(320, 24).At(Anchor.Bottom | Anchor.CentreX).Spaced(bottom: 96).Hidden()
            .With(out HUD_TackleBar meter);
        Kit.Screen(new SceneObject("TackleMeter").Transform, "UIRoot:TackleMeter", DrawOrder.Hud, Layers.KivoUI, bar);

        (meter.outerBorder, meter.powerBarGo, meter.snapshotBarGo) = (track, power.SceneObject, snapshot.SceneObject);
        (meter.barColourN, meter.barColourY, meter.barColourR) = (Palette.Green, Palette.Gold, Palette.Red);
        meter.incr = 0.3f;
        // Keep yellowVal below redVal and both within powerCap, or a card could not be reached in
        // its turn.
        meter.yellowVal = 0.5f;
        meter.redVal = 0.85f;
        meter.powerCap = 1;
        meter.cardDecr = 0.4f;
        meter.decr = 0.12f;
        meter.decrMin = 0.05f;
        meter.decrWinRatingCap = 15;
        meter.noPowerHideDelay = 1;
    }

    /// <summary>
    /// The mark starts centred: in a bar 320 wide, 152 remain on either side.
    /// </summary>
    private static UIGrid CardMark(string name, Colour colour) => Columns(name, "* 16 *", null, Solid("Border:Card", colour));
}
