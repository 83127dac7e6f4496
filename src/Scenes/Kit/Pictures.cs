namespace Fieldora.Scenes;

public static partial class Kit
{
    private const int FrameEdge = 16;
    private const int PlateEdge = 8;

    /// <summary>A sprite of the UI atlas, fitted into its slot at its own proportions.</summary>
    public static UIImage Image(string name, string sprite, Colour? tint = null) =>
        Element<UIImage>(name).Raised(1)
            .Set(image => (image.Atlas, image.AtlasSprite, image.TintColour) = (BakedArt.UIAtlas, sprite, tint ?? Colour.White));

    /// <summary>The sprite "Icon_" + <paramref name="icon"/>.</summary>
    public static UIImage Icon(string icon, float size = 48, string? name = null) =>
        Image(name ?? $"Image:{icon}", $"Icon_{icon}").Sized(size, size).At(Anchor.Centre);

    /// <summary>A sprite pulled out to fill its slot.</summary>
    public static UIImage Stretched(string name, string sprite, Colour? tint = null) =>
        Image(name, sprite, tint).Set(image => image.Stretch = UIContent.Stretch.Fill);

    /// <summary>A picture of the flag atlas, 7 by 5.</summary>
    public static UIImage Flag(string name, float width, string country = "BLANK") =>
        Element<UIImage>(name).Raised(1).Sized(width, width * 5 / 7).At(Anchor.Centre)
            .Set(image => (image.Atlas, image.AtlasSprite) = (BakedArt.FlagAtlas, country));

    /// <summary>A flag in a dark frame.</summary>
    public static UIBorder FramedFlag(string name, float width, string country = "BLANK") =>
        Plate("Border:FlagFrame", Palette.Ink, Flag(name, width, country).Spaced(3)).At(Anchor.Centre);

    /// <summary>A nine-slice sprite. Its content is kept <paramref name="padding"/> from the outer edge.</summary>
    public static UIBorder Frame(string name, string sprite, UIElement? content = null,
        Colour? tint = null, int padding = FrameEdge, int edge = FrameEdge)
    {
        UIBorder frame = Element<UIBorder>(name).Raised(1).Holding(content);
        (frame.Type, frame.Atlas, frame.AtlasSprite, frame.Fill) = (UIBorder.BorderType.NineSlice, BakedArt.UIAtlas, sprite, true);
        (frame.Colour, frame.Border, frame.Padding) = (tint ?? Colour.White, new Inset(edge), new Inset(padding - edge));
        return frame;
    }

    /// <summary>The navy panel that most content sits on.</summary>
    public static UIBorder Panel(string name, UIElement? content = null, int padding = Margin) =>
        Frame(name, "Panel_Main", content, padding: padding);

    /// <summary>A dark recess, for a value inside a panel.</summary>
    public static UIBorder Well(string name, UIElement? content = null, int padding = SmallGap) =>
        Frame(name, "Panel_Inset", content, padding: padding);

    /// <summary>A flat rounded patch of colour.</summary>
    public static UIBorder Plate(string name, Colour colour, UIElement? content = null, int padding = 0) =>
        Frame(name, "Panel_Flat", content, colour, padding, PlateEdge);

    /// <summary>A plain rectangle of colour.</summary>
    public static UIBorder Solid(string name, Colour colour, UIElement? content = null) =>
        Element<UIBorder>(name).Raised(1).Holding(content).Set(block => (block.Fill, block.Colour) = (true, colour));

    /// <summary>Dims whatever lies behind a dialog.</summary>
    public static UIBorder Scrim(string name = "Border:Scrim", float alpha = 0.72f) => Solid(name, Palette.Ink.WithAlpha(alpha));

    /// <summary>A ball that turns for as long as it is active, to show that the game is busy.</summary>
    public static UIGrid Spinner(string name, float size = 64)
    {
        UIGrid spinner = Layered(name, Icon("Ball", size).Keep(out UIImage ball)).At(Anchor.Centre)
            .Set(grid => grid.ClipContents = false);
        Timeline.Loop(spinner.SceneObject, 1f, turn => turn.Spin(ball));
        return spinner;
    }

    /// <summary>A bar whose picture <paramref name="fillName"/> shows as much as its FillAmount.</summary>
    public static UIBorder Meter(string name, string fillName, Colour colour, float amount = 0f)
    {
        UIImage fill = Stretched(fillName, "Meter_Bar", colour);
        (fill.FillType, fill.FillAmount) = (UIElement.FillDirectionType.LeftToRight, amount);
        return Frame(name, "Meter_Track", fill, padding: 4, edge: PlateEdge).High(32);
    }
}
