/*
 * Feeds tagged strings to text blocks and checks the stripped text, the format of each code point
 * and the elements made when a block is decomposed. Decomposition puts a second child on the page
 * next to the original block, which is why tests look at Page.Children[1]. DrawnAfter ties the
 * visibility tests together: it applies a change, runs a frame and collects the text that is
 * really drawn. A randomised test at the end combines broken tags with extreme sizes.
 */
using static Kivo.UIElement.VisibilityType;

namespace Kivo.Tests;

/// <summary>Tags and inline sprites in texts.</summary>
public class MarkupTests : DrawingTest
{
    /// <summary>
    /// What is not accepted as a tag stays visible, in capitals like the rest: &lt;s1.5&gt; is
    /// taken out but &lt;s0.75&gt; is not. A doubled bracket before a tag shows the tag itself. A
    /// final &lt;br&gt; adds no line, while a final newline is kept. A character without a glyph
    /// becomes '?'.
    /// </summary>
    [Theory]
    [InlineData("<i><#FF0000>A</></>B</>", "AB")]
    [InlineData("A<br>B<br>", "A\nB")]
    [InlineData("A\r\nB\n", "A\nB\n")]
    [InlineData("<s1.5>A<s0.75>B", "A<S0.75>B")]
    [InlineData("<sNaN>A<f9>B<fx>", "<SNAN>AB<FX>")]
    [InlineData("<<i>A<<B", "<I>A<<B")]
    [InlineData("<b>A<#>B<#12<", "<B>A<#>B<#12<")]
    [InlineData("it\u2019s \u00E9", "IT'S ?")]
    public void TagsAreTakenOutAndAnythingElseShows(string text, string shown) =>
        Assert.Equal(shown, AddText(text).RichTextStrippedText);

    [Fact]
    public void FormatsNestAndEachClosingTagUndoesOne()
    {
        // Eight digits start with the alpha, so 80 gives 128 / 255. The first closing tag ends the
        // scale and the second the colour. Three digits are not doubled: FFF is read as 000FFF,
        // hence green 15 and blue 255.
        var formats = AddText("<#80FF0000><s2>A</>B</>C<#FFF>D").TextCodepointsDisplay.Select(codepoint => codepoint.format).ToArray();

        Assert.Equal([2, 1, 1, 1], formats.Select(format => format.scale));
        Assert.Equal(new Colour(1, 0, 0, 128 / 255f), formats[1].color);
        Assert.Equal(Colour.White, formats[2].color);
        Assert.Equal(new Colour(0, 15 / 255f, 1, 1), formats[3].color);
    }

    [Fact]
    public void EscapedOrPlainTextsKeepTheirTags()
    {
        Assert.StartsWith("<I>A</>", AddText(UITextBlock.EscapeTags("<i>A</>")).RichTextStrippedText);
        Assert.Equal("<I>A", AddText("<i>A", text => text.RichTextFormat = false).RichTextStrippedText);
    }

    [Fact]
    public void InlineSpritesTakeRoomAndBecomeImagesInTheirPlaces()
    {
        // The sprites' sizes are needed for the layout, so the material is loaded before the text
        // is added.
        Atlas.LoadMaterial();
        AddText("<i></>A<?Panel:1.5>B<?Panel:1.5><?Nowhere>", text => text.DecomposeMethod = UITextBlock.DecomposeMethodType.Native);
        FrameLoop.Step();

        var grid = Assert.IsType<UIGrid>(Page.Children[1]);
        // Panel at 1.5 is 48 wide. A ends at 10, where the first sprite starts; that ends at 58, B
        // at 68, and the second sprite reaches 116. The unknown sprite takes no room, and the 8
        // vertices are the quads of A and B.
        Assert.Equal([10, 68], grid.Children.OfType<UIImage>().Select(image => image.Offset.X));
        Assert.Equal(new Size(116, 48), grid.Children[0].RenderSize);
        Assert.Equal(8, MeshOf(grid.Children[0]).VertexCount);
    }

    [Theory]
    [InlineData("A", "A")]
    [InlineData("AB\n\n<i>CD\n", "AB|CD")]
    [InlineData("A<?Panel>B", "A|B")]
    public void CallbackDecompositionLosesNoText(string text, string pieces)
    {
        var block = AddText(text, block => block.DecomposeMethod = UITextBlock.DecomposeMethodType.Callback);

        // Format changes, line breaks and sprites separate the pieces; the breaks themselves
        // appear in none of them.
        Assert.Equal(pieces.Split('|'), Page.Children[1].GetComponentsInChildren<UITextBlock>(false).Select(piece => piece.Text));

        block.DecomposeMethod = UITextBlock.DecomposeMethodType.None;
        // Switching decomposition off removes the pieces at once, without a frame in between.
        Assert.Single(Page.Children);
    }

    [Theory]
    [InlineData(UITextBlock.DecomposeMethodType.Native)]
    [InlineData(UITextBlock.DecomposeMethodType.Callback)]
    public void ADecomposedTextFollowsItsOriginalsLanguageAndHidesWithIt(UITextBlock.DecomposeMethodType method)
    {
        TextManager.Load("""{"en": {"Goal": "GOAL"}, "de": {"Goal": "TOR"}}""");
        var block = AddText(
            "", text => (text.TextManagerMessage, text.DecomposeMethod, text.Visibility) = ("Goal", method, Hidden));
        (Action Change, string Drawn)[] steps =
        [
            (() => { }, ""),
            (() => block.Visibility = Visible, "GOAL"),
            (() => ChangeLanguage("de"), "TOR"),
            (() => block.Visibility = Hidden, ""),
            (() => block.Visibility = Visible, "TOR"),
            (() => block.Visibility = Collapsed, ""),
            (() => block.Visibility = Visible, "TOR"),
            (() => block.SceneObject.SetActive(false), ""),
            (() => block.SceneObject.SetActive(true), "TOR"),
            (() => Root.SceneObject.SetActive(false), ""),
            (() => ChangeLanguage("en"), ""),
            (() => Root.SceneObject.SetActive(true), "GOAL"),
            (() => block.SceneObject.Destroy(), ""),
        ];

        // The changes run one by one while the sequence is enumerated, and every step builds on
        // the state left by the one before, so their order matters.
        Assert.Equal(steps.Select(step => step.Drawn), steps.Select(step => DrawnAfter(step.Change)));

        void ChangeLanguage(string language)
        {
            TextManager.SetLanguage(language);
            // Toggling the component makes the block read its key again. While the root is
            // inactive nothing is drawn, but the new language must show once it returns.
            block.Enabled = false;
            block.Enabled = true;
        }
    }

    [Fact]
    public void AScreenIsDestroyedWholeWithItsDecomposedTexts()
    {
        AddText("A", text => text.DecomposeMethod = UITextBlock.DecomposeMethodType.Native);
        AddText("B", text => text.DecomposeMethod = UITextBlock.DecomposeMethodType.Callback);
        Root.SceneObject.Destroy();
        FrameLoop.Step();
        FrameLoop.Step();

        // The pieces are elements of their own, so destroying the root has to take them along with
        // their blocks.
        Assert.Empty(SceneObject.FindComponents<UIElement>(true));
    }

    [Fact]
    public void NoTextAtAnySizeThrowsOrGivesInvalidGeometry()
    {
        string[] fragments =
        [
            "<", ">", "<#", "<s", "<s0>", "<s-1>", "<?", "<?Panel:", "</>", "<!>", "<i>", "<br>",
            "\n", " ", "\t", "\0", "9", "WORD", "\uD83D", "\u200D", "\uD83D\uDE00",
        ];
        float[] sizes = [0, 0.001f, 35, float.NaN, 1e9f];
        var block = AddText("", parent: Add<UICanvas>(100, 100));
        for (int attempt = 0; attempt < 3000; attempt++)
        {
            // Joins up to 11 fragments, among them half a surrogate pair and a lone joiner, so
            // tags can be cut off or nested at random. NaN among the sizes means automatic sizing.
            block.Text = string.Concat(Enumerable.Range(0, Rng.Range(0, 12)).Select(_ => fragments[Rng.Range(0, fragments.Length)]));
            (block.Width, block.Height) = (sizes[Rng.Range(0, sizes.Length)], sizes[Rng.Range(0, sizes.Length)]);
            (block.SingleLine, block.VerticalPack) = (Rng.Value < 0.5f, Rng.Value < 0.5f);
            block.ScaleToFit = (UITextBlock.ScaleToFitType)Rng.Range(0, 4);
            block.TextOrientation = (UITextBlock.TextOrientationType)Rng.Range(0, 4);
            block.TextHorizontalAlignment = (UITextBlock.TextHorizontalAlignmentType)Rng.Range(0, 5);
            FrameLoop.Step();

            // Checked in each round, so a failure stops at the text that caused it.
            Assert.Empty(Problems);
            Assert.True(MeshOf(block).Vertices.ToArray().All(vertex => vertex.AllFinite), block.Text);
        }
    }

    private static string DrawnAfter(Action change)
    {
        change();
        FrameLoop.Step();
        // Every visible block counts, so an original drawn together with its pieces would give the
        // text twice.
        return string.Concat(SceneObject.FindComponents<UITextBlock>(false)
            .Where(text => text.GetComponent<MeshRenderer>() is { Enabled: true } && MeshOf(text).VertexCount > 0)
            .Select(text => text.RichTextStrippedText));
    }
}
