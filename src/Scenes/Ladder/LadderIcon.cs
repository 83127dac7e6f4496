/*
 * Builds one challenge's button with its halo, stars, prize and trail, all placed relative to an
 * 84-unit square that is shifted to its stop on the path. The elements are then handed to a
 * LadderChallengeIcon, which is left to fill in texts and states.
 */
using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>One stop on the ladder's path, with the dots that lead on from it.</summary>
public static class LadderIcon
{
    private const int Size = 84;
    private const int DotSize = 18;

    /// <summary>Where the dots lie, in stops from their icon.</summary>
    private static readonly float[] Trail = [0.36f, 0.5f, 0.64f];

    public static UIGrid Build(LadderPath path, int place)
    {
        Vector2 centre = path.At(place);
        // Path points count from the pitch's middle, so the icon's centre is subtracted. The first
        // stop also gets dots before it, at stops -0.5 and -0.36; a step of 0.36 would fall before
        // the path's start at -0.5.
        UIGrid trail = Grid("Grid:Trail", "*", "*", [
            .. Trail.Select(step => Dot("Dot", path.At(place + step) - centre)),
            .. Trail.Where(step => place == 0 && step >= 0.5f).Select(step => Dot("PreDot", path.At(step - 1) - centre))]);
        UIImage halo = Image("Image:Selected", "Glow").Sized(Size * 2.6f, Size * 2.6f).At(Anchor.Centre);
        UIButton button = TapArea("Button:Challenge",
            Frame("Border", "StickerUncommon", Title("TextBlock", "", 1.17f).Spaced(bottom: 6), padding: 8));
        // Sides count from -1, so the second star is the middle one.
        UITextBlock[] stars = [.. Enumerable.Range(-1, Challenge.NumObjectives).Select(Star)];
        UIGrid prize = Layered("Grid:Prize", Icon("Chest", 52)).Shifted(Size / 2, -Size / 2 + 4);
        UIGrid friends = Layered("Grid:Friends");

        UIGrid icon = Layered($"Challenge:{place}", trail, halo, button, Grid("Grid:Stars", "*", "*", stars), prize, friends)
            .Sized(Size, Size).At(Anchor.Centre).Shifted(centre.X, centre.Y).With(out LadderChallengeIcon parts);
        (parts.scalarGo, parts.btn, parts.dotImg) = (button.SceneObject, button.Game(), halo);
        (parts.starTextBls, parts.prizeGrid, parts.fbAttachGrid) = (stars, prize, friends);
        return icon;
    }

    private static UIImage Dot(string name, Vector2 offset) =>
        Image(name, "WhiteDot").Sized(DotSize, DotSize).At(Anchor.Centre).Shifted(offset.X, offset.Y);

    /// <summary>
    /// With y down, the middle star hangs at 46 and its neighbours at 39.
    /// </summary>
    private static UITextBlock Star(int side) =>
        Title("TextBlock:Star", "*", 1.17f).Sized(48, 48).At(Anchor.Centre).Shifted(side * 30, Size / 2 + (side == 0 ? 4 : -3));
}
