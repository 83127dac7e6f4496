/*
 * Exercises UIFontManager: reading multi-code-point clusters, searching fallback styles and
 * packing glyphs into its atlas, and also the replacement of one style by another. The manager's
 * state is static, so the packing test first resets the atlas to a known size, and its calls
 * depend on the space taken by those before them.
 */
namespace Kivo.Tests;

/// <summary>Clusters, fallbacks and the glyph atlas.</summary>
public class FontTests : DrawingTest
{
    private const string Smile = "\U0001F600";
    private const string Joiner = "\u200D";

    /// <summary>
    /// A length of 0 means that no cluster was found; otherwise the index ends on the cluster's
    /// last UTF-16 unit. Flags pair up, so a third regional indicator is left out. The last row
    /// shows the limit: of five joined faces four are read, 4 * 2 + 3 = 11 units.
    /// </summary>
    [Theory]
    [InlineData("AB", 0)]
    [InlineData("\U00010348A", 2)]
    [InlineData(Smile + "\U0001F3FBA", 4)]
    [InlineData(Smile + Smile, 2)]
    [InlineData("\U0001F1EC\U0001F1E7\U0001F1EC", 4)]
    [InlineData(Smile + Joiner + Smile + Joiner + Smile + "A", 8)]
    [InlineData(Smile + Joiner + Smile + Joiner + Smile + Joiner + Smile + Joiner + Smile, 11)]
    public void ClustersAreReadWhole(string text, int length)
    {
        int index = 0;
        string? cluster = UIFontManager.SplitMultiCodePointString(text, ref index, out _, text.Length - 1);

        Assert.Equal((length, int.Max(0, length - 1)), (cluster?.Length ?? 0, index));
    }

    [Fact]
    public void FallbacksMayBeEmptyOrLeadBackToTheFont()
    {
        var style = new UIFontStyle();
        style.font.fallbackFontStyles = [null, Font];
        Font.font.fallbackFontStyles = [style];
        style.EnsureInitialised();

        // The two fonts name each other as fallbacks, so a search for a missing glyph has to end
        // instead of circling. A hit also changes the style passed by reference to the one that
        // owns the glyph.
        Assert.Null(UIFontManager.GetCharInfoAndStyle('~', ref style));
        Assert.Equal('Q', UIFontManager.GetCharInfoAndStyle('Q', ref style)!.charID);
        Assert.Same(Font, style);
    }

    [Fact]
    public void TheGlyphAtlasPacksRowsAndIsClearedOnceFull()
    {
        UIFontManager.ResetFontAtlas(512, 128);

        Assert.Equal(new Rect(0, 0, 0, 0), UIFontManager.PackRect(512, 1));
        Assert.Equal(new Rect(0, 0, 100, 40), UIFontManager.PackRect(100, 40));
        Assert.Equal(new Rect(100, 0, 100, 60), UIFontManager.PackRect(100, 60));
        // Starting at 200, a width of 312 would end exactly at 512, which does not count as
        // fitting, so a new row begins below the tallest glyph, at 60. Likewise 60 + 68 = 128
        // fails next, and the atlas is emptied by the following frame.
        Assert.Equal(new Rect(0, 60, 312, 10), UIFontManager.PackRect(312, 10));
        Assert.Equal(new Rect(-1, -1, 0, 0), UIFontManager.PackRect(10, 68));

        FrameLoop.Step();
        Assert.Equal(new Rect(0, 0, 10, 68), UIFontManager.PackRect(10, 68));
    }

    [Fact]
    public void SubstitutingAStyleRedrawsItsTexts()
    {
        var style = new UIFontStyle();
        var block = AddText("AB", block => block.FontStyle = style);
        Assert.Equal(0, MeshOf(block).VertexCount);

        UIFontStyle.Substitute(style, Font);
        FrameLoop.Step();

        AssertBox(block, 0, 5, 20, 25);
    }
}
