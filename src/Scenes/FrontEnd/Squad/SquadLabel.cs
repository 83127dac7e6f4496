using static Fieldora.Scenes.Kit;

namespace Fieldora.Scenes;

/// <summary>The look of a squad figure's label.</summary>
internal static class SquadLabel
{
    private const int Width = 118;
    private const int Height = 42;
    private const int BelowPlatform = 8;

    public static UIGrid Build(out SquadPlayerUI2D label)
    {
        UIGrid[] layouts =
        [
            Layered("Grid:None"),
            Layout("Pitch", Palette.Navy),
            Layout("Scroll", Palette.Ink),
            Layout("Carried", Palette.Blue),
            Layout("CarryHighlighted", Palette.Locked),
        ];
        UIGrid root = Grid("PlrUI2D", "*", "*", layouts).Sized(Width, Height).With(out label);
        label.configGrids = layouts;
        return root;
    }

    // The goalkeeper's shift is given to the frame and to each text, so the texts must not lie inside the frame.
    private static UIGrid Layout(string name, Colour colour) => Layered($"Grid:{name}",
        Plate("Border:Label", colour,
            Layered("Grid:Marks", Mark("Upgrade", "Upgrade", Anchor.Right, 8), Mark("Swap", "Restart", Anchor.Left, -8))),
        Title("TextBlock:Rating", scale: 0.6f).Toned(UIHelp.TextColour.Gold).High(22).At(Anchor.Top).Spaced(6, 2, 6, 0),
        Text("TextBlock:Name", scale: 0.55f).High(20).At(Anchor.Bottom).Spaced(4, 0, 4, 1)).Shifted(0, BelowPlatform);

    private static UIImage Mark(string name, string icon, Anchor side, int outwards) =>
        Icon(icon, 32, $"Image:{name}").At(Anchor.Top | side).Shifted(outwards, -16);
}
