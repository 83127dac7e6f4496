/*
 * Checks how text blocks break lines, scale to fit, place glyphs and choose materials. The
 * expected numbers come from the font in DrawingTest, where a character advances by 10 and a line
 * is 30 high. Some tests call CalculateRequiredSize directly to measure against a chosen space,
 * while others let a frame run and read the mesh box. Changes made after a block was added need
 * another frame before its geometry is read.
 */
using static Kivo.UITextBlock;

namespace Kivo.Tests;

/// <summary>Breaking lines and placing glyphs.</summary>
public class TextLayoutTests : DrawingTest
{
    /// <summary>
    /// "AB CD" is exactly 50 wide and fits in 50, but not in 49. A break uses up one space, so a
    /// second one starts the next line. No-break spaces and &lt;!&gt; hold words together, and a
    /// word that is too long overflows rather than being split. A final newline adds an empty line.
    /// </summary>
    [Theory]
    [InlineData("AB CD", 50, "AB CD")]
    [InlineData("AB CD EF", 49, "AB|CD|EF")]
    [InlineData("AB  CD", 40, "AB| CD")]
    [InlineData("A <!>B C</>", 40, "A|B C")]
    [InlineData("A BC\u00A0!", 50, "A|BC\u00A0!")]
    [InlineData("<!>A B \nC", 100, "A B |C")]
    [InlineData("ABCDEF ", 20, "ABCDEF")]
    [InlineData("ABCDEF G", 20, "ABCDEF|G")]
    [InlineData("A\n\nB\n", 100, "A||B|")]
    public void LinesBreakAfterTheLastWordThatFits(string text, float width, string lines)
    {
        var block = AddText(text);
        var size = block.CalculateRequiredSize(new Size(width, float.PositiveInfinity));

        Assert.Equal(
            lines.Split('|'),
            block.Lines.Select(line => ConvertCodePointToString(block.TextCodepointsDisplay, line.startIndex, line.endIndex)));
        Assert.Equal(30 * block.Lines.Count, size.Height);
    }

    /// <summary>
    /// The unscaled text is 40 by 30. On a single line the tighter side decides: 400 by 60 allows
    /// 10 and 2, so the scale is 2. With several lines allowed, a height of 1 does not shrink the
    /// text below what the width asks for. Infinite space leaves the scale at 1.
    /// </summary>
    [Theory]
    [InlineData(true, ScaleToFitType.Down, 20, 100, 20, 15)]
    [InlineData(true, ScaleToFitType.Down, 100, 15, 20, 15)]
    [InlineData(true, ScaleToFitType.Down, 100, 100, 40, 30)]
    [InlineData(true, ScaleToFitType.Up, 400, 60, 80, 60)]
    [InlineData(true, ScaleToFitType.Both, float.PositiveInfinity, float.PositiveInfinity, 40, 30)]
    [InlineData(false, ScaleToFitType.Down, 20, 1, 20, 15)]
    [InlineData(false, ScaleToFitType.Both, float.PositiveInfinity, 100, 40, 30)]
    public void TextScalesToFit(bool singleLine, ScaleToFitType fit, float width, float height, float fittedWidth, float fittedHeight)
    {
        var block = AddText("ABCD", block => (block.SingleLine, block.ScaleToFit) = (singleLine, fit));

        Assert.Equal(new Size(fittedWidth, fittedHeight), block.CalculateRequiredSize(new Size(width, height)));
    }

    /// <summary>
    /// The text is 30 wide in a 100 by 80 parent. Centred, it starts at (100 - 30) / 2 = 35 and its
    /// glyphs at (80 - 30) / 2 + 5 = 30. Justify spreads even a single line. Turned right, the line
    /// runs down the right edge, so its glyphs lie between 100 - 25 and 100 - 5.
    /// </summary>
    [Theory]
    [InlineData(TextOrientationType.Normal, TextHorizontalAlignmentType.Left, TextVerticalAlignmentType.Top, 0, 5, 30, 25)]
    [InlineData(TextOrientationType.Normal, TextHorizontalAlignmentType.Center, TextVerticalAlignmentType.Center, 35, 30, 65, 50)]
    [InlineData(TextOrientationType.Normal, TextHorizontalAlignmentType.Right, TextVerticalAlignmentType.Bottom, 70, 55, 100, 75)]
    [InlineData(TextOrientationType.Normal, TextHorizontalAlignmentType.Justify, TextVerticalAlignmentType.Top, 0, 5, 100, 25)]
    [InlineData(TextOrientationType.Right, TextHorizontalAlignmentType.Left, TextVerticalAlignmentType.Top, 75, 0, 95, 30)]
    [InlineData(TextOrientationType.Left, TextHorizontalAlignmentType.Left, TextVerticalAlignmentType.Top, 5, 50, 25, 80)]
    [InlineData(TextOrientationType.UpsideDown, TextHorizontalAlignmentType.Left, TextVerticalAlignmentType.Top, 70, 55, 100, 75)]
    public void GlyphsArePlacedByOrientationAndAlignment(
        TextOrientationType orientation, TextHorizontalAlignmentType across, TextVerticalAlignmentType down,
        float left, float top, float right, float bottom)
    {
        var block = AddText("A B", block =>
        {
            // Add aligns to the top left, where the block would be no larger than its text and
            // alignment could not move anything.
            block.HorizontalAlignment = UIElement.HorizontalAlignmentType.Stretch;
            block.VerticalAlignment = UIElement.VerticalAlignmentType.Stretch;
            (block.TextOrientation, block.TextHorizontalAlignment, block.TextVerticalAlignment) = (orientation, across, down);
        }, Add<UIGrid>(100, 80));

        AssertBox(block, left, top, right, bottom);
    }

    /// <summary>
    /// VW is 20 less 3 of kerning. Forced digits take cells of 16 with the glyph centred: the first
    /// starts at 3 and the second ends at 16 + 3 + 10 = 29. Italics lean out by 4, which counts
    /// towards the width.
    /// </summary>
    [Theory]
    [InlineData("VW", UIFont.FontSpacing.Native, 17, 0, 17)]
    [InlineData("12", UIFont.FontSpacing.ForcedProportionalNumericOnly, 32, 3, 29)]
    [InlineData("<i>A", UIFont.FontSpacing.Native, 14, 0, 14)]
    [InlineData("<s2>A</>B", UIFont.FontSpacing.Native, 30, 0, 30)]
    public void MeasuringAndDrawingAgreeOnSpacing(string text, UIFont.FontSpacing spacing, float width, float left, float right)
    {
        var block = AddText(text, block => block.FontSpacing = spacing);

        AssertNear(new Vector2(left, right), new Vector2(BoxOf(block).Min.X, BoxOf(block).Max.X));
        Assert.Equal(width, block.RenderSize.Width, 0.01f);
    }

    [Fact]
    public void HighDefinitionDoublesEverySize()
    {
        RestartInHighDefinition();
        var block = AddText("AB\nC", block => (block.VerticalPack, block.FontScale) = (true, 0.5f));

        // Doubled and then halved, a glyph is 10 by 20 again. Packing drops the space above and
        // below it, so two lines need 40 instead of 60.
        Assert.Equal(new Size(20, 40), block.RenderSize);
        AssertBox(block, 0, 0, 20, 40);
    }

    [Fact]
    public void ACharacterWithoutAGlyphLeavesNothingBehindAfterARewrap()
    {
        var block = AddText("AB C\tD");
        block.Width = 30;
        FrameLoop.Step();

        // The tab has no glyph and draws nothing, so four letters of 200 each remain. Triangles
        // left over from the single line before the rewrap would raise the sum.
        Assert.Equal((2, 4 * 200), (block.Lines.Count, AreaOf(block)));
    }

    [Fact]
    public void TextsWithOneFillKeepTheirOwnOutlines()
    {
        var first = AddText("A", text => text.MaterialOutline = true);
        var second = AddText("A", text => text.MaterialOutline = true);
        // Equal settings share one material, so changing the second block must give it another
        // instead of recolouring the first.
        Assert.Same(MaterialOf(first), MaterialOf(second));

        second.FontSecondaryColour = new Colour(1, 0, 0, 1);

        Assert.Equal(new Colour(0, 0, 0, 0.5f), MaterialOf(first)!.GetColour("_OutlineColor"));
        Assert.Equal(new Colour(0.5f, 0, 0, 0.5f), MaterialOf(second)!.GetColour("_OutlineColor"));
        Assert.True(MaterialOf(second)!.IsKeywordEnabled("OUTLINE_ON"));
    }

    [Fact]
    public void AKeyWinsOverTheLiteralAndFollowsTheLanguageUntilTextIsForced()
    {
        TextManager.Load("""{"en": {"Greeting": "HELLO"}, "fr": {"Greeting": "SALUT TOI"}}""");
        var block = AddText("LITERAL", block => block.TextManagerMessage = "Greeting");
        // HELLO is 50 wide, while the literal would be 70.
        Assert.Equal(50, block.RenderSize.Width);

        TextManager.SetLanguage("fr");
        block.Enabled = false;
        block.Enabled = true;
        FrameLoop.Step();
        AssertBox(block, 0, 5, 90, 25);

        block.ForceText = "OK";
        FrameLoop.Step();
        AssertBox(block, 0, 5, 20, 25);
    }
}
