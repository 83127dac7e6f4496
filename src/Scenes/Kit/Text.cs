namespace Fieldora.Scenes;

// A text that begins with "TXT_" is a key. Texts are one centred line that shrinks to fit, unless told otherwise.
public static partial class Kit
{
    /// <summary>The heavy capitals; at scale 1 they are 24 high on a line of 36, and about 20 wide.</summary>
    public static UITextBlock Title(string name, string text = "", float scale = 1f) =>
        TextBlock(name, text, BakedArt.DisplayFont, scale);

    /// <summary>The body face; at scale 1 its capitals are 21 high on a line of 36, and letters about 15 wide.</summary>
    public static UITextBlock Text(string name, string text = "", float scale = 0.84f) =>
        TextBlock(name, text, BakedArt.BodyFont, scale);

    /// <summary>Body text in several lines.</summary>
    public static UITextBlock Paragraph(string name, string text = "", float scale = 0.84f) => Text(name, text, scale).Wrapped();

    private static UITextBlock TextBlock(string name, string text, UIFontStyle font, float scale)
    {
        UITextBlock block = Element<UITextBlock>(name).Raised(1);
        (block.FontStyle, block.FontScale, block.MaterialOutline) = (font, scale, true);
        (block.FontSecondaryColour, block.FontTertiaryColour) = (Palette.Ink, Palette.Ink.WithAlpha(0.5f));
        (block.SingleLine, block.ScaleToFit) = (true, UITextBlock.ScaleToFitType.Down);
        block.TextHorizontalAlignment = UITextBlock.TextHorizontalAlignmentType.Center;
        block.TextVerticalAlignment = UITextBlock.TextVerticalAlignmentType.Center;
        (block.TextManagerMessage, block.Text) = text.StartsWith("TXT_", StringComparison.Ordinal) ? (text, "") : ("", text);
        return block;
    }
}
