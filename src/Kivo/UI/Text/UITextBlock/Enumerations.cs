/*
 * Lists the choices that steer how a text block is fitted, aligned, turned, coloured, decomposed
 * and mapped to textures, along with the flags for its formats.
 */
namespace Kivo;

public partial class UITextBlock
{
    /// <summary>
    /// Down only shrinks and Up only enlarges; ShouldScaleBy compares the fit factor with 1 to
    /// decide.
    /// </summary>
    public enum ScaleToFitType
    {
        None,
        Down,
        Up,
        Both,
    }

    public enum TextHorizontalAlignmentType
    {
        Left,
        Center,
        Right,
        Justify,
        CenterAsianLeft,
    }

    public enum TextVerticalAlignmentType
    {
        Top,
        Center,
        Bottom,
    }

    public enum TextOrientationType
    {
        Normal,
        Right,
        Left,
        UpsideDown,
    }

    public enum FontSchemeType
    {
        Default,
        LightMono,
        DarkMono,
        LightColour,
        DarkColour,
    }

    public enum DecomposeMethodType
    {
        None,
        Native,
        Callback,
    }

    public enum TextureMappingType
    {
        Character,
        Line,
        Paragraph,
    }

    /// <summary>
    /// Each flag is a single bit, so they combine: bold with italic is 3.
    /// </summary>
    [Flags]
    public enum FormatFlags
    {
        FormatDefault = 0,
        FormatBold = 1,
        FormatItalic = 2,
        FormatNoBR = 4,
        FormatColor = 8,
        FormatSize = 16,
        FormatFont = 32,
        FormatPop = 32768,
    }
}
