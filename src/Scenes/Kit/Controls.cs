namespace Fieldora.Scenes;

public static partial class Kit
{
    private const string SwatchShader = "Kivo/GUI/Gradient";

    /// <summary>The parts that <see cref="XUIOption"/> binds: a value between two arrows.</summary>
    public static UIGrid Selector(string name, float scale = 0.84f) => Columns(name, "auto * auto",
        Arrow("Button:Previous", "Left"),
        TapArea("Button:Value", Well("Border:Value", Title("TextBlock:Value", "", scale), Gap), XUIButton.SoundType._None_)
            .Spaced(SmallGap, 0, SmallGap, 0),
        Arrow("Button:Next", "Right")).High(SmallButtonSize);

    /// <summary>The parts that <see cref="XUITextOption"/> binds, on a mid-tone ground that shows the caret.</summary>
    public static UIGrid TextField(string name) => Columns(name, "* auto",
        TapArea("Button:Text", Frame("Border:Text", "Panel_Plain", Title("TextBlock:Text"), Palette.Slate, padding: 12)),
        IconButton("Button:Edit", "Edit").Spaced(left: SmallGap)).High(SmallButtonSize);

    /// <summary>An upright track whose handle is the drag control <paramref name="name"/>.</summary>
    public static UIGrid Slider(string name)
    {
        UIDragControl handle = Element<UIDragControl>(name).Raised(1).Holding(Face("Border:Handle", null, Palette.Gold))
            .Sized(64, 64).At(Anchor.Centre);
        (handle.DragAxis, handle.ReleaseReset, handle.ClipContents, handle.DragRootElement) =
            (UIDragControl.DragAxisType.Y, false, false, handle);
        return Layered("Grid:Track", Frame("Border:Track", "Meter_Track", edge: PlateEdge).Wide(24), handle).Wide(64);
    }

    /// <summary>The parts that <see cref="XUIHSVWheel"/> binds. The ring turns, so put it inside nothing that clips.</summary>
    public static UIGrid ColourWheel(string name, float size = 256)
    {
        UIBorder swatch = Solid("Border:SVSwatch", Colour.White);
        (swatch.Type, swatch.BatchingGroup) = (UIBorder.BorderType.Material, -1);
        swatch.ImageMaterial = new Material(SwatchShader) { Name = "Swatch", MainTexture = new Texture(1, 1) };
        return Layered(name,
            PlainButton("Button:Colour0", Image("Image:HueWheel", "HueWheel")),
            PlainButton("Button:Colour1", swatch).Sized(size * 0.46f, size * 0.46f),
            Icon("Up", size / 8, "Image:HueMarker").At(Anchor.Bottom | Anchor.CentreX).Shifted(0, size / 16)).Sized(size, size);
    }

    private static UIButton Arrow(string name, string icon) =>
        IconButton(name, icon).Set(arrow => arrow.Game().sound = XUIButton.SoundType._None_);
}
