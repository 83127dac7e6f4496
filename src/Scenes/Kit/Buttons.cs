namespace Fieldora.Scenes;

public static partial class Kit
{
    public const int ButtonHeight = 80;
    public const int SmallButtonSize = 72;

    private const int ButtonLip = 8;

    /// <summary>A bevelled button with the parts "Border", "TextBlock" and "Image"; blue unless told otherwise.</summary>
    public static UIButton Button(string name, string text, Colour? colour = null, string? icon = null, float scale = 1f) =>
        Button(name, Caption(Title("TextBlock", text, scale), icon, 48 * scale), colour).High(ButtonHeight * MathF.Max(scale, 1f));

    /// <summary>The big green button of a screen.</summary>
    public static UIButton MainButton(string name, string text, string? icon = "Play") =>
        Button(name, text, Palette.Green, icon, 1.34f).High(112);

    /// <summary>A square button that shows an icon alone.</summary>
    public static UIButton IconButton(string name, string icon, Colour? colour = null, float size = SmallButtonSize) =>
        Button(name, Icon(icon, size * 0.6f, "Image"), colour).Sized(size, size);

    /// <summary>A tall button with its icon above its caption.</summary>
    public static UIButton TileButton(string name, string text, string icon, Colour? colour = null) =>
        Button(name, Rows("Grid:Caption", "* 32", Icon(icon, 64, "Image"), Title("TextBlock", text, 0.75f)), colour).High(136);

    /// <summary>A bevelled button round any content.</summary>
    public static UIButton Button(string name, UIElement content, Colour? colour = null) =>
        TapArea(name, Face("Border", content, colour));

    /// <summary>A button's bevelled face alone, for buttons that have a locked and an unlocked one.</summary>
    public static UIBorder Face(string name, UIElement? content, Colour? colour = null) =>
        Frame(name, "Button", content, colour ?? Palette.Blue, padding: 10).Set(face => face.Padding.Bottom += ButtonLip);

    /// <summary>An icon and a text side by side, centred together while there is room.</summary>
    public static UIElement Caption(UITextBlock text, string? icon, float iconSize = 48) => icon is null
        ? text.Spaced(4, 0, 4, 0)
        : Columns("Grid:Caption", "auto *", Icon(icon, iconSize, "Image").Spaced(right: SmallGap), text.Spaced(right: 4))
            .At(Anchor.CentreX);

    /// <summary>A game button with no look of its own. It darkens a frame inside named "Border", or named after itself.</summary>
    public static UIButton TapArea(string name, UIElement? content = null, XUIButton.SoundType sound = XUIButton.SoundType.UI_Select)
    {
        UIButton button = PlainButton(name, content).With(out XUIButton game);
        (game.handlerType, game.sound) = (XUIButton.Handlers.Tint, sound);
        return button;
    }

    /// <summary>A bare control for code that listens to its events itself.</summary>
    public static UIButton PlainButton(string name, UIElement? content = null) =>
        Element<UIButton>(name).Raised(1).Holding(content).Set(button => button.ClipContents = false);

    /// <summary>Hands out the game-side half of a button from the middle of an expression.</summary>
    public static UIButton KeepGame(this UIButton button, out XUIButton game)
    {
        game = button.Game();
        return button;
    }

    /// <summary>The game-side half of a button made here.</summary>
    public static XUIButton Game(this UIButton button) => button.GetComponent<XUIButton>()!;
}
